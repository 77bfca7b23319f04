using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Level;

/// <summary>What a won level brings, and which buttons its card has.</summary>
public sealed class RewardsConfigRemoteData : FirebaseJsonData
{
    public bool IsFreeCoinsEnabled;

    /// <summary>The player may go on at once, with his coins.</summary>
    public bool IsNextEnabled;

    /// <summary>A film brings what the win has brought, once more.</summary>
    public bool IsX2TextEnabled;

    /// <summary>Its button says that it costs nothing.</summary>
    public bool IsFreeTextEnabled;
    public bool IsCoinsOnRvEnabled;
    public bool IsButtonArrangementInverted;
    public bool IsGreenRvButtonEnabled;

    /// <summary>The film also brings what the level has brought for the player's world.</summary>
    public bool IsMetaMultiplierOnRvEnabled;

    /// <summary>A finished world pays coins by its chest, so many times.</summary>
    public bool IsMetaCoinMultiplierEnabled;
    public int MetaCoinMultiplier = 1;

    /// <summary>What comes with them.</summary>
    public LiveOpsReward MetaCompleteChestRewards = new();

    /// <summary>0 leaves the amounts to the player's prices.</summary>
    public int RvCoinsAmount;

    /// <inheritdoc cref="RvCoinsAmount"/>
    public int FreeCoinsAmount;
}
