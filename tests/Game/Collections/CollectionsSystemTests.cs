/*
 * Tests the card album from the invitation to the last payment: filling, running out of time,
 * coming round again, merging two devices and handing out packs that had to wait. The constructor
 * starts a game on a simulated player and gives it a config document; the tests then move the
 * calendar, the config or the saved record, and mostly call MainMenuInit to let the album react.
 * Album prizes are checked as promises in the saved PendingRewards record, not as balances. The
 * start function handed to the player sets _game, so the properties below reach the game that was
 * started last.
 */
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Quests;
using TessaSort.Social;
using static TessaSort.Collections.CollectionEventMacroState;

namespace TessaSort.Tests.Collections;

/// <summary>A player and his album, on a calendar that is moved by hand.</summary>
public sealed class CollectionsSystemTests : IDisposable
{
    /// <summary>
    /// In seconds (604,800), the unit in which Duration, RemainingTime and NowEpoch are compared
    /// below.
    /// </summary>
    const int Week = 7 * 24 * 60 * 60;

    readonly Player _player;
    Game _game = null!;

    public CollectionsSystemTests()
    {
        // The player has to call this function within its own constructor, because Configure needs
        // _game right afterwards. The config is put on the device before Menus.Start, so that the
        // game finds an album from its first frame.
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "CollectionConfig", Document());
            _game = Menus.Start(device, 60);
            // Without server time the game goes by the device's clock, which is what lets a test
            // move time by setting the calendar.
            _game.Remote.ServerTimeSystem.DebugServerTimeDisabled.SetValue(true);
            return _game;
        });
        // The document's StartTimeEpoch is 21 December 2026, 0:00 UTC. Tests therefore begin 3
        // days and 10 hours into the album, and a run of 12 weeks has 80 days and 14 hours left.
        _player.Time.Calendar = new(2026, 12, 24, 10, 0, 0, default);
        Configure();
    }

    CollectionsSystem Album => _game.Collections.CollectionsSystem;

    RewardManager Rewards => _game.Economy.RewardManager;

    CollectionsUserData User => Album.UserData;

    /// <summary>
    /// Sums up promises that are still open, so the number grows over several albums as long as the
    /// test pays nothing out.
    /// </summary>
    int Hammers => Promised.Where(reward => reward.Type == "Hammer").Sum(reward => reward.Amount);

    int Coins => Promised.Where(reward => reward.Type == "Coins").Sum(reward => reward.Amount);

    // What was promised and has yet to be paid.
    List<RewardData> Promised =>
        [
            .. Records
                .Read<PendingRewards>(_player.Device.Preferences.GetText("PendingRewards", ""), "")
                .Items.Where(entry => entry.Feature == Feature.Collections)
                .SelectMany(entry => entry.Items),
        ];

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// Plays the album through two times. Hammers come only from the first two sets (1 + 2 = 3) and
    /// the 500 coins from completion, so each play must add exactly 3 and 500, whichever way a set
    /// was claimed.
    /// </summary>
    [Fact]
    public void An_album_is_filled_twice_and_pays_each_set_the_whole_and_a_badge_once()
    {
        Album.MainMenuInit();
        Assert.Equal((InvitePending, true, false), (Album.CurrentEventMacroState, Album.CanInvite, Album.CanGiveCardPacks()));
        for (int play = 1; play <= 2; play++)
        {
            // Read before the invitation is accepted, to show that stars outlive the change of
            // albums while the cards start again at none.
            int stars = User.Stars;
            int badges = _game.Social.UserProfile.UnlockedBadges.Count;
            Assert.NotNull(Album.InviteAccepted());
            Assert.Null(Album.InviteAccepted());
            Assert.Equal((Active, play, stars, 0), (User.State, User.PlayCount, User.Stars, User.Cards.Count));
            // The first set is taken by hand, all others come with the last card.
            Fill(Album.CurrentCollection!.Sets[0]);
            Assert.NotNull(Album.MarkSetAsClaimed(Album.CurrentCollection!.Sets[0]));
            Assert.Null(Album.MarkSetAsClaimed(Album.CurrentCollection!.Sets[0]));
            // The card that fills the album ends this loop, because opening that pack also moves
            // the state from Active to Complete.
            while (User.State == Active)
                Album.OpenPack(CardPackType.UniqueSix, Feature.None, "");
            // What comes with the same grant changes nothing any more.
            Album.OpenPack(CardPackType.Six, Feature.None, "");
            Assert.Equal((3 * play, 500 * play, play), (Hammers, Coins, Album.LifetimeCollectionsCompleted.Value));
            Assert.Equal((Complete, 12, false), (User.State, User.SetsClaimed.Count, Album.CanGiveCardPacks()));
            Album.MainMenuInit();
            // Another MainMenuInit must not pay again. After the first play a second is offered,
            // with a gold badge to win; after the second there is neither an invitation nor a
            // badge.
            Assert.Equal((3 * play, play == 1, play == 1 ? BadgeType.Gold : null), (Hammers, Album.CanInvite, Album.BadgeToWin?.Type));
        }
    }

    /// <summary>
    /// Writes three open missions straight into the quest's save, then fills the album. The
    /// RollnWin mission must end as well, not just those of type Collections, since dice are thrown
    /// for cards too.
    /// </summary>
    [Fact]
    public void A_full_album_leaves_no_mission_that_needs_cards()
    {
        Join();
        var quest = _game.Quests.WeeklyQuestSystem;
        (WeeklyQuestMissionType, WeeklyQuestMissionSubType, int)[] missions =
        [
            (WeeklyQuestMissionType.Collections, WeeklyQuestMissionSubType.CollectCards, 12),
            (WeeklyQuestMissionType.Collections, WeeklyQuestMissionSubType.ClaimFreeDailyDeal, 3),
            (WeeklyQuestMissionType.RollnWin, WeeklyQuestMissionSubType.CompleteRollnWin, 2),
        ];
        quest.UserStateJson.Write(
            new WeeklyQuestSaveData
            {
                WeekUserData =
                [
                    .. missions.Select(
                        static (mission, id) =>
                            new WeeklyQuestMissionSaveData
                            {
                                MissionId = id,
                                MissionType = mission.Item1,
                                MissionSubType = mission.Item2,
                                RequiredCount = mission.Item3,
                                TimesRequired = 1,
                            }
                    ),
                ],
            }
        );
        Album.CurrentCollection!.Sets.ToList().ForEach(Fill);
        Album.MainMenuInit();
        Assert.All(quest.SaveData.WeekUserData, static mission => Assert.False(mission.IsInProgress));
    }

    /// <summary>
    /// Compares the saved record as text, so that any field touched under a wrong clock would show,
    /// not just the cards.
    /// </summary>
    [Fact]
    public void A_clock_that_is_years_behind_or_ahead_costs_no_card()
    {
        Join();
        Album.OpenPack(CardPackType.Six, Feature.None, "");
        string before = Album.CollectionsUserDataJson;
        foreach (int years in new[] { -20, 40 })
        {
            // Server time is switched on and the session started while the clock is still right.
            // The jump that follows makes ServerTime unavailable, and MainMenuInit then has to
            // leave the record alone.
            _game.Remote.ServerTimeSystem.DebugServerTimeDisabled.SetValue(false);
            _game.Remote.ServerTimeSystem.SessionStart();
            _player.Time.Calendar = _player.Time.Calendar.AddYears(years);
            Assert.False(ServerTime.IsAvailable);
            Album.MainMenuInit();
            Assert.Equal(before, Album.CollectionsUserDataJson);
            _player.Time.Calendar = _player.Time.Calendar.AddYears(-years);
        }
        // A wrong clock changes nothing either when it is the only one that the game has.
        _game.Remote.ServerTimeSystem.DebugServerTimeDisabled.SetValue(true);
        // Now the device's clock counts, so the album truly looks not yet begun or long over. The
        // second MainMenuInit, with the clock put right, must find the same album. Adding and
        // taking away years returns to the same moment, as the date is not 29 February.
        foreach (int years in new[] { -20, 20 })
        {
            _player.Time.Calendar = _player.Time.Calendar.AddYears(years);
            Album.MainMenuInit();
            _player.Time.Calendar = _player.Time.Calendar.AddYears(-years);
            Album.MainMenuInit();
        }
        Assert.Equal(before, Album.CollectionsUserDataJson);
    }

    /// <summary>
    /// Follows one player past the end of his album, through an extension and into the next one.
    /// The first set pays 1 hammer at the first end and the second set 2 at the second, which makes
    /// 3, with nothing paid twice.
    /// </summary>
    [Fact]
    public void What_was_not_taken_in_time_comes_to_the_player_and_an_album_that_goes_on_pays_the_rest()
    {
        Join();
        Fill(Album.CurrentCollection!.Sets[0]);
        // Day 93 of an album of 84 days. The set was filled but never claimed, so MainMenuInit
        // claims it; the second call proves that it does so once.
        _player.Time.Calendar = _player.Time.Calendar.AddDays(90);
        Album.MainMenuInit();
        Album.MainMenuInit();
        Assert.Equal((Finished, 1, false), (Album.CurrentEventMacroState, Hammers, Album.CanInvite));
        // 20 weeks are 140 days, so on day 93 the same album is running again. Only set 2 may be
        // claimable then, as set 1 has been paid.
        Configure(weeks: 20);
        Album.MainMenuInit();
        Fill(Album.CurrentCollection!.Sets[1]);
        Assert.Equal([2], Album.GetClaimableSets().Select(set => set.Id));
        // The next album is there already, be it one that only a newer game knows.
        Configure(weeks: 20, type: 5);
        Album.MainMenuInit();
        Assert.Equal(Active, Album.CurrentEventMacroState);
        // Day 183, past the 140 days, so the second set is paid in the same way.
        _player.Time.Calendar = _player.Time.Calendar.AddDays(90);
        Album.MainMenuInit();
        Assert.Equal((Finished, 3), (Album.CurrentEventMacroState, Hammers));
        // 350 days put day 183 inside the new album. The player's own one is over, so type 5,
        // which this game doesn't know, now asks for an update instead of being kept back.
        Configure(weeks: 50, type: 5);
        Assert.Equal(UpdateRequired, Album.CurrentEventMacroState);
    }

    /// <summary>
    /// Repeats makes a new run begin where the last one ends. An unfinished album goes on across
    /// runs, while a finished one is replaced only when the player accepts the next invitation.
    /// </summary>
    [Fact]
    public void An_album_that_comes_again_goes_on_until_it_is_full()
    {
        Configure(more: "\"Repeats\": true,");
        Join();
        Album.OpenPack(CardPackType.Six, Feature.None, "");
        for (int round = 0; round < 3; round++)
        {
            // 84 days are exactly one run, so each round lands at the same point of the next run
            // and the cards must still be there.
            _player.Time.Calendar = _player.Time.Calendar.AddDays(84);
            Album.MainMenuInit();
            Assert.Equal((Active, 6, true), (User.State, User.Cards.Count, Album.RemainingTime is > 0 and <= 12 * Week));
            // Nobody is told that it ends.
            Assert.DoesNotMatch("collection_(start|last_week|expiry|ended)", _game.Remote.LocalNotification.Describe());
        }
        // His dice are not over before their day, either, though the album's time is.
        _player.Time.Calendar = _player.Time.Calendar.AddSeconds(Album.RemainingTime - 60);
        var dice = _game.Collections.RollAndWin.RollAndWinSystem;
        dice.SaveUserData(new() { StartTime = ServerTime.NowEpoch });
        Assert.Equal(ServerTime.NowEpoch + Week / 7, dice.ExpiryTime);
        // Sets up a player who has finished both plays in this run. He gets no invitation before
        // the next run, only a notification timed for its start, one minute from now.
        Album.CollectionsUserDataJson.Change<CollectionsUserData>(user =>
            (user.State, user.PlayCount, user.JoinDate, user.Stars) = (Complete, 2, ServerTime.NowEpoch, 70)
        );
        string full = Album.CollectionsUserDataJson;
        Album.MainMenuInit();
        Assert.False(Album.CanInvite);
        Assert.Contains($"collection_start {Album.RemainingTime / 60} min", _game.Remote.LocalNotification.Describe());
        _player.Time.Calendar = _player.Time.Calendar.AddDays(84);
        Album.MainMenuInit();
        // It is his until he wants another.
        Assert.Equal((true, 2, 6), (Album.CanInvite, User.PlayCount, User.Cards.Count));
        // What he does on a device that has yet to hear of it does not bring the old one back.
        Album.InviteAccepted();
        // PlayCount starts again at 1 and doesn't go on to 3, because a new run gives two new
        // plays. The 70 stars stay.
        Assert.Equal((1, 0, 70), (User.PlayCount, User.Cards.Count, User.Stars));
        string again = Album.CollectionsUserDataJson;
        Album.CollectionsUserDataJson.SetValue(full);
        Album.PurchaseWithStars(10, "", 1);
        // Merge takes the common older record first and then the two that grew out of it. One side
        // has begun anew, the other has only spent stars on the old album: the new album must win,
        // but with 60 stars instead of 70.
        string merged = (string)Album.CollectionsUserDataJson.Join.Merge(full, again, Album.CollectionsUserDataJson.Value)!;
        // But he has spent ten stars.
        Assert.Equal(again, merged.Replace($"\"Stars\":{User.Stars}", $"\"Stars\":{User.Stars + 10}"));
        // Who began by a clock that was far ahead does not wait for years.
        Album.CollectionsUserDataJson.Change<CollectionsUserData>(user => user.JoinDate = int.MaxValue);
        Album.MainMenuInit();
        Assert.True(Album.CanInvite);
    }

    /// <summary>
    /// Both devices start from the same record and add cards without knowing of each other. The
    /// merge must add up what each has gained, and the prizes must come once, from the next
    /// MainMenuInit.
    /// </summary>
    [Fact]
    public void Two_devices_fill_one_album()
    {
        Join();
        string both = Album.CollectionsUserDataJson;
        // Together these cover all 108 cards. The ten from 50 to 59 are in both halves, so after
        // the merge they have a count of 2.
        var (first, second) = (Album.CurrentCollection!.Cards.Take(60), Album.CurrentCollection!.Cards.Skip(50));
        string here = With(first);
        string there = With(second);
        Album.CollectionsUserDataJson.SetValue((string)Album.CollectionsUserDataJson.Join.Merge(both, here, there)!);
        // Stars are added as gains over the common record, 15 + 15 = 30, while PlayCount stays 1.
        // The album is full but still Active, since merging alone neither completes nor pays it.
        Assert.Equal((108, 30, Active, 1), (User.Cards.Count, User.Stars, User.State, User.PlayCount));
        Assert.Equal(10, User.Cards.Count(card => card.Count == 2));
        Album.MainMenuInit();
        Assert.Equal((Complete, 3, 500), (User.State, Hammers, Coins));
        // Whoever has begun anew on one of them does not get his old cards back.
        string full = Album.CollectionsUserDataJson;
        Album.InviteAccepted();
        string again = Album.CollectionsUserDataJson;
        Album.CollectionsUserDataJson.SetValue(full);
        Album.PurchaseWithStars(10, "", 1);
        string merged = (string)Album.CollectionsUserDataJson.Join.Merge(full, again, Album.CollectionsUserDataJson.Value)!;
        // But he has spent ten stars.
        Assert.Equal(again, merged.Replace($"\"Stars\":{User.Stars}", $"\"Stars\":{User.Stars + 10}"));

        string With(IEnumerable<CardData> cards)
        {
            // Goes back to the common record first; otherwise the second device would also hold
            // the cards of the first.
            Album.CollectionsUserDataJson.SetValue(both);
            var user = User;
            foreach (var card in cards)
                user.Add(card);
            user.Stars += 15;
            Album.SaveUserData(user);
            return Album.CollectionsUserDataJson;
        }
    }

    /// <summary>
    /// Each case pairs an unreadable save with a config that is empty or lacks parts. Accepting the
    /// invitation may fail, but if it succeeds a pack must hold six cards, and in each case tier
    /// data must be there.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("""{"IsEnabled": true, "IsFeatureEnabled": true, "Duration": 2147483647, "Type": "Artisan"}""")]
    [InlineData("""{"IsEnabled": true, "IsFeatureEnabled": true, "Duration": 2147483647, "Type": 77, "Tier1Data": {}}""")]
    [InlineData(
        """{"IsEnabled": true, "IsFeatureEnabled": true, "Duration": 2147483647, "Type": "Artisan", "Tier1Data": {"Probabilities": null}}"""
    )]
    public void Bad_documents_and_records_leave_a_game_that_can_be_played(string document)
    {
        Album.CollectionsUserDataJson.SetValue("{cards");
        Album.CollectionConfig.RemoteJsonVariable.SetValue(document);
        Album.CollectionConfig.Init();
        Album.MainMenuInit();
        if (Album.InviteAccepted() is not null)
            Assert.Equal(6, Album.OpenPack(CardPackType.Six, Feature.None, "").Cards.Count);
        Assert.NotNull(Album.GetCurrentTierData());
        Assert.Empty(Album.GetClaimableSets());
    }

    /// <summary>
    /// Queues packs before there is an album, then kills the game over and over while they are
    /// being paid. A pack lost or paid twice would change the final sum of cards.
    /// </summary>
    [Fact]
    public void Thirty_packs_of_several_features_wait_for_an_album_and_come_once_however_often_the_game_is_killed()
    {
        Feature[] features = [Feature.WeeklyQuest, Feature.DailyReward, Feature.Meta];
        for (int i = 0; i < 30; i++)
            Rewards.AddPendingRewards(new(features[i % 3], new IAPReward(1, RewardTypes.ThreeCardsPack)));
        Rewards.AddPendingRewards(new(Feature.Mailbox, new IAPReward(1, RewardTypes.ThreeCardsPack)));
        // Of what is bought between two albums the rest comes at once.
        int coins = _game.Economy.Coin.Balance;
        Rewards.GiveReward(new(Feature.StarterPack, new IAPReward(70, RewardTypes.Coins), new(1, RewardTypes.SixCardsPack)));
        // A round of payment without an album: the 70 bought coins arrive, but no card does, and
        // the packs must stay in the queue.
        _player.World.Root.Run(Rewards.GivePendingRewards());
        _player.Frame();
        Assert.Equal((coins + 70, 0), (_game.Economy.Coin.Balance, User.Cards.Count));
        Join();
        for (int kill = 0; kill < 40; kill++)
        {
            _player.World.Root.Run(Rewards.GivePendingRewards());
            // Somebody else is in a hurry.
            _player.World.Root.Run(Rewards.GivePendingRewards());
            // The number of frames grows by 7 a round, with a tap in every ninth, so that
            // interruptions fall at different moments of the payment. The game is killed after
            // rounds 7, 15, 23, 31 and 39.
            for (int frames = 7 * kill; frames > 0; frames--)
                if (frames % 9 == 0)
                    _player.Tap(default(System.Numerics.Vector2));
                else
                    _player.Frame();
            if (kill % 8 < 7)
                continue;
            _player.KillAndRestart();
            _player.WaitForMenu(0);
        }
        // The last two are what was bought, and the welcome pack. The mailbox may not give any.
        Assert.Equal(30 * 3 + 6 + 6, User.Cards.Sum(card => card.Count));
        Assert.True(Rewards.CanGiveCardPacks(Feature.Meta));
        Assert.False(Rewards.CanGiveCardPacks(Feature.Mailbox));
    }

    /// <summary>
    /// Only three cards are missing, while 60 ordinary packs bring 360 random ones. Were those
    /// opened first, they could complete the album and leave the unique packs without a use, so the
    /// unique ones must go first although they were queued last.
    /// </summary>
    [Fact]
    public void Packs_that_are_sure_to_bring_a_new_card_come_before_others_have_filled_the_album()
    {
        CollectionsUserData user = new()
        {
            Name = "Artisan",
            State = Active,
            PlayCount = 1,
        };
        foreach (var card in Album.CurrentCollection!.Cards.Skip(3))
            user.Add(card);
        Album.SaveUserData(user);
        Rewards.AddPendingRewards(new(Feature.DailyReward, new IAPReward(60, RewardTypes.SixCardsPack)));
        // Queued under Feature.Collections, because Promised looks at that feature alone.
        Rewards.AddPendingRewards(new(Feature.Collections, new IAPReward(3, RewardTypes.UniqueSixCardsPack)));
        _player.World.Root.Run(Rewards.GivePendingRewards());
        _player.TapUntil(() => User.State == Complete);
        Assert.DoesNotContain(Promised, static reward => reward.Type == RewardTypes.UniqueSixCardsPack.Name);
    }

    /// <summary>
    /// Builds the config as JSON. The text in more is set in front of the first property, so it
    /// must end with a comma, as in "Repeats": true, and both tiers pay the same.
    /// </summary>
    static string Document(int weeks = 12, int type = 4, string more = "")
    {
        string tier = """
            {"SetRewards": [{"Amount": 1, "Type": "Hammer"}, {"Amount": 2, "Type": "Hammer"}],
             "CompletionRewards": [{"Amount": 500, "Type": "Coins"}]}
            """;
        return $$"""
            { {{more}} "IsEnabled": true, "IsFeatureEnabled": true, "MinLevel": 40, "StartTimeEpoch": 1797811200, "Duration": {{weeks
                * Week}},
             "Type": {{type}}, "FeaturesToDisableCardPacks": ["Mailbox"], "Tier1Data": {{tier}}, "Tier2Data": {{tier}} }
            """;
    }

    void Configure(int weeks = 12, int type = 4, string more = "")
    {
        // The document has to be in place before Init. The player's record isn't touched, so a
        // test can change the config in the middle of an album.
        Album.CollectionConfig.RemoteJsonVariable.SetValue(Document(weeks, type, more));
        Album.CollectionConfig.Init();
    }

    void Join()
    {
        Album.MainMenuInit();
        Assert.NotNull(Album.InviteAccepted());
    }

    void Fill(SetData set)
    {
        // Adds to one record and saves it once. It goes round the packs and MarkSetAsClaimed, so
        // the set is full but not yet claimed.
        var user = User;
        foreach (var card in set.Cards)
            user.Add(card);
        Album.SaveUserData(user);
    }
}
