using TessaSort.App;

namespace TessaSort.Social;

/// <summary>Whether there are leaderboards, and for whom.</summary>
public sealed class LeaderboardInfo : FirebaseJsonData
{
    const string Everywhere = "ALL";

    /// <summary>Where players see the name of their region; "ALL" stands for everywhere.</summary>
    public List<string> CountriesCodeList = [];

    public bool IsValidCountry(string code) => CountriesCodeList.Contains(Everywhere) || CountriesCodeList.Contains(code);
}
