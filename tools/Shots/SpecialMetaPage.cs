/*
 * Sets up a player in the middle of the special island event, and then plays one scene of it.
 * `Begin` writes his progress, starts the game and leaves an invitation pending; `Join` goes on
 * from there to a player who has accepted. The other public methods take the game that these
 * return. Except for `Build`, they go through `Later`, which first keeps closing views so that the
 * scene has the screen to itself. They act on `Statics.Device`, so the game must be running on it.
 */
using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Meta;

namespace TessaSort.Shots;

/// <summary>A player who builds his eighth island when an event brings him another one.</summary>
static class SpecialMetaPage
{
    const int Level = 118;
    /// <summary>
    /// Used both as a count and as an index: the first seven islands, 0 to 6, are finished, and
    /// index 7 is the eighth, which he is building.
    /// </summary>
    const int Island = 7;

    // By then he has closed whatever else has opened.
    const float Peace = 8;

    /// <param name="unlockLevel">From this level on he can join.</param>
    public static Game Begin(Device device, Func<Device, int, Game> begin, int unlockLevel = 1, string name = "bakery")
    {
        // What the finished islands cost together, so that the currency spent agrees with the
        // progress set below.
        int spent = NormalMetaWorlds.All.Take(Island).Sum(static world => world.TotalCost);
        // Preferences are written before `begin`, so that the game finds them when it starts.
        device.Preferences.SetInt("MetaCurrencyConsumed", spent);
        device.Preferences.SetFloat("MetaCompletionProgress", Island);
        device.Preferences.SetInt("PaidMetaChests", Island);
        device.Preferences.SetText("SpecialMetaConfig", File.ReadAllText(Assets.PathOf("remote/SpecialMetaConfig.json")));
        var game = begin(device, Level);
        game.Meta.MetaWorldsSystem.Init();
        var special = game.Meta.SpecialMetaSystem;
        special.Run.Change(run =>
        {
            // The state is set by hand, so no server or calendar has to start the event. The run
            // is dated 90,000 back, and an `unlockLevel` above 118 is one that he hasn't reached
            // yet.
            run.Rules = special.SpecialMetaConfig.Data;
            (run.CurrentStateId, run.MetaWorldName) = (SpecialMetaMacroState.InvitePending, name);
            (run.Run, run.EventUnlockLevel) = (ServerTime.NowEpoch - 90_000, unlockLevel);
        });
        return game;
    }

    public static Game Join(Device device, Func<Device, int, Game> begin, int spent, int wins)
    {
        var game = Begin(device, begin);
        var special = game.Meta.SpecialMetaSystem;
        // The invitation must be accepted before anything is spent on the island.
        special.InviteAccepted();
        special.UpdateCurrencyConsumed(spent);
        // One win less than he has, so the last is still new to him: with 3 wins, 2 are seen.
        special.SeenWins = wins - 1;
        special.Run.Change(run =>
        {
            (run.LevelsCompletedForMultiplier, run.IsSpecialMetaStreakFtueShown, run.IsSpecialMetaStreakActiveFtueShown) = (
                wins,
                true,
                true
            );
            // What is owed counts as paid, so no reward interrupts the page. The keys are copied
            // before `Owed` is cleared; the other way round, nothing would be marked.
            run.Paid = [.. run.Owed.Keys];
            run.Owed.Clear();
        });
        return game;
    }

    public static void Rest(Game game) => Later(game, static () => { });

    public static void Invite(Game game) => Later(game, game.Meta.SpecialMetaSystem.MainMenuIconPressed);

    public static void Answer(Game game, bool accepts)
    {
        Invite(game);
        // The invitation opens after `Peace`, and two seconds more let it appear before a button
        // is pressed. To accept is the first button that isn't round, to decline the last round
        // one, so the view's order of buttons matters here.
        Statics.Device.World.Root.After(
            Peace + 2,
            () =>
            {
                var view = Statics.Device.World.Root.Find<SpecialMetaInviteView>()!;
                (
                    accepts ? view.FindAll<Button>().First(button => button is not RoundButton) : view.FindAll<RoundButton>().Last()
                ).Clicked!();
            }
        );
    }

    public static void Open(Game game) =>
        Later(game, () => Show(new SpecialMetaProgressView(game.Meta.SpecialMetaSystem, static () => { })));

    /// <summary>His own island, of which two things stand, waits for him in the list.</summary>
    public static void List(Game game)
    {
        var (worlds, own) = (game.Meta.MetaWorldsSystem, NormalMetaWorlds.All[Island]);
        game.Meta.MetaCurrencyConsumed.ApplyChange(own.ObjectCosts[0] + own.ObjectCosts[1]);
        // The whole part counts finished islands, the fraction the things on this one: two of
        // eight would give 7.25. The cost of the same two things is booked above.
        game.Meta.MetaCompletionProgress.SetValue(Island + 2f / own.TotalObjectsCount);
        // The worlds were set up in `Begin` with the old progress, so they are set up again before
        // the list opens.
        worlds.Init();
        Later(game, () => game.Meta.Universe!.Explore());
    }

    public static void Explain(Game game) =>
        Later(game, () => Show(new SpecialMetaInfoView(game.Meta.SpecialMetaSystem, autoClose: false)));

    public static void End(Game game) => Later(game, () => Show(new SpecialMetaEndedView(game.Meta.SpecialMetaSystem)));

    public static void Build(Game game, int currency)
    {
        game.Meta.MetaCurrencyUnConsumed.SetValue(currency);
        var device = Statics.Device;
        // The pointer goes down after 4 seconds and is let go after 12, so building by holding has
        // eight seconds. The device is kept in a local, so both calls act on the same one.
        device.World.Root.After(4, () => device.Pointer.Press(default));
        // Whatever he has won by then, he has seen.
        device.World.Root.After(
            12,
            () =>
            {
                device.Pointer.Press(default);
                device.Pointer.Release(default);
            }
        );
    }

    static void Show(UIView view) => UIView.Open(() => view);

    static void Later(Game game, Action then)
    {
        var root = Statics.Device.World.Root;
        // Emptied first, so that the menu doesn't open what was already waiting in its queue.
        game.App.MainMenu.Queue.Clear();
        root.Run(Quiet());

        IEnumerator<Wait> Quiet()
        {
            // Fourteen rounds of half a second make 7 seconds, and the second after them completes
            // the 8 of `Peace`. In that last second nothing is closed, so closing views can finish
            // before `then` runs.
            for (float time = 0; time < Peace - 1; time += 0.5f)
            {
                yield return Wait.Seconds(0.5f);
                // Copied into a list first, because closing a view may change the tree that is
                // being searched.
                root.FindAll<UIView>().ToList().ForEach(static view => view.Close());
            }
            yield return Wait.Seconds(1);
            then();
        }
    }
}
