namespace TessaSort.Board;

/// <summary>A test in which some players get levels that are in no catalog.</summary>
public sealed class LevelTestData
{
    public bool IsEnabled;

    /// <summary>It takes nobody more.</summary>
    public bool IsFull;
    public string TestName = "";
    public int MaxUsers;
    public string MinimumAppVersion = "";
    public string Platform = "";
    public string Region = "";

    /// <summary>The hashes of the levels, in their order.</summary>
    public string[] Levels = [];

    /// <summary>The player's level at which it begins. 0 is after his catalog, and less is anywhere.</summary>
    public int EntryLevel;

    /// <summary>How many tests the player must or may have been in; -1 for any number.</summary>
    public int MinTestPlayed = -1;
    public int MaxTestPlayed = -1;

    /// <summary>How far his last test must lie back; 0 for any distance.</summary>
    public int LevelsAgo;
    public int DaysAgo;
}

/// <summary>Which tests the player has been offered, and where he is in his.</summary>
public sealed class LevelTestUserData
{
    public List<string> Tests = [];
    public string CurrentTest = "";
    public int Index = -1;
    public bool IsCustomer;
    public bool IsActivePayer;
    public bool IsNewPayer;
    public int ShopOpenCount;
    public int IAPsCount;
    public bool IsRetoolTest;
    public int LevelStartedAt;
}

/// <summary>The tests that the player has been in, the newest first.</summary>
public sealed class LevelTestUserDetailData
{
    public bool is_retool_test;
    public int life_time_test_count;
    public List<UserTestsData> user_tests_data = [];
}

public sealed class UserTestsData
{
    public string test_name = "";
    public int levels_count;
    public int player_level;
    public int progress;
    public int entered_at;
    public int last_update_at;
}
