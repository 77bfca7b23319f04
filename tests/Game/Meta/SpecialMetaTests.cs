/*
 * Plays the special island from invitation to payment, in a game that the constructor starts at
 * level 40 with half of the first ordinary island built. The start callback reads _flow and
 * _rules, so a test changes them first and then has the game start again. Join takes the player
 * into the event, Build spends tiles directly, and Play does by taps what a player would do, one
 * action per call, until nothing is left. Comparing Balance and Tiles before and after shows
 * whether a prize was paid twice or a tile was lost.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.LiveOps;
using TessaSort.Meta;
using TessaSort.Screens;

namespace TessaSort.Tests.Meta;

/// <summary>A player is invited to an island, builds it, and is interrupted wherever that can be.</summary>
public sealed class SpecialMetaTests : IDisposable
{
    const string Schedule = """
        {"GameEvents": [{"Type": "SpecialMeta", "StartDay": 15, "EndDay": 21, "IsLeftSideItem": true, "CanShowAsLocked": true}]}
        """;

    // Each object wins another bit, so that the player's coins say which of them were paid.
    static readonly string Rules = """
        {
          "IsEnabled": true, "IsFeatureEnabled": true, "MinLevel": 20, "StartDay": 15, "InviteDuration": 259200, "ActiveDuration": 345600,
          "RewardsList": [PRIZES]
        }
        """.Replace("PRIZES", string.Join(", ", Enumerable.Range(0, 9).Select(Prize)));

    // The bakery has eight, and the last one wins what stands last.
    const int AllPrizes = 0b1_0111_1111;

    /// <summary>
    /// The day is the StartDay of Schedule and Rules, so AddMonths lands on the first day of the
    /// next event.
    /// </summary>
    static readonly DateTime FirstDay = new(2027, 1, 15, 10, 0, 0);

    readonly Player _player;
    Game _game = null!;
    string _flow = """{"IsOptionalMetaFlowEnabled": true}""";
    string _rules = Rules;

    public SpecialMetaTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "GameEventsConfig", Schedule);
            Documents.Give(device, "MetaFlowConfig", _flow);
            Documents.Give(device, "SpecialMetaConfig", _rules);
            // The callback runs at every start, but the 500 tiles may be given only once, or a
            // later start would overwrite what the test has built.
            bool isNew = _game is null;
            _game = Menus.Start(device, 40);
            if (isNew)
            {
                // He has built half of his first island, which costs 1000.
                Meta.MetaCurrencyConsumed.SetValue(500);
                Meta.MetaCompletionProgress.SetValue(NormalMetaWorlds.All[0].GetProgress(500));
            }
            return _game;
        });
        _player.FramesPerSecond = 20;
        _player.GoTo(FirstDay);
    }

    MetaContent Meta => _game.Meta;

    SpecialMetaSystem Special => Meta.SpecialMetaSystem;

    SpecialMetaUserData Run => Special.Run.Data;

    int Balance => _game.Economy.Coin.Balance;

    // All tiles that he has or has used.
    int Tiles => Meta.MetaCurrencyUnConsumed + Meta.MetaCurrencyConsumed + Special.GetMetaCurrencyConsumed;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void It_takes_the_place_of_the_island_that_is_being_built_which_goes_on_afterwards()
    {
        float before = Meta.MetaCompletionProgress;
        // 500 of 1000 tiles are missing and a level earns 100, so five levels on from 40 give 45.
        Special.LevelComplete();
        // So many levels his own island still takes.
        Assert.Equal((SpecialMetaMacroState.InvitePending, 45), (Special.Run.State, Run.EventUnlockLevel));
        // Level 45 is not reached yet, so accepting leaves the invitation pending until Join
        // lowers the bound.
        Special.InviteAccepted();
        Assert.Equal(SpecialMetaMacroState.InvitePending, Special.Run.State);
        Join();
        Assert.Equal(
            (0, "bakery", 125, before),
            (Meta.MetaWorldsSystem.GetCurrentWorldIndex(), Row(0), Special.MetaCompletionCost[0], Meta.MetaCompletionProgress.Value)
        );
        int balance = Balance;
        // His own one waits as he has left it.
        Assert.Equal(
            (before, 500),
            (Meta.MetaWorldsSystem.GetWorldProgressAtIndex(1), Meta.MetaWorldsSystem.GetCurrencyConsumedForWorld(1))
        );
        // At 125 for an object, 999 finish seven and leave the last one a single tile short. The
        // total progress moves only when the special island is complete.
        Meta.MetaWorldsSystem.Build(999);
        Assert.Equal((7, before), (Special.MetaCompletedObjectsCount, Meta.MetaCompletionProgress.Value));
        Meta.MetaWorldsSystem.Build(1);
        Assert.Equal((SpecialMetaMacroState.Completed, 1), (Special.Run.State, Special.LifetimeSpecialMetaCompleted.Value));
        // The finished island keeps its place in front, so his own one moves to index 1 and his
        // progress grows by a whole 1, though he has spent nothing on his own.
        Assert.Equal((1, "harbour", before + 1), (Meta.MetaWorldsSystem.GetCurrentWorldIndex(), Row(1), Meta.MetaCompletionProgress.Value));
        _player.ReturnToMenu();
        Assert.Equal((balance + AllPrizes, before + 1), (Balance, Meta.MetaCompletionProgress.Value));
        // The next one comes a month later.
        Special.LevelComplete();
        Assert.Equal(SpecialMetaMacroState.Completed, Special.Run.State);
        _player.GoTo(FirstDay.AddMonths(1));
        Special.LevelComplete();
        Assert.Equal((SpecialMetaMacroState.InvitePending, "desert"), (Special.Run.State, Run.MetaWorldName));
    }

    [Fact]
    public void For_half_a_year_each_month_brings_another_one()
    {
        HashSet<string> names = [];
        float before = Meta.MetaCompletionProgress;
        for (int month = 0; month < 6; month++)
        {
            _player.GoTo(FirstDay.AddMonths(month));
            Join();
            Assert.True(names.Add(Run.MetaWorldName));
            // It can be seen as it is paid.
            Assert.Equal(IslandRecipe.Find(Run.MetaWorldName)!.Count, Special.MetaTotalObjectsCount);
            Meta.MetaWorldsSystem.Build(Special.MetaCompletionCost.Sum());
        }
        Assert.Equal(before + 6, Meta.MetaCompletionProgress, 0.001f);
        // His own one has waited all the time.
        Assert.Equal(500, Meta.MetaWorldsSystem.GetCurrencyConsumedForWorld(6));
    }

    [Theory]
    [InlineData("""{}""")]
    [InlineData("""{"IsAutoFillMetaFlowEnabled": true}""")]
    [InlineData("""{"IsOptionalMetaFlowEnabled": true}""")]
    public void Killed_at_any_moment_each_object_wins_its_prize_once(string flow)
    {
        Join();
        int balance = Balance;
        int tiles = Tiles;
        _flow = flow;
        var chance = new Random(3);
        // 1000 is just what the bakery costs, so its end is also the end of his tiles.
        Meta.MetaCurrencyUnConsumed.SetValue(1000);
        _player.Frame();
        while (Special.IsActive || Special.IsOwing)
        {
            _player.KillAndRestart();
            // Each life lasts at most 3 to 8 seconds, and the fixed seed of Random makes these
            // lengths repeatable.
            double end = _player.World.Clock.Now + 3 + 5 * chance.NextDouble();
            _player.WaitUntil(() => Play() && !Special.IsActive || _player.World.Clock.Now > end);
            // Tiles adds unspent and spent ones, so a kill between taking and using them would
            // show here.
            Assert.Equal(tiles + 1000, Tiles);
        }
        _player.KillAndRestart();
        _player.WaitForMenu();
        Assert.Equal((balance + AllPrizes, 1), (Balance, Special.LifetimeSpecialMetaCompleted.Value));
    }

    [Fact]
    public void A_finger_that_stays_down_goes_on_building_after_each_prize()
    {
        Join();
        _flow = "{}";
        Meta.MetaCurrencyUnConsumed.SetValue(400);
        _player.Frame();
        _player.KillAndRestart();
        _player.WaitUntil(() => Seen<Loading>() is null && Seen<MetaUpgradeView>() is { IsTouchable: true });
        _player.Device.Pointer.Press(Seen<MetaUpgradeView>()!.Source);
        _player.WaitUntil(() => Meta.MetaCurrencyUnConsumed == 0, 60);
        // 400 tiles at 125 each finish three objects and leave 25 in the fourth.
        Assert.Equal(3, Special.MetaCompletedObjectsCount);
    }

    [Fact]
    public void From_the_sixth_win_on_levels_earn_double_until_one_is_lost()
    {
        Join();
        int[] earned = [.. Enumerable.Range(0, 7).Select(_ => Win())];
        Assert.Equal([100, 100, 100, 100, 100, 200, 200], earned);
        Assert.Equal("x2", Special.Stake);
        // A level with which he goes on is not lost.
        ILiveOpsEvent hub = Special;
        // A failure that is begun and then revived leaves the streak as it was, so the next win
        // still earns 200.
        hub.LevelFailStart();
        hub.LevelRevive();
        Assert.Equal(200, Win());
        Special.LevelFail();
        Assert.Equal((100, ""), (Win(), Special.Stake));
        // Before it is reached, a loss takes nothing.
        Special.LevelFail();
        // The Win above has counted 1 again after the first loss, and the second loss leaves that
        // 1 alone.
        Assert.Equal(1, Run.LevelsCompletedForMultiplier);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void When_its_time_is_over_the_player_is_told_once_and_builds_on(bool isWatching)
    {
        Join();
        int balance = Balance;
        Meta.MetaWorldsSystem.Build(300);
        // ActiveDuration is 345600 seconds, which is four days. Ten seconds before the end the
        // player is there when it runs out; ten seconds after it, the time is already over.
        _player.GoTo(FirstDay.AddDays(4).AddSeconds(isWatching ? -10 : 10));
        _player.WaitUntil(() => Seen<SpecialMetaEndedView>() is not null);
        // What he had won in time is his.
        Assert.Equal((balance + 3, false), (Balance, Special.IsEligibleForReward));
        _player.ReturnToMenu();
        _player.Wait(3);
        Assert.Null(Seen<SpecialMetaEndedView>());
        Meta.MetaWorldsSystem.Build(700);
        Assert.Equal((SpecialMetaMacroState.Completed, 0), (Special.Run.State, Special.LifetimeSpecialMetaCompleted.Value));
        TakeAll();
        // It is paid like any other island.
        Assert.Equal(balance + 3 + 40, Balance);
    }

    /// <summary>
    /// The sum decides: 300 and 400 make 700, which is five objects of 125, so five bits. What
    /// exceeds 1000 flows into his own island, which has 500 left to pay: 300 over do not finish
    /// it, 1000 over do.
    /// </summary>
    [Theory]
    [InlineData(300, 400, 0b1_1111)]
    [InlineData(700, 600, AllPrizes)]
    [InlineData(1000, 300, AllPrizes)]
    [InlineData(300, 1000, AllPrizes)]
    // Together they have also finished the island behind it, whose chest has 10.
    [InlineData(1000, 1000, AllPrizes + 10)]
    public void What_two_devices_build_on_it_adds_up_and_nothing_is_lost(int here, int there, int prizes)
    {
        Join();
        int balance = Balance;
        int tiles = Tiles;
        // One game plays both devices. The values are kept, the other device builds, its result
        // becomes the cloud's, and the loop puts the kept values back before this device builds.
        var both = Values();
        Meta.MetaWorldsSystem.Build(there);
        var cloud = Values();
        foreach (var (key, variable) in DBManager.Shared)
            variable.Update(both[key]);
        Meta.MetaWorldsSystem.Build(here);
        // With the common starting values as Known, the merge has a base from which to count what
        // both sides have added.
        foreach (var (key, value) in new CloudLedger { Known = both }.Merge("", cloud!, isNew: false))
            DBManager.Shared.First(entry => entry.Key == key).Value.Update(value);
        Meta.MetaWorldsSystem.Join();
        Assert.Equal((tiles + here + there, here + there < 1000), (Tiles, Special.IsActive));
        TakeAll();
        Assert.Equal(balance + prizes, Balance);

        static Dictionary<string, object> Values() => DBManager.Shared.ToDictionary(entry => entry.Key, entry => entry.Value.GetValue());
    }

    [Theory]
    [InlineData("""{"IsEnabled": true, "IsFeatureEnabled": false}""")]
    [InlineData("{}")]
    public void Switched_off_it_invites_nobody_and_who_is_in_it_keeps_everything(string off)
    {
        Join();
        int balance = Balance;
        float before = Meta.MetaCompletionProgress;
        Meta.MetaWorldsSystem.Build(200);
        // The new rules come in with ReturnToMenu. He has joined already, so he stays eligible and
        // is paid in full; it is the next month that brings no invitation.
        _rules = off;
        _player.ReturnToMenu();
        Assert.True(Special.IsEligibleForReward);
        Meta.MetaWorldsSystem.Build(800);
        _player.ReturnToMenu();
        Assert.Equal((balance + AllPrizes, before + 1), (Balance, Meta.MetaCompletionProgress.Value));
        _player.GoTo(FirstDay.AddMonths(1));
        Special.LevelComplete();
        Assert.NotEqual(SpecialMetaMacroState.InvitePending, Special.Run.State);
    }

    [Theory]
    [InlineData("\"MetaName\": \"atlantis\", \"RewardsList\"")]
    [InlineData("\"RewardsList\": [], \"Others\"")]
    public void What_nobody_can_build_or_win_is_offered_to_nobody(string instead)
    {
        // The search text includes the first ObjectNumber, so it meets the outer list and not
        // those inside the prizes. The second case leaves an empty RewardsList and moves the
        // prizes to a key called Others.
        _rules = Rules.Replace("\"RewardsList\": [{\"ObjectNumber\": 1,", instead + ": [{\"ObjectNumber\": 1,");
        _player.ReturnToMenu();
        Special.LevelComplete();
        Assert.Equal(SpecialMetaMacroState.Inactive, Special.Run.State);
    }

    [Fact]
    public void While_this_device_does_not_have_its_island_he_builds_his_own()
    {
        Join();
        Meta.MetaWorldsSystem.Build(200);
        // He has joined with a newer version of the game.
        Special.SpecialWorlds.RemoveWorld("bakery");
        Special.SpecialWorlds.AddWorld(0, "atlantis", [500, 500]);
        Special.Run.Change(static run => run.MetaWorldName = "atlantis");
        _player.ReturnToMenu();
        Meta.MetaWorldsSystem.Build(100);
        // The 100 go to his own island, from 500 to 600, while the 200 in the special one stay as
        // they are.
        Assert.Equal((600, 200), (Meta.MetaCurrencyConsumed.Value, Special.GetMetaCurrencyConsumed));
        _player.GoTo(FirstDay.AddMonths(1));
        Special.LevelComplete();
        Assert.Equal("atlantis", Run.MetaWorldName);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whatever_he_answers_the_island_that_he_builds_stands_behind_the_menu(bool accepts)
    {
        Special.LevelComplete();
        Special.Run.Change(static run => run.EventUnlockLevel = 1);
        _player.ReturnToMenu();
        _player.WaitUntil(() => Seen<SpecialMetaInviteView>() is not null);
        _player.Wait(1);
        // His own island stays in the tree beside the one to which he is invited, and his answer
        // decides which of them is removed.
        Assert.Equal(2, _player.World.Root.FindAll<MetaWorld>().Count());
        Assert.Equal(8, Seen<MetaWorld>()!.TotalObjectsCount);
        var view = Seen<SpecialMetaInviteView>()!;
        _player.Tap(accepts ? view.FindAll<Button>().First(button => button.Text == "Let’s go!") : view.FindAll<RoundButton>().Last());
        _player.WaitForMenu();
        var world = Assert.Single(_player.World.Root.FindAll<MetaWorld>());
        Assert.Equal((true, accepts, accepts ? 1000 : 500), (world.IsActive, world.IsSpecialWorld, world.Remaining));
        // He is not asked again before the next time.
        _player.Wait(3);
        Assert.Null(Seen<SpecialMetaInviteView>());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.05f)]
    [InlineData(0.6f)]
    public void However_quickly_he_taps_he_is_invited_once(float after)
    {
        Special.LevelComplete();
        Special.Run.Change(static run => run.EventUnlockLevel = 1);
        _player.Frame();
        _player.KillAndRestart();
        int opened = 0;
        UIView.OnViewStateUpdated += (view, shown) => opened += shown && view is SpecialMetaInviteView ? 1 : 0;
        // At 60 frames a second 0.05 seconds are three frames; at the 20 of the constructor they
        // would be one.
        _player.FramesPerSecond = 60;
        _player.WaitUntil(() => Seen<GameEventButton>() is not null);
        _player.Wait(after);
        for (int i = 0; i < 2; i++)
        {
            _player.Tap(Seen<GameEventButton>()!);
            _player.Frame();
        }
        _player.Wait(3);
        Assert.Equal(1, opened);
        Assert.Equal(2, _player.World.Root.FindAll<MetaWorld>().Count());
        Seen<SpecialMetaInviteView>()!.Close();
        _player.Wait(6);
        Assert.Equal(1, opened);
        Assert.Single(_player.World.Root.FindAll<MetaWorld>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_finishes_his_island_is_invited_there_and_builds_on_at_once(bool accepts)
    {
        Special.LevelComplete();
        _flow = "{}";
        // 500 finish his own island and 100 go on into the next: 900 are left of the bakery, or
        // 1100 of the 1200 for the second ordinary one. EventUnlockLevel stays at 45 while he is
        // at level 40, so it is the finished island that brings the invitation.
        Meta.MetaCurrencyUnConsumed.SetValue(600);
        _player.Frame();
        _player.KillAndRestart();
        _player.WaitUntil(() => Play() || Seen<SpecialMetaInviteView>() is not null);
        _player.Wait(1);
        var view = Seen<SpecialMetaInviteView>()!;
        _player.Tap(accepts ? view.FindAll<Button>().First(button => button.Text == "Let’s go!") : view.FindAll<RoundButton>().Last());
        _player.WaitUntil(() => Play() && Seen<MainMenuView>() is { IsLeaving: false });
        var world = Assert.Single(_player.World.Root.FindAll<MetaWorld>());
        Assert.Equal((accepts, world.TotalCost - 100), (world.IsSpecialWorld, world.Remaining));
    }

    [Fact]
    public void Who_has_built_everything_gets_it_at_the_end_of_his_row()
    {
        int count = NormalMetaWorlds.All.Length;
        Meta.MetaCurrencyConsumed.SetValue(NormalMetaWorlds.All.Sum(static world => world.TotalCost));
        Meta.MetaCompletionProgress.SetValue(count);
        // The two values were set directly, so the row of islands has to be set up again from
        // them.
        Meta.MetaWorldsSystem.Init();
        Special.LevelComplete();
        Assert.True(Special.IsEventUnlocked);
        Join();
        Assert.Equal((count, "bakery", false), (Special.GetMetaIndex, Row(count), Meta.MetaWorldsSystem.HasCompletedAllWorlds));
        Meta.MetaWorldsSystem.Build(Special.MetaCompletionCost.Sum());
        Assert.Equal((count + 1f, true), (Meta.MetaCompletionProgress.Value, Meta.MetaWorldsSystem.HasCompletedAllWorlds));
    }

    [Fact]
    public void Those_of_past_events_join_everybody_from_the_tenth_on()
    {
        var system = new SpecialMetaWorldsSystem([
            .. Enumerable.Range(0, 12).Select(static i => new MetaWorldData($"{i}", LocalizationKeywords.MetaWorldComingSoon, 100)),
        ]);
        List<MetaWorldData> row = [];
        // Index 9 is the tenth, and it joins the row without being the current one. The current
        // one, 10, comes only when it may be added, and 11 still lies ahead. The second call gets
        // the same list and must not add 9 twice.
        system.UnlockAvailableSpecialWorlds(row, "10", hasCompletedAllWorlds: false, canAddSpecialWorld: false);
        Assert.Equal(["9"], row.Select(static world => world.MetaWorldName));
        system.UnlockAvailableSpecialWorlds(row, "10", hasCompletedAllWorlds: false, canAddSpecialWorld: true);
        Assert.Equal(["9", "10"], row.Select(static world => world.MetaWorldName));
    }

    [Fact]
    public void Who_is_not_far_enough_sees_its_padlock()
    {
        _rules = Rules.Replace("\"MinLevel\": 20", "\"MinLevel\": 60");
        _player.ReturnToMenu();
        Special.LevelComplete();
        Assert.Equal(SpecialMetaMacroState.Inactive, Special.Run.State);
        // Level 60 is more than his 40, and Schedule sets CanShowAsLocked, so the button is there
        // all the same.
        var button = Seen<GameEventButton>()!;
        Assert.Equal((MainMenuButtonState.Locked, "Level 60"), (button.State, button.Words));
    }

    [Fact]
    public void Its_wins_and_the_free_boosters_take_turns_over_the_way_into_the_level()
    {
        Join();
        Special.Run.Change(static run => run.IsSpecialMetaStreakFtueShown = true);
        _game.Level.TimedBoosters.TimedBoosterFtueSeen.SetValue(true);
        _game.Economy.RewardHandler.GiveRewards([new(900, RewardTypes.TimedHammer)]);
        _player.ReturnToMenu();
        var shelf = _player.World.Root.FindAll<MainMenuTicker>().ToArray();
        List<int> turns = [];
        for (int i = 0; i < 140; i++)
        {
            _player.Wait(0.1f);
            int shown = Array.FindIndex(shelf, static one => one.Children.Any(static child => child.Visible));
            Assert.Single(shelf, static one => one.Children.Any(static child => child.Visible));
            // Notes a turn only when the visible shelf changes; -1 stands for none yet, so the
            // first one is noted too.
            if (turns.LastOrDefault(-1) != shown)
                turns.Add(shown);
        }
        Assert.True(turns is [0, 1, 0, ..] or [1, 0, 1, ..]);
    }

    [Fact]
    public void Between_two_rewards_the_bar_shows_the_way_to_the_next_one()
    {
        var slider = SpecialMetaProgressSlider.Init(10, 4, 0.45f, [3, 6, 10]);
        // Four of ten things stand. The rewards at 3 and 6 bound the bar, at 0.3 and 0.6 of the
        // whole way: 0.45 less 0.3 is 0.15, and the distance between the two is 0.3.
        Assert.Equal((0.15, 0.3), (Math.Round(slider.Value, 4), Math.Round(slider.Most, 4)));
        Assert.Equal(new SpecialMetaProgressSlider(0.45f, 1), SpecialMetaProgressSlider.Init(10, 4, 0.45f, []));
    }

    /// <summary>
    /// Bit 0 is the first object with 1 coin, bit 8 the ninth with 256. Objects 1 to 7 and 9 make
    /// 127 + 256 = 383, so a single missing or doubled prize gives another sum.
    /// </summary>
    static string Prize(int bit) =>
        $$"""{"ObjectNumber": {{bit + 1}}, "Rewards": {"RewardsList": [{"Type": "Coin", "Amount": {{1 << bit}}}]} }""";

    string Row(int index) => Meta.MetaWorldsSystem.UnlockedMetaWorlds[index].MetaWorldName;

    /// <summary>
    /// Leaves a pending invitation as it is and otherwise asks for one. The unlock level must be
    /// lowered before InviteAccepted, which does not let him in until it is reached.
    /// </summary>
    void Join()
    {
        if (Special.Run.State != SpecialMetaMacroState.InvitePending)
            Special.LevelComplete();
        Special.Run.Change(static run => run.EventUnlockLevel = 1);
        Special.InviteAccepted();
        Assert.True(Special.IsEligibleForReward);
        _player.Frame();
    }

    /// <summary>
    /// Plays no level, but reports one as won and collects its gain; what it returns is the growth
    /// of the unspent tiles.
    /// </summary>
    int Win()
    {
        int before = Meta.MetaCurrencyUnConsumed;
        Meta.MetaProgress.LevelCompleted();
        _game.Level.CollectGains(0);
        return Meta.MetaCurrencyUnConsumed - before;
    }

    // The next time he takes what there is, and builds with all that he has.
    void TakeAll()
    {
        _player.Frame();
        _player.KillAndRestart();
        _player.WaitUntil(() => Play() && Seen<MainMenuView>() is { IsLeaving: false });
    }

    // He builds as fast as he can. True when there is nothing left to be done.
    bool Play()
    {
        // Play serves as a condition of WaitUntil, so it is called again and again and does at
        // most one thing each time. What would be in the way comes first: a reward, then the view
        // at completion, then the building view, then the menu.
        if (Seen<RewardStage>() is not null)
            _player.Tap(default(Vector2));
        else if (Seen<SpecialMetaCompletedView>() is { } view)
            view.Close();
        else if (Seen<Loading>() is null && Seen<MetaUpgradeView>() is { IsTouchable: true, IsHeld: false } hud)
        {
            // Without tiles the round button leads out. With tiles the last active amount button
            // is taken, or, where there is none, a finger goes down and stays; the check of IsHeld
            // above keeps it from being pressed again.
            if (Meta.MetaCurrencyUnConsumed == 0)
                _player.Tap(hud.Find<RoundButton>()!);
            else if (hud.FindAll<AmountButton>().LastOrDefault(static button => button.IsActive) is { } button)
                _player.Tap(button);
            else
                _player.Device.Pointer.Press(hud.Source);
        }
        else if (Seen<MainMenuView>() is { IsLeaving: false } && Seen<MetaBuildButton>() is { } build && Meta.MetaCurrencyUnConsumed > 0)
            build.Press();
        // IsOwing counts too: with no tiles left, prizes may still be unpaid.
        return !Special.IsOwing && Meta.MetaCurrencyUnConsumed == 0;
    }

    /// <summary>
    /// Passes over nodes that are in the tree but not active, and gives null where there is none,
    /// so it can be asked while a view is still to come.
    /// </summary>
    T? Seen<T>()
        where T : Node => _player.World.Root.FindAll<T>().FirstOrDefault(node => node.IsActive);
}
