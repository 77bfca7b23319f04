using TessaSort.Economy;

namespace TessaSort.Collections;

/// <summary>What an album brings, the first time or the second.</summary>
public sealed class CollectionTierData
{
    /// <summary>For each set, in the order of the album.</summary>
    public List<RewardData> SetRewards = [];
    public List<RewardData> CompletionRewards = [];

    /// <summary>Of all packs that have no chances of their own.</summary>
    public CardsProbability CardsProbability = new();
    public List<CardsInPackProbability> Probabilities = [];

    /// <summary>How often a pack that may begin with a mystery card does.</summary>
    public float MysteryCardProbability;

    public CardsProbability GetCardsProbability(CardPackType type) =>
        Probabilities.Find(entry => entry.PackType == type)?.CardsProbability ?? CardsProbability;
}
