namespace TessaSort.Collections;

/// <summary>The rules of a round.</summary>
public sealed class RollAndWinTierConfig
{
    public bool IsFeatureEnabled;

    /// <summary>How much of his album the player must have, from 0 to 100.</summary>
    public int CollectionPercentageRequired;

    /// <summary>So many days before the album ends the dice come; 0 for as long as there is the album.</summary>
    public int DaysFromEnd;

    /// <summary>Whoever has neither dice nor a film pays with coins.</summary>
    public bool IsCoinEnabled;
    public bool IsRVEnabled;

    /// <summary>What he watches is an ordinary advertisement.</summary>
    public bool IsInterstitialAd;

    /// <summary>Who has too few coins may watch a film.</summary>
    public bool ShowRVOnLowBalance;
    public int CoinsRequiredForRoll;

    /// <summary>How many films a round has; below 1 as many as he likes.</summary>
    public int FreeRVCount;
    public int CardsRequiredForCompletion;

    /// <summary>So many rolls after three of a kind a card can come by chance again.</summary>
    public int MinNumRollsTillNextCard;

    /// <summary>One of so many rolls is sure to bring a card.</summary>
    public int MaxNumRollsTillNextCard;
    public RollAndWinRewards Rewards = new();
    public RollAndWinProbabilities Probabilities = new();
}
