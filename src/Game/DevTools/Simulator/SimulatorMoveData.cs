using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>A stack, its lowest tile first, and where it was put.</summary>
public sealed class SimulatorMoveData
{
    public int Row;
    public int Col;
    public List<HexType> Stack = [];
}
