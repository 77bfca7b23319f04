/*
 * Leads a player through a test's levels. FetchComplete asks TestEntries for a place, and
 * TestEntryResponse stores the test with Index 0. GetLevel then hands out the level at Index,
 * LevelComplete moves Index on and posts the result, and GetLevel leaves the test when no level is
 * due. An Index of -1 with an empty CurrentTest means no test. The user data lies as JSON, so
 * changes go through Change or an explicit Write.
 */
using TessaSort.App;

namespace TessaSort.Board;

/// <summary>
/// Gives some players levels that are in no catalog, one after the other in the place of their own, and keeps what they made of them.
/// </summary>
public sealed class LevelTestingConfig(
    BoardContent board,
    TestEntries entries,
    LevelLibrary library,
    CountryTierInfoSystem countries,
    CatalogTestConfig catalogTests
) : IFirebaseRemoteDataFetch
{
    const string LEVEL_TESTING_KEY = "LevelTesting";
    const int Day = 24 * 60 * 60;

    /// <summary>
    /// Held in memory alone, so after a restart of the game it is false until a test level begins.
    /// </summary>
    bool _lastLevelWasMyLevel;

    public DBString RemoteJsonVariable { get; } = new("level_testing_json", DBCollection.RemoteConfig);

    public DBString LevelTestUserDataJson { get; } = new("LevelTestUserData", DBCollection.UserState);

    public DBString LevelTestUserDetailDataJson { get; } = new("LevelTestUserDetailData", DBCollection.UserState);

    public LevelTestResult LevelTestResult { get; } = new(board);

    public LevelTestUserData UserData => LevelTestUserDataJson.Read<LevelTestUserData>();

    public LevelTestUserDetailData UserDetailData => LevelTestUserDetailDataJson.Read<LevelTestUserDetailData>();

    /// <summary>
    /// A pending entry counts too, so that the catalog test does not let the player in while this
    /// one still waits for its answer.
    /// </summary>
    public bool IsPartOfTest => UserData is { Index: >= 0, CurrentTest.Length: > 0 } || entries.IsEntering;

    /// <summary>In the place of the catalog's name, once a level of the test has begun.</summary>
    public string? CatalogStringForAnalytics => _lastLevelWasMyLevel ? UserData.CurrentTest : null;

    public List<LevelTestData>? LevelData => List.Tests;

    TestList<LevelTestData> List => field ??= new(RemoteJsonVariable, () => UserData.CurrentTest);

    int Level => board.App.Level;

    public void FetchComplete()
    {
        // The list is checked first because CurrentTestData needs it. That call may also leave an
        // ended test, and then a new one can be entered in the same fetch.
        if (LevelData is not { } tests || CurrentTestData() is not null || entries.IsEntering)
            return;
        if (!catalogTests.IsPartOfTest && !board.CatalogConfig.IsPartOfTest && tests.Find(IsTestValid) is { } test)
            entries.TryEnterTest(LEVEL_TESTING_KEY, test.TestName, test.MaxUsers, isTaken => TestEntryResponse(test, isTaken));
    }

    public LevelConfig? GetLevel()
    {
        // Returns without leaving: a list that cannot be read does not cost the player his place.
        if (LevelData is null)
            return null;
        // Each turn returns or raises Index, so the loop ends. With three levels, no entry level
        // and an incompatible last one, Index goes from 2 to 3, nothing is due, and the player
        // leaves below.
        while (CurrentTestData() is { } test && IsDue(test, UserData.Index))
        {
            string hash = test.Levels[UserData.Index];
            if (library.Find(hash) is not { } level)
            {
                // Not awaited. Index stays as it is, so a later call can find the level once its
                // file is there.
                _ = library.Download([hash]);
                return null;
            }
            if (LevelConfig.IsLevelCompatible(level))
                return level;
            Change(user => user.Index++);
        }
        if (UserData.CurrentTest.Length > 0)
            Leave();
        return null;
    }

    /// <summary>For developers: into a test, whatever it asks for.</summary>
    public void TryForceEnterTest(string testName)
    {
        string current = UserData.CurrentTest;
        if (current == testName)
            return;
        Change(user =>
        {
            // Forgets that both tests were offered, so the one left by force can be offered again.
            if (current.Length > 0)
                user.Tests.RemoveAll(name => name == current || name == testName);
            (user.CurrentTest, user.Index) = ("", -1);
        });
        if (LevelData?.Find(test => test.TestName == testName) is { } test)
            TestEntryResponse(test, isTaken: true);
    }

    public void LevelStarted()
    {
        if (!IsLevelFromCurrentTest)
            return;
        Change(user => user.LevelStartedAt = ServerTime.NowEpoch);
        _lastLevelWasMyLevel = true;
        LevelTestResult.LevelStarted(UserData, board.LastLevelLoadedHash);
    }

    public void LevelComplete()
    {
        if (!IsLevelFromCurrentTest)
            return;
        var details = UserDetailData;
        if (details.user_tests_data.Find(test => test.test_name == UserData.CurrentTest) is { } history)
        {
            history.progress++;
            history.last_update_at = ServerTime.NowEpoch;
            LevelTestUserDetailDataJson.Write(details);
        }
        // IsLevelFromCurrentTest compares the loaded level with the one at Index, so Index may
        // move only after the check above.
        Change(user => user.Index++);
        Post(status: true, ServerTime.NowEpoch - UserData.LevelStartedAt);
        // Must follow Post, which sends these counts. A restart leaves them alone, so they run
        // from one completed test level to the next.
        Change(user => user.ShopOpenCount = user.IAPsCount = 0);
    }

    public void LevelRestarted()
    {
        if (IsLevelFromCurrentTest)
            Post(status: false, timeInLevel: 0);
    }

    /// <summary>
    /// Also counts outside a test; LevelStarted sets it to 0 when a test level begins.
    /// </summary>
    public void LevelRevived() => LevelTestResult.ReviveUsed++;

    public void ShopOpened() => Change(user => user.ShopOpenCount++);

    public void IAPPurchased() =>
        Change(user =>
        {
            // IsCustomer is fixed on entry, so later purchases do not turn a new payer into an
            // active one. Two purchases by a non-customer give IsNewPayer true, IsActivePayer
            // false and IAPsCount 2.
            user.IsActivePayer |= user.IsCustomer;
            user.IsNewPayer |= !user.IsCustomer;
            user.IAPsCount++;
        });

    /// <summary>
    /// Reading this can change stored data, for CurrentTestData leaves a test that is over. An
    /// Index past the last level gives null instead of an exception.
    /// </summary>
    bool IsLevelFromCurrentTest =>
        LevelData is not null
        && UserData is { Index: >= 0 } user
        && CurrentTestData() is { } test
        && test.Levels.ElementAtOrDefault(user.Index) == board.LastLevelLoadedHash.Value;

    /// <summary>
    /// With an entry level the test is tied to the player's own: EntryLevel 40 and index 2 are due
    /// at level 42 alone. Below 1 the player's level does not matter.
    /// </summary>
    bool IsDue(LevelTestData test, int index) =>
        index >= 0 && index < test.Levels.Length && (test.EntryLevel < 1 || test.EntryLevel + index == Level);

    /// <summary>The player's test. When it is over, he leaves it.</summary>
    LevelTestData? CurrentTestData()
    {
        var user = UserData;
        if (user.Index < 0 || user.CurrentTest.Length == 0)
            return null;
        // Callers must have made sure that LevelData is not null. A test that is missing, disabled
        // or without levels has ended.
        if (LevelData!.Find(test => test.TestName == user.CurrentTest) is { IsEnabled: true, Levels.Length: > 0 } test)
            return test;
        Leave();
        return null;
    }

    void Leave()
    {
        // Tests and the history keep the name, and either one bars a second entry.
        Change(user => (user.CurrentTest, user.Index) = ("", -1));
        var details = UserDetailData;
        details.is_retool_test = false;
        LevelTestUserDetailDataJson.Write(details);
    }

    bool IsTestValid(LevelTestData test)
    {
        var details = UserDetailData;
        // New entries are inserted at the front, so the first is the latest; without one, both
        // distance rules pass. Levels count from when he entered that test, days from its last
        // progress. Days are whole: with DaysAgo 2, 47 hours give 1 and fail, 48 hours give 2 and
        // pass.
        var last = details.user_tests_data.FirstOrDefault();
        return test is { IsEnabled: true, IsFull: false }
            && TestEntries.IsValidPlatform(test.Platform)
            && TestEntries.IsValidAppVersion(test.MinimumAppVersion)
            // The player's platform was checked above, and so any will do here.
            && countries.IsValidRegion(test.Region, "both")
            && !UserData.Tests.Contains(test.TestName)
            && IsAtEntry(test.EntryLevel)
            && (test.MinTestPlayed == -1 || details.life_time_test_count >= test.MinTestPlayed)
            && (test.MaxTestPlayed == -1 || details.life_time_test_count <= test.MaxTestPlayed)
            && details.user_tests_data.TrueForAll(old => old.test_name != test.TestName)
            && (test.LevelsAgo == 0 || last is null || Level - last.player_level >= test.LevelsAgo)
            && (test.DaysAgo == 0 || last is null || (ServerTime.NowEpoch - last.last_update_at) / Day >= test.DaysAgo);
    }

    // Who has tried the level already would find another one in its place.
    bool IsAtEntry(int entryLevel) =>
        entryLevel switch
        {
            > 0 => Level == entryLevel && board.App.ApplicationUserState.AppEvents.Events.TrueForAll(result => result.Level != entryLevel),
            0 => board.IsInRolodex,
            _ => true,
        };

    void TestEntryResponse(LevelTestData test, bool isTaken)
    {
        Change(user =>
        {
            // Noted for a refusal too, so the test is not offered again.
            user.Tests.Add(test.TestName);
            (user.CurrentTest, user.Index, user.IsRetoolTest) = isTaken ? (test.TestName, 0, true) : ("", -1, false);
            (user.ShopOpenCount, user.IAPsCount, user.IsActivePayer, user.IsNewPayer) = (0, 0, false, false);
            user.IsCustomer = board.App.PremiumUser;
        });
        var details = UserDetailData;
        details.is_retool_test = isTaken;
        if (isTaken)
        {
            details.life_time_test_count++;
            details.user_tests_data.Insert(
                0,
                new()
                {
                    test_name = test.TestName,
                    levels_count = test.Levels.Length,
                    player_level = Level,
                    entered_at = ServerTime.NowEpoch,
                    last_update_at = ServerTime.NowEpoch,
                }
            );
            entries.PostTestData(LEVEL_TESTING_KEY, test.TestName, new() { ["entry"] = 1 });
            entries.ServerEntryAcknowledge(LEVEL_TESTING_KEY, test.TestName, test.MaxUsers, RemoteJsonVariable.Key);
            // Fetches ahead what is not on disk, without waiting. GetLevel asks again for a level
            // that is still missing when its turn comes.
            _ = library.Download([.. test.Levels.Where(hash => !library.IsHere(hash))]);
        }
        LevelTestUserDetailDataJson.Write(details);
    }

    void Post(bool status, int timeInLevel)
    {
        var user = UserData;
        // The test's name is part of the document's path, so this has to run before Leave empties
        // it.
        entries.PostTestData(LEVEL_TESTING_KEY, user.CurrentTest, LevelTestResult.ToDictionary(user, status, timeInLevel));
    }

    void Change(Action<LevelTestUserData> change) => LevelTestUserDataJson.Change(change);
}
