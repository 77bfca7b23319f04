/*
 * Brings a piñata event into a chosen state and shows it. Play activates the event, counts the
 * wins, and then sets what is broken and what the player has seen. Break takes such a system,
 * opens its view and, if asked, hits the piñata. Toys is separate and only lays out the pictures
 * of two themes.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Level;
using TessaSort.LiveOps;

namespace TessaSort.Shots;

/// <summary>An evening with the piñata, after so many won levels.</summary>
static class PinataPage
{
    /// <param name="seen">How many sweets the bar has shown already.</param>
    /// <param name="broken">How many piñatas are broken.</param>
    public static PinataSystem Play(Device device, EconomyContent economy, int wins, int seen = int.MaxValue, int broken = 0) =>
        Play(device, new LevelContent(device, new(device, economy.App), economy, new()), wins, seen, broken);

    /// <inheritdoc cref="Play(Device, EconomyContent, int, int, int)"/>
    public static PinataSystem Play(Device device, LevelContent level, int wins, int seen = int.MaxValue, int broken = 0)
    {
        // One schedule is shared by the system and the object it is built on, so both look at the
        // same events.
        var schedule = new GameEventsConfig();
        var pinata = new PinataSystem(new(level, schedule), schedule, level);
        var document = Json.Read<PinataData>(File.ReadAllText(Assets.PathOf("remote/PinataConfig.json")));
        // The event is made active and given its checkpoints before the wins below are counted
        // against them. It ends in 9 hours and 10 minutes.
        pinata.Change(run =>
        {
            (run.StateIndex, run.EventEndTimeEpoch) = (PinataMacroState.Active, ServerTime.NowEpoch + 9 * 60 * 60 + 600);
            run.PinataCheckPoints = document.PinataInfos[0].PinataCheckPoints;
            run.PinataMultiplier = run.MultiplierValue = document.PinataMultiplier;
            run.IsPinataFirstTimeOpening = wins == 0;
        });
        for (int i = 0; i < wins; i++)
            pinata.LevelComplete();
        // This has to follow the wins, because progress, checkpoint index and owed piñatas are
        // read as they stand after them.
        pinata.Change(run =>
        {
            // Owed is keyed by the number as text, counted from 0, so broken = 2 removes "0" and
            // "1".
            for (int i = 0; i < broken; i++)
                run.Owed.Remove($"{i}");
            // The default of int.MaxValue is cut down to the progress, so nothing is new to the
            // bar; a smaller number leaves the rest unseen.
            run.LastSeenTotalLevelCount = Math.Min(seen, run.Progress);
            // Counts the reached checkpoints that the seen sweets already cover. If their combined
            // counts were 5 and 12 and 7 sweets were seen, the result would be 1.
            run.LastSeenCheckpointIndex = Enumerable
                .Range(1, run.CheckPointIndex)
                .Count(count => run.GetCombinedLevelCount(count) <= run.LastSeenTotalLevelCount);
        });
        return pinata;
    }

    /// <summary>Those of an evening, and below them those of Halloween.</summary>
    public static Canvas Toys()
    {
        // With four columns, a theme of four toys fills one row with whole ones and the next with
        // their heads.
        var grid = new Grid { Columns = 4, Spacing = 6 };
        foreach (var theme in new[] { GameEventTheme.Default, GameEventTheme.Halloween })
        {
            foreach (var toy in PinataThemesConfig.GetCurrentThemeInfo(theme).ThemeCheckPoint)
                grid.Add(new Widget { Size = new(300), Picture = toy.Whole });
            foreach (var toy in PinataThemesConfig.GetCurrentThemeInfo(theme).ThemeCheckPoint)
                grid.Add(new Widget { Size = new(300), Picture = toy.Head });
        }
        return new()
        {
            Children =
            [
                new Widget
                {
                    Anchor = Anchor.Fill,
                    Picture = Plain.White,
                    Color = Color.Rgb(0xB48CF8),
                },
                grid,
            ],
        };
    }

    /// <summary>The player goes to the full piñata, and a second later hits it.</summary>
    public static void Break(Device device, PinataSystem pinata, bool hits)
    {
        var view = UIView.Open(() => new PinataView(pinata, isInvitePopup: false))!;
        var root = device.World.Root;
        // Waits a moment after opening and then clicks the last of the buttons that are visible at
        // that time.
        root.After(0.1f, () => view.FindAll<Button>().Last(static button => button.Visible).Clicked!());
        if (!hits)
            return;
        // Pressed and let go a tenth of a second later, as a short tap on the page that the click
        // above led to.
        root.After(1, () => device.Pointer.Press(default));
        root.After(1.1f, () => device.Pointer.Release(default));
    }
}
