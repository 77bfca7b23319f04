namespace TessaSort.Ads;

/// <summary>When it came out that a film had gone wrong.</summary>
public enum BadAdTriggerPoint
{
    AppLaunch = 0,
    AppQuit = 1,
    MaxCallback = 2,
}
