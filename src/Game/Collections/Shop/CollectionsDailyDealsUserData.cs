namespace TessaSort.Collections;

/// <summary>How far the player is with the deals of a day.</summary>
public sealed class CollectionsDailyDealsUserData
{
    /// <summary>The day, counted since 1970. Of two devices on the same day, that one counts on which he has taken more.</summary>
    public int Run;
    public int Progress;
    public bool HasSeenDeals;

    /// <summary>When he first asked for them, by the game's clock.</summary>
    public int LastDealCheckTimestamp;

    /// <summary>How many things of each he has taken. A deal that has come since is not in it yet.</summary>
    public List<int> ActiveDealIndices = [];

    public int RungOf(int deal) => Math.Max(0, ActiveDealIndices.ElementAtOrDefault(deal));

    public void Climb(int deal)
    {
        while (ActiveDealIndices.Count <= deal)
            ActiveDealIndices.Add(0);
        ActiveDealIndices[deal] = RungOf(deal) + 1;
        Progress++;
    }
}
