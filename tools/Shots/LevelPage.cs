using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Level;

namespace TessaSort.Shots;

/// <summary>A level in play, without the display over it.</summary>
sealed class LevelPage : Node, IGameLoop
{
    readonly LevelConfig? _config;
    readonly string[] _stacks;
    readonly LevelGoal[] _goals;

    public LevelPage(Device device, params string[] stacks)
        : this(device, null, stacks) { }

    public LevelPage(Device device, LevelConfig? config, params string[] stacks)
    {
        _config = config;
        _stacks = stacks;
        _goals =
        [
            .. new[] { ('g', LevelGoalType.Grass), ('w', LevelGoalType.Wood), ('i', LevelGoalType.Ice), ('f', LevelGoalType.FridgeCan) }
                .Where(goal => stacks.Any(stack => stack.Contains(goal.Item1)))
                .Select(goal => new LevelGoal(goal.Item2, 3)),
            default,
        ];
        Statics.Begin(device);
        var app = new AppContent(device);
        Level = new LevelContent(device, new(device, app));
        var camera = Add(new LevelScene(Level.Board)).Camera;
        var loop = new GameLoop(Level, device, this, Add(new GameHud(Level)), camera);
        loop.SetupLevelConfig();
        Add(loop);
    }

    public LevelContent Level { get; }

    public LevelConfig GetLevelConfig(string levelHash)
    {
        if (_config is not null)
            return _config;
        var config = new LevelConfig { Goals = [new(LevelGoalType.AnyColor, 200), .. _goals] };
        var place = (Row: 0, Col: 0);
        for (int i = 0; i < _stacks.Length; i++)
        {
            if (i > 0)
                place = HexFlatTop.GetNeighbours((0, 0))[i - 1];
            config.LevelData.Cells.Add(
                new()
                {
                    Row = place.Row,
                    Col = place.Col,
                    State = _stacks[i] switch
                    {
                        [.., 'g'] => CellState.Grass,
                        ['f', ..] => CellState.FridgeCan,
                        [.., 'w'] => CellState.Wood,
                        [.., 'i'] => CellState.Ice,
                        [.., 'c'] => CellState.Cost,
                        [.., 'h'] => CellState.LockHighRise,
                        _ => CellState.Open,
                    },
                    Cost = _stacks[i] switch
                    {
                        [.., 'c' or 'h'] => 40,
                        [.., 'g' or 'w' or 'i'] => _stacks[i].Count(char.IsLetter),
                        _ => _stacks[i].Length,
                    },
                    Probability = _stacks[i].EndsWith('o') ? 1 : 0,
                    Types = [.. _stacks[i].Where(char.IsDigit).Select(color => HexTypes.TypeFromInt(color - '0'))],
                }
            );
        }
        return config;
    }

    public bool CanSave() => false;

    public void AppOpen() { }

    public void AppQuit() { }

    public void LevelStarted(bool isResume, GridSystem grid, LevelConfig levelConfig) { }

    public void Complete(int score) { }

    public void Fail(FailReason failReason) { }

    public bool Restart() => false;

    public void GameplayQuit(int score) { }

    public void Revive(FailReason failReason) { }
}
