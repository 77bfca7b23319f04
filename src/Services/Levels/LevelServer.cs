/*
 * Answers the level requests that a GameServer passes on, by the handlers that the constructor
 * registers. Those for queries get a path and read numbers from its query, the others read JSON
 * from a text. All work on one LevelShelf, which is opened by the first request that needs it and
 * is written after changes. Levels are shown through Show, which starts the simulated play of
 * those that have no result yet. Seed must be set before the shelf is opened; Generate and Play
 * are looked up each time they are needed.
 */
using System.Globalization;
using System.Web;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// The service of generated levels as it ships: it keeps levels, ratings, requests and tests in a folder of the player's data. What has not
/// been played yet is played when somebody first asks for it.
/// </summary>
public sealed class LevelServer
{
    const string Done = "Done";
    const int Generated = 1;

    static readonly ServerReply Unknown = new(404, "There is no such level.");

    readonly GameServer _server;
    /// <summary>
    /// Lazy, because Seed is still null while the constructor runs. The lambda reads it only when
    /// the shelf is opened.
    /// </summary>
    readonly Lazy<LevelShelf> _shelf;

    // What was being played when the game ended begins anew.
    readonly HashSet<int> _played = [];

    public LevelServer(GameServer server, string folder)
    {
        _server = server;
        _shelf = new(() => LevelShelf.Open(folder, Seed, Now));
        server.Answer("/levels", text => Find(Json.Read<FetchLevelParams>(text)));
        server.Answer("/levels_by_request_id", path => OfRequest(Number(path, "request_id")));
        server.Answer("/requests", RequestsOf);
        server.Answer("/levelgenrequest", text => Make(Json.Read<AILevelGenerateRequest>(text)));
        server.Answer("/level_client_update", text => Change(Json.Read<AILevelUpdateRequest>(text)));
        server.Answer("/level_json_update", text => Keep(Json.Read<AILevelUpdateConfigRequest>(text)));
        server.Answer("/tests", path => new { Tests = Page(Content.Book.Tests, path) });
        server.Answer("/create_level_test", CreateTest);
    }

    /// <summary>Makes a level with some kinds of cells, known by a number of its own. The result is its JSON.</summary>
    public Func<IReadOnlyList<int>, int, string>? Generate { get; set; }

    /// <summary>Plays a level by its JSON many times, and tells after a while how that went.</summary>
    public Action<string, Action<SimulationDetails>>? Play { get; set; }

    /// <summary>What it begins with, as the results of requests for the kinds of cells that stand before them.</summary>
    public Func<IEnumerable<(string Params, IReadOnlyList<AILevel> Levels)>>? Seed { get; set; }

    LevelShelf Content => _shelf.Value;

    string Now => _server.Now.ToString("R", CultureInfo.InvariantCulture);

    /// <summary>
    /// Filters, puts the highest id first and cuts out one page. Limit and page count as 1 when
    /// they are 0 or less. With 45 fitting levels and a limit of 20 there are (45 + 19) / 20 = 3
    /// pages, and page 3 skips 40 and shows 5. Show runs after the cut, so only levels on the page
    /// begin to be played.
    /// </summary>
    object Find(FetchLevelParams wanted)
    {
        var fitting = Content.Levels.Where(IsWanted).OrderByDescending(entry => entry.Level.Id).ToList();
        int limit = Math.Max(1, wanted.Limit);
        int page = Math.Max(1, wanted.Page);
        return new AILevelsFetchResponse
        {
            Levels = [.. fitting.Skip((page - 1) * limit).Take(limit).Select(Show)],
            Pages = (fitting.Count + limit - 1) / limit,
            Total = fitting.Count,
            CurrentPage = page,
        };

