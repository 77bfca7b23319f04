namespace TessaSort.Board;

/// <summary>The colour of a tile, or a set of colours.</summary>
[Flags]
public enum HexType
{
    None = 0,
    Red = 1,
    Green = 2,
    Blue = 4,
    Yellow = 8,
    Purple = 16,
    Aqua = 32,
    White = 64,
    Black = 128,

    /// <summary>No colour but a tile that drives: it is never sorted or cleared.</summary>
    Car = 256,
}
