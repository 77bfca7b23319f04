namespace TessaSort.Engine.Tests;

static class Garbage
{
    /// <summary>
    /// The bytes that some work allocates each time it is done. The runtime now and then allocates for itself on any thread, so the
    /// least of several runs counts.
    /// </summary>
    public static long Of(Action work)
    {
        long least = long.MaxValue;
        for (int run = 0; run < 5; run++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
