/*
 * Shoots paper upwards and inwards from both sides of the widget, in three quick rounds after a
 * delay. Two mirrored particle sources share one spray; Started runs Burst, which places them and
 * then fires.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.Economy;

/// <summary>Paper from both sides of the screen, for whoever has won something.</summary>
sealed class Confetti : Widget
{
    /// <summary>
    /// Growth keeps the full size for four fifths of a life, then shrinks evenly to nothing: 0.5 at
    /// a share of 0.9.
    /// </summary>
    static readonly Spray Paper = new()
    {
        Picture = Plain.White,
        Colors =
        [
            .. new[] { HexType.Red, HexType.Green, HexType.Blue, HexType.Yellow, HexType.Purple, HexType.Aqua }.Select(type =>
                BlockColorConfig.StyleOf(type).Color
            ),
        ],
        Life = (2, 3.8f),
        Spread = 28,
        Speed = (1500, 3600),
        Drag = 1.9f,
        Gravity = new(0, -900, 0),
        Size = (22, 40),
        Growth = static share => share < 0.8f ? 1 : (1 - share) * 5,
        Flutter = (0.6f, 1.6f),
    };

    readonly Particles _left = new(Paper with { Direction = Vector3.Normalize(new(0.45f, 1, 0)) });
    readonly Particles _right = new(Paper with { Direction = Vector3.Normalize(new(-0.45f, 1, 0)) });

    public Confetti()
    {
        Anchor = Anchor.Fill;
        IsTouchable = false;
        Add(_left);
        Add(_right);
    }

    /// <summary>It lets whatever it celebrates arrive.</summary>
    public float Delay { get; init; } = 0.35f;

    protected override void Started() => this.Run(Burst());

    IEnumerator<Wait> Burst()
    {
        // Half the size reaches from the middle to the edges: at 1000 by 2000 the sources stand at
        // (-500, -100) and (500, -100).
        var corner = ActualSize / 2;
        _left.Position = new(-corner.X, -corner.Y * 0.1f, 0);
        _right.Position = new(corner.X, -corner.Y * 0.1f, 0);
        yield return Wait.Seconds(Delay);
        // Three rounds of 34 from each side make 204 papers, the last round 0.28 s after the
        // first.
        for (int i = 0; i < 3; i++)
        {
            _left.Burst(34);
            _right.Burst(34);
            yield return Wait.Seconds(0.14f);
        }
    }
}
