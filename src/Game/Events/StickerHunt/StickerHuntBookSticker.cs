/*
 * Shows one sticker either as its sprite or as its silhouette, chosen on construction and again
 * with each call of SetCollectedStatus, which Land uses before it adds sound, haptics and a punch.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>The place of a sticker in the album.</summary>
sealed class StickerHuntBookSticker : Widget
{
    readonly StickerHuntSticker _sticker;

    public StickerHuntBookSticker(StickerHuntSticker sticker, bool isCollected)
    {
        _sticker = sticker;
        Size = sticker.Size;
        SetCollectedStatus(isCollected);
    }

    public int Type => _sticker.Type;

    public void SetCollectedStatus(bool isCollected) => Picture = isCollected ? _sticker.StickerSprite : _sticker.Silhouette;

    /// <summary>The sticker has flown here.</summary>
    public void Land()
    {
        SetCollectedStatus(true);
        Feedbacks.Instance.StickerHuntStickerImpactOnBookSound.Play();
        HapticsSystem.PlayLightHaptic();
        // The punch is a share of the present scale: at 0.5 it is -0.08, at 1 it is -0.16.
        this.PunchScale(-0.16f * Scale, 0.35f, vibrato: 4);
    }
}
