using System.Numerics;

namespace TessaSort.Board;

public static class HexTypes
{
    public const int ColorCount = 8;

    /// <summary>All of the second set is also in the first.</summary>
    public static bool HasType(HexType source, HexType typeToCheck) => (source & typeToCheck) == typeToCheck;

    public static HexType GetTypeFromBlocks(IEnumerable<HexType> types) => types.Aggregate(HexType.None, (all, type) => all | type);

    /// <summary>The colour's place in tables of colours: red is 0; none is -1, a set has that of its highest member.</summary>
    public static int IntFromType(HexType type) => type <= 0 ? -1 : BitOperations.Log2((uint)type);

    public static HexType TypeFromInt(int index) => (HexType)(1 << index);
}
