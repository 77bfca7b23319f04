using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Level;

namespace TessaSort.DevTools;

/// <summary>Plays a try of the simulator again on the board of the level in play, one stack after the other.</summary>
/// <param name="root">Where the level is.</param>
public sealed class SimulatorTester(BoardContent board, Node root)
{
    const string Tag = "SIM";

    // So that one can follow.
    const float Pace = 0.5f;

    Routine? _replay;

    // How many of the stacks that were in the tray together are still to be put down.
    int _left;

    /// <summary>What the simulator has written into the log.</summary>
    public string MoveDataJson { get; set; } = "";

    public SimulatorMoveDataList MovesData { get; private set; } = new();

    public void SetupMoveData()
    {
        if (Json.TryRead<SimulatorMoveDataList>(MoveDataJson, out var moves))
            (MovesData, _left) = (moves, 0);
        else
            Log.Error(Tag, "These are no moves.");
    }

    /// <summary>Plays all of them, each when the board is at rest. Whoever leaves the level ends it.</summary>
    public void Replay(SimulatorMoveDataList moves)
    {
        MovesData = new() { Moves = [.. moves.Moves] };
        _left = 0;
        _replay?.Stop();
        _replay = root.Find<TessaSortMerge>()?.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            while (MovesData.Moves.Count > 0)
            {
                NextMove();
                yield return Wait.Seconds(Pace);
                yield return Wait.Until(() => root.Find<GameLoop>() is { IsAtRest: true });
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
        TakeFromTray(move);
        board.GridSystem.AddBlocks(move.Stack.ConvertAll(Tile), cell.Index);
        merge.AddedHex();
    }

    // The tray has what it had then: tiles flow by what is still to come.
    void TakeFromTray(SimulatorMoveData move)
    {
        if (board.Tray is not { TrayItems: var slots } tray)
            return;
        if (_left == 0)
        {
            SimulatorMoveData[] given = [move, .. MovesData.Moves.Take(slots.Count - 1)];
            foreach (var (slot, next) in slots.Zip(given))
                slot.SpawnPiece([.. next.Stack], delay: 0);
            _left = given.Length;
        }
        _left--;
        slots.Find(slot => slot.PieceData.SequenceEqual(move.Stack))?.DestroyPieces();
        if (MovesData.Moves.Count == 0)
            tray.CheckTrayStatus();
    }

    Block Tile(HexType type)
    {
        var tile = new Block(board);
        tile.SetType(type);
        return tile;
    }
}
