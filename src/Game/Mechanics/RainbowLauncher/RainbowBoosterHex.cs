/*
 * Builds the event's launcher on top of RainbowLauncherHex by adding a golden footing and a
 * counter of shots. Arrive starts a routine that holds the piece at scale zero, winds sparks down
 * to the cell and then lets the piece spring up. Scale ties this together: the inherited IsHere
 * reads it, and RainbowLauncherCellState holds back queued charges and shots until it is no longer
 * zero.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>
/// The launcher of the event. It arrives in a spiral of sparks, on a golden cell of its own, and carries the number of its shots.
/// </summary>
sealed class RainbowBoosterHex : RainbowLauncherHex
{
    const float SpawnDelay = 2.7f;
    const float RAINBOW_SPIRAL_ANIMATION_DURATION = 1;
    const float PARTICLE_TRAIL_TRANSFORM_DURATION = 15;
    const float SPAWN_LAUNCHER_SCALE_DURATION = 0.83f;

    static readonly Vector3 RAINBOW_SPIRAL_INITIAL_POSITION = new(0, 2, -10);

    static readonly Color Floor = Color.Rgb(0xFFE9A8);

    static readonly Spray Spiral = new()
    {
        Colors = Stripes,
        Rate = 90,
        Size = (0.3f, 0.6f),
        Speed = (0, 0.8f),
        Spread = 180,
        Gravity = default,
        Life = (0.3f, 0.6f),
        Growth = static share => 1 - share,
    };

    Tally? _countText;

    public RainbowBoosterHex(bool isCharged)
        : base(isCharged)
    {
        Body.Add(Footing);
        Footing.Add(GoldenCell());
    }

    /// <summary>What it stands on.</summary>
    public static Node GoldenCell()
    {
        var cell = Pieces.EmptyCell(default);
        // Relies on the order of the children of EmptyCell, plate first and floor second.
        var (plate, floor) = ((Model)cell.Children[0], (Model)cell.Children[1]);
        (plate.Color, floor.Color) = (Toybox.Gold, Floor);
        return cell;
    }

    /// <summary>How many shots are left.</summary>
    public void SetCountNumber(int remainingHits)
    {
        if (_countText is null)
            _countText = Body.Add(new Tally(remainingHits) { Position = new(0, 1, 0.2f) });
        else
            _countText.Value = remainingHits;
        _countText.Bump();
    }

    public override void Arrive() => this.Run(AnimateCellSpawn());

    IEnumerator<Wait> AnimateCellSpawn()
    {
        Scale = default;
        yield return Wait.Seconds(SpawnDelay);
        Feedbacks.Instance.RainbowLauncherSpiral.Play();
        // The sparks hang on the parent, since this node has scale zero now and would shrink its
        // children to nothing.
        var sparks = Parent!.Add(new Particles(Spiral) { Position = RAINBOW_SPIRAL_INITIAL_POSITION });
        // The way is about 10.2 long, which adds 0.68 s to the 1 s of the spiral.
        float way = RAINBOW_SPIRAL_INITIAL_POSITION.Length() / PARTICLE_TRAIL_TRANSFORM_DURATION;
        yield return Wait.For(this.Count(0, 1, RAINBOW_SPIRAL_ANIMATION_DURATION + way, Wind).Eased(Ease.InOutQuad));
        sparks.IsRunning = false;
        // Sparks live 0.6 s at most, so the last ones fade before their node goes.
        sparks.DestroyAfter(1);
        Feedbacks.Instance.RainbowLauncherGridHit.Play();
        yield return Wait.For(this.ScaleTo(1, SPAWN_LAUNCHER_SCALE_DURATION).Eased(Ease.OutElastic));

        // Ever narrower round the way to the cell.
        void Wind(float share)
        {
            // Three turns, while the radius falls from 1.6 to 0. At share 0.5 the radius is 0.8
            // and the sparks are at (-0.8, 1, -5).
            var (sin, cos) = MathF.SinCos(share * 3 * MathF.Tau);
            sparks.Position =
                Vector3.Lerp(RAINBOW_SPIRAL_INITIAL_POSITION, Vector3.Zero, share) + 1.6f * (1 - share) * new Vector3(cos, 0, sin);
        }
    }

    /// <summary>
    /// An arrival that is cut short would otherwise leave the launcher at scale zero, and IsHere
    /// false.
    /// </summary>
    protected override void Disabled() => Scale = Vector3.One;
}
