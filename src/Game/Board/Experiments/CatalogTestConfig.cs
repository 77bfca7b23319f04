/*
 * Puts a player into a catalog test, keeps him there and takes him out when it ends. FetchComplete
 * reads the remote list, reports a running test to analytics, or else asks TestEntries for a
 * place. The answer comes later to TestEntryResponse, which stores it and fetches the catalog if
 * need be. What is remembered lies as JSON in CatalogTestUserDataJson, so whoever changes a
 * UserData he has read must write it back.
 */
using TessaSort.App;

namespace TessaSort.Board;

/// <summary>
/// Offers players who have finished their catalog another one, as long as the test has room. Nobody is offered the same test twice, and
/// everybody stays in his until it is taken from the list.
/// </summary>
public sealed class CatalogTestConfig(BoardContent board, TestEntries entries)
{
    const string CATALOG_TESTING_KEY = "CatalogTesting";

    public DBString RemoteJsonVariable { get; } = new("catalog_testing_json", DBCollection.RemoteConfig);

    public DBString CatalogTestUserDataJson { get; } = new("CatalogTestUserData", DBCollection.UserState);

    public CatalogTestUserData UserData => CatalogTestUserDataJson.Read<CatalogTestUserData>();

    public bool IsPartOfTest => UserData.CurrentTest.Length > 0;

    public string? CurrentCatalogName => IsPartOfTest ? UserData.CatalogName : null;

    /// <summary>
    /// The list is given the current test's name because an unreadable entry of that name makes the
    /// whole list null.
    /// </summary>
    TestList<CatalogTestData> List => field ??= new(RemoteJsonVariable, () => UserData.CurrentTest);

    bool IsUserEligible => board.IsInRolodex && board.LevelTestingConfig is not { IsPartOfTest: true };

    public void FetchComplete()
    {
        // Without a list nothing can be said about the player's test, so he keeps it.
        // CurrentTestData relies on this check, for it takes the list as present.
        if (List.Tests is not { } tests)
            return;
        if (CurrentTestData() is { } current)
        {
            SendABCohorot(current);
            return;
        }
        // An entry waits for the cloud, and a second fetch in the meantime must not start another.
        // Of several fitting tests the first in the list wins.
        if (IsUserEligible && !entries.IsEntering && tests.Find(IsTestValidForEntry) is { } test)
            entries.TryEnterTest(CATALOG_TESTING_KEY, test.TestName, test.MaxUsers, isTaken => TestEntryResponse(test, isTaken));
    }

    static void SendABCohorot(CatalogTestData test)
    {
        if (!string.IsNullOrWhiteSpace(test.ExperimentName) && !string.IsNullOrWhiteSpace(test.VariantName))
            FirebaseABAnalytics.LogABCohort(test.ExperimentName, test.VariantName);
    }

    /// <summary>The player's test. When it is over, he leaves it.</summary>
    CatalogTestData? CurrentTestData()
    {
        var user = UserData;
        if (user.CurrentTest.Length == 0)
            return null;
        // A test that is gone from the list, disabled or without a catalog name has ended. Its
        // name stays in Tests, so it is not offered again.
        if (List.Tests!.Find(test => test.TestName == user.CurrentTest) is { IsEnabled: true, CatalogName.Length: > 0 } test)
            return test;
        (user.CurrentTest, user.CatalogName) = ("", "");
        CatalogTestUserDataJson.Write(user);
        return null;
    }

    bool IsTestValidForEntry(CatalogTestData test) =>
        test is { IsEnabled: true, IsFull: false }
        && TestEntries.IsValidPlatform(test.Platform)
        && TestEntries.IsValidAppVersion(test.MinimumAppVersion)
        && !UserData.Tests.Contains(test.TestName)
        && (
            board.CatalogSystem.HasCatalogWithName(test.CatalogName)
            || board.CatalogSystem.HasCatalogAtPersistantPath(test.CatalogName)
            || board.CatalogSystem.IsCatalogDownloadable(test.CatalogName)
        );

    void TestEntryResponse(CatalogTestData test, bool isTaken)
    {
        var user = UserData;
        // A refusal is noted as well, so a test that was full is not asked again at the next
        // fetch.
        user.Tests.Add(test.TestName);
        (user.CurrentTest, user.CatalogName) = isTaken ? (test.TestName, test.CatalogName) : ("", "");
        CatalogTestUserDataJson.Write(user);
        if (!isTaken)
            return;
        entries.PostTestData(CATALOG_TESTING_KEY, test.TestName, new() { ["entry"] = 1 });
        entries.ServerEntryAcknowledge(CATALOG_TESTING_KEY, test.TestName, test.MaxUsers, RemoteJsonVariable.Key);
        if (!board.CatalogSystem.HasCatalogWithName(test.CatalogName))
            _ = board.CatalogSystem.DownloadCatalog(test.CatalogName);
        SendABCohorot(test);
    }
}
