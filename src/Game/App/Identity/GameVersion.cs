namespace TessaSort.App;

/// <summary>Which version of the game this is.</summary>
static class GameVersion
{
    /// <summary>It is later than this, whatever a clock says.</summary>
    public static readonly DateTime Made = new(2026, 6, 1);

    public static Version Current { get; } = typeof(GameVersion).Assembly.GetName().Version!;
}
