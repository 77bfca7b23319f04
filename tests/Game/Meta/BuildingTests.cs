/*
 * Builds islands with currency the player has saved, and checks that none of it is lost or paid
 * for twice. Bring sets the savings, Hud tells when the building screen can be used, and Hold,
 * LetGo and BuildUntilMenu act as the player's finger. Most tests compare what is left with what
 * is spent, whose sum has to stay the same through kills, restarts and changes from another
 * device. What a test writes into the game's values has to survive a restart, while _flow is
 * handed over anew at each start.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Meta;
using TessaSort.Screens;

namespace TessaSort.Tests.Meta;

/// <summary>A player comes to the menu with what his levels have brought, and builds.</summary>
public sealed class BuildingTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;
    string _flow = "{}";

    public BuildingTests() =>
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "MetaFlowConfig", _flow);
            return _game = Menus.Start(device, 20);
        });

    /// <summary>
    /// The three ways to build, each with nothing saved and with more than one world costs.
    /// </summary>
    public static TheoryData<string, int> Flows =>
        new()
        {
            { "{}", 0 },
            { "{}", 100_000 },
            { """{"IsAutoFillMetaFlowEnabled": true}""", 0 },
            { """{"IsAutoFillMetaFlowEnabled": true}""", 100_000 },
            { """{"IsOptionalMetaFlowEnabled": true}""", 0 },
            { """{"IsOptionalMetaFlowEnabled": true}""", 100_000 },
        };

    MetaContent Meta => _game.Meta;

    (int Left, int Spent) Currency => (Meta.MetaCurrencyUnConsumed, Meta.MetaCurrencyConsumed);

    /// <summary>
    /// A menu that is on its way out does not count, so waiting for it cannot end too early.
    /// </summary>
    bool IsMenuThere => Seen<MainMenuView>() is { IsLeaving: false };

    /// <summary>
    /// Null while the game is loading or the view cannot be touched yet, so a test that waits for
    /// it can press at once.
    /// </summary>
    MetaUpgradeView? Hud => Seen<Loading>() is null && Seen<MetaUpgradeView>() is { IsTouchable: true } hud ? hud : null;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Held_down_the_button_builds_the_island_to_the_unit()
    {
        Bring(100);
        _player.WaitUntil(() => Hud is not null);
        _player.Wait(1.5f);
        Assert.Equal((100, 0), Currency);
        // He is shown what waits for him, and need not wait until it closes.
        Assert.NotNull(Seen<RewardBubble>());
        Hold();
        _player.Wait(0.3f);
        LetGo();
        var (left, spent) = Currency;
        // A third of a second has to be enough to spend something and too short to spend all 100.
        // Each unit that leaves one side arrives on the other.
        Assert.True(left is > 0 and < 100 && left + spent == 100);
        _player.Wait(1);
        // Nothing may flow on after the finger has gone.
        Assert.Equal((left, spent), Currency);
        Hold();
        _player.WaitUntil(() => IsMenuThere, 10);
        Assert.Equal((0, 100), Currency);
        var world = _player.Find<MetaWorld>();
        // The 100 units finish the first object, and the rest goes into the second, which still
        // needs 80.
        Assert.Equal((1, 80), (world.CompletedObjectsCount, world.NextObject!.Remaining));
    }

    [Fact]
    public void Who_has_stopped_goes_on_with_a_finger_on_the_island()
    {
        Bring(300);
        _player.WaitUntil(() => Hud is not null);
        // Back leaves the building screen with all 300 unspent.
        _player.Device.SetBack(true);
        _player.Device.SetBack(false);
        _player.WaitUntil(() => IsMenuThere);
        _player.Wait(1);
        Assert.Equal((300, 0), Currency);
        // The place is a point in the world and has to be turned into one on the screen. The
        // finger stays down, and all 300 are built without leaving the menu.
        _player.Device.Pointer.Press(_player.Find<MetaCamera>().ToCanvas(_player.Find<MetaWorld>().BuildingPlace));
        _player.WaitUntil(() => IsMenuThere && Currency == (0, 300), 20);
    }

    [Fact]
    public void The_island_is_heard_once_something_stands_there_and_when_the_player_likes_it()
    {
        Bring(100);
        _player.WaitUntil(() => Hud is not null);
        Assert.False(IsHeard());
        BuildUntilMenu();
        Assert.True(IsHeard());
        _game.App.MetaSoundsEnabled.SetValue(false);
        Assert.False(IsHeard());
        _game.App.MetaSoundsEnabled.SetValue(true);
        Assert.True(IsHeard());
        var place = UIView.Open(static () => new ElsewhereView())!;
        Assert.False(IsHeard());
        // A second view opens over the first and closes again. The first still covers the island,
        // so the sea has to stay silent until that one closes too.
        UIView.Open(static () => new ElsewhereView())!.Close();
        Assert.False(IsHeard());
        place.Close();
        Assert.True(IsHeard());

        bool IsHeard()
        {
            // Half a second is left for the sound to start or end before its driver is looked for.
            _player.Wait(0.5f);
            return AudioFactory.GetAudioDriverFromID("Sea") is not null;
        }
    }

    [Theory]
    [MemberData(nameof(Flows))]
    public void Each_way_to_build_begins_ends_and_returns_to_the_menu(string flow, int saved)
    {
        // Both are set before the restart: the flow is read at the start, and the savings have to
        // be kept across it.
        _flow = flow;
        Bring(saved);
        _player.Restart();
        _player.FramesPerSecond = 20;
        BuildUntilMenu();
        // In the optional flow he comes to the menu without having spent anything, and building
        // begins only with the button there.
        if (flow.Contains("Optional"))
        {
            Assert.Equal((saved, 0), Currency);
            _player.Wait(2);
            _player.Tap(_player.Find<MetaBuildButton>());
            BuildUntilMenu();
        }
        Assert.Equal(saved, Currency.Left + Currency.Spent);
        // With nothing saved no world can be finished, and with 100,000 at least the first one is.
        Assert.Equal(saved > 0, Meta.MetaCompletionProgress >= 1);
    }

    /// <summary>
    /// The seconds between finishing the world and the kill, so that it falls before, during or
    /// after the chest.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.3f)]
    [InlineData(2.5f)]
    [InlineData(3.3f)]
    public void A_finished_world_pays_its_chest_once_whenever_the_game_is_closed(float after)
    {
        // The first world takes 1000, and the other 30 go into the next one, so all 1030 are spent
        // in the end.
        Bring(1030);
        _player.WaitUntil(() => Hud is not null);
        int coins = _game.Economy.Coin.Balance;
        Hold();
        _player.WaitUntil(() => Meta.MetaCompletionProgress >= 1);
        _player.Wait(after);
        _player.KillAndRestart();
        BuildUntilMenu();
        Assert.Equal((coins + 10, (0, 1030)), (_game.Economy.Coin.Balance, Currency));
        // Another start must not pay the chest again: it stays at 10 coins more than before.
        _player.Restart();
        BuildUntilMenu();
        Assert.Equal(coins + 10, _game.Economy.Coin.Balance);
    }

    [Fact]
    public void What_another_device_has_built_comes_while_this_one_builds()
    {
        Bring(500);
        _player.WaitUntil(() => Hud is not null);
        Hold();
        _player.Wait(1);
        // The other device's 1000 arrive as a change to the total and not as a new value, so what
        // was built here is kept. Join then works out the worlds from the new sum.
        Meta.MetaCurrencyConsumed.ApplyChange(1000);
        Meta.MetaWorldsSystem.Join();
        int spent = Currency.Spent;
        BuildUntilMenu();
        _player.Wait(3);
        Assert.Equal(1500, Currency.Left + Currency.Spent);
        var world = _player.Find<MetaWorld>();
        // The 1000 pay for the first world, so the second, which costs 1200, holds just what goes
        // beyond them.
        Assert.Equal((1200, spent - 1000), (world.TotalCost, world.TotalCost - world.Remaining));
    }

    [Fact]
    public void A_row_that_is_short_for_a_time_costs_the_player_nothing()
    {
        Bring(500);
        // Twelve worlds are finished and the next is half built, far beyond the five that the row
        // is cut to below.
        Meta.MetaCompletionProgress.SetValue(12.5f);
        Meta.MetaWorldsSystem.Init();
        // Taken after Init, so that the figures compared at the end already fit this progress.
        var before = Currency;
        Meta.ActiveMetaWorlds.SetValue(5);
        _player.Restart();
        Meta.MetaWorldsSystem.Join();
        BuildUntilMenu();
        // Zero lifts the limit, and the old progress has to be there again.
        Meta.ActiveMetaWorlds.SetValue(0);
        Meta.MetaWorldsSystem.Init();
        Assert.Equal((12.5f, before), (Meta.MetaCompletionProgress.Value, Currency));
    }

    [Fact]
    public void A_world_that_comes_after_all_were_finished_begins_with_nothing_built()
    {
        Bring(900);
        Meta.ActiveMetaWorlds.SetValue(5);
        // Five of five worlds are finished: the current one shows as complete and there is no next
        // cost.
        Meta.MetaCompletionProgress.SetValue(5);
        _player.Restart();
        Assert.Equal(1, Meta.MetaWorldsSystem.GetCurrentWorldProgress());
        Assert.Equal(0, Meta.MetaWorldsSystem.GetNextCost());
        BuildUntilMenu();
        Assert.Equal(0, Currency.Left);
        // He is not paid in what he cannot use.
        Assert.DoesNotContain(_game.Level.CollectGains(100), gain => gain.Icon == MetaContent.HexIcon);
        Meta.ActiveMetaWorlds.SetValue(0);
        Meta.MetaWorldsSystem.Init();
        // Worlds are counted from zero, so index 5 is the sixth, the first that is new to him.
        // Nothing he spent before is counted as built there.
        Assert.Equal((5, 0), (Meta.MetaWorldsSystem.GetCurrentWorldIndex(), Meta.MetaWorldsSystem.GetCurrencyConsumedForWorld(5)));
        // Another device has mended the same total, and so too much was taken off.
        Meta.MetaCurrencyConsumed.ApplyChange(-900);
        Meta.MetaWorldsSystem.Join();
        Assert.Equal((5, 0), (Meta.MetaCompletionProgress.Value, Meta.MetaWorldsSystem.GetCurrencyConsumedForWorld(5)));
    }

    [Fact]
    public void Killed_at_any_moment_the_game_loses_nothing_and_finishes_nothing_twice()
    {
        // The number of kills can be raised from outside for a longer run. The fixed seed makes a
        // failure come again in the same way.
        int kills = int.Parse(Environment.GetEnvironmentVariable("KILLS") ?? "25");
        var random = new Random(5);
        int saved = 100 * kills;
        Bring(saved);
        float progress = 0;
        for (int i = 0; i < kills; i++)
        {
            // After a restart he may stand before a reward, on the island or in the menu, and each
            // of these is a fair moment to go on from.
            _player.WaitUntil(() => TapAway() || Hud is not null || IsMenuThere);
            if (Hud is not null)
                Hold();
            _player.Wait(1.5f * random.NextSingle());
            _player.KillAndRestart();
            // Checked after every kill, so a failure shows the round in which something was lost.
            // Progress may stand still but not fall.
            Assert.Equal(saved, Currency.Left + Currency.Spent);
            Assert.True(Meta.MetaCompletionProgress >= progress);
            progress = Meta.MetaCompletionProgress;
        }
        BuildUntilMenu();
        Assert.Equal((0, saved), Currency);
    }

    // He holds the button, taps away what comes, and leaves when he has nothing more.
    void BuildUntilMenu() =>
        _player.WaitUntil(
            () =>
            {
                // Rewards come first because they lie over the rest. A hud that is missing or
                // already held needs nothing, so the finger is not pressed again in each frame.
                if (TapAway() || Hud is not { IsHeld: false } hud)
                    return IsMenuThere;
                // Where he need not hold anything, he can leave.
                var close = hud.Find<RoundButton>()!;
                if (!close.Visible)
                    Hold();
                else if (Currency.Left > 0)
                    _player.Tap(hud.Find<AmountButton>()!);
                else
                    _player.Tap(close);
                return IsMenuThere;
            },
            atMost: 2000
        );

    /// <summary>
    /// Tells whether a reward was there and has been tapped. It acts as well as answers, so its
    /// place in a condition matters.
    /// </summary>
    bool TapAway()
    {
        if (Seen<RewardStage>() is null)
            return false;
        _player.Tap(default(Vector2));
        return true;
    }

    /// <summary>
    /// Replaces the savings and does not add to them. What has been spent stays as it is.
    /// </summary>
    void Bring(int currency) => Meta.MetaCurrencyUnConsumed.SetValue(currency);

    /// <summary>
    /// Needs a usable Hud, or it throws. The finger stays down until LetGo or a restart.
    /// </summary>
    void Hold() => _player.Device.Pointer.Press(Hud!.Source);

    void LetGo() => _player.Device.Pointer.Release(default);

    /// <summary>
    /// Looks at active nodes only, since a closed or hidden view may still be in the tree.
    /// </summary>
    T? Seen<T>()
        where T : Node => _player.World.Root.FindAll<T>().FirstOrDefault(node => node.IsActive);

    sealed class ElsewhereView : UIView
    {
        /// <summary>
        /// Full darkness covers the island completely, which is what silences it.
        /// </summary>
        public ElsewhereView() => Darkness = 1;
    }
}
