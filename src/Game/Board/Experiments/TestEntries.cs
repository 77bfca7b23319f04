using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.Board;

/// <summary>The door of all tests with a limited number of players. One player at a time stands in it.</summary>
public sealed class TestEntries(Node host, ICloudDocuments cloud, ServerClient server, ServerEndpoints endpoints, DBString userId)
{
    const string Users = "Users";

    // A platform that the tests' documents know.
    const string Platform = "android";

    Routine? _entering;

    public bool IsEntering => _entering is { IsOver: false };

    public static bool IsValidPlatform(string requiredPlatform) => requiredPlatform.ToLowerInvariant() is "" or Platform or "both";

    /// <summary>False also for what is no version.</summary>
    public static bool IsValidAppVersion(string requiredAppVersion) =>
        requiredAppVersion.Length == 0 || Version.TryParse(requiredAppVersion, out var least) && GameVersion.Current >= least;

    /// <summary>Takes the player if the test is not full; without an answer it is.</summary>
    public void TryEnterTest(string collection, string testName, int maxUsers, Action<bool> response) =>
        _entering = host.Run(Enter($"{collection}/{testName}/{Users}", maxUsers, response));

    /// <summary>Lays some fields into the player's document of a test.</summary>
    public async void PostTestData(string collection, string testName, Dictionary<string, object?> data)
    {
        try
        {
            await cloud.Commit([new($"{collection}/{testName}/{Users}", userId, data)]);
        }
        catch (IOException exception)
        {
            Log.Error("LS", $"Something went wrong. {exception.Message}");
        }
    }

    public void ServerEntryAcknowledge(string collection, string testName, int maxUsers, string remoteKey)
    {
        var request = new ABTestEntryRequestData(userId, testName, $"{collection}/{testName}/{Users}", maxUsers, remoteKey);
        _ = server.Post(endpoints.ABTestEntryURL, Json.Write(request));
    }

    IEnumerator<Wait> Enter(string path, int maxUsers, Action<bool> response)
    {
        yield return Wait.For(DeviceId.SetupUserId(userId));
        var count = cloud.Count(path);
        yield return Wait.For(count);
        _entering = null;
        response(count.IsCompletedSuccessfully && count.Result < maxUsers);
    }
}
