using TessaSort.Engine.Pictures;

namespace TessaSort.Board;

/// <summary>The tiles' colours, in the order of their numbers, and last the car.</summary>
public static class BlockColorConfig
{
    public static readonly IReadOnlyList<BlockStyleInfo> BlockInfos =
    [
        new(Color.Rgb(0xF4485E), new Art("heart")),
        new(Color.Rgb(0x43C968), new Art("clover")),
        new(Color.Rgb(0x3D8BFF), new Art("drop")),
        new(Color.Rgb(0xFFC62E), new Art("star")),
        new(Color.Rgb(0xA45CF0), new Art("diamond")),
        new(Color.Rgb(0x34D0DE), new Art("wave")),
        new(Color.Rgb(0xF4F0FF), new Art("snow")) { SymbolColor = Color.Rgb(0x9A8FD0) },
        new(Color.Rgb(0x4A4560), new Art("moon")),
        new(Color.White, new Art("play")),
    ];

    /// <summary>Red for a number that is none.</summary>
    public static BlockStyleInfo GetStyleForIndex(int index) => BlockInfos[index >= 0 && index < BlockInfos.Count ? index : 0];

    public static BlockStyleInfo StyleOf(HexType type) => GetStyleForIndex(HexTypes.IntFromType(type));
}
