using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Events;

public sealed class RaceEventConfig(DBInt level)
    : FirebaseJsonRemoteConfig<RaceEventData>(new("RaceEventConfig", DBCollection.RemoteConfig))
{
    public bool IsEnabled => Data is { IsEnabled: true, IsFeatureEnabled: true };

    /// <summary>The player is one of those for whom it is. The highest level is not among them.</summary>
    public bool HasLevel => level >= Data.MinLevel && (Data.MaxLevel < 1 || level < Data.MaxLevel);

    public IReadOnlyCollection<DayOfWeek> Days => [.. Enum.GetValues<DayOfWeek>().Where(day => GetRaceInfoForDay(day) is not null)];

    /// <summary>Today's race, if there is one that can be driven.</summary>
    public RaceEventInfo? GetCurrentRaceInfo() => GetRaceInfoForDay(ServerTime.Now.DayOfWeek);

    /// <summary>What is in the chests of one race. They are filled when the player joins, so that he can see what he drives for.</summary>
    public List<RaceEventPositionRewardInfo> RollRewards(RaceEventInfo race, Random random)
    {
        if (race.RewardData.Count == 0)
        {
            Log.Info("RaceEvent", $"Nothing can be won on {race.DayOfWeek}. It is what the first race of the week brings.");
            race = Data.RaceEventInfos[0];
        }
        return [.. race.RewardData.Select(place => place.Roll(random))];
    }

    RaceEventInfo? GetRaceInfoForDay(DayOfWeek day) =>
        Data.RaceEventInfos.Find(race => race.DayOfWeek == day) is { Time: > 0, LevelsToComplete: > 0 } race ? race : null;
}
