using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>A sticker on its way from the cards into the album. It lifts off, turns and grows as small as its place there, wherever that is by then.</summary>
sealed class StickerHuntAnimationPanelSticker : Widget
{
    const float StickerScaleFactor = 1.22f;
    const float StickerCenterScaleDuration = 0.28f;
    const float StickerToBookDuration = 0.6f;
    const float StickerJumpPower = 170;

    /// <param name="from">Where it has lain until now.</param>
    public StickerHuntAnimationPanelSticker(StickerHuntSticker sticker, Widget from)
    {
        (Size, Picture, Transform) = (sticker.Size, sticker.StickerSprite, from.Transform);
        IsTouchable = false;
    }

    public Sequence AnimateSticker(StickerHuntBookSticker place)
    {
        var (start, scale) = (Middle, Scale.X);
        float lifted = scale * StickerScaleFactor;
        return this.Sequence()
            .Call(Feedbacks.Instance.StickerHuntStickerLiftUpSound.Play)
            .Append(this.ScaleTo(lifted, StickerCenterScaleDuration).Eased(Ease.OutBack))
            .Call(Feedbacks.Instance.StickerHuntSickerFlyToBookSound.Play)
            .Append(this.Count(0, 1, StickerToBookDuration, Fly).Eased(Ease.InOutSine))
            .Join(this.RotateTo(place.Angles, StickerToBookDuration).Eased(Ease.InOutSine));

        void Fly(float share)
        {
            Matrix4x4.Decompose(place.Transform, out var there, out _, out _);
            Offset = Vector2.Lerp(start, place.Middle, share) + new Vector2(0, 4 * StickerJumpPower * share * (1 - share));
            Scale = new(float.Lerp(lifted, there.X, share));
        }
    }
}
