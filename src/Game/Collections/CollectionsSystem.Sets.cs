using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Social;
using static TessaSort.Collections.CollectionEventMacroState;

namespace TessaSort.Collections;

/// <summary>What the player has of each set, and what full ones bring.</summary>
public sealed partial class CollectionsSystem
{
    /// <summary>The album that became full last has brought a medal which he did not have.</summary>
    public bool IsBadgeNew { get; private set; } = true;

    /// <summary>The medal that a full album brings, or the next one where his is full; null if he has it.</summary>
    public BadgeInfo? BadgeToWin =>
        BadgeOf(UserData is { State: Complete } user ? NextPlay(user) : UserData.PlayCount) is { } info
        && avatars.UserProfile.GetBadgeId(new() { CollectionType = CurrentCollection!.Type, BadgeType = info.Type }) < 0
            ? info
            : null;

    public IReadOnlyList<CardUserData> GetUserCardsInSet(SetData set)
    {
        var user = UserData;
        return [.. set.Cards.Where(user.Has).Select(card => user.Find(card)!)];
    }

    /// <summary>How many cards of it he has not looked at.</summary>
    public int HasNewCardsInSet(SetData set) => GetUserCardsInSet(set).Count(static card => !card.HasSeen);

    public int GetCountOfSetsWithNewCards() => CurrentCollection?.Sets.Count(set => HasNewCardsInSet(set) > 0) ?? 0;

    public void MarkCardsAsSeenInSet(SetData set)
    {
        var user = UserData;
        MarkAsSeen(user, set);
        SaveUserData(user);
        OnSetsUpdated.Tell();
    }

    /// <summary>Full ones whose reward he can take, in the order of the album.</summary>
    public IReadOnlyList<SetData> GetClaimableSets() => GetClaimableSets(UserData);

    public bool IsSetClaimed(SetData set) => set.IsSetClaimed(UserData);

    /// <summary>The player takes what a full set brings. It is his, and yet to be paid.</summary>
    /// <returns>Null when there is nothing to take.</returns>
    public RewardOptions? MarkSetAsClaimed(SetData set)
    {
        if (!GetClaimableSets().Contains(set))
            return null;
        Claim([set]);
        return GetSetGift(set);
    }

    /// <summary>What a set brings when it is full.</summary>
    public RewardOptions GetSetGift(SetData set) => SetGiftOf(UserData, set);

    /// <summary>What the whole album brings.</summary>
    public RewardOptions GetCompletionGift() => GiftOf(GetCurrentTierData().CompletionRewards, "collections_complete_chest");

    /// <summary>What it would bring if he began it, or began it anew.</summary>
    public RewardOptions GetCompletionGiftOnPlayCount() =>
        GiftOf(TierOf(NextPlay(UserData)).CompletionRewards, "collections_complete_chest");

    static void MarkAsSeen(CollectionsUserData user, SetData set)
    {
        foreach (var card in set.Cards)
            if (user.Find(card) is { } own)
                own.HasSeen = true;
    }

    RewardOptions GiftOf(IReadOnlyList<RewardData> gift, string placement) =>
        new(Feature.Collections, rewards.GetIAPRewards(gift, Feature.Collections)) { Placement = placement };

    IReadOnlyList<SetData> GetClaimableSets(CollectionsUserData user) =>
        user.State is Active or Complete && CollectionOf(user) is { } album
            ? [.. album.Sets.Where(set => set.IsSetComplete(user) && !set.IsSetClaimed(user))]
            : [];

    RewardOptions SetGiftOf(CollectionsUserData user, SetData set) =>
        GiftOf([.. (user.Rules ?? TierOf(1)).SetRewards.Skip(set.Id - 1).Take(1)], "collections_set_complete_reward");

    IReadOnlyList<OwedStep> StepsOf(CollectionsUserData user, IEnumerable<SetData> sets) =>
        [.. sets.Select(set => new OwedStep($"{set.Id}", SetGiftOf(user, set).Rewards))];

    /// <summary>What an album owes that the player has left on one device, when another had begun the next.</summary>
    public IReadOnlyList<OwedStep> Settle(CollectionsUserData user) => StepsOf(user, GetClaimableSets(user));

    // Taken and promised in the same frame.
    void Claim(IReadOnlyList<SetData> sets)
    {
        if (sets.Count == 0)
            return;
        var user = UserData;
        Promise(new RewardOptions(Feature.Collections).For(user.Play, StepsOf(user, sets)));
        foreach (var set in sets)
        {
            user.SetsClaimed.Add(set.Id);
            MarkAsSeen(user, set);
        }
        SaveUserData(user);
        OnSetsUpdated.Tell();
    }

    void Promise(RewardOptions gift)
    {
        if (gift.Rewards.Count > 0)
            rewards.AddPendingRewards(gift);
    }

    // Everything it brings is promised now; what comes after only shows it.
    void CollectionCompleted()
    {
        var unclaimed = GetClaimableSets();
        Show.Celebrate(unclaimed);
        Claim(unclaimed);
        Promise(GetCompletionGift().For(UserData.Play, "album"));
        GiveBadge();
        SetState(Complete);
        FinishMissions();
        LifetimeCollectionsCompleted.ApplyChange(1);
        OnCollectionCompleted.Tell();
    }

    // Without cards to find there are neither deals nor dice, and the best chest of the week needs all its missions.
    void FinishMissions()
    {
        int all = CurrentCollection!.TotalCards;
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.Collections, WeeklyQuestMissionSubType.CollectCards, all);
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.Collections, WeeklyQuestMissionSubType.ClaimFreeDailyDeal, all);
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.RollnWin, WeeklyQuestMissionSubType.CompleteRollnWin, all);
    }

    void GiveBadge()
    {
        if (GetCurrentBadgeInfo() is not { } info || CurrentCollection is not { } album)
            return;
        var (profile, badge) = (avatars.UserProfile, new UserBadgeInfo { CollectionType = album.Type, BadgeType = info.Type });
        IsBadgeNew = profile.GetBadgeId(badge) < 0;
        if (!IsBadgeNew)
            return;
        profile.AddBadge(badge);
        profile.SetBadgeId(profile.GetBadgeId(badge));
        var news = avatars.GetNewProfileAddon();
        news.BadgeInfos.Add(badge);
        avatars.SetNewProfileAddon(news);
        Report(AchievementKey.BadgeOfHonorI);
    }
}
