using TessaSort.App;

namespace TessaSort.Level;

public sealed class TimedBoostersData : FirebaseJsonData
{
    public bool IsFeatureEnabled;

    /// <summary>For a time that is in none of the ranges.</summary>
    public int TimeConversionDefaultValue;

    public List<BoosterTimeConversion> BoostersTimeConversions = [];

    /// <summary>By their names: who gives no time, but something else in its place. Without a list nobody gives any.</summary>
    public List<string>? FeaturesToDisableRewards;
}
