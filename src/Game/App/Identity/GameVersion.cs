using System.Globalization;
using System.Reflection;

namespace TessaSort.App;

/// <summary>Which version of the game this is.</summary>
static class GameVersion
{
    static readonly Assembly Assembly = typeof(GameVersion).Assembly;

    /// <summary>It is later than this, whatever a clock says. Each release has its own day; whoever builds the game for himself has the first.</summary>
    public static readonly DateTime Made = DateTime.Parse(
        Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(static entry => entry.Key == nameof(Made)).Value!,
        CultureInfo.InvariantCulture
    );

    public static Version Current { get; } = Assembly.GetName().Version!;
}
