/*
 * Reports the player to two key stores, analytics and crash reports. TakeUserSnapshot reads the
 * values afresh at each call, from the listed variables, the located country and the two
 * delegates. Analytics keys pass through SetUserProperty, which waits for Firebase, while crash
 * keys go straight to Send. Send drops an IOException, so one failed key does not stop those after
 * it.
 */
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>Tells the analytics and the crash reports who plays: after each remote fetch and each won level.</summary>
public sealed class FirebaseUserProperties(IReportKeys analytics, IReportKeys crashes, AppContent app, IPAddressInfoSystem place)
{
    const int LongestText = 35;

    public List<UserProperty> Properties { get; } = [new("user_level", app.Level)];

    /// <summary>
    /// A delegate, because the tag system is built after this object; until RemoteContent replaces
    /// it, the answer comes from Unset.
    /// </summary>
    public Func<string> UserTag { get; set; } = static () => Unset.Answer(UserTagSystem.NoTag);

    /// <summary>When the player last bought something, in seconds since 1970; 0 for never.</summary>
    public Func<int> LastIAPTime { get; set; } = static () => Unset.Answer(0);

    public void LevelCompleted() => TakeUserSnapshot();

    public void TakeUserSnapshot()
    {
        foreach (var property in Properties)
            SetUserProperty(property.Key, TextOf(property.Variable));
        SetUserProperty("user_country", place.CountryName);
        SetUserProperty("user_tag", UserTag());
        SetUserProperty("last_iap_time", GetFormattedLastIAPTime());
        SetUserProperty("country_type", place.CountryName == "US" ? "US" : "Non-US");
        Send(crashes, "Country", place.CountryName);
        Send(crashes, "Region", place.RegionName);
        Send(crashes, "UserLevel", $"{app.Level}");
    }

    /// <param name="tier">1 to 4.</param>
    public void TierPurchased(int tier) => SetUserProperty($"starter_pack_tier_{tier}_purchased", "True");

    public void SetUserProperty(string keyName, string? property)
    {
        // Before Firebase is ready a value is dropped, not queued; a later snapshot reads its own
        // keys anew.
        if (app.IsFirebaseInitialised)
            Send(analytics, keyName, property);
    }

    static string TextOf(IDBVariable variable)
    {
        string text = $"{variable}";
        return text.Length > LongestText ? text[..LongestText] : text;
    }

    string? GetFormattedLastIAPTime()
    {
        int last = LastIAPTime();
        // Whole days, rounded down: 200000 seconds give "2 days ago", 80000 give "0 days ago".
        return last == 0 ? null : $"{(ServerTime.NowEpoch - last) / (24 * 60 * 60)} days ago";
    }

    // Reports are worth no interruption.
    internal static void Send(IReportKeys service, string key, string? value)
    {
        try
        {
            service.Set(key, value);
        }
        catch (IOException) { }
    }
}
