using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>In an upper corner of a whole screen: the way out, or the rules.</summary>
public sealed class CornerButton : RoundButton
{
    public CornerButton(string icon, Action? clicked)
    {
        Anchor = Anchor.TopRight;
        Size = new(125, 136);
        IconSize = 72;
        Icon = new Art(icon);
        Clicked = clicked;
    }
}
