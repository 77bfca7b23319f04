namespace TessaSort.Meta;

/// <summary>Credits what a won level earns for the worlds.</summary>
public sealed class MetaProgress(DBInt currencyUnConsumed, MetaWorldsSystem worlds)
{
    public const int CURRENCY_UNCONSUMED_PER_LEVEL = 100;

    /// <summary>How often a level brings it now.</summary>
    public int MetaMultiplier => worlds.SpecialMetaHandler.GetMultiplier;

    /// <returns>How much it was.</returns>
    public int LevelCompleted() => Earn(MetaMultiplier * CURRENCY_UNCONSUMED_PER_LEVEL);

    /// <summary>The player has watched a film for more.</summary>
    public void LevelCompleteRvCallback() => Earn(CURRENCY_UNCONSUMED_PER_LEVEL);

    int Earn(int amount)
    {
        currencyUnConsumed.ApplyChange(amount);
        return amount;
    }
}
