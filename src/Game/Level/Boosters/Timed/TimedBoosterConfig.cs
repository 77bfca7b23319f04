/*
 * Answers from remote data whether timed boosters are on, which features may give them, and how
 * many boosters a time is worth: the first range that holds the seconds wins, else the default.
 */
using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Level;

public sealed class TimedBoosterConfig() : FirebaseJsonRemoteConfig<TimedBoostersData>(new("TimedBoosterConfig", DBCollection.RemoteConfig))
{
    public bool IsFeatureEnabled => Data is { IsEnabled: true, IsFeatureEnabled: true };

    /// <summary>
    /// A missing list gives null, which is not false, so no feature is enabled then; an empty list
    /// enables all.
    /// </summary>
    public bool RewardEnabledForFeature(Feature feature) => Data.FeaturesToDisableRewards?.Contains($"{feature}") == false;

    /// <summary>How many boosters stand for a time.</summary>
    public int ConvertRewardAmount(int seconds) =>
        Data.BoostersTimeConversions.Find(range => range.Min <= seconds && seconds <= range.Max)?.Value ?? Data.TimeConversionDefaultValue;
}
