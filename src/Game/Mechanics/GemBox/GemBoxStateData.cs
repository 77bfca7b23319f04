using TessaSort.Board;

namespace TessaSort.Mechanics;

sealed class GemBoxStateData : IOwing
{
    /// <summary>Asked for by clears and hits, and still in the cart.</summary>
    public int GemsToThrow;

    ref int IOwing.Owed => ref GemsToThrow;
}
