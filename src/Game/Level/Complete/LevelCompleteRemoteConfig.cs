/*
 * Turns the remote reward settings into what the level-complete card asks for: each switch for
 * coins counts only while an amount above zero stands behind it, and an amount that the document
 * leaves at 0 comes from the player's prices.
 */
using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Level;

public sealed class LevelCompleteRemoteConfig(EconomySystem prices)
    : FirebaseJsonRemoteConfig<RewardsConfigRemoteData>(new("LevelCompleteRemoteConfig", DBCollection.RemoteConfig))
{
    public bool IsFreeCoinsEnabled => Data.IsFreeCoinsEnabled && FreeCoinsAmount > 0;

    public bool IsCoinsOnRvEnabled => Data.IsCoinsOnRvEnabled && VideoCoins > 0;

    /// <summary>Also when a document leaves no other way out.</summary>
    public bool IsNextEnabled => Data.IsNextEnabled || !IsFreeCoinsEnabled;

    /// <summary>
    /// A negative number in the document counts like 0.
    /// </summary>
    public int FreeCoinsAmount => Data.FreeCoinsAmount > 0 ? Data.FreeCoinsAmount : prices.LevelCompleteEconomyInfo.CoinsReward;

    /// <summary>What a film brings on top.</summary>
    public int VideoCoins =>
        Data.IsX2TextEnabled ? FreeCoinsAmount
        : Data.RvCoinsAmount > 0 ? Data.RvCoinsAmount
        : prices.LevelCompleteEconomyInfo.CoinsOnRV;
}
