using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>The surface from which the interface is made. Its children hang on its face, without the lip below.</summary>
public class Card : Widget
{
    Tone _tone = Palette.Current.Card;
    float _rounding = 80;
    float _lip = 18;
    float _shadow = 0.31f;
    float _sunk;

    public Card() => StopsTouches = true;

    public Tone Tone
    {
        get => _tone;
        set => Set(ref _tone, value);
    }

    /// <summary>The radius of its corners; never more than half its height, so that a large one makes a pill.</summary>
    public float Rounding
    {
        get => _rounding;
        set => Set(ref _rounding, value);
    }

    public float Lip
    {
        get => _lip;
        set => Set(ref _lip, value);
    }

    public float Shadow
    {
        get => _shadow;
        set => Set(ref _shadow, value);
    }

    /// <summary>
    /// The room it leaves round its first child. With it, the card is as large as that child needs; along an axis on which the child
    /// is stretched, the card keeps its own size.
    /// </summary>
    public Edges? Padding
    {
        get;
        set
        {
            field = value;
            ChildrenChanged();
        }
    }

    /// <summary>How far its face has sunk onto the lip. Only even numbers show, because each is a picture of its own.</summary>
    protected float Sunk
    {
        get => _sunk;
        set => Set(ref _sunk, 2 * MathF.Round(value / 2));
    }

    /// <summary>Its colours as they are now.</summary>
    protected virtual Tone Shown => Tone;

    protected override Box Face
    {
        get
        {
            var box = Box;
            return box with { Bottom = box.Bottom + Lip - Sunk, Top = box.Top - Sunk };
        }
    }

    protected override void Resized() => Redraw();

    protected override void ChildrenChanged()
    {
        if (Padding is not { } padding || Children.Count == 0 || Children[0] is not Widget content)
            return;
        content.Insets = padding;
        var stretched = content.Anchor.Max - content.Anchor.Min;
        var middle = new Vector2(padding.Left - padding.Right, padding.Bottom - padding.Top) / 2;
        content.Offset = new(stretched.X > 0 ? 0 : middle.X, stretched.Y > 0 ? 0 : middle.Y);
        var need = content.ActualSize + padding.Sum + new Vector2(0, Lip);
        Size = new(stretched.X > 0 ? Size.X : need.X, stretched.Y > 0 ? Size.Y : need.Y);
    }

    /// <summary>Its surface, or what is made of it.</summary>
    protected virtual Picture? Shape(Surface surface) => surface;

    protected virtual void Redraw()
    {
        float height = ActualSize.Y;
        var tone = Shown;
        Picture =
            height > 0
                ? Shape(
                    new(height, Rounding, tone.Top, tone.Bottom, tone.Lip)
                    {
                        Lip = Lip,
                        Sunk = Sunk,
                        Shadow = Shadow,
                    }
                )
                : null;
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Redraw();
        FaceChanged();
        ChildrenChanged();
    }
}
