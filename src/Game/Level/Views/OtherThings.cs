using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>A small line for what has found no room above it: how many more there are, and the first of them. It is not there for none.</summary>
sealed class OtherThings : Card
{
    const int MostShown = 5;

    public OtherThings(IReadOnlyList<Picture> things)
    {
        Rounding = 46;
        Lip = 8;
        Shadow = 0;
        Tone = Palette.Current.Inlay;
        IsTouchable = false;
        Visible = things.Count > 0;
        var row = new Row { Spacing = 18 };
        row.Add(new Label { Text = $"+{things.Count}", Style = Tone.Text(52) });
        foreach (var thing in things.Take(MostShown))
            row.Add(new Widget { Size = new(72), Picture = thing });
        Add(row);
        Padding = new(36, 8, 36, 8);
    }
}
