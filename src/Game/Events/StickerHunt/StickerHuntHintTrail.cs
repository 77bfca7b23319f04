/*
 * Moves a burst point from the wand to each card within half a second, all driven by one tween
 * whose share runs from 0 to 1.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>Sparks that fly from a wand to the cards that it has found.</summary>
sealed class StickerHuntHintTrail() : Particles(Sparks)
{
    const float FlyTime = 0.5f;
    const float Rise = 260;

    static readonly Spray Sparks = new()
    {
        Picture = new Twinkle(),
        Colors = [Color.White, Color.Rgb(0xFFE27A)],
        Life = (0.3f, 0.7f),
        Spread = 180,
        Speed = (20, 160),
        Gravity = default,
        Size = (30, 70),
    };

    public Tween Fly(Widget wand, IReadOnlyList<Widget> cards) =>
        this.Count(
                0,
                1,
                FlyTime,
                share =>
                {
                    // The sine is 0 at both ends and 1 halfway, so the path starts and ends
                    // exactly on the widgets and rises 260 in between.
                    var bow = new Vector2(0, Rise * MathF.Sin(MathF.PI * share));
                    // Both middles are read anew at each step, so the trail follows widgets that
                    // move meanwhile.
                    foreach (var card in cards)
                        Burst(2, new(Vector2.Lerp(wand.Middle, card.Middle, share) + bow, 0), Color.White);
                }
            )
            .Eased(Ease.InOutSine);
}
