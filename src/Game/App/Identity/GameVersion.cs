namespace TessaSort.App;

/// <summary>Which version of the game this is.</summary>
static class GameVersion
{
    public static Version Current { get; } = typeof(GameVersion).Assembly.GetName().Version!;
}
