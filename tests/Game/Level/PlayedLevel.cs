using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Play;
using TessaSort.Level;

namespace TessaSort.Tests.Level;

/// <summary>A level drawn in the words of <see cref="DrawnLevel"/> and played by hand.</summary>
sealed class PlayedLevel : IGameLoop, IDisposable
{
    readonly LevelConfig _config;

    public PlayedLevel(string[] rows, string[]? tray = null, string[]? goals = null)
        : this(DrawnLevel.Of(rows, tray, goals)) { }

    public PlayedLevel(LevelConfig config)
    {
        _config = config;
        Player = new(device =>
        {
            Statics.Begin(device);
            var app = new AppContent(device);
            var level = new LevelContent(device, new(device, app), new(device, app), new());
            (level.Board.SaveSystem.IsAdShown, level.Board.SaveSystem.IsPurchasing) = (static () => false, static () => false);
            var camera = device.World.Root.Add(new Camera { Position = new(0, 26.33f, -16.24f), Angles = new(65, 0, 0) });
            Loop = new(level, device, this, device.World.Root.Add(new GameHud(level)), camera);
            Loop.SetupLevelConfig();
            device.World.Root.Add(Loop);
            Content = level;
            return null;
        });
        Player.Wait(1);
    }

    public Player Player { get; }

    public GameLoop Loop { get; private set; } = null!;

    public LevelContent Content { get; private set; } = null!;

    public BoardContent Board => Content.Board;

    public List<string> Heard { get; } = [];

    /// <summary>The stacks of the board as they were drawn, in the same order.</summary>
    public string Stacks => string.Join(' ', Board.GridSystem.Cells.Values.Select(cell => DrawnLevel.Text(cell.GetHexTypes)));

    public Cell this[int row, int col] => Board.GridSystem.Cells[(row, col)];

    /// <summary>How much the level has collected for a goal.</summary>
    public int Achieved(LevelGoalType goal) => Board.LevelGoalTracker.GetGoalForType(goal)!.Achieved;

    public string TrayStacks => string.Join(' ', Loop.Tray.TrayItems.Select(item => DrawnLevel.Text(item.PieceData)));

    public Vector2 PlaceOf(int row, int col) => Camera.ToCanvas(Board.GridSystem.CellPosAtIndex((row, col)));

    /// <summary>Drags the stack of a slot to a cell, and lets go.</summary>
    public void Put(int slot, int row, int col) => Player.Drag(Camera.ToCanvas(Loop.Tray.TrayItems[slot].WorldPosition), PlaceOf(row, col));

    /// <summary>
    /// Plays sensibly until the level is won, by turns on a quick machine and on a slow one, and closes or kills the game again and again in
    /// the middle of whatever goes on. What had been earned is there again afterwards, and not more of it.
    /// </summary>
    public void PlayToEnd()
    {
        var random = new Random(1);
        var hand = new Hand(Player, random);
        for (int turn = 1; !Heard.Exists(word => word.StartsWith("won")); turn++)
        {
            Assert.True(turn < 300 && !Loop.IsFail, $"The level was not won. {Stacks}");
            hand.PutStack(Board, 0.2f);
            Player.Wait(2 * random.NextSingle());
            if (turn % 5 != 0 || Loop.IsComplete)
                continue;
            int[] earned = Earned();
            if (random.Next(2) == 0)
                Player.Restart();
            else
            {
                // The board is kept when it has come to rest.
                Player.Wait(3);
                Player.WaitUntil(() => IsAtRest);
                Player.Frame();
                if (Loop.IsComplete)
                    continue;
                earned = Earned();
                Player.KillAndRestart();
            }
            Player.Wait(1);
            Assert.Equal(earned, Earned());
            Player.FramesPerSecond = 75 - Player.FramesPerSecond;
        }
        Assert.Empty(Player.Errors);

        int[] Earned() => [.. Board.LevelGoalTracker.Goals.Where(goal => goal.Type > LevelGoalType.Black).Select(goal => goal.Achieved)];
    }

    public void Dispose() => Player.Dispose();

    public LevelConfig GetLevelConfig(string levelHash) => _config;

    public bool CanSave() => true;

    public void AppOpen() { }

    public void AppQuit() { }

    public void LevelStarted(bool isResume, GridSystem grid, LevelConfig levelConfig) => Heard.Add(isResume ? "resumed" : "started");

    public void Complete(int score) => Heard.Add($"won with {score}");

    public void Fail(FailReason failReason) => Heard.Add($"lost: {failReason}");

    public bool Restart() => false;

    public void GameplayQuit(int score) { }

    public void Revive(FailReason failReason) { }

    Camera Camera => Player.Find<Camera>();

    bool IsAtRest =>
        Player.Find<TessaSortMerge>() is { IsSorting: false, IsMerging: false, ShouldCheckSort: false, ShouldCheckMerge: false };
}
