using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Routines;
using static TessaSort.Collections.CollectionEventMacroState;

namespace TessaSort.Collections;

/// <summary>Card packs on their way to the player.</summary>
public sealed partial class CollectionsSystem
{
    /// <summary>Where he sees them.</summary>
    public AlbumShow Show => field ??= new(host, this, rewards);

    /// <summary>Exchanges packs. Handed in by who takes coins for it.</summary>
    public ReRollCardPacksSystem? ReRoll { get; set; }

    /// <summary>There is an album that lacks cards.</summary>
    public bool CanGiveCardPacks() => IsUnlocked && IsOpen && UserData.State == Active;

    public bool CanGiveCardPacks(Feature feature) =>
        CanGiveCardPacks() && Remote.FeaturesToDisableCardPacks?.Contains($"{feature}") != true;

    IReadOnlyList<IAPReward> IRewardFilter.GetFilteredRewards(IReadOnlyList<IAPReward> rewards, Feature feature)
    {
        if (!rewards.Any(static reward => reward.RewardType.IsCardPack))
            return rewards;
        if (!CanGiveCardPacks(feature))
            return [.. rewards.Where(static reward => !reward.RewardType.IsCardPack)];
        return
        [
            .. rewards.Select(reward =>
                reward.RewardType == RewardTypes.MysterySixCardsPack && !HasMysteryCard(feature)
                    ? reward with
                    {
                        RewardType = RewardTypes.SixCardsPack,
                    }
                    : reward
            ),
        ];
    }

    /// <summary>Opens packs. All cards are the player's at once; he sees them pack by pack, after those that he is just looking at.</summary>
    public IEnumerator<Wait> OpenCardPacks(IReadOnlyList<IAPReward> packs, RewardOptions options, Action kept)
    {
        // The packs before these may have filled his album.
        if (!CanGiveCardPacks(options.Feature))
            yield break;
        CardPackType[] types =
        [
            .. packs.SelectMany(static pack => Enumerable.Repeat(CardPackTypes.FromIAPType(pack.RewardType), pack.Amount)),
        ];
        foreach (var (index, type) in types.Index())
        {
            int promised = types.Skip(index + 1).Count(static later => later == CardPackType.UniqueSix);
            var info = Settle((user, draw) => draw.OpenPack(user, type, options.Feature, promised: promised), options.Placement);
            Show.Add(info);
            TellQuest(info);
        }
        kept();
        var show = Show.Start();
        yield return Wait.Until(() => show.IsOver);
    }

    /// <summary>A single card, by the places of its set and its own, as in "card_5_8".</summary>
    /// <returns>Gives it to the player; null when there is no such card, or he cannot have it now.</returns>
    public Action? FindSingleCard(string itemName)
    {
        if (
            !CanGiveCardPacks()
            || itemName.Split('_') is not [_, var first, var second, ..]
            || !int.TryParse(first, out int set)
            || !int.TryParse(second, out int place)
            || CurrentCollection?.Sets.ElementAtOrDefault(set)?.Cards.ElementAtOrDefault(place) is not { } card
        )
            return null;
        return () =>
        {
            Show.Add(Settle((user, draw) => draw.Settle(user, CardPackType.One, [card]), "promo_code"));
            Show.Start();
        };
    }

    /// <summary>Opens a pack without showing it.</summary>
    /// <param name="placement">Where the player got it, for the reports.</param>
    public OpenCardPackInfo OpenPack(
        CardPackType type,
        Feature feature,
        string placement,
        IReadOnlyList<CardData>? cardsToExclude = null
    ) => Settle((user, draw) => draw.OpenPack(user, type, feature, cardsToExclude), placement);

    /// <summary>Takes back a pack in which nothing was new, and opens another with other cards.</summary>
    public OpenCardPackInfo SwapPack(OpenCardPackInfo pack, string placement)
    {
        var user = UserData;
        foreach (var card in pack.OldCards)
            if (user.Find(card) is { Count: > 1 } own)
                own.Count--;
        user.Stars -= pack.StarsEarned;
        user.TotalEarnedStars -= pack.StarsEarned;
        SaveUserData(user);
        return OpenPack(pack.Type, Feature.Collections, placement, pack.OldCards) with { IsSwapped = true };
    }

    bool HasMysteryCard(Feature feature) => CurrentCollection is { } album && CardPackDraw.HasMysteryCard(album, UserData, feature);

    OpenCardPackInfo Settle(Func<CollectionsUserData, CardPackDraw, OpenCardPackInfo> open, string placement)
    {
        var user = UserData;
        var info = open(user, new(CurrentCollection!, GetCurrentTierData(), random));
        foreach (var set in info.SetsCompleted)
            MarkAsSeen(user, set);
        SaveUserData(user);
        Show.Add(info.SetsCompleted);
        CollectionAnalyticsLogger.LogCardsCollected(info, placement);
        LifetimeCardsCollected.ApplyChange(info.Cards.Count);
        LastCardCollectTime.SetValue(ServerTime.NowEpoch);
        LifetimeSetsCompleted.ApplyChange(info.SetsCompleted.Count);
        if (user.State == Active && IsCollectionCompleted)
            CollectionCompleted();
        else if (info.SetsCompleted.Count > 0)
            OnSetCompleted.Tell();
        OnSetsUpdated.Tell();
        return info;
    }

    // Cards that take the place of others do not count once more.
    static void TellQuest(OpenCardPackInfo pack)
    {
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.Collections, WeeklyQuestMissionSubType.CollectCards, pack.Cards.Count);
        if (pack.Type == CardPackType.Two)
            WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.Collections, WeeklyQuestMissionSubType.TwoCardPack, 1);
    }
}
