using TessaSort.Economy;

namespace TessaSort.Social;

/// <summary>One of the first three places.</summary>
public sealed class LeagueInfoRewardDetails
{
    public LeagueInfoPositionType PositionType;

    /// <summary>How many levels a day the rival wins who is to end there.</summary>
    public int LevelsRequired;
    public int Coins;

    /// <summary>What lies in the chest besides the coins.</summary>
    public LiveOpsReward? LiveOpsReward;
}
