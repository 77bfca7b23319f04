namespace TessaSort.App;

/// <summary>The player's sessions and his last purchase, as they are stored. Times are seconds since 1970.</summary>
public sealed class ApplicationUserStateData
{
    public int InstallTime;
    public int DaysSinceInstallAbsolute;

    /// <summary>The days on which he played.</summary>
    public int DaysSinceInstallRelative;

    /// <summary>The sessions of today.</summary>
    public int SessionCount;
    public int LevelsCompletedInSession;
    public int SessionStartTime;
    public int LastSessionStartTime;

    /// <summary>On the player's own clock.</summary>
    public int LastSessionPauseTime;
    public int LastPurchaseTime;
    public string LastPurchaseSku = "";
    public float LastPurchaseValue;
    public string FavoriteSku = "";
    public string FavoriteIntent = "";
    public float IAPRevenue;
    public float AdRevenue;

    /// <summary>This device goes on with its own sessions. But the player began where he first played.</summary>
    public static ApplicationUserStateData Join(
        ApplicationUserStateData before,
        ApplicationUserStateData here,
        ApplicationUserStateData there
    )
    {
        if (there.InstallTime > 0)
            here.InstallTime = Math.Min(here.InstallTime, there.InstallTime);
        here.DaysSinceInstallRelative = Math.Max(here.DaysSinceInstallRelative, there.DaysSinceInstallRelative);
        return here;
    }
}
