/*
 * Counts uses by looking for known words in an item's name; AnalyticsBoosterBreakdown stores the
 * counts and calls Add on them.
 */
namespace TessaSort.Analytics;

/// <summary>Uses in a level. Timed ones are those that cost nothing for an hour.</summary>
public sealed class AnalyticsBoosterBreakdownData
{
    public int hammer;
    public int replace;
    public int refresh;
    public int revive;
    public int extra_slot;
    public int timed_hammer;
    public int timed_replace;
    public int timed_refresh;
    public int vacuum;

    /// <summary>
    /// The first word that fits wins, so a call raises one counter at most: "timed_hammer" raises
    /// timed_hammer and leaves hammer alone. "timed" matters only for hammer, replace and refresh.
    /// </summary>
    public void Add(string itemName)
    {
        bool isTimed = Has("timed");
        if (Has("hammer"))
            _ = isTimed ? timed_hammer++ : hammer++;
        else if (Has("replace"))
            _ = isTimed ? timed_replace++ : replace++;
        else if (Has("shuffle") || Has("refresh"))
            _ = isTimed ? timed_refresh++ : refresh++;
        else if (Has("revive"))
            revive++;
        else if (Has("slot_unlock"))
            extra_slot++;
        else if (Has("vacuum"))
            vacuum++;

        bool Has(string word) => itemName.Contains(word, StringComparison.Ordinal);
    }
}
