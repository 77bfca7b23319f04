namespace TessaSort.Meta;

/// <summary>Credits what a won level earns for the worlds.</summary>
public sealed class MetaProgress(DBInt currencyUnConsumed, DBInt hexUnConsumed, MetaWorldsSystem worlds)
{
    public const int CURRENCY_UNCONSUMED_PER_LEVEL = 100;

    /// <summary>How often a level brings it now.</summary>
    public int MetaMultiplier => worlds.SpecialMetaHandler.GetMultiplier;

    public void LevelCompleted(int score) => IncrementHexCount(score, MetaMultiplier);

    /// <summary>The player has watched a film for more.</summary>
    public void LevelCompleteRvCallback(int score) => IncrementHexCount(score, 1);

    void IncrementHexCount(int score, int multiplier)
    {
        currencyUnConsumed.ApplyChange(multiplier * CURRENCY_UNCONSUMED_PER_LEVEL);
        hexUnConsumed.ApplyChange(score * multiplier);
    }
}
