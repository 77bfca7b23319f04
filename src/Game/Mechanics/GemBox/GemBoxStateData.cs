namespace TessaSort.Mechanics;

sealed class GemBoxStateData
{
    /// <summary>Asked for by clears and hits, and still in the cart.</summary>
    public int GemsToThrow;
}
