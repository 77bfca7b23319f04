namespace TessaSort.Collections;

/// <summary>How far the player is with the deals of a day.</summary>
public sealed class CollectionsDailyDealsUserData
{
    /// <summary>The day, counted since 1970.</summary>
    public int Run;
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
    }

    /// <summary>Of the same day, each deal is as far as it is on either device.</summary>
    public static CollectionsDailyDealsUserData Join(
        CollectionsDailyDealsUserData before,
        CollectionsDailyDealsUserData here,
        CollectionsDailyDealsUserData there
    )
    {
        if (here.Run != there.Run)
            return here.Run > there.Run ? here : there;
        there.HasSeenDeals |= here.HasSeenDeals;
        int count = Math.Max(here.ActiveDealIndices.Count, there.ActiveDealIndices.Count);
        there.ActiveDealIndices = [.. Enumerable.Range(0, count).Select(deal => Math.Max(here.RungOf(deal), there.RungOf(deal)))];
        return there;
    }
}
