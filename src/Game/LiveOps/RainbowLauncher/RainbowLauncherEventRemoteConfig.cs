using TessaSort.App;

namespace TessaSort.LiveOps;

/// <summary>The document of the rainbow launcher, as it is for this player.</summary>
public sealed class RainbowLauncherEventRemoteConfig(DBInt level)
    : FirebaseJsonRemoteConfig<RainbowLauncherEventRemoteData>(new("RainbowLauncherEventRemoteConfig", DBCollection.RemoteConfig))
{
    public bool IsStreakBased => Data.LauncherEventType == RainbowLauncherEventType.StreakBased;

    public bool IsLevelBased => Data.LauncherEventType == RainbowLauncherEventType.LevelBased;

    public bool HasLevel => Data.HasLevel(level);

    /// <summary>It is on, if perhaps not for this player.</summary>
    public bool IsOn => Data is { IsEnabled: true, FeatureEnabled: true, StepsConfigs.Length: > 0 };

    public bool IsFeatureEnabled => IsOn && HasLevel;

    /// <summary>A step that needs no more wins than one before it is none.</summary>
    public override void Init()
    {
        base.Init();
        var steps = Data.StepsConfigs;
        Data.StepsConfigs =
        [
            .. steps.Where((step, i) => step.LevelsRequired > steps.Take(i).Select(static before => before.LevelsRequired).Append(0).Max()),
        ];
    }
}
