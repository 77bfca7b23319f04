using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Events;
using TessaSort.LiveOps;

namespace TessaSort.Shots;

/// <summary>The donut craze, a second after the game has opened its curtain.</summary>
static class DonutCrazePage
{
    /// <param name="stage">The box that is being filled.</param>
    /// <param name="rows">What the player has laid for it, by the numbers of donuts. The one that belongs there is the row backwards from 1.</param>
    /// <param name="open">Another view than the event's own.</param>
    public static DonutCrazeSystem Show(
        Device device,
        int stage,
        int[][] rows,
        int donuts = 12,
        bool isNew = false,
        Func<DonutCrazeSystem, UIView?>? open = null,
        Action<DonutCrazeSaveData>? change = null
    )
    {
        string rules = File.ReadAllText(Assets.PathOf("remote/DonutCrazeRemoteConfig.json"));
        int now = (int)device.World.Clock.Calendar.ToUnixTimeSeconds();
        device.Preferences.SetInt("Level", 60);
        device.Preferences.SetInt("DonutCrazeTutorialSeen", isNew ? 0 : 1);
        device.Preferences.SetText("DonutCrazeRemoteConfig", rules);
        var run = new DonutCrazeSaveData
        {
            Run = now,
            StateId = (int)GameEventState.Active,
            ExpirationTime = now + 191_000,
            DonutsCount = 1000,
            CurrentLevel = stage,
            Rules = Json.Read<DonutCrazeRemoteData>(rules),
        };
        run.NewStageStarted(new(1), isTutorial: false);
        foreach (var (i, place) in run.BoardsData.Index())
            place.CorrectPiece = run.BoardsData.Count - i;
        foreach (int type in rows.SelectMany(static row => row))
        {
            run.PiecePlaced(type, new(1), isTutorial: false);
            run.CheckForCompletion();
        }
        run.DonutsCount = donuts;
        run.CurrentDonutsUsed = isNew ? 0 : 1;
        change?.Invoke(run);
        device.Preferences.SetText("DonutCrazeUserState", Json.Write(run));
        var system = new Game(device).Events.DonutCraze;
        device.World.Root.After(1, () => UIView.Open(() => open is null ? new DonutCrazeView(system) : open(system)));
        return system;
    }

    /// <summary>Taps donuts of the tray, one after the other.</summary>
    public static void Lay(Device device, params int[] types)
    {
        for (int i = 0; i < types.Length; i++)
        {
            int type = types[i];
            device.World.Root.After(2 + 0.2f * i, () => Tap(device, type));
        }
    }

    /// <summary>The player has seen what he has won.</summary>
    public static void Take(Device device, float second) =>
        device.World.Root.After(second, () => (device.World.Root.Find<RewardStage>() as ITouchable)?.Pressed(new()));

    static void Tap(Device device, int type)
    {
        var view = device.World.Root.Find<DonutCrazeView>()!;
        var item = view.FindAll<DonutCrazeTrayItem>().First(item => item.Color.Type == type && item.State == DonutSortTrayItemState.Tray);
        ((IDonutCrazeView)view).PlacePiece(item);
    }
}
