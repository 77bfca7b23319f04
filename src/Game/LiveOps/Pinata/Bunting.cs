using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.LiveOps;

/// <summary>A string of paper tiles that hangs between two points.</summary>
sealed class Bunting : Node
{
    static readonly Mesh Flag = Shape.Extrude(0.1f, 0.03f, 0.08f, Outline.Polygon(6, 0.46f));

    /// <param name="rise">How much higher its other end is.</param>
    /// <param name="depth">How far it hangs down in its middle.</param>
    public Bunting(float width, float rise, float depth, int flags, IReadOnlyList<Color> papers)
    {
        (float X, float Y, float Z) At(float way) => (width * way, rise * way - 4 * depth * way * (1 - way), 0);
        (float, float, float)[] line = [.. Enumerable.Range(0, 17).Select(i => At(i / 16f))];
        Add(new Model { Mesh = Shape.Tube(0.035f, line), Color = Color.Rgb(0xFFF4E4) });
        for (int i = 0; i < flags; i++)
        {
            var (x, y, _) = At((i + 0.5f) / flags);
            Add(
                new Model
                {
                    Mesh = Flag,
                    Color = papers[i % papers.Count],
                    Position = new(x, y - 0.42f, -0.05f),
                    Angles = Shape.Upright,
                }
            );
        }
    }
}
