namespace TessaSort.LiveOps;

/// <summary>Whether the launchers on the board need a clear beside them before they shoot.</summary>
public enum RainbowLauncherEventActivationState
{
    Default = 0,
    AlwaysActivated = 1,

    /// <summary>They need none for their first shot.</summary>
    InitiallyActivated = 2,
}
