using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>A place on a shelf. It shows what became of its donut: a tick, or a splash.</summary>
public sealed class DonutCrazeBoardItem : Widget
{
    readonly Widget _ring;
    readonly Widget _splash;
    readonly Widget _place = new();
    readonly Seal _tick = Seal.Got;

    public DonutCrazeBoardItem(float size)
    {
        Size = _place.Size = new(size);
        _ring = Add(
            new Widget
            {
                Size = new(size),
                Picture = new Disc(0.32f),
                Color = Color.White.Fade(0.62f),
            }
        );
        _splash = Add(new Widget { Size = new(1.3f * size), Visible = false });
        Add(_place);
        (_tick.Anchor, _tick.Visible) = (Anchor.BottomRight, false);
        _tick.Offset = new(-0.16f * size, 0.18f * size);
        _tick.Scale = new(size / 200);
        Add(_tick);
    }

    /// <summary>Its donut, also one that is on its way.</summary>
    public DonutCrazeTrayItem? Item { get; private set; }

    /// <summary>Donuts land here.</summary>
    public Widget Container => _place;

    /// <summary>A shelf that is no longer played has no free places.</summary>
    public void HideRing() => _ring.Visible = false;

    public void PopRing(float delay)
    {
        _ring.Scale = default;
        _ring.ScaleTo(1, 0.3f).Eased(Ease.OutBack).Delayed(delay);
    }

    public void PlacePiece(DonutCrazeTrayItem item) => Item = item;

    public void ReturnPiece() => Item = null;

    /// <summary>Its donut goes to the box, and nothing stays.</summary>
    public void Clear()
    {
        HideRing();
        _tick.ScaleTo(0, 0.15f);
    }

    /// <param name="isResuming">It was judged before, and nobody needs to see it again.</param>
    public void MarkCorrect(bool isResuming)
    {
        Item?.State = DonutSortTrayItemState.Correct;
        _tick.Visible = true;
        if (isResuming)
            return;
        var scale = _tick.Scale;
        _tick.Scale = default;
        _tick.ScaleTo(scale, 0.3f).Eased(Ease.OutBack);
        Item?.CorrectPiece();
        Feedbacks.Instance.CorrectDonutSound.Play();
    }

    /// <inheritdoc cref="MarkCorrect"/>
    public void MarkIncorrect(bool isResuming)
    {
        if (Item is not { } item)
            return;
        item.State = DonutSortTrayItemState.Locked;
        (_splash.Picture, _splash.Color, _splash.Visible) = (
            new IcingSplash(item.Color.Type),
            Color.Mix(item.Color.Icing, item.Color.Icing.Shaded(), 0.15f).Fade(0.6f),
            true
        );
        if (isResuming)
            return;
        _splash.Scale = new(0.4f);
        _splash.ScaleTo(1, 0.25f).Eased(Ease.OutBack);
        item.IncorrectPiece();
        Feedbacks.Instance.IncorrectDonutSound.Play();
    }
}
