using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Events;

/// <summary>All kinds of donuts. A row of so many places is made of the first ones, and so neighbours here should look least alike.</summary>
public static class DonutColorConfig
{
    public static IReadOnlyList<DonutColorInfo> Colors { get; } =
    [.. Donut.Kinds.Select(static (mesh, i) => new DonutColorInfo(i + 1, new Portrait(mesh, Color.White, 68), Donut.Icings[i]))];

    public static DonutColorInfo GetColorFromType(int type) => Colors[type - 1];
}
