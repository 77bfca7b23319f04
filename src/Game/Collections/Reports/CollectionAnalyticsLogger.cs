/*
 * Reports an opened pack: its new and old cards by name and stars, and then, if there were any,
 * the stars it earned as a collected item. Both reports carry the same placement, made from the
 * pack's type.
 */
using TessaSort.Analytics;

namespace TessaSort.Collections;

/// <summary>What the reports hear of packs. They call stars gems.</summary>
static class CollectionAnalyticsLogger
{
    /// <param name="openPlacement">Where the player got the pack.</param>
    public static void LogCardsCollected(OpenCardPackInfo pack, string openPlacement)
    {
        string placement = GetPlacementFromCardType(pack);
        AnalyticsEvents.OnLogCollectionsCardsCollected(placement, new([.. Read(pack.NewCards)], [.. Read(pack.OldCards)]), openPlacement);
        if (pack.StarsEarned > 0)
            AnalyticsEvents.OnLogItemCollected(placement, "gems", pack.StarsEarned);
    }

    /// <summary>
    /// A Five pack with 5 cards gives meta_world_card_pack_5, and Two gives
    /// collections_card_pack_two. UniqueSix and MysterySix are written out, since lower case alone
    /// would lose the underscore: uniquesix.
    /// </summary>
    static string GetPlacementFromCardType(OpenCardPackInfo pack) =>
        pack.Type switch
        {
            CardPackType.Five => $"meta_world_card_pack_{pack.Cards.Count}",
            CardPackType.UniqueSix => "collections_card_pack_unique_six",
            CardPackType.MysterySix => "collections_card_pack_mystery_six",
            var type => $"collections_card_pack_{type}".ToLowerInvariant(),
        };

    static IEnumerable<(string, int)> Read(IEnumerable<CardData> cards) => cards.Select(static card => (card.DisplayName, card.Stars));
}
