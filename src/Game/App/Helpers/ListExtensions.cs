namespace TessaSort.App;

public static class ListExtensions
{
    static Random rng => Statics.Device.World.Random;

    /// <summary>Puts a list in a new order, by the game's own chance or a given one.</summary>
    public static void Shuffle<T>(this IList<T> list, Random? random = null)
    {
        for (int n = list.Count; n > 1; n--)
        {
            int k = (random ?? rng).Next(n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }

    public static T Random<T>(this IReadOnlyList<T> list) =>
        list.Count > 0 ? list[rng.Next(list.Count)] : throw new IndexOutOfRangeException("List needs at least one entry to call Random()");
}
