namespace TessaSort.Tests.App;

/// <summary>
/// What is a player's by the plain rules, on whatever device he plays. Coins that he wins and spends count as often as it happens, the gift of a
/// day once. Of each season and each week he has what he has ever reached in it, with a pass twice, and every pass that he pays for is good for
/// a season.
/// </summary>
sealed class PlainProgress(string name)
{
    public const int GiftOfDay = 7;

    // Of a copy, what its device had, and what of that was paid for the runs that are still listed here.
    int[] _before = [];
    int[] _paid = [0, 0, 0, 0];

    public string Name => name;

    public int Level { get; set; }

    public int Coins { get; set; }

    public int Passes { get; set; }

    public HashSet<DateTime> Days { get; private init; } = [];

    /// <summary>A device may have taken it and not told of it when this was copied.</summary>
    public HashSet<DateTime> UnknownDays { get; private init; } = [];

    /// <summary>The best that was reached, by the run's number.</summary>
    public Dictionary<int, int> Seasons { get; private init; } = [];

    public Dictionary<int, int> Weeks { get; private init; } = [];

    public HashSet<int> SeasonsWithPass { get; private init; } = [];

    /// <summary>Coins, and one of the other three for each step of a season, for what a pass opens there, and for each chest of a week.</summary>
    /// <param name="atStart">What everybody begins with.</param>
    public int[] Purses(int[] atStart)
    {
        int[] won = [Coins + Days.Count * GiftOfDay, .. Steps()];
        int[] before = _before.Length > 0 ? _before : atStart;
        return [.. won.Select((count, i) => before[i] + count - _paid[i])];
    }

    /// <summary>Who signs out where his account began leaves a copy there. From then on they have nothing to do with each other.</summary>
    /// <param name="season">The running one, or 0, and what its device has taken of it.</param>
    /// <param name="week">The same.</param>
    public PlainProgress Copy(
        int level,
        int[] purses,
        int waitingPasses,
        (int Run, int Steps, int PassSteps) season,
        (int Run, int Chests) week
    )
    {
        var copy = new PlainProgress($"a copy of {name}")
        {
            Level = level,
            UnknownDays = [.. Days, .. UnknownDays],
            Seasons = Without(Seasons, season.Run),
            Weeks = Without(Weeks, week.Run),
            SeasonsWithPass = [.. SeasonsWithPass],
            Passes = SeasonsWithPass.Count + waitingPasses,
            _before = purses,
        };
        int[] earlier = copy.Steps();
        copy._paid = [0, earlier[0] + season.Steps, earlier[1] + season.PassSteps, earlier[2] + week.Chests];
        return copy;
    }

    static Dictionary<int, int> Without(Dictionary<int, int> runs, int run) => runs.Where(one => one.Key != run).ToDictionary();

    int[] Steps() => [Seasons.Values.Sum(), SeasonsWithPass.Sum(run => Seasons.GetValueOrDefault(run)), Weeks.Values.Sum()];
}
