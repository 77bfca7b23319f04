using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Events;

/// <summary>A target that lies on its back, with one to five arrows in it.</summary>
static class Bullseye
{
    static readonly (float Radius, Color Color)[] Rings = [(1, Cream), (0.84f, Red), (0.62f, Cream), (0.42f, Red), (0.2f, Gold)];

    static readonly Vector2[][] Hits =
    [
        [new(0, 0)],
        [new(-0.2f, 0.12f), new(0.26f, -0.16f)],
        [new(-0.34f, -0.1f), new(0.3f, -0.24f), new(0.02f, 0.3f)],
        [new(-0.56f, 0.2f), new(-0.36f, -0.5f), new(-0.02f, 0), new(0.3f, -0.5f), new(0.4f, 0.3f)],
    ];

    static readonly Lazy<Picture>[] Steps = [.. Hits.Select(static hits => new Lazy<Picture>(() => new Portrait(Lean(Make(hits)), 42)))];

    /// <summary>With one arrow. It stands for the event, and for its points.</summary>
    public static Picture Icon => Of(0);

    /// <param name="step">The more wins in a row, the more arrows.</param>
    public static Picture Of(int step) => Steps[Math.Clamp(step, 0, Steps.Length - 1)].Value;

    // Towards the player.
    static Node Lean(Mesh target) => new() { Angles = new(-44, 0, 0), Children = [new Model { Mesh = target, Color = White }] };

    static Mesh Make(Vector2[] hits)
    {
        var target = new MeshBuilder();
        for (int i = 0; i < Rings.Length; i++)
            target.Add(Shape.Cylinder(Rings[i].Radius, 0.3f + 0.035f * i, 0.05f), Rings[i].Color);
        var arrow = MakeArrow();
        foreach (var hit in hits)
            target.Add(
                arrow,
                White,
                at: new(hit.X, 0.3f, hit.Y),
                turn: new(28, 0, -22 - 12 * hit.X),
                scale: new(hits.Length > 3 ? 0.8f : 0.96f)
            );
        return target.Build();
    }

    // It stands on its point.
    static Mesh MakeArrow()
    {
        var feather = Shape.Extrude(0.07f, 0.02f, 0.05f, (0, 0), (0.2f, 0.1f), (0.2f, 0.5f), (0, 0.4f));
        return new MeshBuilder()
            .Add(Shape.Tube(0.055f, (0, 0, 0), (0, 1.1f, 0)), LightWood)
            .AddAround(3, feather, Blue, at: new(0.03f, 0.72f, 0.035f), turn: Shape.Upright)
            .Add(Shape.Ball(0.075f), White, at: new(0, 1.06f, 0))
            .Build();
    }
}
