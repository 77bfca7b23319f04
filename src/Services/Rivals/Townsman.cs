namespace TessaSort.Services;

/// <summary>
/// Somebody who plays the game without being anybody. All that he ever does follows from his seed: <see cref="Wins"/> says how many levels
/// he had won at any time, so nobody has to remember it.
/// </summary>
sealed class Townsman(Chance chance, string country, double hoursAhead, DateTime firstDay)
{
    // In a day, in the middle of all people.
    const double Levels = 5.5;
    const double MostLevels = 60;

    // People differ from each other, and so do their weeks and days.
    const double Spread = 0.8;
    const double WeekSpread = 0.5;
    const double DaySpread = 0.4;

    // A Monday before all of them.
    static readonly DateTime Origin = new(2015, 1, 5);

    // How much of his day somebody has played when each hour begins: little at night, much in the evening.
    static readonly double[] Hours = Sums(2, 1, 0.4, 0.2, 0.2, 0.4, 1, 2, 3, 3, 3, 3.5, 4.5, 4, 3, 3, 4, 5.5, 7, 9, 11, 11, 8, 4);

    readonly double _winsADay =
        Math.Min(MostLevels, Levels * Math.Exp(Spread * chance.Bell(Topic.Pace))) * (0.6 + 0.3 * chance[Topic.Skill]);

    // Some get up early.
    readonly double _ahead = (hoursAhead + 4 * chance[Topic.Rising] - 2) / 24;

    public Chance Chance => chance;

    public string Country => country;

    public DateTime FirstDay => firstDay;

    public bool IsMan => chance[Topic.Man] < 0.5;

    public string Name { get; } = Names.Make(chance.Of(Topic.Name), country, chance[Topic.Man] < 0.5);

    /// <summary>How much he plays, compared with others: 0 in the middle, rarely beyond 2.</summary>
    public double Zeal => chance.Bell(Topic.Pace);

    /// <summary>The share of his games that he wins.</summary>
    public double WinRate => 0.6 + 0.3 * chance[Topic.Skill];

    /// <summary>How many levels he has won between two times. More time never makes it fewer.</summary>
    public int Wins(DateTime from, DateTime to) => Math.Max(0, Count(to) - Count(from < firstDay ? firstDay : from));

    /// <summary>Where he stands in the game.</summary>
    public int Level(DateTime time) => 1 + Wins(firstDay, time);

    /// <summary>What he has scored since a day began, by the rules of an event in which wins in a row count more and more.</summary>
    public int Score(DateTime day, DateTime time, int points, IReadOnlyList<int> multipliers)
    {
        int score = 0;
        int inARow = 0;
        int first = Count(day);
        for (int win = first; win < first + Wins(day, time); win++)
        {
            // He has lost on the way to it.
            if (chance.Of(Topic.Games)[win] >= WinRate)
                inARow = 0;
            score += points * (multipliers.Count == 0 ? 1 : multipliers[Math.Min(inARow, multipliers.Count - 1)]);
            inARow++;
        }
        return score;
    }

    // What somebody like him would have won since long before.
    int Count(DateTime time)
    {
        double days = (time - Origin).TotalDays + _ahead;
        int week = (int)Math.Floor(days / 7);
        double day = days - 7 * week;
        double played = 0;
        double all = 0;
        for (int i = 0; i < 7; i++)
        {
            double share = Math.Exp(DaySpread * chance.Of(Topic.Days).Bell(7 * week + i));
            all += share;
            played += share * Played(day - i);
        }
        int before = Before(week);
        return before + (int)((Before(week + 1) - before) * (played / all));
    }

    int Before(int week) => (int)(7 * _winsADay * (week + WeekSpread * chance.Of(Topic.Weeks)[week]));

    static double Played(double day)
    {
        if (day is <= 0 or >= 1)
            return day <= 0 ? 0 : 1;
        var (hour, part) = ((int)(24 * day), 24 * day % 1);
        return Hours[hour] + part * (Hours[hour + 1] - Hours[hour]);
    }

    static double[] Sums(params double[] hours) => [.. Enumerable.Range(0, 25).Select(hour => hours.Take(hour).Sum() / hours.Sum())];

    /// <summary>What chance is asked about him. These numbers never change their meaning.</summary>
    static class Topic
    {
        public const int Pace = 0;
        public const int Skill = 1;
        public const int Rising = 2;
        public const int Man = 3;
        public const int Days = 4;
        public const int Weeks = 5;
        public const int Games = 6;
        public const int Name = 7;
    }
}
