using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Play;
using TessaSort.Level;

namespace TessaSort.Tests;

/// <summary>The way into the main menu, where most of what is tested begins.</summary>
static class Menus
{
    /// <summary>Starts a game. Who has not won anything yet is at that level, and nothing that he meets there is new to him.</summary>
    public static Game Start(Device device, int level)
    {
        var game = new Game(device);
        if (game.App.Level > 1 || level == 1)
            return game;
        game.App.Level.SetValue(level);
        game.Level.GameHudGoalDataJson.Write(new GoalProgressInfo { Indices = [.. Enum.GetValues<LevelGoalType>()] });
        return game;
    }

    /// <summary>What there is today stands at the sides of the main menu.</summary>
    /// <param name="rest">So many seconds he looks at it. It slides in for one, and cannot be hit before.</param>
    public static void WaitForMenu(this Player player, float rest = 1.5f, float atMost = 60)
    {
        player.WaitUntil(() => ((Game)player.Game!).App.MainMenu.IsFilled, atMost);
        player.Wait(rest);
    }

    /// <summary>The game is killed when it has kept all that he did, and started again.</summary>
    public static void ReturnToMenu(this Player player, float rest = 1.5f)
    {
        player.Frame();
        player.KillAndRestart();
        player.WaitForMenu(rest);
    }

    /// <summary>He returns to the menu at another time.</summary>
    public static void GoTo(this Player player, DateTime time, float rest = 1.5f)
    {
        player.Time.Calendar = new(time, default);
        player.ReturnToMenu(rest);
    }
}
