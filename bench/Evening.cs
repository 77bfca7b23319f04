using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Play;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Screens;

namespace TessaSort.Bench;

/// <summary>An evening on which all there is runs at once, and a player who takes part in everything.</summary>
sealed class Evening : IDisposable
{
    public const int Level = 160;

    readonly Hand _hand;

    public Evening()
    {
        Player = new(device =>
        {
            BringAll(device.DataFolder);
            Game = new(device);
            Begin(Game);
            return Game;
        });
        _hand = new(Player, new(1));
    }

    public Player Player { get; }

    public Game Game { get; private set; } = null!;

    MainMenuView? Menu => Player.World.Root.Find<MainMenuView>();

    /// <summary>All events come on all days.</summary>
    public static void BringAll(string dataFolder)
    {
        string folder = Path.Combine(dataFolder, "remote");
        Directory.CreateDirectory(folder);
        var all = Enum.GetNames<GameEventType>().Select(static type => $$"""{"Type": "{{type}}", "StartDay": 1, "EndDay": 31}""");
        File.WriteAllText(
            Path.Combine(folder, "GameEventsConfig.json"),
            $$"""{"MaxAllowedConsecutiveEventsCount": 20, "GameEvents": [{{string.Join(", ", all)}}]}"""
        );
        // He builds when he likes, and the menu does not wait for it.
        File.WriteAllText(Path.Combine(folder, "MetaFlowConfig.json"), """{"IsOptionalMetaFlowEnabled": true}""");
    }

    /// <summary>Nothing is new to him, or it would be explained.</summary>
    public static void Begin(Game game)
    {
        game.App.Level.SetValue(Level);
        game.Level.GameHudGoalDataJson.Write(new GoalProgressInfo { Indices = [.. Enum.GetValues<LevelGoalType>()] });
    }

    /// <summary>He joins what he has been invited to.</summary>
    public static void JoinAll(Game game)
    {
        foreach (var one in game.LiveOps.GameEventsConfig.Events.OfType<IGameEvent>().ToArray())
            if (!one.IsActive && one.CanStart(isItsDay: true))
            {
                one.MainMenuIconPressed();
                one.InviteAccepted();
            }
    }

    /// <summary>Closes what has opened by itself, and tells whether there was anything.</summary>
    public static bool CloseAll(Device device)
    {
        var views = device.World.Root.FindAll<UIView>().Where(static view => view.IsActive).ToArray();
        foreach (var view in views)
            if (view is not RewardStage)
                view.Close();
            else
            {
                device.Pointer.Press(default);
                device.Pointer.Release(default);
            }
        return views.Length > 0;
    }

    /// <summary>Whatever opens by itself is closed, until the menu is his.</summary>
    public void GoToMenu() =>
        Player.WaitUntil(
            () =>
            {
                CloseAll(Player.Device);
                return Menu is { IsActive: true, IsLeaving: false } && Game.App.MainMenu.IsFilled && !Loading.IsOn;
            },
            atMost: 600
        );

    public void PlayLevel()
    {
        Game.App.DebuggerOptions.Run("RefillLives");
        Player.WaitUntil(() =>
        {
            CloseAll(Player.Device);
            if (Menu is { IsActive: true, IsLeaving: false } menu)
                menu.PlayLevel();
            return Game.Level.GameState.GameLoop is { IsBuilt: true } && !Loading.IsOn;
        });
        for (int turn = 0; Menu is not { IsActive: true }; turn++)
        {
            if (!_hand.PutStack(Game.Board, 0.3f))
                CloseAll(Player.Device);
            Player.Wait(1);
            // Some levels are too much for him.
            if (turn == 100)
                Game.App.DebuggerOptions.Run("LevelComplete");
        }
    }

    public void Dispose() => Player.Dispose();
}
