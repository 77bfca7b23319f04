using TessaSort.App;

namespace TessaSort.Daily;

public sealed class SpinWheelRemoteConfig()
    : FirebaseJsonRemoteConfig<SpinWheelRemoteData>(new("SpinWheelRemoteConfig", DBCollection.RemoteConfig))
{
    public int UnlockLevel => Data.MinLevel;

    public bool IsEnabled => Data is { IsEnabled: true, FeatureEnabled: true };

    /// <summary>Unlike elsewhere, the highest level is the first one without a wheel.</summary>
    public bool HasLevel(int level) => Data.HasLevel(level) && (Data.MaxLevel < 1 || level < Data.MaxLevel);
}
