using System.Numerics;
using TessaSort.Engine.Tweens;

namespace TessaSort.Meta;

/// <summary>How a toy stands at a moment of a <see cref="ToyMove"/>: so far from its place, turned and stretched about its foot.</summary>
readonly record struct Pose(Vector3 Place, Vector3 Angles, Vector3 Scale)
{
    static readonly Pose Still = new(default, default, Vector3.One);

    /// <summary>How long a move takes that is made with all its might.</summary>
    public static float SecondsOf(ToyMove move) =>
        move switch
        {
            ToyMove.Fly => 1.5f,
            ToyMove.Drop or ToyMove.Flip => 1,
            _ => 0.85f,
        };

    /// <summary>Each move begins and ends where the toy stands.</summary>
    /// <param name="time">How much of the move is over, from 0 to 1.</param>
    /// <param name="force">1 is all its might.</param>
    public static Pose At(ToyMove move, float time, float force)
    {
        // Comes to rest like a spring, after so many swings.
        float Swing(float times) => force * MathF.Sin(MathF.Tau * times * time) * (1 - time);
        // How much of a part of the move is over.
        float Part(float from, float to) => Math.Clamp((time - from) / (to - from), 0, 1);
        float Arc(float from, float to) => 4 * Part(from, to) * (1 - Part(from, to));

        switch (move)
        {
            case ToyMove.Swell:
                return Still with { Scale = Stretched(0.3f * Swing(2.5f)) };
            case ToyMove.Sway:
                return Still with { Angles = new(0, 0, 22 * Swing(2)), Scale = Stretched(0.12f * Swing(3)) };
            case ToyMove.Bob:
                return new(new(0, 0.3f * Swing(2), 0), new(0, 8 * Swing(1), 16 * Swing(1.5f)), Vector3.One);
            case ToyMove.Ring:
                return Still with { Angles = new(0, 14 * Swing(3), 16 * Swing(5)) };
            case ToyMove.Rev:
                float wheelie = force * MathF.Sin(MathF.PI * Part(0.35f, 0.9f));
                return new(
                    new(0, 0.05f * force * MathF.Abs(MathF.Sin(30 * time)) * (1 - time) + 0.24f * wheelie, 0),
                    new(0, 0, -15 * wheelie + 2 * Swing(7)),
                    Vector3.One
                );
            case ToyMove.Rise:
                return Still with { Scale = Stretched(-0.86f * force * (1 - Grown(0.3f))) };
            case ToyMove.Unfold:
                float open = 1 - force * (1 - Grown(0.24f));
                return Still with { Angles = new(0, 90 * force * (1 - Grown(0.3f)), 0), Scale = new(open, MathF.Max(open, 0.12f), open) };
            case ToyMove.Twirl:
                return Jump(0.2f, 0.7f, 0.5f) with { Angles = new(0, 360 * Ease.InOutCubic(Part(0.08f, 0.9f)), 0) };
            case ToyMove.Hop:
                return Jump(0.2f, 0.68f, 1.1f);
            case ToyMove.Flip:
                // Turns about its middle, which is above its foot.
                float turn = 360 * Ease.InOutSine(Part(0.2f, 0.7f));
                var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
                var flip = Jump(0.18f, 0.72f, 1.5f);
                return flip with { Place = flip.Place + 0.5f * new Vector3(-sin, 1 - cos, 0), Angles = new(0, 0, -turn) };
            case ToyMove.Drop:
                float high = Ease.OutCubic(Part(0.1f, 0.45f)) * (1 - Ease.InQuad(Part(0.5f, 0.68f)));
                return new(new(0, 2 * force * high, 0), new(0, 0, 5 * force * high), Stretched(0.1f * high - Landed(0.68f)));
            case ToyMove.Fly:
                var (side, front) = MathF.SinCos(MathF.Tau * Ease.InOutSine(Part(0.15f, 0.9f)));
                float lift = Ease.InOutSine(Part(0, 0.3f)) * (1 - Ease.InOutSine(Part(0.72f, 1)));
                return new(
                    force * new Vector3(0.7f * side, 0.9f * lift, 0.4f * (1 - front)),
                    force * new Vector3(0, 0, -16 * side),
                    Vector3.One
                );
            default:
                return Still;
        }

        // From nothing to a little too much, and back to what is right.
        float Grown(float from)
        {
            float grown = time < from ? 1 - Ease.InQuad(time / from) : Ease.OutElastic((time - from) / (1 - from));
            return MathF.Min(grown, 1 + 0.6f * (grown - 1));
        }

        float Landed(float moment) =>
            time < moment ? 0 : 0.3f * force * MathF.Cos(MathF.Tau * 1.5f * Part(moment, 1)) * (1 - Part(moment, 1));

        // Ducks, flies, and lands softly.
        Pose Jump(float from, float to, float height) =>
            Still with
            {
                Place = new(0, height * force * Arc(from, to), 0),
                Scale = Stretched(0.16f * force * Arc(from, to) - 0.24f * force * Arc(0, from) - Landed(to)),
            };
    }

    // What grows higher becomes thinner.
    static Vector3 Stretched(float by) => new(1 - 0.5f * by, 1 + by, 1 - 0.5f * by);
}
