namespace TessaSort.Meta;

/// <summary>Credits what a won level earns for the worlds.</summary>
public sealed class MetaProgress(DBInt currencyUnConsumed, MetaWorldsSystem worlds)
{
    public const int CURRENCY_UNCONSUMED_PER_LEVEL = 100;

    /// <summary>How often a level brings it now.</summary>
    public int MetaMultiplier => worlds.SpecialMetaHandler.GetMultiplier;

    /// <summary>What the last level has brought.</summary>
    public int LastGain { get; private set; }

    public void LevelCompleted()
    {
        LastGain = 0;
        Earn(MetaMultiplier * CURRENCY_UNCONSUMED_PER_LEVEL);
    }

    /// <summary>The player has watched a film for more.</summary>
    public void LevelCompleteRvCallback() => Earn(CURRENCY_UNCONSUMED_PER_LEVEL);

    void Earn(int amount)
    {
        LastGain += amount;
        currencyUnConsumed.ApplyChange(amount);
    }
}
