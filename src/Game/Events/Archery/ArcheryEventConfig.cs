using TessaSort.App;

namespace TessaSort.Events;

public sealed class ArcheryEventConfig(DBInt level)
    : FirebaseJsonRemoteConfig<ArcheryEventConfigData>(new("ArcheryEventConfig", DBCollection.RemoteConfig))
{
    public bool IsFeatureEnabled => Data is { IsEnabled: true, IsFeatureEnabled: true };

    /// <summary>The player is one of those for whom it is. Only 0 stands for no highest level.</summary>
    public bool HasLevel => level >= Data.MinLevel && (Data.MaxLevel == 0 || level <= Data.MaxLevel);

    public bool IsEnabled => IsFeatureEnabled && HasLevel;

    public bool IsActiveDay(DayOfWeek day) => Data.DaysOfWeek.Contains(day);
}
