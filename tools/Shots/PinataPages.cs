/*
 * Fills a dictionary with named pages, each an action that brings a device to one state of the
 * piñata event. No event or view is made until such an action is called. Play does the groundwork
 * for the pages that show an event: it makes a running one, plays the wins through it and then
 * sets what is broken and what has been seen. The helpers below it open the view, put the button
 * into the menu or move the end into the past. Toys needs no event, as it draws the themes'
 * pictures only.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Storage;
using TessaSort.Level;
using TessaSort.LiveOps;

namespace TessaSort.Shots;

/// <summary>An evening with the piñata, after so many won levels.</summary>
static class PinataPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["pinata"] = device => OpenPinata(device, wins: 8, broken: 2);
        pages["pinata-toys"] = device => device.World.Root.Add(Toys());
        pages["pinata-invite"] = device => OpenPinata(device, wins: 0);
        pages["pinata-halloween"] = device =>
        {
            var pinata = Play(device, Menu(device), wins: 6, broken: 1);
            // The theme belongs to the run's state and is set before the view is made, so the view
            // is constructed with it already in place.
            pinata.Change(static run => run.PinataActiveThemeType = GameEventTheme.Halloween);
            UIView.Open(() => new PinataView(pinata, isInvitePopup: false));
        };
        // Two have been filled since the player last looked.
        pages["pinata-news"] = device => OpenPinata(device, wins: 8, seen: 3);
        pages["pinata-full"] = device => OpenPinata(device, wins: 20, broken: 3);
        pages["pinata-night"] = device => Break(device, Play(device, Menu(device), wins: 3), hits: false);
        pages["pinata-break"] = device => Break(device, Play(device, Menu(device), wins: 20, broken: 3), hits: true);
        pages["pinata-over"] = device => UIView.Open(() => new GameEventEndView(PastPinata(device)));
        // What was not broken in time.
        pages["pinata-last"] = device => PastPinata(device).EvenEnded();
        pages["pinata-won"] = device =>
            Over(
                device,
                level =>
                {
                    // The system that comes back is dropped. Play matters here only for what it
                    // does to the level content, from which the gains are collected on the next
                    // line, so it has to come first.
                    Play(device, level, wins: 2);
                    return new LevelCompleteView(Nobody.Instance, level, 120, level.CollectGains(120));
                }
            );
        pages["pinata-button"] = device => ShowPinataButton(device, wins: 6, broken: 1);
        pages["pinata-button-full"] = device => ShowPinataButton(device, wins: 8);
    }

    /// <param name="seen">How many sweets the bar has shown already.</param>
    /// <param name="broken">How many piñatas are broken.</param>
    static PinataSystem Play(Device device, EconomyContent economy, int wins, int seen = int.MaxValue, int broken = 0) =>
        Play(device, new LevelContent(device, new(device, economy.App), economy, new()), wins, seen, broken);

    /// <inheritdoc cref="Play(Device, EconomyContent, int, int, int)"/>
    static PinataSystem Play(Device device, LevelContent level, int wins, int seen = int.MaxValue, int broken = 0)
    {
        var schedule = new GameEventsConfig();
        var pinata = new PinataSystem(new(level, schedule), schedule, level);
        var document = Json.Read<PinataData>(Document("PinataConfig"));
        // The run must be active, with its checkpoints and multiplier, before any win is played.
        // The end lies 9 * 3600 + 600 = 33,000 seconds ahead, which is 9 hours and 10 minutes.
        pinata.Change(run =>
        {
            (run.StateIndex, run.EventEndTimeEpoch) = (PinataMacroState.Active, ServerTime.NowEpoch + 9 * 60 * 60 + 600);
            run.PinataCheckPoints = document.PinataInfos[0].PinataCheckPoints;
            run.PinataMultiplier = run.MultiplierValue = document.PinataMultiplier;
            run.IsPinataFirstTimeOpening = wins == 0;
        });
        // Wins go through the system rather than into the state, so that Progress, CheckPointIndex
        // and what is owed come from its own rules.
        for (int i = 0; i < wins; i++)
            pinata.LevelComplete();
        pinata.Change(run =>
        {
            // Keys are the numbers from 0 as text: with two broken, "0" and "1" are removed. This
            // has to follow the wins.
            for (int i = 0; i < broken; i++)
                run.Owed.Remove($"{i}");
            // The default of int.MaxValue yields Progress itself, so nothing is new to the player.
            // With 3, whatever lies beyond the third is still to be shown.
            run.LastSeenTotalLevelCount = Math.Min(seen, run.Progress);
            // Counts the checkpoints reached whose combined level count had been seen by then, so
            // it relies on the line above. If the combined counts were 2 and 5 and 3 had been
            // seen, the result would be 1. With no checkpoint reached the range is empty and the
            // result is 0.
            run.LastSeenCheckpointIndex = Enumerable
                .Range(1, run.CheckPointIndex)
                .Count(count => run.GetCombinedLevelCount(count) <= run.LastSeenTotalLevelCount);
        });
        return pinata;
    }

    /// <summary>Those of an evening, and below them those of Halloween.</summary>
    static Canvas Toys()
    {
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
    static void Break(Device device, PinataSystem pinata, bool hits)
    {
        var view = UIView.Open(() => new PinataView(pinata, isInvitePopup: false))!;
        var root = device.World.Root;
        // The button is looked for inside the callback, among those visible at that moment, and
        // its handler is called directly without the pointer.
        root.After(0.1f, () => view.FindAll<Button>().Last(static button => button.Visible).Clicked!());
        if (!hits)
            return;
        // Both times count from the call of Break, not from the click, so the press comes 0.9
        // seconds after it and lasts 0.1.
        root.After(1, () => device.Pointer.Press(default));
        root.After(1.1f, () => device.Pointer.Release(default));
    }

    static void ShowPinataButton(Device device, int wins, int broken = 0)
    {
        var economy = Menu(device);
        var pinata = Play(device, economy, wins, broken: broken);
        // The menu is handed a function, not a button, and is refilled only once that function is
        // registered.
        economy.App.MainMenu.Add(MainMenuSide.Left, () => pinata.MakeButton(isLocked: false));
        economy.App.MainMenu.Refill();
    }

    static PinataSystem PastPinata(Device device)
    {
        var pinata = Play(device, Menu(device), wins: 13, broken: 1);
        // The wins were played while the end was still hours ahead. Only then is it moved to one
        // second ago.
        pinata.Change(static run => run.EventEndTimeEpoch = ServerTime.NowEpoch - 1);
        return pinata;
    }

    static void OpenPinata(Device device, int wins, int seen = int.MaxValue, int broken = 0)
    {
        var pinata = Play(device, Menu(device), wins, seen, broken);
        // No wins means the invitation, the same condition by which Play marks a first opening.
        UIView.Open(() => new PinataView(pinata, isInvitePopup: wins == 0));
    }
}
