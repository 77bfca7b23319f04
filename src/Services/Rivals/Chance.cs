namespace TessaSort.Services;

/// <summary>Chance that falls the same way on every device and in every version: who asks the same gets the same.</summary>
readonly record struct Chance(ulong Seed)
{
    /// <summary>From 0 to less than 1.</summary>
    public double this[long question] => (Of(question).Seed >> 11) * (1.0 / (1L << 53));

    /// <summary>Chance of its own for something.</summary>
    public Chance Of(long thing)
    {
        ulong mixed = Seed + 0x9E3779B97F4A7C15 * ((ulong)thing + 1);
        mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return new(mixed ^ (mixed >> 31));
    }

    public Chance Of(string thing) => thing.Aggregate(this, static (chance, letter) => chance.Of(letter));

    public int Pick(long question, int count) => (int)(this[question] * count);

    /// <summary>Around 0, as people differ from each other: seldom beyond 2.</summary>
    public double Bell(long question)
    {
        var draws = Of(question);
        return Math.Sqrt(-2 * Math.Log(1 - draws[0])) * Math.Cos(2 * Math.PI * draws[1]);
    }
}
