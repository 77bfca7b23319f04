namespace TessaSort.Board;

/// <summary>A stack whose number can be shown.</summary>
public interface ICellNumberListener
{
    int GetTopTypeCount { get; }

    int GetBlocksCount { get; }

    bool CanShowNumber { get; }

    HexType GetTopTypeHex { get; }
}
