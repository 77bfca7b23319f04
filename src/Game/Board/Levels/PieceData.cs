namespace TessaSort.Board;

/// <summary>A stack of the tray, the lowest tile first.</summary>
public sealed class PieceData
{
    public HexType[] Types = [];
}
