/*
 * Darkens the cards and stops touches, while the grid lifts one card above it. PointAt is called
 * for each step: the first call fades everything in, later ones only move the hand. The hand is a
 * child of the front widget, not of this one, so Leave has to destroy both.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>Takes the light from all cards but one, and lets a hand point there.</summary>
sealed class StickerHuntViewTutorial : Widget
{
    const float FadeTime = 0.3f;

    readonly Widget _hand = new()
    {
        Size = new(210),
        Picture = new Portrait(Tools.Hand(), Color.White, 66, 26),
        IsTouchable = false,
        Scale = default,
    };

    public StickerHuntViewTutorial(Vector2 ground)
    {
        Size = ground + new Vector2(20);
        Picture = new Groove(Size.Y, 48, Color.Rgb(0x2A1C6B, 0.62f));
        StopsTouches = true;
        Alpha = 0;
    }

    public void PointAt(StickerHuntViewPiece card, Widget front)
    {
        var place = new Vector3(card.Offset + new Vector2(56, -84), 0);
        // A parent means that the hand is out already. Stopping it can catch it while it grows or
        // taps, so its scale is set back to 1.
        if (_hand.Parent is not null)
        {
            _hand.StopAll();
            _hand.Scale = Vector3.One;
            _hand.MoveTo(place, 0.35f).Eased(Ease.InOutQuad).OnComplete(Tap);
            return;
        }
        this.FadeTo(1, FadeTime);
        front.Add(_hand);
        _hand.Position = place;
        _hand.ScaleTo(1, FadeTime).Eased(Ease.OutBack).Delayed(FadeTime).OnComplete(Tap);
    }

    public void Leave()
    {
        // Lets taps through to the cards at once, not only after the fade.
        IsTouchable = false;
        _hand.StopAll();
        _hand.ScaleTo(0, 0.2f).OnKill(_hand.Destroy);
        this.FadeTo(0, 0.2f).OnKill(Destroy);
    }

    void Tap() => _hand.Breathe(() => _hand.PunchScale(new(-0.16f), 0.5f, vibrato: 2));
}
