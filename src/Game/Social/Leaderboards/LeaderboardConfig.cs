using TessaSort.App;

namespace TessaSort.Social;

/// <summary>Whether there are leaderboards, and where the player stands on the map for them.</summary>
public sealed class LeaderboardConfig(DBInt level, IPAddressInfoSystem place)
    : FirebaseJsonRemoteConfig<LeaderboardInfo>(new("LeaderboardConfig", DBCollection.RemoteConfig))
{
    const string Unknown = "Unknown";

    public bool IsEnabled => Data.IsEnabled && Data.HasLevel(level);

    public int UnlockLevel => Data.MinLevel;

    /// <summary>Two letters, or "Unknown".</summary>
    public string CountryName => place.CountryName;

    /// <summary>Or "Unknown".</summary>
    public string RegionName => place.RegionName;

    public bool IsRegionEnabledForCountry => CountryName != Unknown && Data.IsValidCountry(place.CountryCode);

    public bool HasValidRegionName => IsRegionEnabledForCountry && RegionName != Unknown;
}
