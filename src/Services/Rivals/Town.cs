namespace TessaSort.Services;

/// <summary>
/// The people against whom the player plays wherever a server ranks him: some 2,000 at any time, the same on every device. Each quarter of
/// the year some leave and others come, so that there are beginners, too.
/// </summary>
/// <param name="home">Where the player lives, and many of them.</param>
sealed class Town(string home)
{
    // Some have the name of another one, and are left out.
    const int Places = 2500;
    const double Neighbours = 0.3;
    const double MostVisitorsFromHere = 0.7;
    const int LongestStay = 8;

    static readonly Chance Seed = new(2015);

    // Two letters, how many of a hundred live there, and how far their clocks are ahead of UTC. A new one takes his share from the one above him:
    // so everybody else stays where he lives.
    static readonly (string Code, int Share, double HoursAhead)[] Countries =
    [
        ("US", 22, -6),
        ("MX", 2, -6),
        ("FR", 4, 1),
        ("JP", 2, 9),
        ("BR", 9, -3),
        ("PT", 1, 0),
        ("ES", 2, 1),
        ("GB", 9, 0),
        ("IT", 2, 1),
        ("DE", 7, 1),
        ("AT", 1, 1),
        ("CH", 1, 1),
        ("SE", 1, 1),
        ("TR", 6, 3),
        ("RU", 2, 3),
        ("IN", 7, 5.5),
        ("KR", 1, 9),
        ("CA", 6, -5),
        ("PK", 4, 5),
        ("AU", 4, 10),
        ("NL", 4, 1),
        ("AR", 3, -3),
    ];

    readonly Dictionary<int, Townsman[]> _people = [];

    public string Home => home;

    /// <summary>Who lives there in a quarter of the year.</summary>
    public IReadOnlyList<Townsman> PeopleOf(Season season)
    {
        if (!_people.TryGetValue(season.Number, out var people))
            _people[season.Number] = people = [
                .. Enumerable.Range(0, Places).Select(place => PersonAt(place, season.Number)).DistinctBy(static person => person.Name),
            ];
        return people;
    }

    /// <summary>People who are ranked nowhere, and others each time, most of them from the player's country.</summary>
    public IEnumerable<Townsman> Visitors(DateTime now)
    {
        var chance = Seed.Of(now.Ticks);
        for (int i = 0; ; i++)
            yield return Make(chance.Of(i), MostVisitorsFromHere, now.AddDays(-1 - 400 * chance[-1 - i]));
    }

    Townsman PersonAt(int place, int season)
    {
        var chance = Seed.Of(place);
        int stay = 1 + chance.Pick(0, LongestStay);
        int shift = chance.Pick(1, stay);
        int generation = (season + shift) / stay;
        var came = new Season(generation * stay - shift);
        chance = chance.Of(2).Of(generation);
        return Make(chance, Neighbours, came.Start.AddDays((came.End - came.Start).TotalDays * chance[-1]));
    }

    Townsman Make(Chance chance, double neighbours, DateTime firstDay)
    {
        var (country, _, hoursAhead) =
            chance[-2] < neighbours ? Countries.FirstOrDefault(one => one.Code == home, (home, 0, 1)) : Elsewhere(chance[-3]);
        return new(chance, country, hoursAhead, firstDay);
    }

    static (string Code, int Share, double HoursAhead) Elsewhere(double draw)
    {
        double left = draw * Countries.Sum(static country => country.Share);
        return Countries.First(country => (left -= country.Share) < 0);
    }
}
