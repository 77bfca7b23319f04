/*
 * Decides by platform, then by the player's country, whether something meant for a region applies.
 * Each question first brings the parsed table up to date with the remote JSON. As long as no table
 * with tiers is there, any region passes on a fitting platform.
 */
using TessaSort.Engine.Storage;

namespace TessaSort.App;

/// <summary>Whether the player lives where something is meant for: "all", "us", "nonus", "tier1", "tier2" or "tier3".</summary>
public sealed class CountryTierInfoSystem(DBString countryCode)
{
    string _lastJsonUsed = "";
    CountryTierData? _data;

    public DBString CountryTiersDefinitionJson { get; } = new("CountryTiersDefinition", DBCollection.RemoteConfig);

    public bool IsValidRegion(string? requiredRegion, string? requiredPlatform)
    {
        if (requiredPlatform?.ToLowerInvariant() is not ("android" or "both"))
            return false;
        Update();
        return _data?.Tiers is not { } tiers || IsValidRegion(requiredRegion, tiers.Android);
    }

    bool IsValidRegion(string? requiredRegion, RegionData? regions)
    {
        if (string.IsNullOrWhiteSpace(requiredRegion))
            return false;
        bool isInUS = IsPlayers("us");
        // With no Android tiers, any region that is not blank passes: "us" asked for a player in
        // "DE" misses its own case and lands on the null one. With tiers, the same question ends
        // in false.
        return requiredRegion.ToLowerInvariant() switch
        {
            "all" => true,
            "us" when isInUS => true,
            "nonus" => regions is null || !isInUS,
            _ when regions is null => true,
            "tier1" => IsInTier(regions.Tier1),
            "tier2" => IsInTier(regions.Tier2),
            "tier3" => IsInTier(regions.Tier3),
            _ => false,
        };
    }

    bool IsInTier(List<string>? tier) => tier is not null && tier.Exists(IsPlayers);

    bool IsPlayers(string country) => country.Equals(countryCode, StringComparison.OrdinalIgnoreCase);

    // A table that cannot be read leaves the one before in force.
    void Update()
    {
        if (CountryTiersDefinitionJson == _lastJsonUsed)
            return;
        // Remembered before parsing, so a broken text is tried once and not at every question.
        _lastJsonUsed = CountryTiersDefinitionJson;
        if (Json.TryRead<CountryTierData>(_lastJsonUsed, out var data))
            _data = data;
    }
}
