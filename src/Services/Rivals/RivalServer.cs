using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// The game's ranking server as it ships: the player stands among the people of the <see cref="Town"/>. Of them nothing is kept; of him, what
/// his device told last in each season.
/// </summary>
public sealed class RivalServer
{
    const string Season = "CurrentLeaderboardKey";
    const string Country = "CountryCode";
    const string Clock = "Clock";
    const int ListLength = 1000;
    const int BestLength = 10;
    const int PastSeasons = 4;
    const int Profiles = 100;
    const int RowsAFrame = 50;

    // Whoever was ahead by more had a wrong clock, and has put it right.
    static readonly TimeSpan MostAhead = TimeSpan.FromDays(30);

    readonly GameServer _server;
    readonly ICloudDocuments _cloud;
    readonly Passport _passport = new();
    readonly Town _town;
    readonly ArcheryGroups _groups;
    DateTime? _told;

    public RivalServer(GameServer server, EmbeddedCloudDocuments cloud, IRemoteSettings settings)
    {
        (_server, _cloud, _town) = (server, cloud, new(server.Country is { Length: 2 } country ? country : "US"));
        _groups = new(_town, _passport, cloud, settings);
        server.Answer("/api/level-complete", LevelComplete);
        server.Answer("/api/leaderboard/fetch", Fetch);
        server.Answer("/api/leaderboard/hall-of-fame", HallOfFame);
        server.Answer("/api/users/get-random-profiles", RandomProfiles);
        server.Answer("/events/get-bucket", _groups.Join);
        cloud.Composed[ArcheryGroups.Collection] = async id => await _groups.Read(id, await Now());
    }

    /// <summary>What there is to show oneself with, as the game knows it. It is asked when somebody is first seen.</summary>
    public Func<Wardrobe> Wardrobe
    {
        set => _passport.Wardrobe = new(value);
    }

    /// <summary>Nobody plays under this name any more. If somebody does again, his next won level brings it back.</summary>
    /// <param name="heir">Who has its places from now on.</param>
    public async Task Leave(string id, string? heir = null)
    {
        var season = new Season(await Now());
        var writes = new List<CloudWrite>();
        for (int ago = heir is null ? 0 : PastSeasons; ago >= 0; ago--)
        {
            string seats = CollectionOf(new Season(season.Number - ago).Key);
            var seat = await _cloud.Get(seats, id);
            if (heir is not null && seat.Fields.Count > 0)
                writes.Add(new(seats, heir, seat.Fields));
            writes.Add(new(seats, id, new Dictionary<string, object?>(), IsMerged: false));
        }
        await _cloud.Commit(writes);
    }

    // Who does not say where he lives lives here.
    string CountryOf(string? told) => told is { Length: 2 } ? told : _town.Home;

    static string CollectionOf(string season) => $"Leaderboards/{season}/Users";

    async Task<object> LevelComplete(string text)
    {
        var told = Json.Read<Dictionary<string, object?>>(text);
        if (told.GetValueOrDefault("UserId") is not string { Length: > 0 } id || told.GetValueOrDefault(Season) is not string season)
            return new ServerReply(400, "Nobody has won this level.");
        var record = PublicRecord.Of(told);
        record[Country] = CountryOf(told.GetValueOrDefault(Country) as string);
        await _cloud.Commit([new(CollectionOf(season), id, record, IsMerged: false)]);
        await _groups.Keep(id, record);
        return new { status = "success" };
    }

    async Task<object> Fetch(string text)
    {
        var question = Json.Read<Question>(text);
        var now = await Now();
        string? country = question.Type == "local" ? CountryOf(question.CountryCode) : null;
        return new { status = "success", data = new { Users = await Rank(new Season(now), now, ListLength, country) } };
    }

    async Task<object> HallOfFame(string _)
    {
        var now = await Now();
        var data = new OrderedDictionary<string, object>();
        for (int ago = PastSeasons; ago > 0; ago--)
        {
            var season = new Season(new Season(now).Number - ago);
            data[season.Key] = await Rank(season, season.End, BestLength);
        }
        return new { status = "success", data };
    }

    async Task<object> RandomProfiles(string _)
    {
        var now = await Now();
        var people = _town.Visitors(now).DistinctBy(static person => person.Name).Take(Profiles);
        return new { status = "success", data = await Write(people.Select(person => new Place(0, score => RowOf(person, now, score)))) };
    }

    /// <summary>The best of a season until a time. Of two with the same score, the player stands behind.</summary>
    async Task<List<JsonText>> Rank(Season season, DateTime time, int count, string? country = null)
    {
        var players = await _cloud.Find(CollectionOf(season.Key), Season, [season.Key]);
        var names = PublicRecord.NamesOf(players.Select(static player => player.Fields));
        var rivals = _town
            .PeopleOf(season)
            .Where(person => (country is null || person.Country == country) && !names.Contains(person.Name))
            .Select(person => new Place(person.Wins(season.Start, time), score => RowOf(person, time, score)));
        return await Write(
            rivals
                .Concat(
                    players
                        .Where(IsRanked)
                        .Select(player => new Place(ScoreOf(player), score => PublicRecord.ToRow(player.Fields, player.Id, score)))
                )
                .Where(static place => place.Score > 0)
                .OrderByDescending(static place => place.Score)
                .Take(count)
        );

        bool IsRanked(CloudDocument player) => country is null || player.Fields.GetValueOrDefault(Country) as string == country;
    }

    // A thousand rows within one frame would be felt.
    static async Task<List<JsonText>> Write(IEnumerable<Place> places)
    {
        var rows = new List<JsonText>();
        foreach (var part in places.Chunk(RowsAFrame))
        {
            await Task.Yield();
            rows.AddRange(part.Select(static place => new JsonText(Json.Write(place.Row(place.Score)))));
        }
        return rows;
    }

    Dictionary<string, object?> RowOf(Townsman person, DateTime time, int score) =>
        PublicRecord.ToRow(_passport.RecordOf(person, time), Passport.IdOf(person), score);

    static int ScoreOf(CloudDocument player) =>
        player.Fields.GetValueOrDefault("Score") is long score ? (int)Math.Clamp(score, 0, int.MaxValue) : 0;

    /// <summary>
    /// The server's time, or the latest that anybody was told in its season, so that nobody loses what he had won. The season is always that
    /// of the clock as it is now.
    /// </summary>
    async Task<DateTime> Now()
    {
        _told ??= await Recall();
        var now = _server.Now;
        if (_told >= now && _told < now + MostAhead && new Season(_told.Value).Key == new Season(now).Key)
            return _told.Value;
        _told = now;
        Remember(now);
        return now;
    }

    async Task<DateTime> Recall()
    {
        try
        {
            return (await _cloud.Get(Clock, Clock)).Fields.GetValueOrDefault(Clock) is long ticks ? new(ticks) : DateTime.MinValue;
        }
        catch (IOException)
        {
            return DateTime.MinValue;
        }
    }

    async void Remember(DateTime time)
    {
        try
        {
            await _cloud.Commit([new(Clock, Clock, new Dictionary<string, object?> { [Clock] = time.Ticks })]);
        }
        catch (IOException)
        {
            // As long as the game runs it is known all the same.
        }
    }

    /// <summary>Only who gets onto the list needs a row.</summary>
    readonly record struct Place(int Score, Func<int, Dictionary<string, object?>> Row);

    sealed class Question
    {
        public string CountryCode = "";
        public string Type = "";
    }
}
