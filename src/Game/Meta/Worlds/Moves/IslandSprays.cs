/*
 * Throws the bursts of particles that belong to an island's things. MetaWorld makes one instance
 * and hands it to the toys it builds, so the toys of one island share its emitters. Burst takes a
 * kind, finds or makes the Particles for it from a static table of recipes, and sets off a number
 * that depends on the kind and on the strength asked for.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Toys;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Meta;

/// <summary>All that flies out of the things of an island.</summary>
sealed class IslandSprays : Node
{
    /// <summary>
    /// Must stay above Sprays: static fields are set in the order in which they are written, and
    /// Water and Popcorn would otherwise take a null mesh.
    /// </summary>
    static readonly Mesh Puff = Shape.Roughly(3, () => new MeshBuilder().Add(Shape.Ball(0.5f), White, at: new(0, 0.1f, 0)));

    /// <summary>
    /// Shared by all islands. Burst looks a kind up here without a check, so each ToySpray but None
    /// needs an entry, or its first burst throws. The Growth of Smoke peaks early, at share 0.25,
    /// where the square root is 0.5 and the sine is 1; that of Light peaks at 0.5.
    /// </summary>
    static readonly Dictionary<ToySpray, Spray> Sprays = new()
    {
        [ToySpray.Smoke] = new()
        {
            Picture = new Spot(0.8f),
            Colors = [White.Fade(0.9f), Rgb(0xEDEBFF, 0.9f)],
            Life = (0.7f, 1.1f),
            Spread = 24,
            Speed = (1, 1.7f),
            Drag = 1.2f,
            Gravity = new(0.5f, 0, 0),
            Radius = 0.1f,
            Size = (0.34f, 0.56f),
            Growth = static share => MathF.Sin(MathF.PI * MathF.Sqrt(share)),
        },
        [ToySpray.Water] = new()
        {
            Mesh = Puff,
            Colors = [Rgb(0xBFE8FF), White, Rgb(0x7CCBFF)],
            Life = (0.5f, 0.8f),
            Spread = 26,
            Speed = (2.6f, 4),
            Drag = 0.4f,
            Gravity = new(0, -9, 0),
            Radius = 0.08f,
            Size = (0.12f, 0.24f),
        },
        [ToySpray.Sparks] = new()
        {
            Colors = [Rgb(0xFFB23E), Rgb(0xFF7A2E), Rgb(0xFFE27A)],
            Life = (0.5f, 0.9f),
            Spread = 32,
            Speed = (1.2f, 2.4f),
            Gravity = new(0, 1, 0),
            Radius = 0.2f,
            Size = (0.12f, 0.24f),
        },
        [ToySpray.Light] = new()
        {
            Picture = new Spot(0),
            Colors = [Rgb(0xFFF0B0, 0.75f)],
            Life = 0.8f,
            Speed = 0,
            Gravity = default,
            Size = 2.6f,
            Spin = 0,
            Growth = static share => MathF.Sin(MathF.PI * share),
        },
        [ToySpray.Notes] = new()
        {
            Mesh = Shape.Roughly(3, () => new MeshBuilder().Add(Canals.Note(), White)),
            Colors = [Rgb(0xF4485E), Rgb(0xA45CF0), Rgb(0x3D8BFF)],
            Life = (0.7f, 1),
            Spread = 34,
            Speed = (1.2f, 2),
            Drag = 1,
            Gravity = default,
            Radius = 0.2f,
            Size = (0.5f, 0.7f),
            Spin = 0,
        },
        [ToySpray.Petals] = new()
        {
            Picture = new Spot(0.9f),
            Colors = [Rgb(0xFFB3CB), Rgb(0xFFD3E2), Rgb(0xFF8DB8)],
            Life = (0.8f, 1.2f),
            Spread = 80,
            Speed = (1, 2),
            Drag = 2,
            Gravity = new(0.4f, -2.4f, 0),
            Radius = 0.6f,
            Size = (0.12f, 0.2f),
            Flutter = (1, 2),
        },
        [ToySpray.Hearts] = new()
        {
            Mesh = Shape.Roughly(3, () => new MeshBuilder().Add(Treasures.Heart(), White, turn: Shape.Upright)),
            Life = (0.8f, 1.1f),
            Spread = 30,
            Speed = (1, 1.8f),
            Drag = 1,
            Gravity = default,
            Radius = 0.2f,
            Size = (0.2f, 0.3f),
            Spin = (-30, 30),
        },
        [ToySpray.Popcorn] = new()
        {
            Mesh = Puff,
            Colors = [White, Rgb(0xFFE9A0), Rgb(0xFFD867)],
            Life = (0.5f, 0.8f),
            Spread = 40,
            Speed = (2, 3.4f),
            Drag = 0.4f,
            Gravity = new(0, -8, 0),
            Radius = 0.2f,
            Size = (0.14f, 0.24f),
        },
        [ToySpray.Stars] = new()
        {
            Picture = new Twinkle(),
            Colors = [White, Rgb(0xFFF3B0)],
            Life = (0.5f, 0.8f),
            Spread = 180,
            Speed = (0.4f, 1.4f),
            Gravity = default,
            Radius = 0.5f,
            Size = (0.24f, 0.5f),
        },
    };

    /// <summary>
    /// Filled on first use with one emitter for each kind, which later bursts of that kind use
    /// again.
    /// </summary>
    readonly Dictionary<ToySpray, Particles> _flying = [];

    /// <param name="place">In the world.</param>
    /// <param name="share">1 when something is finished.</param>
    public void Burst(ToySpray spray, Vector3 place, float share)
    {
        if (spray == ToySpray.None)
            return;
        if (!_flying.TryGetValue(spray, out var particles))
            _flying[spray] = particles = Add(new Particles(Sprays[spray]) { Order = 1 });
        // The number that flies at share 1. Nothing clamps the share, so a larger one would go
        // past these numbers.
        int most = spray switch
        {
            ToySpray.Light => 1,
            ToySpray.Notes or ToySpray.Hearts => 5,
            ToySpray.Smoke => 8,
            _ => 16,
        };
        // Rounded up, so that a weak burst still throws something: at share 0.3, 16 gives 4.8 and
        // so 5, and Light keeps its single particle. Share 0 gives none.
        particles.Burst((int)MathF.Ceiling(most * share), place, White);
    }
}