        // All conditions must hold, and a 0 or empty one lets everything through. LevelType
        // compares two truths: 1 wants levels without a reference level, any other number those
        // with one. A TestId that no test has finds nothing, since null is not true.
        bool IsWanted(ShelvedLevel entry) =>
            entry.Level.IsDeleted == 0
            && Fits(wanted.RequestId, entry.RequestId)
            && Fits(wanted.LevelId, entry.Level.Id)
            && Fits(wanted.Star, entry.Level.IsStar)
            && Fits(wanted.SymmetryScore, entry.Level.SymmetryScore)
            && Fits(wanted.MechanicsScore, entry.Level.MechanicsScore)
            && (wanted.LevelType == 0 || wanted.LevelType == Generated == (entry.Level.ReferenceLevelId.Length == 0))
            && (wanted.TestId == 0 || Content.Book.Tests.Find(test => test.Id == wanted.TestId)?.Levels.Contains(entry.Level.Id) == true)
            && entry.Outline.Name.Contains(wanted.LevelName, StringComparison.OrdinalIgnoreCase)
            && (wanted.GoalType.Length == 0 || entry.Outline.Goals.Exists(goal => $"{goal.Type}" == wanted.GoalType))
            && Array.TrueForAll(wanted.Types, type => entry.Outline.LevelData.Cells.Exists(cell => cell.State == type));

        static bool Fits(int wanted, int value) => wanted == 0 || wanted == value;
    }

    /// <summary>
    /// Hands out a level at once and has it played in the background if it has no result. The Add
    /// comes last, so that only a level that is really to be played is marked, and a second request
    /// in the same run does not start it again.
    /// </summary>
    AILevel Show(ShelvedLevel entry)
    {
        var level = entry.Level;
        if (Play is null || level.SimulationDetails != NotPlayed && level.SimulationDetails != InPlay || !_played.Add(level.Id))
            return level;
        // This state is set in memory only, but another change to the level may write it to disk
        // meanwhile. That is why the check above takes a stored InPlay for unplayed too.
        level.SimulationDetails = InPlay;
        Play(
            level.Json,
            details =>
            {
                level.SimulationDetails = Json.Write(details);
                Content.Write(entry);
            }
        );
        return level;
    }

    /// <summary>
    /// Gives all levels of a request as a single page, the lowest id first, without those marked as
    /// deleted.
    /// </summary>
    AILevelsFetchResponse OfRequest(int id)
    {
        var levels = Content.Levels.FindAll(entry => entry.RequestId == id && entry.Level.IsDeleted == 0);
        return new()
        {
            Levels = [.. levels.Select(Show)],
            Pages = 1,
            Total = levels.Count,
            CurrentPage = 1,
        };
    }

    /// <summary>
    /// Without created_by in the query, the requests of all users are listed.
    /// </summary>
    object RequestsOf(string path)
    {
        string? user = HttpUtility.ParseQueryString(QueryOf(path))["created_by"];
        var own = Content.Book.Requests.Where(request => string.IsNullOrEmpty(user) || request.CreatedBy == user);
        return new AILevelGenerateRequests { Requests = Page([.. own], path) };
    }

    /// <summary>
    /// Generates the levels while the caller waits, and enters the request in the book when all of
    /// them are kept. Without a generator the reply is 503.
    /// </summary>
    object Make(AILevelGenerateRequest request)
    {
        if (Generate is null)
            return new ServerReply(503, "Nobody makes levels here.");
        // Requests are never removed from the book, so the count gives a free number: after 3
        // requests comes 4.
        request.Id = Content.Book.Requests.Count + 1;
        request.CreatedAt = request.UpdatedAt = Now;
        // "3 7" becomes 3 and 7. Anything that is no number throws here, before a level is made.
        int[] types =
        [
            .. request
                .Params.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(type => int.Parse(type, CultureInfo.InvariantCulture)),
        ];
        // At least one level is made and at most 100: a Count of 0 gives 1, and 250 gives 100.
        for (int i = 0; i < Math.Clamp(request.Count, 1, 100); i++)
            Content.Add(new() { Json = Generate(types, request.Id), SimulationDetails = NotPlayed }, request.Id);
        request.Status = Done;
        Content.Book.Requests.Add(request);
        Content.Write();
        return new AILevelGenerateResponse
        {
            Status = true,
            Params = request.Params,
            RequestId = request.Id,
        };
    }

