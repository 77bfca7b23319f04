using TessaSort.Economy;

namespace TessaSort.Collections;

/// <summary>
/// Draws the cards of packs, none twice in one. Who finds nothing new in large packs is helped: the more of them there were, the likelier
/// their last card is one that he lacks.
/// </summary>
public sealed class CardPackDraw(CollectionData collection, CollectionTierData tier, Random random)
{
    // Golden cards with five stars. No pack has two.
    const int Rarest = 6;

    // How likely somebody is helped who has had so many packs without a new card.
    static readonly float[] Mercy = [0, 0, 0.33f, 0.66f, 1];

    /// <summary>Opens a pack and puts what is in it into the player's record.</summary>
    /// <param name="feature">Who gives it.</param>
    /// <param name="cardsToExclude">They are not in it.</param>
    /// <param name="promised">How many cards that he lacks are left for the packs after it.</param>
    public OpenCardPackInfo OpenPack(
        CollectionsUserData user,
        CardPackType type,
        Feature feature,
        IReadOnlyList<CardData>? cardsToExclude = null,
        int promised = 0
    )
    {
        var cards = Draw(user, type, feature, cardsToExclude ?? [], promised);
        var info = Settle(user, type, cards);
        if (cards.Count == 6 && info.OldCards.Count == 6)
            user.BadLuck++;
        return info;
    }

    /// <summary>Puts cards into the player's record. Those that he has already become stars.</summary>
    public OpenCardPackInfo Settle(CollectionsUserData user, CardPackType type, IReadOnlyList<CardData> cards)
    {
        List<CardData> old = [.. cards.Where(card => !user.Add(card))];
        List<SetData> completed =
        [
            .. cards.Except(old).Select(collection.SetOf).OfType<SetData>().Distinct().Where(set => set.IsSetComplete(user)),
        ];
        int stars = old.Sum(static card => card.StarsForChest);
        user.Stars += stars;
        user.TotalEarnedStars += stars;
        user.SetsCompletedOrder.AddRange(completed.Select(static set => set.Id));
        return new(type, cards, old, completed, stars);
    }

    /// <summary>There is a mystery card that the player lacks and a feature brings.</summary>
    public static bool HasMysteryCard(CollectionData collection, CollectionsUserData user, Feature feature) =>
        MysteryCards(collection, user, feature).Any();

    static IEnumerable<CardData> MysteryCards(CollectionData collection, CollectionsUserData user, Feature feature) =>
        collection.Cards.Where(card => card.IsMysteryCard && card.AllowedFeatures.Contains(feature) && !user.Has(card));

    // Fewer cards than there should be are better than none.
    List<CardData> Draw(CollectionsUserData user, CardPackType type, Feature feature, IReadOnlyList<CardData> excluded, int promised)
    {
        var chances = tier.GetCardsProbability(type);
        List<CardData> pool = [.. collection.Cards.Where(static card => !card.IsMysteryCard)];
        List<CardData> known = pool.FindAll(user.Has);
        int mostNew = pool.Count - known.Count - promised;
        List<CardData> pack = [];
        if (type == CardPackType.MysterySix && random.NextSingle() <= tier.MysteryCardProbability)
            pack.AddRange(MysteryCards(collection, user, feature).Take(1));
        bool isHelpDue = true;
        while (pack.Count < type.SizeOf())
        {
            CardData? card = null;
            bool canBeNew = pack.Count(card => !user.Has(card)) < mostNew;
            if (pack.Count == 5 && isHelpDue && canBeNew)
            {
                isHelpDue = false;
                if (type == CardPackType.UniqueSix || IsHelped(user, pack))
                    card = BestMissing(user, pool, pack);
                if (card?.ProbStars == Rarest)
                    pack.RemoveAll(static other => other.ProbStars == Rarest);
            }
            card ??= Choose(canBeNew ? pool : known, [.. pack, .. excluded], chances);
            if (card is null)
                break;
            pack.Add(card);
        }
        return pack;
    }

    bool IsHelped(CollectionsUserData user, List<CardData> pack)
    {
        float chance = Mercy[Math.Clamp(user.BadLuck, 0, Mercy.Length - 1)];
        if (!pack.TrueForAll(user.Has) || random.NextSingle() >= chance)
            return false;
        user.BadLuck = 0;
        return true;
    }

    CardData? BestMissing(CollectionsUserData user, List<CardData> pool, List<CardData> pack) =>
        pool.Where(card => !user.Has(card) && !pack.Contains(card))
            .OrderByDescending(static card => card.Quality)
            .ThenByDescending(static card => card.Stars)
            .ThenBy(_ => random.Next())
            .FirstOrDefault();

    // First how rare it is, then which.
    CardData? Choose(List<CardData> pool, List<CardData> excluded, CardsProbability chances)
    {
        bool hasRarest = excluded.Exists(static card => card.ProbStars == Rarest);
        var kinds = pool.Where(card => !excluded.Contains(card) && !(hasRarest && card.ProbStars == Rarest))
            .GroupBy(static card => card.ProbStars)
            .Select(kind => (Cards: kind.ToArray(), Chance: chances.GetProbability(kind.Key)))
            .ToArray();
        float drawn = random.NextSingle() * kinds.Sum(static kind => kind.Chance);
        foreach (var (cards, chance) in kinds)
            if ((drawn -= chance) < 0)
                return cards[random.Next(cards.Length)];
        return kinds is [var (first, _), ..] ? first[random.Next(first.Length)] : null;
    }
}
