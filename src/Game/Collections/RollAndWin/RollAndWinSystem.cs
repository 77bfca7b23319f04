using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Collections;

/// <summary>
/// Dice for those who have an album. Each day has a round with its own prizes on the dice, and ends with a number of cards. What a roll wins is
/// decided, paid for and promised in one frame; all that follows only shows it.
/// </summary>
public sealed class RollAndWinSystem(AppContent app, EconomyContent economy, CollectionsSystem collections, Random random) : IRewardFilter
{
    const int REWARDS_TO_SELECT = 5;
    const int RoundTime = 24 * 60 * 60;

    public RollAndWinConfig RemoteConfig { get; } = new();

    /// <summary>A <see cref="RollAndWinUserData"/>.</summary>
    public DBString UserDataJson { get; } =
        new("RollAndWinUserData", DBCollection.LiveoOps) { Join = Join.Of<RollAndWinUserData>(RollAndWinUserData.Join) };

    /// <summary>He had bought something when his round began.</summary>
    public DBBool UserTierOnRollAndWinStart { get; } = new("UserTierOnRollAndWinStart", DBCollection.LiveoOps);

    /// <summary>He has never rolled.</summary>
    public DBBool FirstTime { get; } = new("RollAndWinFirstTime", DBCollection.UserState, defaultValue: true) { Join = Join.Least };

    /// <summary>Rolls that were given to him.</summary>
    public DBInt DiceRollsCount { get; } = new("DiceRollsCount", DBCollection.UserState) { Join = Join.Sum, Least = 0 };

    public DBInt LifetimeRollAndWinCompleted { get; } = new("LifetimeRollAndWinCompleted", DBCollection.UserState) { Join = Join.Count };

    /// <summary>A copy of his round. <see cref="SaveUserData"/> makes its changes count.</summary>
    public RollAndWinUserData UserData => UserDataJson.Read<RollAndWinUserData>();

    public int MinLevel => Remote.MinLevel;

    /// <summary>He knows how it goes.</summary>
    public bool HasSeenFtue => collections.RollAndWinFtueShown;

    public int EndTimeEpoch => collections.EndTime;

    public int StartTimeEpoch => Tier.DaysFromEnd == 0 ? collections.StartTime : EndTimeEpoch - Tier.DaysFromEnd * RoundTime;

    /// <summary>When his round is over.</summary>
    public int ExpiryTime => Math.Min(UserData.StartTime + RoundTime, collections.HasEnd ? EndTimeEpoch : int.MaxValue);

    public bool IsAvailable =>
        Remote.IsEnabled
        && Tier.IsFeatureEnabled
        && HasLevel
        && ServerTime.NowEpoch >= StartTimeEpoch
        && collections.CanGiveCardPacks(Feature.None)
        && 100 * collections.CollectionProgress >= Tier.CollectionPercentageRequired;

    /// <summary>It is time for a new round.</summary>
    public bool CanStartEvent => IsAvailable && ServerTime.IsAvailable && !IsRunning(UserData);

    public bool IsActive => IsAvailable && IsRunning(UserData);

    public bool IsCompleted => HasAllCards(UserData);

    /// <summary>No day brings others until he begins the next album.</summary>
    public bool IsAlbumFull => collections.IsCollectionCompleted;

    /// <summary>He is yet to be told that there are dice.</summary>
    public bool CanInvite => IsActive && !HasSeenFtue;

    /// <summary>For developers: what the next roll brings, whatever chance says.</summary>
    internal Func<RollAndWinDraw, RollAndWinDiceRollResult>? Next { get; set; }

    RollAndWinRemoteData Remote => RemoteConfig.Config;

    RollAndWinTierConfig Tier => (UserTierOnRollAndWinStart ? Remote.PremiumConfig : null) ?? Remote.FreemiumConfig;

    // What nobody knows, or brings nothing, is on no die.
    List<RewardData> Prizes =>
        Tier.Rewards.RewardsToChooseFrom.FindAll(static prize => prize.Amount > 0 && RewardTypes.Find(prize.Type) is not null);

    // Unlike elsewhere, the highest level is not among them.
    bool HasLevel => app.Level >= Remote.MinLevel && (Remote.MaxLevel < 1 || app.Level < Remote.MaxLevel);

    public static bool HasAllCards(RollAndWinUserData user) =>
        user.StartTime > 0 && user.CardsCollected >= user.Rules.CardsRequiredForCompletion;

    public void SaveUserData(RollAndWinUserData user) => UserDataJson.Write(user);

    /// <summary>The player is in the main menu, or looks at his dice.</summary>
    public void Initialize()
    {
        if (!CanStartEvent)
            return;
        UserTierOnRollAndWinStart.SetValue(app.PremiumUser);
        // For this player there may be none.
        if (!IsAvailable)
            return;
        if (Prizes.Count == 0 || Tier is not { Probabilities.DiceProbabilities.Count: > 0 })
        {
            Log.Error("RollAndWin", "No rewards to choose from!");
            return;
        }
        int now = ServerTime.NowEpoch;
        SaveUserData(
            new()
            {
                // On whatever device he begins it, it is the same one.
                Run = ServerTime.Now.Date.ToEpoch(),
                StartTime = now,
                Rules = Tier,
                RewardsOnDice = InitializeDiceRewards(),
            }
        );
    }

    /// <summary>What the next roll costs.</summary>
    public RollType GetRollType()
    {
        var user = UserData;
        return DiceRollsCount > 0 ? RollType.Wallet
            : CanShowRV(user) ? RollType.Rv
            : RollType.Coin;
    }

