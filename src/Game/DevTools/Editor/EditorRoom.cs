namespace TessaSort.DevTools;

/// <summary>How the editor shares out its window, in canvas units. What is left in the middle is the board's.</summary>
static class EditorRoom
{
    public const float Gap = 36;
    public const float TopBar = 196;
    public const float BottomBar = 170;
    public const float Panel = 800;

    /// <summary>In a narrower window the panels would cover the board.</summary>
    public const float LeastWidth = 3300;

    /// <summary>In a narrower one the panel of a play-test would do so.</summary>
    public const float LeastPlayWidth = 2700;

    /// <summary>What a level has above its board.</summary>
    public const float Hud = 330;
}
