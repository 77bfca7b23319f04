/*
 * Lays out one level of the list: its name on the left, the simulator's rate and the known rate in
 * two columns on the right. Show sets all texts and the name's width anew, so a row can be filled
 * again at will.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>A level in the simulator's list.</summary>
sealed class SimulatorRow : Card
{
    public const float Height = 96;

    const float Column = 250;

    readonly Label _name;
    readonly Label _rate;
    readonly Label _known;

    public SimulatorRow(float width)
    {
        Size = new(width, Height);
        Tone = Palette.Current.Inlay;
        (Rounding, Lip, Shadow, StopsTouches) = (36, 0, 0, false);
        _name = Add(Text(44, Palette.Current.Inlay.Ink, Anchor.Left, 30));
        _name.Style = _name.Style with { Align = Align.Left };
        _rate = Add(Text(50, Palette.Current.Card.Ink, Anchor.Right, -Column - 30));
        _known = Add(Text(44, Palette.Current.Heading.Fade(0.7f), Anchor.Right, -30));
        _name.MostHeight = Height;
    }

    /// <summary>What stands over the rows.</summary>
    public static Widget Heading(float width)
    {
        var row = new Widget { Size = new(width, 50) };
        // The same offsets as those of _rate and _known, so that each heading stands over its
        // column.
        foreach (var (words, at) in new[] { ("Machine lost", -Column - 30), ("Players lost", -30) })
            row.Add(Text(38, Palette.Current.Heading, Anchor.Right, at)).Text = words;
        return row;
    }

    public void Show(SimulatorResult result, string known)
    {
        bool isKnown = result.Unknown.Count == 0;
        // A row 846 wide leaves 846 - 560 = 286 for the name. With unknown cells the rate stays
        // empty, and its column goes to the reason beside the name, which then has 536.
        _name.MostWidth = Size.X - (isKnown ? 2 * Column + 60 : Column + 60);
        _name.Text = isKnown ? result.Level.Name : $"{result.Level.Name}: {result.FailRate}";
        _rate.Text = isKnown ? result.FailRate : "";
        _known.Text = known;
    }

    static Label Text(float size, Color color, Anchor anchor, float x) =>
        new()
        {
            Anchor = anchor,
            Offset = new(x, 0),
            Style = new(size, color),
        };
}
