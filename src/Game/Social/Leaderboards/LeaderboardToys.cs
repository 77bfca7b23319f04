/*
 * Models the podium picture in code: Step joins a violet box and a coloured cap into one mesh, and
 * Podium sets three of these side by side, the tallest in the middle, under an extruded star.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Social;

static class LeaderboardToys
{
    /// <summary>
    /// Must stay above Podium: static fields are set in textual order, and Podium's initializer
    /// calls Step, which reads this colour.
    /// </summary>
    static readonly Color Violet = Rgb(0xA98BFF);

    /// <summary>Three steps, with a star on the highest.</summary>
    public static readonly Picture Podium = new Portrait(
        new MeshBuilder()
            .Add(Step(1.3f, LightGold), White)
            .Add(Step(0.9f, Rgb(0xE6EDFF)), White, at: new(-0.94f, 0, 0))
            .Add(Step(0.66f, Rgb(0xFFBE90)), White, at: new(0.94f, 0, 0))
            .Add(Shape.Extrude(0.3f, 0.1f, 0.14f, Outline.Star(5, 0.62f, 0.36f)), Gold, at: new(0, 1.98f, 0.15f), turn: Shape.Upright)
            .Build(),
        White,
        22
    );

    static Mesh Step(float height, Color top) =>
        new MeshBuilder()
            .Add(Shape.Box(0.92f, height, 0.9f, 0.08f), Violet)
            .Add(Shape.Box(0.96f, 0.16f, 0.94f, 0.07f), top, at: new(0, height - 0.1f, 0))
            .Build();
}
