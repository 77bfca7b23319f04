/*
 * Carries a collectable thing through its arrival and its collection. PrizeCellState queues Arrive
 * only when the view was handed over from elsewhere, and calls Leap once on collecting. Leap runs
 * by itself, hands the prize node to the callback at the top of its spring and then lets the rest
 * leave. Derived classes supply the node, the chips and the two sounds.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>A thing that lies on its cell to be collected.</summary>
abstract class PrizeHex : MechanicHex
{
    const float Flight = 0.6f;

    /// <summary>
    /// Where the prize rests, noted before any tween moves it; the chips and the height of the leap
    /// are measured from here.
    /// </summary>
    readonly Vector3 _place;

    protected PrizeHex(Node prize, Spray chips)
        : base(shadow: 1.5f)
    {
        (Prize, _place) = (Body.Add(prize), prize.Position);
        Chips = Body.Add(new Particles(chips) { Position = _place + new Vector3(0, 0.9f, 0.2f) });
    }

    protected Node Prize { get; }

    protected Particles Chips { get; }

    protected abstract FeedbackPlayer Landing { get; }

    protected abstract FeedbackPlayer Leaping { get; }

    /// <summary>It was thrown from elsewhere, and jumps to its cell.</summary>
    public IEnumerator<Wait> Arrive()
    {
        Prize.RotateBy(new(360, 0, 0), Flight);
        // A thrown prize may come in smaller, as the popcorn cups do at 0.4. Growth, spin and jump
        // share Flight, so waiting for the jump is enough.
        this.ScaleTo(1, Flight);
        yield return Wait.For(this.JumpTo(new(0, Block.YDelta, 0), 3, 1, Flight));
        Landing.Play();
        Chips.Burst(8);
        Body.PunchScale(new(0.2f, -0.3f, 0.2f), 0.4f, vibrato: 5);
    }

    /// <summary>It springs up and lets go of what is to be had.</summary>
    public void Leap(Action<Node> letGo)
    {
        IsLeaving = true;
        this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(
                Give(() =>
                {
                    Leaping.Play();
                    Chips.Burst(15);
                    Prize.MoveTo(_place + new Vector3(0, 1.25f, 0), 0.25f).Eased(Ease.OutQuad).OnComplete(() => letGo(Prize));
                })
            );
            Leave();
        }
    }
}
