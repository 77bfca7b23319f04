using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Social;
using static TessaSort.Collections.CollectionEventMacroState;

namespace TessaSort.Collections;

/// <summary>
/// The player's album. A document says which one there is and when; he is invited, gets cards out of packs, and may fill it twice. Everything
/// he has of it is one record, which is read afresh each time.
/// </summary>
public sealed partial class CollectionsSystem(Node host, AppContent app, IRewardManager rewards, UserProfileAvatars avatars, Random random)
    : ICollectionsStatus,
        IRewardFilter
{
    const string Tag = "CS";

    /// <summary>How often the same album can be filled.</summary>
    const int MostPlays = 2;

    /// <summary>He has got cards, looked at them, taken what a set brings, or spent stars.</summary>
    public event Action? OnSetsUpdated;

    /// <summary>He has all cards of a set, and lacks others.</summary>
    public event Action? OnSetCompleted;

    public event Action? OnCollectionCompleted;

    /// <summary>Every album that this version knows.</summary>
    public IReadOnlyList<CollectionData> Collections { get; init; } = [ToyTown.Album];

    public CollectionConfig CollectionConfig { get; } = new();

    /// <summary>Whoever shows the album.</summary>
    public ICollectionView? ViewListener { get; set; }

    /// <summary>A <see cref="CollectionsUserData"/>.</summary>
    public DBString CollectionsUserDataJson { get; } =
        new("CollectionsUserData", DBCollection.LiveoOps) { Join = Join.Of<CollectionsUserData>(CollectionsUserData.Join) };

    public DBInt LifetimeSetsCompleted { get; } = Lifetime("LifetimeSetsCompleted");

    public DBInt LifetimeCardsCollected { get; } = Lifetime("LifetimeCardsCollected");

    /// <summary>When he last got any, by the game's clock.</summary>
    public DBInt LastCardCollectTime { get; } = new("LastCardCollectTime", DBCollection.LiveoOps) { Join = Join.Greatest };

    public DBInt LifetimeCollectionsCompleted { get; } = Lifetime("LifetimeCollectionsCompleted");

    /// <summary>What the player has spent large amounts of stars on.</summary>
    public DBInt LifeTimeGoldenChestPurchased { get; } = Lifetime("LifeTimeGoldenChestPurchased");

    /// <summary>How full the album was when he last looked at it.</summary>
    public DBFloat CollectionLastSeenProgress { get; } = new("CollectionLastSeenProgress", DBCollection.LiveoOps);

    /// <summary>He knows how an album works.</summary>
    public DBBool CollectionFtueShown { get; } = new("CollectionFtueShown", DBCollection.LiveoOps) { Join = Join.Record };

    /// <summary>He knows how its dice work. With each album he is told anew.</summary>
    public DBBool RollAndWinFtueShown { get; } = new("RollAndWinFtueShown", DBCollection.LiveoOps);

    /// <summary>A copy of what he has. <see cref="SaveUserData"/> makes its changes count.</summary>
    public CollectionsUserData UserData => CollectionsUserDataJson.Read<CollectionsUserData>();

    /// <summary>His own, be it over, or the one that he could begin.</summary>
    public CollectionData? CurrentCollection => CollectionOf(UserData) ?? AvailableCollection;

    public int MinLevel => Remote.MinLevel;

    public int StartTime =>
        Remote is { Repeats: true, Duration: > 0, StartTimeEpoch: var first } && ServerTime.NowEpoch - first is > 0 and var past
            ? first + past / Remote.Duration * Remote.Duration
            : Remote.StartTimeEpoch;

    public int EndTime => (int)Math.Min(int.MaxValue, (long)StartTime + Remote.Duration);

    public int RemainingTime => EndTime - ServerTime.NowEpoch;

    /// <summary>An album is over with its time. One that comes again goes on until it is full.</summary>
    public bool HasEnd => !Remote.Repeats;

    /// <summary>The player's album is running, and is over with its time.</summary>
    public bool EndsInTime => UserData.State == Active && RemainingTime > 0 && HasEnd;

    /// <summary>When there is an album that he can begin, be it past.</summary>
    public int NextStartTime =>
        HasStarted && Remote.Repeats && UserData is { State: Complete } user && NextPlay(user) == 0 ? EndTime : StartTime;

    public bool IsFeatureEnabled => Remote is { IsEnabled: true, IsFeatureEnabled: true };

    public bool HasLevel => app.Level >= Remote.MinLevel && (Remote.MaxLevel < 1 || app.Level < Remote.MaxLevel);

    public bool IsUnlocked => IsFeatureEnabled && HasLevel;

    public CollectionEventMacroState CurrentEventMacroState =>
        UserData.State is var state && state == Finished && IsOpen && IsTooNew ? UpdateRequired : state;

    public int CurrentCollectionPlayCount => UserData.PlayCount;

    public int UserStarsCount => UserData.Stars;

    public bool IsCollectionCompleted => CurrentCollection is { } album && album.IsCollectionComplete(UserData);

    /// <summary>From 0 to 1.</summary>
    public float CollectionProgress => (float)TotalUniqueCardsInInventory / Math.Max(1, CurrentCollection?.TotalCards ?? 0);

    public int TotalUniqueCardsInInventory => UserData.Cards.Count(static card => card.Count > 0);

    public int RemainingCardsCount => (CurrentCollection?.TotalCards ?? 0) - TotalUniqueCardsInInventory;

    /// <summary>How many packs can still be promised a card that he lacks. Those that he has and has not opened need theirs.</summary>
    public long CardsToPromise => Math.Max(0, RemainingCardsCount - rewards.CountOwed(RewardTypes.UniqueSixCardsPack));

    /// <summary>He can begin an album, or the same once more.</summary>
    public bool CanInvite =>
        IsUnlocked
        && IsOpen
        && ServerTime.IsAvailable
        && UserData is var user
        && AvailableCollection?.DisplayName == user.Name
        && (user.State == InvitePending || user.State == Complete && NextPlay(user) > 0);

    /// <summary>The same, and he has not said yet that he keeps his full one.</summary>
    public bool CanInviteUnasked => CanInvite && !UserData.IsKept;

    /// <summary>He lacks only a few cards, and not much time is left for them.</summary>
    public bool IsEndOfCollection => CurrentCollection is not null && RemainingCardsCount <= 3 && RemainingTime <= 9 * 24 * 60 * 60;

    bool ICollectionsStatus.IsEventEnabled => IsFeatureEnabled;

    bool ICollectionsStatus.IsUserEligibleToPlay => HasLevel;

    bool ICollectionsStatus.IsEventScheduled => HasStarted;

    bool ICollectionsStatus.IsEventInProgress => UserData.State == Active && RemainingTime > 0;

    bool ICollectionsStatus.IsEventCompleted => UserData.State == Complete;

    bool ICollectionsStatus.IsEventFailed => UserData.State == Active && RemainingTime <= 0;

    bool ICollectionsStatus.IsEventExpired => UserData.State == Finished;

    CollectionRemoteData Remote => CollectionConfig.Data;

    bool HasStarted => ServerTime.NowEpoch >= StartTime;

    bool IsOpen => HasStarted && RemainingTime > 0;

    bool IsTooNew => Remote.Type != CollectionType.None && !Collections.Any(album => album.Type == Remote.Type);

    // Where the document does not say what an album brings, there is none.
    CollectionData? AvailableCollection => Remote.Tier1Data is null ? null : Collections.FirstOrDefault(album => album.Type == Remote.Type);

    public void SaveUserData(CollectionsUserData user) => CollectionsUserDataJson.Write(user);

    /// <summary>The player is in the main menu, and it is known what he has.</summary>
    public void MainMenuInit()
    {
        // Whoever has set his clock wins and loses nothing by it.
        if (!IsUnlocked || !ServerTime.Look())
            return;
        if (AvailableCollection is { } next && next.DisplayName != UserData.Name && !Show.IsCelebrating)
        {
            Finish();
            if (IsOpen)
                Begin(next);
        }
        // It goes on after all.
        if (UserData is { State: Finished } user && IsOpen && AvailableCollection?.DisplayName == user.Name)
            SetState(
                user.PlayCount == 0 ? InvitePending
                : IsCollectionCompleted ? Complete
                : Active
            );
        // Two devices may have filled it together.
        if (UserData.State == Active && IsCollectionCompleted)
        {
            CollectionCompleted();
            Show.Start();
        }
        if (RemainingTime <= 0)
            Finish();
    }

    /// <summary>The player does not want to empty his full album.</summary>
    public void KeepAlbum() => CollectionsUserDataJson.Change<CollectionsUserData>(static user => user.IsKept = true);

    /// <summary>The player begins the album. The first pack is his, and yet to be opened.</summary>
    /// <returns>Null when there is none for him any more.</returns>
    public RewardOptions? InviteAccepted()
    {
        if (!CanInvite)
            return null;
        var before = UserData;
        int playCount = NextPlay(before);
        SaveUserData(
            new()
            {
                Name = before.Name,
                State = Active,
                Round = before.Round + (playCount > before.PlayCount ? 0 : 1),
                PlayCount = playCount,
                Rules = TierOf(playCount),
                JoinDate = ServerTime.NowEpoch,
                JoinLevel = app.Level,
                Stars = before.Stars,
                TotalEarnedStars = before.TotalEarnedStars,
            }
        );
        CollectionLastSeenProgress.SetValue(0);
        RollAndWinFtueShown.SetValue(false);
        var gift = new RewardOptions(Feature.Collections, new IAPReward(1, RewardTypes.SixCardsPack)) { Placement = "collection_started" };
        gift = gift.For(UserData.Play, "start");
        rewards.AddPendingRewards(gift);
        OnSetsUpdated.Tell();
        return gift;
    }

    /// <summary>What sets and the whole album bring.</summary>
    public CollectionTierData GetCurrentTierData() => UserData.Rules ?? TierOf(1);

    public void LevelCompleted()
    {
        if (CanGiveCardPacks())
            CollectionsUserDataJson.Change<CollectionsUserData>(static user => user.LevelsCompleted++);
    }

    /// <returns>False when he has too few.</returns>
    public bool PurchaseWithStars(int price, string placement, int rewardAmount)
    {
        var user = UserData;
        if (user.Stars < price)
            return false;
        user.Stars -= price;
        SaveUserData(user);
        AnalyticsEvents.OnLogGemSpentEconomyEvent(price, placement, "collection", rewardAmount, placement);
        if (price >= 500)
        {
            LifeTimeGoldenChestPurchased.ApplyChange(1);
            Report(AchievementKey.StarCollectorI);
        }
        Report(AchievementKey.StarCollectorIV);
        OnSetsUpdated.Tell();
        return true;
    }

    public LocalizationKeywords GetCurrentCollectionName() => NameOf(UserData.PlayCount - 1);

    /// <summary>As the album would be called if he began it, or began it anew.</summary>
    public LocalizationKeywords GetCurrentCollectionNameOnPlayCount() => NameOf(NextPlay(UserData) - 1);

    /// <summary>What he wears when the album is full.</summary>
    public BadgeInfo? GetCurrentBadgeInfo() => BadgeOf(UserData.PlayCount);

    // What he has filled twice comes again with the next round; his clock may have been far ahead when he began. 0 until then.
    int NextPlay(CollectionsUserData user) =>
        user.PlayCount < MostPlays ? user.PlayCount + 1
        : Remote.Repeats && (user.JoinDate < StartTime || user.JoinDate > EndTime) ? 1
        : 0;

    BadgeInfo? BadgeOf(int play) =>
        CurrentCollection is { } album && avatars.BadgesHolder.GetCollectionBadges(album.Type) is { Count: > 0 } badges
            ? badges[Math.Clamp(play - 1, 0, badges.Count - 1)]
            : null;

    static void Report(AchievementKey first)
    {
        foreach (var key in AchievementFamily.Of(first).Keys)
            AchievementEvents.ReportAchievementProgress(key, 1);
    }

    static DBInt Lifetime(string key) => new(key, DBCollection.UserState) { Join = Join.Count };

    LocalizationKeywords NameOf(int play) =>
        CurrentCollection?.NamesKeyword is { Count: > 0 } names ? names[Math.Clamp(play, 0, names.Count - 1)] : LocalizationKeywords.None;

    CollectionTierData TierOf(int playCount) => (playCount > 1 ? Remote.Tier2Data : null) ?? Remote.Tier1Data ?? new();

    CollectionData? CollectionOf(CollectionsUserData user) => Collections.FirstOrDefault(album => album.DisplayName == user.Name);

    void Begin(CollectionData album)
    {
        var before = UserData;
        SaveUserData(
            new()
            {
                Name = album.DisplayName,
                State = InvitePending,
                Round = before.Round + 1,
                JoinDate = ServerTime.NowEpoch,
                JoinLevel = app.Level,
            }
        );
        Log.Info(Tag, $"Starting new collection with name {album.DisplayName}");
        OnSetsUpdated.Tell();
    }

    void SetState(CollectionEventMacroState state)
    {
        CollectionsUserDataJson.Change<CollectionsUserData>(user => user.State = state);
        OnSetsUpdated.Tell();
    }

    // What he has not taken in time comes to him.
    void Finish()
    {
        if (UserData.State == Finished)
            return;
        Claim(GetClaimableSets());
        SetState(Finished);
    }
}
