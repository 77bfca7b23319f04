namespace TessaSort.App;

/// <summary>Chance that is the same on every device: a number and a seed always give the same result.</summary>
public static class Noise
{
    const ulong noise1 = 0xB5297A4D;
    const ulong noise2 = 0x68E31DA4;
    const ulong noise3 = 0x1B56C4E9;
    const ulong cap = 0xFFFFFFFF;

    /// <summary>From 0 to 1.</summary>
    public static float Probability(int number, int seed)
    {
        ulong x = unchecked((ulong)number * noise1 + (ulong)seed);
        x ^= x >> 8;
        x += noise2;
        x ^= x << 8;
        x *= noise3;
        x ^= x >> 8;
        return MathF.Min((float)(double)(x % cap) / (1L << 32), 1);
    }

    public static int Random(int number, int seed, int maxExclusive) => (int)(Probability(number, seed) * maxExclusive % maxExclusive);

    public static int Random(int number, int seed, int minInclusive, int maxExclusive) =>
        minInclusive + Random(number, seed, maxExclusive - minInclusive);
}