    /// <summary>The player rolls. What he wins is his from now on; <see cref="GiveReward"/> shows it.</summary>
    /// <returns>Null when he cannot pay, has all cards, or the round is over.</returns>
    public RollAndWinDiceRollResult? RollDices(RollType rollType)
    {
        var user = UserData;
        // A film that he has seen counts, though the day may have ended meanwhile.
        bool isOpen = rollType == RollType.Rv ? IsAvailable && user.StartTime > 0 : IsActive;
        if (!isOpen || HasAllCards(user) || !FirstTime && !Pay(user, rollType))
            return null;
        var draw = new RollAndWinDraw(user, FirstTime, random);
        var result = Next is { } next && !FirstTime ? next(draw) : draw.GetDiceRollResults();
        Next = null;
        user.RewardsBreakdown.Update(result);
        UpdateUserData(user, result);
        SaveUserData(user);
        if (GiftOf(result) is { } gift)
        {
            // The first one is a present. All others he has paid for.
            economy.RewardManager.AddPendingRewards(FirstTime ? gift.For("first", "roll") : gift);
            if (rollType == RollType.Rv)
                AnalyticsEvents.OnLogItemCollected(
                    user.Rules.IsInterstitialAd ? "rollnwin_inter" : "rollnwin_rv",
                    result.Reward.IsCard ? "card" : result.Reward.RewardItem.Type,
                    result.Reward.RewardItem.Amount
                );
        }
        FirstTime.SetValue(false);
        if (HasAllCards(user))
        {
            LifetimeRollAndWinCompleted.ApplyChange(1);
            WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.RollnWin, WeeklyQuestMissionSubType.CompleteRollnWin, 1);
        }
        return result;
    }

    /// <summary>What a roll has won comes to the player.</summary>
    public IEnumerator<Wait> GiveReward(RollAndWinDiceRollResult result)
    {
        if (GiftOf(result) is { } gift)
            yield return Wait.For(economy.RewardManager.PayRoutine(gift));
    }

    public void MarkFtueShown() => collections.RollAndWinFtueShown.SetValue(true);

    public void MarkViewOpened()
    {
        if (UserData is { HasOpenedView: false })
            UserDataJson.Change<RollAndWinUserData>(static user => user.HasOpenedView = true);
    }

    /// <summary>For developers: a player who has never seen a die.</summary>
    public void DebugResetUserData()
    {
        SaveUserData(new());
        collections.RollAndWinFtueShown.SetValue(false);
        FirstTime.SetValue(true);
        Initialize();
    }

    // Nobody is shown dice that he cannot use. Who has a code for some is told that it is too early.
    IReadOnlyList<IAPReward> IRewardFilter.GetFilteredRewards(IReadOnlyList<IAPReward> rewards, Feature feature) =>
        feature == Feature.PromoCode || !rewards.Any(static reward => reward.RewardType.IsDiceRoll) || IsAvailable
            ? rewards
            : [.. rewards.Where(static reward => !reward.RewardType.IsDiceRoll)];

    // A clock that was far ahead counts as little as yesterday.
    static bool IsRunning(RollAndWinUserData user) => Math.Abs((long)ServerTime.NowEpoch - user.StartTime) < RoundTime;

    static void UpdateUserData(RollAndWinUserData user, RollAndWinDiceRollResult result)
    {
        user.RollsCount++;
        user.AttemptsSinceLastCards++;
        user.AttemptsSinceLastThreeOfAKind++;
        if (result.ResultType == RollAndWinDiceRollResultType.ThreeOfAKind)
            user.AttemptsSinceLastThreeOfAKind = 0;
        if (result.Reward.IsCard)
        {
            user.AttemptsSinceLastCards = 0;
            user.CardsCollected++;
        }
        user.LastDiceRollResults = result;
    }

    static RewardOptions? GiftOf(RollAndWinDiceRollResult result) =>
        result.Reward.RewardItem is { Amount: > 0 } reward && RewardTypes.Find(reward.Type) is { } type
            ? new(Feature.Collections, new IAPReward(reward.Amount, type))
            {
                Placement = "rollnwin_reward",
                AnimationType = RewardAnimationType.Economy,
            }
            : null;

    // Where it has fewer prizes than the dice have faces, some come twice.
    List<RollAndWinDiceItemData> InitializeDiceRewards()
    {
        var pool = Prizes;
        pool.Shuffle(random);
        List<RollAndWinDiceItemData> faces =
        [
            .. Enumerable
                .Range(0, REWARDS_TO_SELECT)
                .Select(i => new RollAndWinDiceItemData { Index = i, RewardItem = pool[i % pool.Count] }),
            new() { Index = REWARDS_TO_SELECT, IsCard = true },
        ];
        faces.Shuffle(random);
        return faces;
    }

    bool CanShowRV(RollAndWinUserData user)
    {
        var rules = user.Rules;
        bool isPoor = economy.Coin.Balance < rules.CoinsRequiredForRoll;
        return (rules.IsRVEnabled && !rules.IsCoinEnabled || rules.ShowRVOnLowBalance && isPoor)
            && (rules.FreeRVCount < 1 || user.RVsWatched < rules.FreeRVCount);
    }

    bool Pay(RollAndWinUserData user, RollType rollType)
    {
        switch (rollType)
        {
            case RollType.Wallet:
                if (DiceRollsCount < 1 || !Spend(0, "rollnwin_wallet"))
                    return false;
                DiceRollsCount.ApplyChange(-1);
                return true;
            case RollType.Coin:
                return Spend(user.Rules.CoinsRequiredForRoll, "rollnwin_coin");
            default:
                user.RVsWatched++;
                return true;
        }
    }

    bool Spend(int coins, string name) => economy.Coin.Spend(coins, "rollnwin_view", new RewardAnalyticsData(name, 1, "collection"));
}
