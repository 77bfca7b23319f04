/*
 * Registers pages that each lead a player to one moment of a visiting island, such as the
 * invitation, its answer, the menu, the progress or the end. Begin prepares his finished islands
 * and a pending invitation, and Join goes on from there to an accepted one with currency spent and
 * levels won. Apart from winning and building, the pages then hand the game to WhenQuiet, which
 * keeps the menu clear and opens the wanted view at second 8. Clicks on such a view are timed from
 * the start of the page and must come later than that.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Level;
using TessaSort.Meta;

namespace TessaSort.Shots;

/// <summary>A player who builds his eighth island when an event brings him another one.</summary>
static class SpecialMetaPages
{
    /// <summary>
    /// Stays below the 126 of the later pages, so that there he cannot join yet: 126 - 118 leaves
    /// him eight levels to go.
    /// </summary>
    const int Level = 118;
    /// <summary>
    /// Serves as a count and as an index: Take(7) gives the finished islands 0 to 6, and All[7] is
    /// the eighth, his own.
    /// </summary>
    const int Island = 7;

    // By then he has closed whatever else has opened.
    const float Peace = 8;

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        // An island that comes for some days, and what belongs to it.
        pages["special-invite"] = device => Invite(Begin(device));
        pages["special-invite-later"] = device => Invite(Begin(device, unlockLevel: 126));
        pages["special-invite-next"] = device => Invite(Begin(device, name: "desert"));
        pages["special-button-next"] = device => Rest(Begin(device, name: "desert"));
        pages["special-won"] = device =>
            WonWith(device, new LevelGain(SpecialMetaThemeConfig.GetTheme("bakery").Toy, 1) { Before = 2, Room = 5 });
        // Accepted after ten seconds, or not.
        pages["special-joined"] = device => Answer(Begin(device), accepts: true);
        pages["special-declined"] = device => Answer(Begin(device), accepts: false);
        pages["special-button"] = device => Rest(Begin(device));
        pages["special-button-later"] = device => Rest(Begin(device, unlockLevel: 126));
        pages["special-menu"] = device => Rest(Join(device, spent: 1000, wins: 3));
        pages["special-menu-double"] = device => Rest(Join(device, spent: 1650, wins: 7));
        pages["special-list"] = device => List(Join(device, spent: 1000, wins: 3));
        pages["special-progress"] = device => Open(Join(device, spent: 1000, wins: 3));
        pages["special-progress-chest"] = device =>
        {
            Open(Join(device, spent: 2350, wins: 3));
            // The progress view opens at second 8, so it can be found at second 9. Before that the
            // search would give null and the call would throw.
            device.World.Root.After(9, () => device.World.Root.Find<SpecialMetaProgressView>()!.Find<SpecialMetaProgressBar>()!.Clicked!());
        };
        pages["special-info"] = device => Explain(Join(device, spent: 1000, wins: 3));
        pages["special-ended"] = device => End(Join(device, spent: 1000, wins: 3));
        // He builds from the fourth second on.
        pages["special-building"] = device => Build(Join(device, spent: 1000, wins: 3), 400);
        pages["special-completed"] = device => Build(Join(device, spent: 2350, wins: 3), 50);
    }

    /// <param name="unlockLevel">From this level on he can join.</param>
    static Game Begin(Device device, int unlockLevel = 1, string name = "bakery")
    {
        // Cost, progress and paid chests have to tell the same story: seven islands paid in full,
        // progress 7 and seven chests. They are written before Later makes the game, so that it
        // finds them when it starts.
        int spent = NormalMetaWorlds.All.Take(Island).Sum(static world => world.TotalCost);
        device.Preferences.SetInt("MetaCurrencyConsumed", spent);
        device.Preferences.SetFloat("MetaCompletionProgress", Island);
        device.Preferences.SetInt("PaidMetaChests", Island);
        Configure(device, "SpecialMetaConfig");
        var game = Later(device, Level);
        game.Meta.MetaWorldsSystem.Init();
        var special = game.Meta.SpecialMetaSystem;
        // The run is set by hand, with its rules taken from the configuration, an invitation still
        // pending and a start that lies 90,000 before now.
        special.Run.Change(run =>
        {
            run.Rules = special.SpecialMetaConfig.Data;
            (run.CurrentStateId, run.MetaWorldName) = (SpecialMetaMacroState.InvitePending, name);
            (run.Run, run.EventUnlockLevel) = (ServerTime.NowEpoch - 90_000, unlockLevel);
        });
        return game;
    }

    static Game Join(Device device, int spent, int wins)
    {
        var game = Begin(device);
        var special = game.Meta.SpecialMetaSystem;
        // Begin leaves the invitation pending, so it is accepted before anything is spent on the
        // island.
        special.InviteAccepted();
        special.UpdateCurrencyConsumed(spent);
        // He has seen one win fewer than he has: with 3 wins this is 2, so the last one is still
        // new to him.
        special.SeenWins = wins - 1;
        special.Run.Change(run =>
        {
            (run.LevelsCompletedForMultiplier, run.IsSpecialMetaStreakFtueShown, run.IsSpecialMetaStreakActiveFtueShown) = (
                wins,
                true,
                true
            );
            // The keys are copied into Paid before Owed is emptied; the other way round Paid would
            // stay empty. After this nothing counts as due to him any more.
            run.Paid = [.. run.Owed.Keys];
            run.Owed.Clear();
        });
        return game;
    }

    public static void Rest(Game game) => WhenQuiet(game, static () => { });

    static void Invite(Game game) => WhenQuiet(game, game.Meta.SpecialMetaSystem.MainMenuIconPressed);

    static void Answer(Game game, bool accepts)
    {
        Invite(game);
        // The invitation opens at second 8, so at 8 + 2 it has been there for two seconds.
        Statics.Device.World.Root.After(
            Peace + 2,
            () =>
            {
                // Buttons are told apart by type and order only. A RoundButton is found as a
                // Button too, so accepting has to skip those, and declining takes the last of
                // them. Another round button placed after it would be pressed instead.
                var view = Statics.Device.World.Root.Find<SpecialMetaInviteView>()!;
                (
                    accepts ? view.FindAll<Button>().First(button => button is not RoundButton) : view.FindAll<RoundButton>().Last()
                ).Clicked!();
            }
        );
    }

    static void Open(Game game) => WhenQuiet(game, () => Show(new SpecialMetaProgressView(game.Meta.SpecialMetaSystem, static () => { })));

    /// <summary>His own island, of which two things stand, waits for him in the list.</summary>
    static void List(Game game)
    {
        var (worlds, own) = (game.Meta.MetaWorldsSystem, NormalMetaWorlds.All[Island]);
        game.Meta.MetaCurrencyConsumed.ApplyChange(own.ObjectCosts[0] + own.ObjectCosts[1]);
        // The whole part counts finished islands and the fraction is the share of his own: with
        // ten objects this is 7 + 2 / 10 = 7.2. The 2f matters, as whole numbers would divide to
        // 0.
        game.Meta.MetaCompletionProgress.SetValue(Island + 2f / own.TotalObjectsCount);
        // Begin ran Init while the progress was still 7, so it runs again for the new value.
        worlds.Init();
        WhenQuiet(game, () => game.Meta.Universe!.Explore());
    }

    static void Explain(Game game) => WhenQuiet(game, () => Show(new SpecialMetaInfoView(game.Meta.SpecialMetaSystem, autoClose: false)));

    static void End(Game game) => WhenQuiet(game, () => Show(new SpecialMetaEndedView(game.Meta.SpecialMetaSystem)));

    static void Build(Game game, int currency)
    {
        game.Meta.MetaCurrencyUnConsumed.SetValue(currency);
        var device = Statics.Device;
        device.World.Root.After(4, () => device.Pointer.Press(default));
        // Whatever he has won by then, he has seen.
        device.World.Root.After(12, () => device.Tap());
    }

    static void Show(UIView view) => UIView.Open(() => view);

    static void WhenQuiet(Game game, Action then)
    {
        var root = Statics.Device.World.Root;
        game.App.MainMenu.Queue.Clear();
        root.Run(Quiet());

        IEnumerator<Wait> Quiet()
        {
            // Steps of 0.5 up to 7 make 14 passes, each closing what has opened. The last one
            // comes at second 7 and the view opens a second later, so it is not closed again.
            for (float time = 0; time < Peace - 1; time += 0.5f)
            {
                yield return Wait.Seconds(0.5f);
                root.CloseAll();
            }
            yield return Wait.Seconds(1);
            then();
        }
    }
}
