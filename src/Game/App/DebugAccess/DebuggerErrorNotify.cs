using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>A red spot that reminds developers that this game is no longer an honest one.</summary>
public sealed class DebuggerErrorNotify : Widget
{
    public DebuggerErrorNotify(DebuggerValidUsers validUsers)
    {
        Size = new(40);
        Picture = new Disc();
        Color = Palette.Current.Red.Bottom;
        Visible = validUsers.ShowErrorNotify;
    }
}
