using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;

namespace TessaSort.DevTools;

/// <summary>Plays a try of the simulator again on the board of the level in play, one stack after the other.</summary>
/// <param name="root">Where the level is.</param>
public sealed class SimulatorTester(BoardContent board, Node root)
{
    const string Tag = "SIM";

    // A stack has come to rest by then.
    const float Pace = 2;

    Routine? _replay;

    /// <summary>What the simulator has written into the log.</summary>
    public string MoveDataJson { get; set; } = "";

    public SimulatorMoveDataList MovesData { get; private set; } = new();

    public void SetupMoveData()
    {
        if (Json.TryRead<SimulatorMoveDataList>(MoveDataJson, out var moves))
            MovesData = moves;
        else
            Log.Error(Tag, "These are no moves.");
    }

    /// <summary>Plays all of them, as fast as one can follow, or as many as there is time for before the level is left.</summary>
    public void Replay(SimulatorMoveDataList moves)
    {
        MovesData = new() { Moves = [.. moves.Moves] };
        _replay?.Stop();
        _replay = root.Find<TessaSortMerge>()?.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            while (MovesData.Moves.Count > 0)
            {
                NextMove();
                yield return Wait.Seconds(Pace);
            }
        }
    }

    public void NextMove()
    {
        if (root.Find<TessaSortMerge>() is not { } merge)
            return;
        if (MovesData.NextMove() is not { } move)
        {
            Log.Error(Tag, "No More Moves");
            return;
        }
        if (!board.GridSystem.Cells.TryGetValue((move.Row, move.Col), out var cell) || !cell.IsAvailable)
        {
            Log.Error(Tag, $"There is no room at {move.Row}, {move.Col}.");
            return;
        }
        board.GridSystem.AddBlocks(move.Stack.ConvertAll(Tile), cell.Index);
        merge.AddedHex();
    }

    Block Tile(HexType type)
    {
        var tile = new Block(board);
        tile.SetType(type);
        return tile;
    }
}
