using TessaSort.App;

namespace TessaSort.Meta;

/// <summary>When an island of its own comes, to whom, for how long, and what can be won on it.</summary>
public sealed class SpecialMetaData : FirebaseJsonData
{
    public bool IsFeatureEnabled;

    /// <summary>The island; without a name it is the next one that the player does not have.</summary>
    public string MetaName = "";

    /// <summary>In seconds since 1970. Without it, invitations begin on a day of each month.</summary>
    public int StartTimeUnix;

    public int StartDay = 1;

    /// <summary>So many seconds the player can join.</summary>
    public int InviteDuration;

    /// <summary>So many seconds he then has for the island.</summary>
    public int ActiveDuration;

    /// <summary>That with the highest number is won with the last object, however many the island has.</summary>
    public List<SpecialMetaReward> RewardsList = [];

    public SpecialMetaReward? GrandPrize => RewardsList.MaxBy(static entry => entry.ObjectNumber);

    /// <summary>The moment from which players are invited, this month or once.</summary>
    public int GetStart(DateTime now) =>
        StartTimeUnix > 0 ? StartTimeUnix : new DateTime(now.Year, now.Month, Math.Clamp(StartDay, 1, 28), 0, 0, 0, now.Kind).ToEpoch();

    /// <param name="objectNumber">Counted from 1.</param>
    /// <param name="count">How many objects the island has.</param>
    public SpecialMetaReward? GetReward(int objectNumber, int count) =>
        objectNumber == count ? GrandPrize : RewardsList.Find(entry => entry.ObjectNumber == objectNumber && entry != GrandPrize);
}
