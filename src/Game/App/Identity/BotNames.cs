using TessaSort.Services;

namespace TessaSort.App;

/// <summary>Names for whoever plays against the player without being anybody. Most of them come from where he lives.</summary>
public sealed class BotNames(Random random)
{
    const int Man = 1;

    static readonly string[] Regions =
    [
        "AR",
        "AU",
        "BR",
        "CA",
        "CN",
        "GB",
        "DE",
        "IN",
        "NL",
        "PK",
        "US",
        "TR",
        "ES",
        "FR",
        "IT",
        "JP",
        "KR",
        "RU",
        "SE",
        "AT",
        "CH",
        "MX",
        "PT",
    ];

    public string RandomUserName => $"User{random.Next(101, 10_000)}";

    /// <param name="id">The place of the player's country in the list of the profile.</param>
    /// <param name="avatarType">1 for a man's face.</param>
    public string GetRandomNameForRegion(int id, int avatarType) => Meet(id, avatarType).Name;

    /// <summary>Somebody with the two letters of the country from which he comes.</summary>
    /// <inheritdoc cref="GetRandomNameForRegion"/>
    public (string Name, string Country) Meet(int id, int avatarType)
    {
        string home = id >= 0 && id < Regions.Length ? Regions[id] : "";
        // Now and then somebody comes from another country.
        string code = random.Next(10) switch
        {
            2 => "BR",
            3 => "TR",
            4 => "US",
            5 => "PK",
            _ => home,
        };
        string[] names = Names.Of(code, avatarType == Man);
        return (names[random.Next(names.Length)], code);
    }
}
