using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>All stacks of an attempt, in their order. Its text is what the log has, and what <see cref="SimulatorTester"/> plays again.</summary>
public sealed class SimulatorMoveDataList
{
    public List<SimulatorMoveData> Moves = [];

    public void Add((int Row, int Col) index, HexType[] stack) =>
        Moves.Add(
            new()
            {
                Row = index.Row,
                Col = index.Col,
                Stack = [.. stack],
            }
        );

    /// <summary>Takes the first; null when there is none left.</summary>
    public SimulatorMoveData? NextMove()
    {
        if (Moves.Count == 0)
            return null;
        var move = Moves[0];
        Moves.RemoveAt(0);
        return move;
    }
}
