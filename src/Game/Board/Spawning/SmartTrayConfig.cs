/*
 * Turns the tray's remote settings into answers for the current level; the two numbers ignore the
 * level, so SpawningAlgorithm asks the switch first.
 */
using TessaSort.App;

namespace TessaSort.Board;

/// <summary>When the tray looks at the board before it offers stacks.</summary>
public sealed class SmartTrayConfig(DBString remoteJsonVariable, Int gameLevel)
    : FirebaseJsonRemoteConfig<SmartTrayInfo>(remoteJsonVariable)
{
    public bool IsSmartTrayEnabled => HasFeature && Data.IsSmartTrayEnabled;

    public bool IsPowerUpEngagementAlgoEnabled => HasFeature && Data.IsPowerUpEngagementAlgoEnabled;

    public int SmartTrayTimeWindow => Data.SmartTrayTimeWindow;

    public int SmartTrayProbability => Data.SmartTrayProbability;

    /// <summary>
    /// The other fields keep their initial values: smart tray on, 60 seconds, 100 percent, powerup
    /// stacks off.
    /// </summary>
    protected override SmartTrayInfo JsonDataForFirebase => new() { IsEnabled = true };

    bool HasFeature => Data.IsEnabled && Data.HasLevel(gameLevel);
}
