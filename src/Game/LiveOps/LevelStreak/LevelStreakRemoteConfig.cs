using TessaSort.App;

namespace TessaSort.LiveOps;

/// <summary>Says who may climb, and when.</summary>
public sealed class LevelStreakRemoteConfig(DBInt level)
    : FirebaseJsonRemoteConfig<LevelStreakConfig>(new("LevelStreakConfig", DBCollection.RemoteConfig))
{
    /// <summary>A tower without chests is none.</summary>
    public bool IsEnabled => Data is { IsEnabled: true, FeatureEnabled: true, CheckPointRewards.Length: > 0 };

    /// <summary>A new device has yet to hear of it, which ends no run that it takes over.</summary>
    public bool IsUnknown => RemoteJsonVariable.GetValue().Length == 0;

    public int UnlockLevel => Data.MinLevel;

    public bool HasLevel => Data.HasLevel(level);

    public bool IsValidEventStartDay => ServerTime.Now.DayOfWeek == Data.EventStartDay;
}
