using TessaSort.Engine.Pictures;

namespace TessaSort.Social;

/// <summary>The flags of the countries that most players live in. Their indices also pick names for whoever plays against the player.</summary>
public sealed class CountryFlags(UserProfile profile, Random random)
{
    /// <summary>Stored with those who play against the player: new ones go to the end.</summary>
    public enum CountryCode
    {
        AR,
        AU,
        BR,
        CA,
        CN,
        GB,
        DE,
        IN,
        NL,
        PK,
        US,
        TR,
        ES,
        FR,
        IT,
        JP,
        KR,
        RU,
        SE,
        AT,
        CH,
        MX,
        PT,
    }

    // Some are also the flags of languages.
    static readonly string[] Flags =
    [
        "country-ar",
        "country-au",
        "flag-pt",
        "country-ca",
        "country-cn",
        "flag-en",
        "flag-de",
        "country-in",
        "flag-nl",
        "country-pk",
        "country-us",
        "flag-tr",
        "flag-es",
        "flag-fr",
        "flag-it",
        "flag-ja",
        "flag-ko",
        "flag-ru",
        "flag-sv",
        "country-at",
        "country-ch",
        "country-mx",
        "country-pt",
    ];

    /// <summary>In the order of <see cref="CountryCode"/>.</summary>
    public IReadOnlyList<Picture> FlagsList { get; } = [.. Flags.Select(static name => new Art(name))];

    public int GetUserCountryIndex()
    {
        int index = Array.IndexOf(Enum.GetNames<CountryCode>(), profile.CountryCode);
        return index >= 0 ? index : (int)CountryCode.US;
    }

    public Picture GetUserCountrySprite() => FlagsList[GetUserCountryIndex()];

    /// <returns>Nothing for a country that has none here.</returns>
    public Picture? GetFlag(string country) =>
        Enum.TryParse<CountryCode>(country, out var code) && Enum.IsDefined(code) ? FlagsList[(int)code] : null;

    public Picture GetFlagSpriteForIndex(int index) => FlagsList[index >= 0 && index < FlagsList.Count ? index : 0];

    /// <summary>Most of the player's rivals live where he does.</summary>
    public int GetNeighbourCountryIndex() => random.Next(5) < 3 ? GetUserCountryIndex() : GetRandomCountryIndex();

    public int GetRandomCountryIndex()
    {
        int draw = random.Next(8);
        int index = random.Next(FlagsList.Count);
        return draw == 1 ? GetUserCountryIndex() : index;
    }
}
