/*
 * Centres a title, with the widgets that belong beside it, between two bars that share the room
 * left over. The middle is as wide as what lies in it, so the bars get their length in
 * ChildrenChanged and not in the constructor.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Store;

/// <summary>The name of a section between two lines, which have the room that it leaves.</summary>
sealed class SectionViewHeader : Widget
{
    const float Gap = 34;

    readonly Row _middle = new() { Spacing = 24 };
    readonly Widget _left = Bar(Anchor.Left);
    readonly Widget _right = Bar(Anchor.Right);

    public SectionViewHeader(string title, params IEnumerable<Widget?> beside)
    {
        Size = new(ItemCard.Width, 104);
        var name = new Label { Style = Palette.Current.Violet.Text(58), MostWidth = 760 };
        name.Name(title);
        _middle.Add(name);
        // OfType drops the nulls that come from a section without a countdown or an aside.
        foreach (var widget in beside.OfType<Widget>())
            _middle.Add(widget);
        Add(_left);
        Add(_right);
        Add(_middle);
    }

    /// <summary>
    /// With a width of 1000 and a middle of 400, each bar is 600 / 2 - 34 = 266 long; where the
    /// middle leaves too little, 0 keeps the length from going negative.
    /// </summary>
    protected override void ChildrenChanged() => _left.Size = _right.Size = new(MathF.Max(0, (Size.X - _middle.ActualSize.X) / 2 - Gap), 6);

    static Widget Bar(Anchor anchor) =>
        new()
        {
            Anchor = anchor,
            Picture = Plain.White,
            Color = Color.White.Fade(0.5f),
        };
}
