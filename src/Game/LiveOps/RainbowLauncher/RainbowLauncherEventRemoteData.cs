using TessaSort.App;

namespace TessaSort.LiveOps;

public sealed class RainbowLauncherEventRemoteData : FirebaseJsonData
{
    public bool FeatureEnabled;
    public RainbowLauncherEventType LauncherEventType;

    /// <summary>Each needs more wins than the one before. Without any there is no event.</summary>
    public RainbowLauncherEventStepsConfigData[] StepsConfigs = [];

    /// <summary>The steps change the difficulty.</summary>
    public bool IsDDEnabled;
    public RainbowLauncherEventActivationState ActivationState;
}
