/*
 * Registers the pages of the donut craze and plays the taps that some of them need. Show writes a
 * saved run into the preferences, starts a Game that reads it, and opens a view after one second.
 * Lay then taps donuts from second 2 on, and Take presses the reward stage later, so their times
 * only make sense after Show. Pages differ in stage, rows, donuts left, and the change and open
 * callbacks, which alter the saved run or replace the view.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Storage;
using TessaSort.Events;
using TessaSort.LiveOps;

namespace TessaSort.Shots;

/// <summary>The donut craze, a second after the game has opened its curtain.</summary>
static class DonutCrazePages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["donuts"] = device =>
            Show(
                device,
                4,
                [
                    [1, 2, 3, 4, 5, 6],
                    [6, 1, 2, 3, 4, 5],
                    [6, 5, 1, 2, 4, 3],
                    [6, 5],
                ]
            );
        pages["donuts-new"] = device => Show(device, 1, [], donuts: 5, isNew: true);
        pages["donuts-taught"] = device =>
        {
            Show(device, 1, [], donuts: 5, isNew: true);
            Lay(device, 1, 2, 3);
            // The three taps end at 2.4 seconds; the tutorial is then pressed at 6, 7, 8 and 9. A
            // press finds nothing to do if the tutorial has already gone.
            for (int second = 6; second < 10; second++)
                device.World.Root.After(second, () => (device.World.Root.Find<DonutCrazeViewTutorial>() as ITouchable)?.Pressed(new()));
        };
        pages["donuts-eight"] = device =>
            Show(
                device,
                6,
                [
                    [1, 2, 3, 4, 5, 6, 7, 8],
                    [8, 1, 2, 3, 4],
                ]
            );
        pages["donuts-many"] = device =>
        {
            // Five places want 5, 4, 3, 2, 1. The first row has its 3 in the third place, where it
            // belongs, and the later rows leave 3 out. The single 5 begins the last row, which the
            // two taps continue.
            Show(
                device,
                3,
                [
                    [1, 2, 3, 4, 5],
                    [2, 1, 5, 4],
                    [4, 5, 1, 2],
                    [1, 5, 4, 2],
                    [2, 5, 4, 1],
                    [5],
                ]
            );
            Lay(device, 2, 4);
        };
        pages["donuts-wrong"] = device =>
        {
            Show(
                device,
                2,
                [
                    [1, 2, 3, 4],
                ]
            );
            // Against 4, 3, 2, 1 this has 4 and 2 in their places and 1 and 3 in the wrong ones.
            Lay(device, 4, 1, 2, 3);
        };
        pages["donuts-again"] = device =>
        {
            Show(
                device,
                2,
                [
                    [1, 2, 3, 4],
                ]
            );
            // The same row as the one already laid, with no donut in its place.
            Lay(device, 1, 2, 3, 4);
        };
        pages["donuts-solved"] = device =>
        {
            Show(
                device,
                2,
                [
                    [1, 2, 3, 4],
                ]
            );
            // The exact solution for four places. The last tap falls at 2.6 seconds, which leaves
            // almost six seconds for the celebration before the reward is pressed.
            Lay(device, 4, 3, 2, 1);
            Take(device, 8.5f);
        };
        pages["donuts-burst"] = device =>
        {
            Show(device, 3, []);
            Lay(device, 5, 4, 3, 2, 1);
        };
        pages["donuts-last"] = device =>
        {
            // Only the end is wrong: the row closes with 1, 2 where the box wants 2, 1. The two
            // taps bring just these donuts in the right order.
            Show(
                device,
                6,
                [
                    [8, 7, 6, 5, 4, 3, 1, 2],
                ]
            );
            Lay(device, 2, 1);
            Take(device, 8.5f);
        };
        pages["donuts-none"] = device =>
        {
            // The row is laid from the temporary stock in Show, and only then is the count set to
            // 0, so the tap on 2 meets an empty stock.
            Show(
                device,
                2,
                [
                    [1, 3],
                ],
                donuts: 0
            );
            Lay(device, 2);
        };
        // The multipliers are changed in the rules kept with the run, not in the config text in
        // the preferences.
        pages["donuts-film"] = device =>
            Show(
                device,
                2,
                [],
                donuts: 0,
                open: static system => system.MakeMissingView(),
                change: static run => (run.Rules.IsRvMultiplierEnabled, run.Rules.Multipliers) = (true, [2, 3])
            );
        pages["donuts-chest"] = device =>
        {
            Show(device, 3, []);
            // The view opens at 1 second, so the bar can be tapped at 2.
            device.World.Root.After(2, () => (device.World.Root.Find<DonutCrazeRewardsBar>() as ITouchable)?.Tapped(new()));
        };
        pages["donuts-full"] = device =>
            Show(
                device,
                7,
                [],
                change: static run =>
                {
                    run.ConvertedDonuts = 12;
                    // The list counts from 0, so index 5 holds the rewards of stage 6, as the key
                    // says.
                    run.Owed["donut_craze_reward_6"] = new() { RewardsList = run.Rules.RemoteStageData[5].Rewards };
                    run.Owed["donut_craze_chest"] = new() { RewardsList = [new() { Type = LiveOpsRewardType.Shuffle, Amount = 1 }] };
                }
            );
        // The run would end at now + 191,000; taking off 191,010 puts the end ten seconds into the
        // past, so the event is over when the game starts.
        pages["donuts-over"] = device =>
            Show(device, 2, [], change: static run => (run.ExpirationTime, run.CollectedDonuts) = (run.ExpirationTime - 191_010, 12));
        pages["donuts-goodbye"] = device =>
            Show(
                device,
                2,
                [],
                open: static system => new GameEventEndView(system),
                change: static run => (run.ExpirationTime, run.CollectedDonuts) = (run.ExpirationTime - 191_010, 12)
            );
        pages["donuts-menu"] = device =>
        {
            // The callback returns no view, so the menu stays in front. CloseAll is repeated
            // because further views can open one after another.
            Show(device, 2, [], open: static _ => null);
            foreach (int second in new[] { 7, 9, 11 })
                device.World.Root.After(second, device.World.Root.CloseAll);
        };
        pages["donuts-info"] = device => Show(device, 2, [], open: static system => new DonutCrazeInfoView(system.Rules));
        pages["donuts-boxes"] = device => Show(device, 3, [], open: static system => new DonutCrazeRewardsView(system));
        pages["donuts-invite"] = device => Show(device, 1, [], open: static system => new GameEventInviteView(system));
    }

    /// <param name="stage">The box that is being filled.</param>
    /// <param name="rows">What the player has laid for it, by the numbers of donuts. The one that belongs there is the row backwards from 1.</param>
    /// <param name="open">Another view than the event's own.</param>
    static DonutCrazeSystem Show(
        Device device,
        int stage,
        int[][] rows,
        int donuts = 12,
        bool isNew = false,
        Func<DonutCrazeSystem, UIView?>? open = null,
        Action<DonutCrazeSaveData>? change = null
    )
    {
        string rules = Document("DonutCrazeRemoteConfig");
        // The device's own clock is used, so the run's times agree with the time that the game
        // sees.
        int now = (int)device.World.Clock.Calendar.ToUnixTimeSeconds();
        device.Preferences.SetInt("Level", 60);
        device.Preferences.SetInt("DonutCrazeTutorialSeen", isNew ? 0 : 1);
        device.Preferences.SetText("DonutCrazeRemoteConfig", rules);
        // The 1000 donuts are only a stock for laying the rows below, large enough that none of
        // them runs dry. The real count is set afterwards.
        var run = new DonutCrazeSaveData
        {
            Run = now,
            StateId = (int)GameEventState.Active,
            ExpirationTime = now + 191_000,
            DonutsCount = 1000,
            CurrentLevel = stage,
            Rules = Json.Read<DonutCrazeRemoteData>(rules),
        };
        // Has to come before the loop below, which needs the places of the new stage.
        run.NewStageStarted(new(1), isTutorial: false);
        // Replaces the solution by a known one, counting down to 1: four places get 4, 3, 2, 1.
        // The pages rely on this to choose right and wrong donuts.
        foreach (var (i, place) in run.BoardsData.Index())
            place.CorrectPiece = run.BoardsData.Count - i;
        // The rows are flattened, so their brackets only help the reader. The check after each
        // piece decides when a row is complete.
        foreach (int type in rows.SelectMany(static row => row))
        {
            run.PiecePlaced(type, new(1), isTutorial: false);
            run.CheckForCompletion();
        }
        run.DonutsCount = donuts;
        run.CurrentDonutsUsed = isNew ? 0 : 1;
        // Runs last before saving, so a page can override anything set above, including the rules
        // and the end time.
        change?.Invoke(run);
        device.Preferences.SetText("DonutCrazeUserState", Json.Write(run));
        // The Game is built only after the run is saved, since it takes its state from the
        // preferences.
        var system = new Game(device).Events.DonutCraze;
        device.World.Root.After(1, () => UIView.Open(() => open is null ? new DonutCrazeView(system) : open(system)));
        return system;
    }

    /// <summary>Taps donuts of the tray, one after the other.</summary>
    static void Lay(Device device, params int[] types)
    {
        for (int i = 0; i < types.Length; i++)
        {
            // The copy is needed because the callbacks run after the loop, when i is already past
            // the end. Four donuts are tapped at 2, 2.2, 2.4 and 2.6 seconds.
            int type = types[i];
            device.World.Root.After(2 + 0.2f * i, () => Tap(device, type));
        }
    }

    /// <summary>The player has seen what he has won.</summary>
    static void Take(Device device, float second) =>
        device.World.Root.After(second, () => (device.World.Root.Find<RewardStage>() as ITouchable)?.Pressed(new()));

    static void Tap(Device device, int type)
    {
        var view = device.World.Root.Find<DonutCrazeView>()!;
        // Only donuts still lying in the tray count, so one that is already placed isn't taken
        // again. First throws if the tray has none of this number.
        var item = view.FindAll<DonutCrazeTrayItem>().First(item => item.Color.Type == type && item.State == DonutSortTrayItemState.Tray);
        ((IDonutCrazeView)view).PlacePiece(item);
    }
}
