/*
 * Runs two whole games, the desk and the lap, on one cloud and one clock, and compares what their
 * purses hold after they have met. A table says for each gift how it is started, won and taken,
 * and what a won run still owes. Begin sets the clock, starts the desk, lets it tell the cloud and
 * then signs the lap in to the same player. The tests win or take gifts on devices that are cut
 * off or slow, and Meet then lets both tell, hear and pay. A device has to be entered before its
 * game is used; Purse and Take do that themselves.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Events;
using TessaSort.LiveOps;
using TessaSort.Quests;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Store;
using TessaSort.Tests.Collections;
using TessaSort.Tests.Events;

namespace TessaSort.Tests.App;

/// <summary>What two devices may both give their player he gets once, whatever they know of each other, and nothing of it is lost.</summary>
[Long]
public sealed class SharedRewardsTests : IDisposable
{
    /// <summary>
    /// The table and the filter in Names must use the same key, or the island would not be left out
    /// there.
    /// </summary>
    const string Island = "island of the month";

    /// <summary>
    /// Begin counts the starting day of each gift from this Monday, and Fill tells by it whether a
    /// week has gone by.
    /// </summary>
    static readonly DateTime Monday = new(2026, 12, 14, 8, 0, 0);

    /// <summary>
    /// Only these kinds enter the purse and the sums of what is owed. A reward of another kind
    /// changes no number that Purse or Take returns.
    /// </summary>
    static readonly IAPRewardType[] Counted = [RewardTypes.Coins, RewardTypes.Hammer, RewardTypes.Shuffle, RewardTypes.Replace];

    // Each brings some of these, and is there on both devices.
    static readonly Dictionary<string, Gift> Gifts = new()
    {
        ["gift of the day"] = new(static game => game.DailyRewards.Data.ClaimFreeReward()),
        ["free spin"] = new(static game =>
        {
            game.SpinWheel.SpinWheelData.FillSpinWheel();
            game.SpinWheel.SpinWheelData.UseFreeSpin();
        }),
        ["letter"] = new(static game =>
        {
            // The first letter is the one claimed, so the described documents must bring at least
            // one.
            var letters = game.Mailbox.MailboxBulkGiftSystem;
            letters.GiftClaimed(letters.GetBulkGifts()[0], new(Feature.None));
        }),
        ["greeting"] = new(static game => Run(game.Economy.WelcomeBackRewardSystem.GiveReward())),
        ["day of the pass"] = new(static game => game.DailyRewardSubscription.GiveReward()),
        ["island"] = new(static game =>
        {
            // Paying the whole remaining cost finishes the present world in one go, and only then
            // is its completion reward given.
            game.Meta.MetaWorldsSystem.Build(game.Meta.MetaWorldsSystem.GetRemainingCost());
            Run(game.Meta.MetaWorldRewardsSystem.GiveMetaCompletionReward(isNew: false));
        }),
        ["missions"] = new(static game => game.Quests.WeeklyQuestSystem.PayOut())
        {
            Win = static game =>
            {
                // The quests are set up for the main menu before the command completes them.
                game.Quests.WeeklyQuestSystem.MainMenuInit();
                game.App.DebuggerOptions.Run("DebugAllMissionsComplete");
            },
            Days = 8,
            Owed = static game =>
                game.Quests.WeeklyQuestSystem.GetCurrentWeekRewards().SelectMany(chest => LiveOpsRewardData.GetRewardList(chest.Reward)),
        },
        ["season"] = new(static game => game.BattlePass.Claim([.. game.BattlePass.ClaimableSlots]))
        {
            Win = static game =>
            {
                game.BattlePass.InviteAccepted();
                game.App.DebuggerOptions.Run("BattlePassCompleteAllStages");
            },
            Owed = static game => game.BattlePass.OwedRewards,
            Days = 31,
        },
        ["league"] = new(static game => game.Leagues.RewardClaimed())
        {
            Win = static game =>
            {
                game.Leagues.StartNewLeague(isFromLevelComplete: false);
                game.Leagues.LevelCompleted();
                game.App.DebuggerOptions.Run("LeagueCompleteCurrentLeague");
            },
            Owed = static game => game.Leagues.GetPositionRewards(1),
            Days = 8,
        },
        ["code"] = new(static game =>
        {
            // Each step leads to the view that the next one looks for: the promo view takes the
            // code, and the reward view that follows it hands over the gift.
            game.Screens.PromoCodeSystem.ShowPromo();
            Find<PromoCodeView>().Redeem!("summer");
            Find<PromoCodeRewardView>().Claimed!();
        }),
        ["free step"] = new(static game =>
        {
            // The offers are started and the tree is set up from them before its free step can be
            // taken.
            game.Offers.GameOffersConfig.StartOffers();
            game.Offers.PurchaseTreeSystem.Init();
            game.Offers.PurchaseTreeSystem.TakeFreeStep(new(Feature.None));
        }),
        ["album"] = new(static game => game.Collections.CollectionsSystem.MainMenuInit())
        {
            Win = static game => Fill(game, sets: int.MaxValue),
        },
        ["set"] = new(static game =>
            game.Collections.CollectionsSystem.MarkSetAsClaimed(game.Collections.CollectionsSystem.CurrentCollection!.Sets[0])
        )
        {
            Start = static game => game.Collections.CollectionsSystem.InviteAccepted(),
            Win = static game => Fill(game, sets: 1),
            Owed = static game =>
                game.Collections.CollectionsSystem.GetClaimableSets()
                    .SelectMany(set => game.Collections.CollectionsSystem.GetSetGift(set).Rewards),
        },
        [Island] = new(static game => Run(game.Meta.SpecialMetaSystem.MainMenuStart(isLevelComplete: false)))
        {
            Win = static game =>
            {
                var island = game.Meta.SpecialMetaSystem;
                island.LevelComplete();
                // The run's unlock level drops to 0 before the invitation is accepted. Then the
                // sum of all completion costs is reported as spent, which finishes the island
                // without playing it.
                island.Run.Change(static run => run.EventUnlockLevel = 0);
                island.InviteAccepted();
                island.UpdateCurrencyConsumed(island.MetaCompletionCost.Sum());
            },
            // Of two islands that were finished apart, one has a chest besides: better once too often than never.
            Owed = static game => game.Meta.SpecialMetaSystem.OwedRewards.Append(new(10, RewardTypes.Coins)),
            Day = DayOfWeek.Tuesday,
            Days = 31,
        },
        ["donuts"] = new(static game => game.Events.DonutCraze.Take([.. game.Events.DonutCraze.UserData.Owed.Keys]))
        {
            Win = static game =>
            {
                // The tutorial counts as seen before the icon is pressed. Find throws when there
                // is no such view, so this also insists that one has opened before it is removed.
                game.Events.DonutCraze.DonutCrazeTutorialSeen.SetValue(true);
                game.Events.DonutCraze.MainMenuIconPressed();
                game.Events.DonutCraze.InviteAccepted();
                Find<DonutCrazeView>().Destroy();
                game.App.DebuggerOptions.Run("DonutCrazeAddDonuts");
                AllEventsTests.LayDonuts(game.Events.DonutCraze);
            },
            // What is left becomes something else when it is over.
            Owed = static game =>
                game.Events.DonutCraze.OwedRewards.Append(
                    GameEventFinalRewardConversionView.RewardFor(game.Events.DonutCraze.UserData.TokensLeft)
                ),
        },
        ["race"] = Of(static game => game.Events.Race, "ScoreIncrement", DayOfWeek.Tuesday),
        ["cloud quest"] = Of(static game => game.Events.CloudQuest, "DebugEventComplete"),
        ["star tower"] = Of(static game => game.LiveOps.LevelStreakSystem, "CompleteStreak"),
        ["piñata"] = Of(static game => game.LiveOps.PinataSystem, "PinataLevelComplete") with
        {
            Take = static game => game.LiveOps.PinataSystem.ClaimPendingRewards(),
        },
        ["stickers"] = Of(static game => game.Events.StickerHunt, "StickerHuntCompleteStage", DayOfWeek.Thursday) with
        {
            Take = static game => game.Events.StickerHunt.Take([.. game.Events.StickerHunt.UserData.Owed.Keys]),
        },
    };

    readonly string _folder = Directory.CreateTempSubdirectory("tessasort-").FullName;
    readonly SteppedTime _time = new();
    /// <summary>
    /// Both are null until Begin has run, which each test calls first.
    /// </summary>
    SharedGame _desk = null!;
    SharedGame _lap = null!;

    // What both have spent on an island builds the next one, which has a chest of its own.
    public static TheoryData<string> Names => [.. Gifts.Keys.Where(static name => name != Island)];

    /// <summary>
    /// Only gifts that can say what they owe are won in one run and paid in another. Each of them
    /// also has a Win, on which the test relies.
    /// </summary>
    public static TheoryData<string> Events => [.. Gifts.Keys.Where(static name => Gifts[name].Owed is not null)];

    public void Dispose()
    {
        // The lap goes first, because the file of its cloud is a link into the desk's folder.
        _lap.Dispose();
        _desk.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void What_both_have_given_counts_once(string name)
    {
        Begin(name);
        // Purse also enters the desk, so the lines that follow act on it.
        int before = Purse(_desk);
        // The one is killed before it can tell of it, and the other hears too late.
        _desk.Connection = Failure.Offline;
        int deskGift = Take(_desk, name);
        _desk.Player.KillAndRestart();
        // The desk is still offline after its restart, so what it has been given must come back
        // from what it kept itself.
        Assert.Equal(before + deskGift, Purse(_desk));
        _lap.Enter();
        _lap.Connection = Failure.Slow;
        _lap.Player.LookAway();
        int lapGift = Take(_lap, name);
        Assert.Equal(before + lapGift, Purse(_lap));
        // Both gifts must be worth at least 1. Otherwise a gift that gave nothing would pass as
        // one that was counted once.
        Assert.InRange(Math.Min(deskGift, lapGift), 1, int.MaxValue);
        Meet();
        // The larger of the two counts, not their sum. With 20 on the desk and 20 on the lap, the
        // purse ends at 20 more than before, not 40.
        Assert.Equal(before + Math.Max(deskGift, lapGift), Purse(_desk));
    }

    /// <summary>What both have spent on the first island has also built most of the second.</summary>
    [Fact]
    public void After_an_island_that_both_have_finished_the_next_one_has_its_chest()
    {
        // Both finish the first world apart from each other, so the loop below begins with the
        // second.
        Begin("island");
        _desk.Connection = Failure.Offline;
        Take(_desk, "island");
        _desk.Player.KillAndRestart();
        _lap.Enter();
        _lap.Connection = Failure.Slow;
        _lap.Player.LookAway();
        Take(_lap, "island");
        Meet();
        foreach (int number in new[] { 2, 3, 4 })
        {
            var worlds = _desk.Game.Meta.MetaWorldsSystem;
            // The number counts from 1 and the index from 0: for the second world the index is 1,
            // and its chest is read from the unlocked world at 1. It is read before Take, which
            // finishes that world and moves the index on for the next round.
            Assert.Equal(number - 1, worlds.GetCurrentWorldIndex());
            int promised = _desk
                .Game.Meta.MetaWorldRewardsSystem.GetRewards(worlds.UnlockedMetaWorlds[number - 1])
                .Sum(static reward => reward.Amount);
            // All amounts of the chest are summed, but Take sees only the counted kinds. The two
            // agree only while these chests hold nothing else.
            Assert.Equal(promised, Take(_desk, "island"));
        }
    }

    [Theory]
    [MemberData(nameof(Events))]
    public void What_was_won_in_a_run_is_paid_when_another_device_has_begun_the_next(string name)
    {
        // The lap wins offline and takes nothing. After the days of the run have gone by, the desk
        // begins and wins the next one and tells the cloud first, so the lap's older run arrives
        // behind a newer one.
        var gift = Gifts[name];
        Begin(name);
        int before = Purse(_lap);
        _lap.Connection = Failure.Offline;
        gift.Win!(_lap.Game);
        _lap.Player.Frame();
        // What is owed is read now, while the run is still the present one. It must be at least 1,
        // or the test would prove nothing.
        int owed = gift.Owed!(_lap.Game).Where(static reward => Counted.Contains(reward.RewardType)).Sum(static reward => reward.Amount);
        Assert.InRange(owed, 1, int.MaxValue);
        _time.Advance(TimeSpan.FromDays(gift.Days));
        _desk.Enter();
        _desk.Player.LookAway();
        gift.Win(_desk.Game);
        _desk.Player.Frame();
        _desk.Meet();
        // The desk has won its run but not taken anything, and it can't know yet what the lap has
        // won.
        Assert.Equal(before, Purse(_desk));
        _lap.Enter();
        _lap.Connection = Failure.None;
        // With the connection back, the lap starts again and finds the newer run in the cloud. Its
        // own must then be kept as an earlier one and paid.
        _lap.Player.Restart();
        _lap.Player.Wait(3);
        Meet();
        // Only the older run is paid, and once. What the desk has won in the newer one is still to
        // be taken.
        Assert.Equal(before + owed, Purse(_lap));
        // Who has gone up is up.
        Assert.Equal(name == "league" ? 1 : 0, _desk.Game.Leagues.Record.CurrentLeague);
    }

    [Fact]
    public void What_is_on_its_way_is_not_paid_again_when_the_other_device_tells_of_the_run_that_is_over()
    {
        Begin("missions");
        _desk.Enter();
        var (gift, quest, rewards) = (Gifts["missions"], _desk.Game.Quests.WeeklyQuestSystem, _desk.Game.Economy.RewardManager);
        gift.Win!(_desk.Game);
        int expected =
            Purse(_desk)
            + gift.Owed!(_desk.Game).Where(static reward => Counted.Contains(reward.RewardType)).Sum(static reward => reward.Amount);
        // This copy is taken before the payout, so it still owes everything. It plays the part of
        // what the other device knows.
        object other = Json.Read<object>(quest.UserStateJson);
        quest.PayOut();
        // The copy becomes an earlier run below a run with the next number, as if the other device
        // had moved on without hearing of the payout.
        quest.UserStateJson.Change<WeeklyQuestSaveData>(next => (next.Run, next.Earlier) = (next.Run + 1, [other]));
        // The rewards of that run are already on their way from the payout. The earlier run must
        // not add them again, so the purse grows by what was owed once.
        rewards.PayEarlierRuns();
        rewards.PayBeforeLeaving();
        Assert.Equal(expected, Purse(_desk));
    }

    [Fact]
    public void After_the_same_gift_on_both_the_next_one_comes()
    {
        const string gift = "gift of the day";
        Begin(gift);
        foreach (var device in new[] { _desk, _lap })
        {
            device.Enter();
            device.Connection = Failure.Offline;
            // Each device gets the full gift while it is alone: 20 for the day and 200 from the
            // pass. The tuple is evaluated from left to right, so the gift of the day is taken
            // first.
            Assert.Equal((20, 200), (Take(device, gift), Take(device, "day of the pass")));
            device.Game.DailyRewards.Data.RvRewardClaimed(0);
        }
        Meet();
        // Both moved from 0 to 1 on their own. Together that is still 1, for the free gift as for
        // the other, and not 2.
        Assert.Equal(
            (1, 1),
            (_lap.Game.DailyRewards.Data.FreeRewardCurrentIndex.Value, _lap.Game.DailyRewards.Data.RvRewardCurrentIndex.Value)
        );
        // The gift of this day has been taken, so nothing more comes until the clock moves on.
        Assert.Equal(0, Take(_lap, gift));
        Assert.Equal(29, _lap.Game.DailyRewardSubscription.DaysLeft);
        _time.Advance(TimeSpan.FromDays(1));
        // A day later the second gift of the row comes, 25 instead of 20, and the pass pays its
        // 200 again.
        Assert.Equal((25, 200), (Take(_lap, gift), Take(_lap, "day of the pass")));
        Meet();
        // The desk has heard that the lap took both today, so it gets nothing for the same day.
        Assert.Equal((0, 0), (Take(_desk, gift), Take(_desk, "day of the pass")));
    }

    [Fact]
    public void A_pass_that_has_to_wait_waits_on_both_and_is_there_once()
    {
        Begin("season");
        _desk.Enter();
        var pass = new RewardOptions(Feature.BattlePass, new IAPReward(1, RewardTypes.GoldPass));
        // The season's invitation has not been accepted yet, so the pass can't be used and stays
        // owed through the payment. The meeting then brings that debt to the lap.
        _desk.Game.Economy.RewardManager.AddPendingRewards(pass);
        _desk.Game.Economy.RewardManager.PayBeforeLeaving();
        Meet();
        _lap.Enter();
        _lap.Game.BattlePass.InviteAccepted();
        // Accepting the invitation on the lap is what turns the waiting pass into a premium pass
        // there.
        Assert.True(_lap.Game.BattlePass.HasPremiumPass);
        Meet();
        _desk.Enter();
        Assert.True(_desk.Game.BattlePass.HasPremiumPass);
        // The desk must drop its own debt once it hears that the pass was used. Otherwise it would
        // come again in the next season.
        Assert.False(_desk.Game.Economy.RewardManager.IsOwed(pass));
        _time.Advance(TimeSpan.FromDays(31));
        _desk.Player.LookAway();
        _desk.Game.BattlePass.EvenEnded();
        _desk.Game.BattlePass.InviteAccepted();
        // The new season is running, but without a pass: the one that waited was used up in the
        // season before.
        Assert.Equal((true, false), (_desk.Game.BattlePass.IsActive, _desk.Game.BattlePass.HasPremiumPass));
    }

    [Fact]
    public void Who_pays_for_a_pass_on_each_of_two_devices_has_the_second_in_the_next_season()
    {
        Begin("season");
        foreach (var device in new[] { _desk, _lap })
        {
            device.Enter();
            device.Connection = Failure.Offline;
            device.Game.BattlePass.InviteAccepted();
            // Both have accepted the season and are offline, so each uses its pass at once without
            // knowing of the other's.
            device.Game.Economy.RewardManager.GiveReward(new(Feature.BattlePass, new IAPReward(1, RewardTypes.GoldPass)));
        }
        Meet();
        // One pass covers the present season. The second is left for the next one, and the season
        // after that has none.
        foreach (bool hasPass in new[] { true, false })
        {
            _time.Advance(TimeSpan.FromDays(31));
            _lap.Player.LookAway();
            _lap.Game.BattlePass.EvenEnded();
            _lap.Game.BattlePass.InviteAccepted();
            Assert.Equal((true, hasPass), (_lap.Game.BattlePass.IsActive, _lap.Game.BattlePass.HasPremiumPass));
        }
    }

    void Begin(string name)
    {
        // Monday is 1 among the days of the week, so it adds nothing, Tuesday adds one day and
        // Thursday three. The clock is moved by the difference to where it stands now.
        _time.Advance(Monday.AddDays((int)Gifts[name].Day - 1) - _time.Calendar.DateTime);
        _desk = new(Path.Combine(_folder, "desk"), Describe, _time);
        _desk.Game.Leagues.LevelCompleted();
        Gifts[name].Start?.Invoke(_desk.Game);
        ((ITessaIAPItem)_desk.Game.DailyRewardSubscription).Purchased("", "200");
        // What both shall know from the start has to be in the cloud before the lap is made, since
        // the lap signs in and fetches it there.
        _desk.Meet();
        _lap = new(Path.Combine(_folder, "lap"), Describe, _time, _desk);
    }

    void Meet()
    {
        // The lap tells first, the desk hears it and tells its own, and the lap hears that. Each
        // pays only after it has met the cloud, so the two meetings below pass on what the last
        // round has paid.
        foreach (var device in new[] { _lap, _desk, _lap })
        {
            device.Meet();
            // What the next main menu would give him.
            device.Game.Economy.RewardManager.PayBeforeLeaving();
        }
        _lap.Meet();
        _desk.Meet();
        // Every test that meets also checks here that both purses have come out the same.
        Assert.Equal(Purse(_desk), Purse(_lap));
    }

    /// <summary>
    /// Enters the device and leaves it entered, which callers build on. Pieces of all counted kinds
    /// are added up as equals: 20 coins and 1 hammer make 21.
    /// </summary>
    static int Purse(SharedGame device)
    {
        device.Enter();
        return Counted.Sum(device.Game.Economy.RewardHandler.CountOf);
    }

    /// <summary>
    /// Wins the gift first if it has to be won, takes it, and pays out what is pending before the
    /// purse is counted again. The result is the real growth of the purse, so it is 0 when there
    /// was nothing left to take.
    /// </summary>
    static int Take(SharedGame device, string name)
    {
        int before = Purse(device);
        Gifts[name].Win?.Invoke(device.Game);
        Gifts[name].Take(device.Game);
        device.Game.Economy.RewardManager.PayBeforeLeaving();
        device.Player.Frame();
        return Purse(device) - before;
    }

    /// <summary>
    /// Makes a gift from an event that pays when it is ended. The given command is the one by which
    /// the debugger wins it. An event that hands out its rewards in another way replaces Take and
    /// keeps the rest.
    /// </summary>
    static Gift Of(Func<Game, IGameEvent> find, string win, DayOfWeek day = DayOfWeek.Monday) =>
        new(game => find(game).EvenEnded())
        {
            Win = game =>
            {
                find(game).MainMenuIconPressed();
                find(game).InviteAccepted();
                // He wins before he looks.
                Statics.Device.World.Root.Find<StickerHuntView>()?.Destroy();
                for (int i = 0; i < 8; i++)
                    game.App.DebuggerOptions.Run(win);
            },
            Owed = game => find(game).OwedRewards,
            Day = day,
        };

    /// <summary>
    /// Gives all cards of the first sets and marks those sets as completed. A number beyond the
    /// last set, such as int.MaxValue, fills the whole album.
    /// </summary>
    static void Fill(Game game, int sets)
    {
        var album = game.Collections.CollectionsSystem;
        album.InviteAccepted();
        // More than six days after the Monday, this record gives way to one of the next round with
        // the same name and state but none of the cards. On the first day the record stays as it
        // is.
        var user = album.UserData;
        // A week later there is another one.
        if (ServerTime.Now > Monday.AddDays(6))
            user = new()
            {
                Name = user.Name,
                State = user.State,
                Round = user.Round + 1,
                PlayCount = 1,
            };
        foreach (var set in album.CurrentCollection!.Sets.Take(sets))
        {
            user.SetsCompletedOrder.Add(set.Id);
            foreach (var card in set.Cards)
                user.Add(card);
        }
        // A record of the next round is only a local object until it is saved here, after all its
        // cards are in.
        album.SaveUserData(user);
    }

    /// <summary>
    /// Takes the last one found below the root of the present device, and throws when there is
    /// none.
    /// </summary>
    static T Find<T>()
        where T : Node => Statics.Device.World.Root.FindAll<T>().Last();

    /// <summary>
    /// The steps run on the root of the present device, not on that of a game handed in, so the
    /// right device must have been entered.
    /// </summary>
    static void Run(IEnumerator<Wait> steps) => Statics.Device.World.Root.Run(steps);

    /// <summary>
    /// Each device gets these documents when its game starts for the first time, and both get the
    /// same ones, so a gift is worth the same on either.
    /// </summary>
    static void Describe(Device device)
    {
        AllEventsTests.Describe(device);
        foreach (string name in new[] { "DailyRewardsRemoteConfig", "LeaguesConfig", "SpinWheelRemoteConfig" })
            Documents.Give(device, name, File.ReadAllText(Assets.PathOf($"remote/{name}.json")));
        // Who comes back after a week is not greeted yet.
        Documents.Give(
            device,
            "WelcomeBackRewardRemoteConfig",
            """{"Enabled": true, "InActiveDaysCount": 60, "Rewards": {"RewardsList": [{"Type": "Coin", "Amount": 300}]}}"""
        );
        Documents.Give(
            device,
            "GameOffersConfig",
            """
            {"MaxAllowedConsecutiveEventsCount": 3, "Offers": [
              {"What": {"Id": "GiftTree", "Type": "ChainOffer"}, "Who": {"PremiumUser": true, "FreemiumUser": true}, "When": {}, "Where": {}}]}
            """
        );
        // The gift types this code in small letters, while the key here begins with a capital.
        Documents.Give(device, "PromoOffersAvailable", """{"Summer": {"Rewards": [{"Type": "Coins", "Amount": 100}]}}""");
        Documents.Give(device, "CollectionConfig", Albums.Endless);
        device.Preferences.SetInt("Level", 120);
    }

    /// <param name="Take">What there is becomes his.</param>
    sealed record Gift(Action<Game> Take)
    {
        /// <summary>Both know of it.</summary>
        public Action<Game>? Start { get; init; }

        /// <summary>He has yet to win it, in a run that has its days.</summary>
        public Action<Game>? Win { get; init; }

        /// <summary>
        /// Read after Win, while the run is still there. Where it is null, the gift is left out of
        /// the tests about runs.
        /// </summary>
        public Func<Game, IEnumerable<IAPReward>>? Owed { get; init; }

        /// <summary>
        /// The day on which Begin starts the clock, for events that don't open on a Monday.
        /// </summary>
        public DayOfWeek Day { get; init; } = DayOfWeek.Monday;

        /// <summary>After so many there is the next run.</summary>
        public int Days { get; init; } = 7;
    }
}
