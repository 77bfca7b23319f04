namespace TessaSort.Analytics;

/// <summary>How far the player has come on this device. Totals only: whatever is sent twice, or not heard, changes nothing.</summary>
public sealed class AchievementSteps
{
    /// <summary>By the achievement's name.</summary>
    public Dictionary<string, int> Made = [];

    /// <summary>Those of which the reports have heard.</summary>
    public List<string> Unlocked = [];
}
