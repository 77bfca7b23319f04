/*
 * Shows how much of a MetaObject is built, as a rounded percentage on a plaque.
 * MetaWorld.ShowSpeechBubble calls Show with the thing being built, or Hide when none is left. The
 * same bubble moves from thing to thing as a child of the one it describes.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>Hangs over the thing that is built and says how far it is. It rises with it.</summary>
public sealed class MetaProgressBubble : Node
{
    const float Above = 0.55f;
    const float Rise = 0.35f;
    const float Size = 0.85f;

    static readonly TextStyle Style = Palette.Current.Card.Text(54);

    readonly Sprite _text = new()
    {
        FacesCamera = true,
        Order = 3,
        Ahead = 8.1f,
        Position = new(0, 0.07f, 0),
    };

    public MetaProgressBubble()
    {
        Scale = new(Size);
        Visible = false;
        Add(
            new Sprite
            {
                Picture = new Plaque(Palette.Current.Card, Points: true),
                FacesCamera = true,
                Order = 2,
                Ahead = 8,
            }
        );
        Add(_text);
    }

    /// <summary>Before anything is built of it, its price says more.</summary>
    public void Show(MetaObject item)
    {
        // Read before the lines below change Parent and Visible, or the punch would be missed when
        // it moves to another thing or comes back into sight.
        bool isNew = !Visible || Parent != item;
        if (Parent != item)
            item.Add(this);
        // Measured in the thing's own space: half built, it hangs 0.55 + 0.35 * 0.5 = 0.725 above
        // the top.
        Position = item.Top with { Y = item.Top.Y + Above + Rise * item.Progress };
        _text.Picture = new Lettering($"{GenericPercent.With(MathF.Round(100 * item.Progress))}", Style);
        Visible = item.Progress > 0;
        if (isNew)
            this.PunchScale(new(0.2f * Size), 0.4f, vibrato: 4);
    }

    public void Hide() => Visible = false;
}
