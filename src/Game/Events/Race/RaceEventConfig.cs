using TessaSort.App;

namespace TessaSort.Events;

public sealed class RaceEventConfig(DBInt level)
    : FirebaseJsonRemoteConfig<RaceEventData>(new("RaceEventConfig", DBCollection.RemoteConfig))
{
    public bool IsEnabled => Data is { IsEnabled: true, IsFeatureEnabled: true };

    /// <summary>The player is one of those for whom it is. The highest level is not among them.</summary>
    public bool HasLevel => level >= Data.MinLevel && (Data.MaxLevel < 1 || level < Data.MaxLevel);

    /// <summary>Today's race, if there is one that can be driven.</summary>
    public RaceEventInfo? GetCurrentRaceInfo() => GetRaceInfoForDay(ServerTime.Now.DayOfWeek);

    RaceEventInfo? GetRaceInfoForDay(DayOfWeek day) =>
        Data.RaceEventInfos.Find(race => race.DayOfWeek == day) is { Time: > 0, LevelsToComplete: > 0 } race ? race : null;
}
