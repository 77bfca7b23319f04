namespace TessaSort.Analytics;

/// <summary>Coins by what they were spent on.</summary>
public sealed class CoinSinkInfo
{
    public int hammer;
    public int replace;
    public int refresh;
    public int revive;
    public int life_refill;

    /// <summary>Extra slots.</summary>
    public int c_slot;

    public int Total => hammer + replace + refresh + revive + life_refill + c_slot;

    /// <summary>What has no place of its own counts as a refresh.</summary>
    public void PowerUpUsed(string name, int amount)
    {
        if (Has("hammer"))
            hammer += amount;
        else if (Has("replace"))
            replace += amount;
        else if (Has("slot_unlock"))
            c_slot += amount;
        else
            refresh += amount;

        bool Has(string word) => name.Contains(word, StringComparison.OrdinalIgnoreCase);
    }
}
