using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Analytics;

/// <summary>A badge of enamel. Its rim shows how many achievements of its family the player has.</summary>
static class AchievementBadge
{
    /// <summary>For none yet, and for the first, the second and the last one.</summary>
    public static readonly Color[] Metals = [Color.Rgb(0xE9ECFF), Color.Rgb(0xE0915A), Color.Rgb(0xA9B9D2), Color.Rgb(0xF9A316)];

    static readonly Mesh Rim = new MeshBuilder().Add(Shape.Extrude(0.34f, 0.12f, 0.2f, Outline.Polygon(6, 1)), Color.White).Build();
    static readonly Mesh Face = new MeshBuilder()
        .Add(Shape.Extrude(0.1f, 0.04f, 0.16f, Outline.Polygon(6, 0.8f)), Color.White, at: new(0, 0.28f, 0))
        .Build();

    public static Picture Make(Mesh emblem, Color enamel, Color metal) =>
        new Portrait(
            new Node
            {
                Children =
                [
                    new Model { Mesh = Rim, Color = metal },
                    new Model { Mesh = Face, Color = enamel },
                    new Model { Mesh = emblem, Position = new(0, 0.36f, 0) },
                ],
            },
            74
        );
}
