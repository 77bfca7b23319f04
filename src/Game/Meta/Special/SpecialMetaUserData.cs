using System.Globalization;
using TessaSort.Economy;

namespace TessaSort.Meta;

/// <summary>
/// The player's run through the event, with the rules with which it began. What he has built follows from what he has spent, and it owes what
/// that has won, by the numbers of the objects.
/// </summary>
public sealed class SpecialMetaUserData : OwingRun<LiveOpsReward>
{
    public SpecialMetaMacroState CurrentStateId;
    public string MetaWorldName = "";

    /// <summary>From this level on he can join: until then he has an island to finish.</summary>
    public int EventUnlockLevel;

    /// <summary>When he joined, by the game's clock.</summary>
    public int JoinTimeEpoch;

    /// <summary>The same, for the reports.</summary>
    public string JoinDate =>
        JoinTimeEpoch > 0 ? DateTime.UnixEpoch.AddSeconds(JoinTimeEpoch).ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture) : "";

    public int EventJoinLevel = -1;

    /// <summary>He has not been told that his time is over.</summary>
    public bool IsEligibleForReward;

    public int LevelsCompletedForMultiplier;

    /// <summary>He knows how it comes to double earnings.</summary>
    public bool IsSpecialMetaStreakFtueShown;

    /// <summary>He knows that he has them.</summary>
    public bool IsSpecialMetaStreakActiveFtueShown;

    public SpecialMetaData Rules = new();
}
