using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Social;

/// <summary>Whether there are leaderboards, and for whom.</summary>
public sealed class LeaderboardInfo : FirebaseJsonData
{
    const string Everywhere = "ALL";

    public int StartTime;

    /// <summary>Where players see the name of their region; "ALL" stands for everywhere.</summary>
    public List<string> CountriesCodeList = [];

    /// <summary>What the best of a season are to win: the first, the next two, up to the tenth, and up to the hundredth. No season
    /// pays it yet.</summary>
    public List<LiveOpsReward> RewardsList = [];

    public bool IsValidCountry(string code) => CountriesCodeList.Contains(Everywhere) || CountriesCodeList.Contains(code);
}
