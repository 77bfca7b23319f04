using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>A half of the open album, which turns about its inner edge.</summary>
sealed class StickerHuntBookPage : Card
{
    public const float Width = 540;
    const float Height = 596;

    // A page has an edge all round, and a broader one where the rings go through.
    static readonly Vector2 Room = new(Width - 66, Height - 40);
    const float RingEdge = 14;

    // It takes so long to come down.
    const float Landing = 0.4f;

    static readonly Tone Paper = new(Color.Rgb(0xFFEDC9), Color.Rgb(0xFFE3B0), Color.Rgb(0xD9B27A), Color.White);

    readonly List<StickerHuntBookSticker> _stickers = [];

    /// <param name="isLeft">It lies on the left.</param>
    public StickerHuntBookPage(IReadOnlyList<StickerHuntSticker> stickers, Func<int, bool> isCollected, bool isLeft)
    {
        Size = new(Width, Height);
        Pivot = new(isLeft ? 1 : 0, 0.5f);
        Offset = new(isLeft ? -3 : 3, 0);
        Rounding = 44;
        Lip = 12;
        Shadow = 0.2f;
        Tone = Paper;
        var (scale, places) = StickerHuntBookStickersPlacement.RearrangeObjects([.. stickers.Select(static one => one.Size)], Room);
        foreach (var (sticker, (place, lean)) in stickers.Zip(places))
            _stickers.Add(
                Add(
                    new StickerHuntBookSticker(sticker, isCollected(sticker.Type))
                    {
                        Offset = place + new Vector2(isLeft ? -RingEdge : RingEdge, 0),
                        Angles = new(0, 0, lean),
                        Scale = new(scale),
                    }
                )
            );
    }

    /// <summary>What there is to find comes out of the paper, one after the other.</summary>
    public void AnimateStickers()
    {
        for (int i = 0; i < _stickers.Count; i++)
        {
            var scale = _stickers[i].Scale;
            _stickers[i].Scale = default;
            _stickers[i].ScaleTo(scale.X, 0.25f).Delayed(Landing + 0.1f * i).Eased(Ease.OutBack);
        }
    }
}
