/*
 * Builds two face-down cards, each a box with a white star on its back, that overlap at different
 * angles.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;

namespace TessaSort.Economy;

/// <summary>Cards to be turned, which lie on their faces.</summary>
static class FlipCards
{
    /// <summary>
    /// The upper card lies 0.2 higher and a card is 0.16 thick, so the two boxes overlap without
    /// cutting into each other.
    /// </summary>
    public static Mesh Two() =>
        new MeshBuilder()
            .Add(Card(Purple), Color.White, at: new(-0.3f, 0, 0.26f), turn: new(0, -16, 0))
            .Add(Card(Blue), Color.White, at: new(0.16f, 0.2f, -0.14f), turn: new(0, 10, 0))
            .Build();

    static Mesh Card(Color paint) =>
        new MeshBuilder()
            .Add(Shape.Box(1.3f, 0.16f, 1.3f, 0.07f), paint)
            .Add(Shape.Extrude(0.1f, 0.04f, 0.06f, Outline.Star(5, 0.42f, 0.23f)), Color.White, at: new(0, 0.12f, 0))
            .Build();
}
