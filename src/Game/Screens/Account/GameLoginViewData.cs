using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Screens;

public sealed class GameLoginViewData : FirebaseJsonData
{
    public bool FeatureEnabled;

    /// <summary>Players who have bought something are invited.</summary>
    public bool IsPremium;

    /// <summary>All others are.</summary>
    public bool IsFreemium;

    /// <summary>The thank-you for the first time.</summary>
    public List<RewardData> Rewards = [];

    /// <summary>How often a player is invited in all; below 0 there is no end to it.</summary>
    public int LifetimeShowLimit;

    /// <summary>In seconds, between two invitations.</summary>
    public int CooldownTimeEpoch;

    /// <summary>At every multiple of this level he is invited in any case; below 1 at none.</summary>
    public int AbsoluteLevelInterval;
}
