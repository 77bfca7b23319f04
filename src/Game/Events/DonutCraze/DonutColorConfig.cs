using TessaSort.Economy;

namespace TessaSort.Events;

/// <summary>All kinds of donuts. A row of so many places is made of the first ones.</summary>
public static class DonutColorConfig
{
    public static IReadOnlyList<DonutColorInfo> Colors { get; } =
    [.. Enumerable.Range(1, Donut.Icings.Length).Select(static type => new DonutColorInfo(type))];

    public static DonutColorInfo GetColorFromType(int type) => Colors[type - 1];
}
