using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Play;
using TessaSort.Level;

namespace TessaSort.Tests.Level;

/// <summary>
/// A level played by hand. Its board is drawn in rows from the far side to the near one: "-" is no cell, "." an empty one, and digits are a
/// stack, the lowest tile first. A letter before them puts something special there, with its cost and after a slash its own number:
/// "g2:011" is a stack on high grass, "f3" a box of three cans.
/// </summary>
sealed class PlayedLevel : IGameLoop, IDisposable
{
    static readonly Dictionary<char, CellState> States = new()
    {
        ['g'] = CellState.Grass,
        ['f'] = CellState.FridgeCan,
        ['w'] = CellState.Wood,
        ['i'] = CellState.Ice,
        ['c'] = CellState.Cost,
        ['h'] = CellState.LockHighRise,
    };

    readonly LevelConfig _config;

    public PlayedLevel(string[] rows, int target = 1000, string[]? tray = null)
    {
        _config = new()
        {
            Name = "test",
            Goals = [new(LevelGoalType.AnyColor, target), default, default, default],
            LevelData = new()
            {
                Cells = [.. Cells(rows)],
                Pieces = [.. (tray ?? ["0", "1", "2"]).Select(stack => new PieceData { Types = [.. Colors(stack)] })],
            },
        };
        Player = new(device =>
        {
            Statics.Begin(device);
            var app = new AppContent(device);
            var level = new LevelContent(device, new(device, app));
            var camera = device.World.Root.Add(new Camera { Position = new(0, 26.33f, -16.24f), Angles = new(65, 0, 0) });
            Loop = new(level, device, this, device.World.Root.Add(new GameHud(level)), camera);
            Loop.SetupLevelConfig();
            device.World.Root.Add(Loop);
            Board = level.Board;
            return null;
        });
        Player.Wait(1);
    }

    public Player Player { get; }

    public GameLoop Loop { get; private set; } = null!;

    public BoardContent Board { get; private set; } = null!;

    public List<string> Heard { get; } = [];

    /// <summary>The stacks of the board as they were drawn, in the same order.</summary>
    public string Stacks => string.Join(' ', Board.GridSystem.Cells.Values.Select(cell => Text(cell.GetHexTypes)));

    public string TrayStacks => string.Join(' ', Loop.Tray.TrayItems.Select(item => Text(item.PieceData)));

    public Vector2 PlaceOf(int row, int col) => Camera.ToCanvas(Board.GridSystem.CellPosAtIndex((row, col)));

    /// <summary>Where the finger is when its stack hangs over a cell.</summary>
    public Vector2 HeldOver(int row, int col) =>
        Camera.ToCanvas((Board.GridSystem.CellPosAtIndex((row, col)) - Vector3.UnitZ) with { Y = 0 });

    /// <summary>Drags the stack of a slot so that it hangs over a cell, and lets go.</summary>
    public void Put(int slot, int row, int col) =>
        Player.Drag(Camera.ToCanvas(Loop.Tray.TrayItems[slot].WorldPosition), HeldOver(row, col));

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

    static IEnumerable<CellData> Cells(string[] rows)
    {
        for (int i = 0; i < rows.Length; i++)
        {
            string[] stacks = rows[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            for (int col = 0; col < stacks.Length; col++)
            {
                if (stacks[col] == "-")
                    continue;
                var cell = CellOf(stacks[col]);
                (cell.Row, cell.Col) = (rows.Length - 1 - i, col);
                yield return cell;
            }
        }
    }

    static CellData CellOf(string word)
    {
        var cell = new CellData { Types = [.. Colors(word.Split(':')[^1])] };
        if (!States.TryGetValue(word[0], out cell.State))
            return cell;
        string[] numbers = word[1..].Split(':')[0].Split('/');
        int.TryParse(numbers[0], out cell.Cost);
        if (numbers.Length > 1)
            cell.Probability = int.Parse(numbers[1]);
        if (!word.Contains(':'))
            cell.Types.Clear();
        return cell;
    }

    static IEnumerable<HexType> Colors(string stack) => stack.Where(char.IsDigit).Select(color => HexTypes.TypeFromInt(color - '0'));

    static string Text(IReadOnlyCollection<HexType> types) =>
        types.Count == 0 ? "." : string.Concat(types.Select(type => HexTypes.IntFromType(type)));
}
