/*
 * Wraps each request to the level service in a method that names its path, its content and its
 * time limit. Get and Send do the transport, Check lets only code 200 through, and Read turns the
 * text into an object; Post is Send followed by Read. A refusal and an unreadable answer both end
 * in the same kind of exception, so callers need only one catch. Nothing is kept between calls,
 * and the address is worked out anew for each.
 */
using System.Globalization;
using System.Text.Json;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.DevTools;

/// <summary>Talks to the service that generates levels and keeps them. Whatever it does not do ends in a <see cref="LevelServiceException"/>.</summary>
public sealed class EditorAILevelGenerationAPI(ServerClient server, ServiceSettings settings)
{
    /// <summary>
    /// Goes along with new levels and new tests as the game they are for.
    /// </summary>
    const string Game = "vkz";
    const float Short = 10;
    const float Long = 60;

    // A page of two hundred levels.
    const int MostBytes = 64 << 20;

    /// <summary>Where the service is.</summary>
    public string URL => settings.LevelServer.Length > 0 ? settings.LevelServer.TrimEnd('/') : GameServer.Address;

    /// <summary>By this name colleagues know each other.</summary>
    public static string User => Environment.UserName;

    public Task<AILevelsFetchResponse> FetchLevelsRequest(FetchLevelParams wanted) => Post<AILevelsFetchResponse>("/levels", wanted, Short);

    /// <summary>
    /// Like whatever goes through Get, it has the long time limit; only requests that post can
    /// choose the short one.
    /// </summary>
    public Task<AILevelsFetchResponse> FetchLevelsByRequestId(int requestId) =>
        Get<AILevelsFetchResponse>($"/levels_by_request_id?request_id={requestId}");

    /// <summary>What the designer himself has asked for.</summary>
    public Task<AILevelGenerateRequests> FetchRequestsRequest(int page, int limit) =>
        Get<AILevelGenerateRequests>($"/requests?page={page}&limit={limit}&created_by={Uri.EscapeDataString(User)}");

    /// <param name="query">The numbers of cell states, with blanks between them.</param>
    public Task GenerateLevelsRequest(int count, string query) =>
        Post<AILevelGenerateResponse>(
            "/levelgenrequest",
            new AILevelGenerateRequest
            {
                Game = Game,
                Params = query,
                Count = count,
                CreatedBy = User,
            },
            Short
        );

    /// <summary>
    /// Sends the marks and the content of the level as they stand in the object, so it has to be
    /// changed before the call. The text of the answer is not read: code 200 is enough.
    /// </summary>
    public Task UpdateLevels(AILevel level) =>
        Send(
            "/level_client_update",
            new AILevelUpdateRequest
            {
                LevelId = level.Id,
                SymmetryScore = level.SymmetryScore,
                MechanicsScore = level.MechanicsScore,
                IsStar = level.IsStar,
                IsDeleted = level.IsDeleted,
                UpdatedBy = level.UpdatedBy,
                Json = level.Json,
                LevelRaterScore = level.LevelRaterScore,
            },
            Short
        );

    public Task<AITestLevelsResponses> FectchTestLevels(int page, int limit) =>
        Get<AITestLevelsResponses>($"/tests?page={page}&limit={limit}");

    /// <summary>
    /// Goes to the same path as CreateTest but with other content, naming the levels by hashes and
    /// ids.
    /// </summary>
    public Task CreateTestLevels(string[] levelHashs, int[] levelIds) =>
        Send(
            "/create_level_test",
            new AITestLevelsRequest
            {
                Game = Game,
                LevelHashs = levelHashs,
                LevelIds = levelIds,
                CreatedBy = User,
            },
            Long
        );

    /// <summary>Creates a test that players of a region may enter.</summary>
    public Task CreateTest(Payload test)
    {
        (test.CreatedBy, test.Game) = (User, Game);
        // The caller's own object has been changed by now: whatever it said of its maker and its
        // game is overwritten.
        return Send("/create_level_test", test, Long);
    }

    /// <summary>Keeps an edited level as a new one.</summary>
    /// <returns>Its id.</returns>
    public async Task<int> UpdateLevelConfig(AILevel level)
    {
        // The old level is named only by ReferenceLevelId, and its own id is not sent. Whoever
        // edits a level must therefore set that reference before calling.
        var answer = await Post<UpdateLevelConfigResponse>(
            "/level_json_update",
            new AILevelUpdateConfigRequest
            {
                LevelJson = level.Json,
                SimulationDetails = level.SimulationDetails,
                ThresholdDetails = level.ThresholdDetails,
                ReferenceLevelId = level.ReferenceLevelId,
                IsValid = true,
                CreatedBy = User,
                SimilarityDetails = level.SimilarityDetails,
                LevelRaterScore = level.LevelRaterScore,
            },
            Long
        );
        // The id comes as text. One that is not a whole number counts as an unreadable answer, so
        // the caller never gets a made-up id.
        return int.TryParse(answer.Id, CultureInfo.InvariantCulture, out int id) ? id : throw Unreadable();
    }

    static LevelServiceException Unreadable() => new("Its answer cannot be read.");

    async Task<T> Get<T>(string path) => Read<T>(Check(await server.Get(URL + path, MostBytes, Long)));

    async Task<T> Post<T>(string path, object content, float timeOut) => Read<T>(await Send(path, content, timeOut));

    /// <summary>
    /// Gives back the raw text. Methods that return its task directly succeed whatever the text
    /// says, while those that go through Post also fail if it cannot be read.
    /// </summary>
    async Task<string> Send(string path, object content, float timeOut) =>
        Check(await server.Post(URL + path, Json.Write(content), MostBytes, timeOut));

    /// <summary>
    /// Only 200 counts as success, so even a 204 ends in the exception.
    /// </summary>
    static string Check(ServerReply reply)
    {
        if (reply.Code == 200)
            return reply.Text;
        Log.Info("AI", $"ResponseCode: {reply.Code} Text: {reply.Reason}");
        // With code 0 the reason stands alone, as there is no code worth showing; otherwise the
        // code follows it, as in "Not Found (404)".
        throw new LevelServiceException(reply.Code == 0 ? reply.Reason : $"{reply.Reason} ({reply.Code})");
    }

    static T Read<T>(string text)
    {
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException exception)
        {
            // What the parser says goes only to the log; the designer gets the plain sentence of
            // Unreadable.
            Log.Info("AI", exception.Message);
            throw Unreadable();
        }
    }
}