    /// <summary>
    /// Overwrites every field it carries, also with 0 or empty text, so a caller must send the
    /// present values of what is to stay.
    /// </summary>
    object Change(AILevelUpdateRequest change)
    {
        if (Content.Levels.Find(entry => entry.Level.Id == change.LevelId) is not { Level: var level } entry)
            return Unknown;
        (level.SymmetryScore, level.MechanicsScore) = (change.SymmetryScore, change.MechanicsScore);
        (level.IsStar, level.IsDeleted) = (change.IsStar, change.IsDeleted);
        (level.UpdatedBy, level.LevelRaterScore) = (change.UpdatedBy, change.LevelRaterScore);
        // Become also drops the outline read from the old JSON, by which Find would otherwise go
        // on searching.
        if (change.Json != level.Json)
            entry.Become(change.Json);
        Content.Write(entry);
        return new { };
    }

    /// <summary>
    /// Adds a new level and leaves the reference level as it is. The new one joins the request of
    /// the level whose name it refers to, or request 0 if there is none. It starts as not played,
    /// so the next time it is shown it is played.
    /// </summary>
    object Keep(AILevelUpdateConfigRequest made)
    {
        int request = Content.Levels.Find(entry => entry.Outline.Name == made.ReferenceLevelId)?.RequestId ?? 0;
        var level = new AILevel
        {
            Json = made.LevelJson,
            SimulationDetails = NotPlayed,
            ThresholdDetails = made.ThresholdDetails,
            ReferenceLevelId = made.ReferenceLevelId,
            SimilarityDetails = made.SimilarityDetails,
            LevelRaterScore = made.LevelRaterScore,
        };
        Content.Add(level, request);
        return new UpdateLevelConfigResponse { Id = $"{level.Id}" };
    }

    /// <summary>
    /// Both kinds of test come as the same text, so it is read once for the name, and then again in
    /// the form that the name decides.
    /// </summary>
    object CreateTest(string text)
    {
        // A bulk test has a name, and its levels by theirs.
        var named = Json.Read<AnyTest>(text);
        int id = Content.Book.Tests.Count + 1;
        Content.Book.Tests.Add(
            new()
            {
                Id = id,
                Name = named.TestName.Length > 0 ? named.TestName : $"Test {id}",
                CreatedBy = named.CreatedBy,
                CreatedAt = Now,
                UpdatedAt = Now,
                Levels =
                    named.TestName.Length > 0 ? IdsOf(Json.Read<Payload>(text).LevelIds) : Json.Read<AITestLevelsRequest>(text).LevelIds,
                Request = text,
            }
        );
        Content.Write();
        return new { Id = id };
    }

    /// <summary>
    /// Names that no level has are passed over, and the ids come in the order of the shelf, not of
    /// the names.
    /// </summary>
    int[] IdsOf(string[] names) => [.. Content.Levels.Where(entry => names.Contains(entry.Outline.Name)).Select(entry => entry.Level.Id)];

    /// <summary>
    /// Show compares these texts as they are, so a state is recognized only if it was written by
    /// the same Json.Write with the same values.
    /// </summary>
    static string NotPlayed => Json.Write(new SimulationDetails { Attempts = SimulationDetails.Failed });

    static string InPlay => Json.Write(new SimulationDetails { Attempts = SimulationDetails.Running });

    // The newest first.
    static List<T> Page<T>(List<T> all, string path)
    {
        // A missing limit counts as 1. Of five entries, limit=2 and page=2 gives the third and the
        // second. AsEnumerable picks the Reverse that leaves the stored list alone.
        int limit = Math.Max(1, Number(path, "limit"));
        return [.. all.AsEnumerable().Reverse().Skip((Math.Max(1, Number(path, "page")) - 1) * limit).Take(limit)];
    }

    /// <summary>
    /// 0 stands for a value that is missing or is no whole number.
    /// </summary>
    static int Number(string path, string name) =>
        int.TryParse(HttpUtility.ParseQueryString(QueryOf(path))[name], out int number) ? number : 0;

    static string QueryOf(string path) => path.IndexOf('?') is > 0 and var start ? path[start..] : "";

    sealed class AnyTest
    {
        public string TestName = "";
        public string CreatedBy = "";
    }
}
