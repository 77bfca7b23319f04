using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>
/// Rates the player's skill: he rises with each level that he wins, the more the harder it is for others, and falls with each that he loses.
/// </summary>
public sealed class MMRConfig(DBString remoteJsonVariable) : FirebaseJsonRemoteConfig<MMRInfo>(remoteJsonVariable)
{
    /// <summary>How often players lose each level.</summary>
    public const string FailRates = "levels/fail-rates.csv";

    const float DEAFAULT_MMR_FAIL_RATE = 0.5f;

    Dictionary<string, float>? _failRateWithLevels;
    string _currentLevel = "";

    public DBString MMRUserDataSaveJson { get; } = new("MMRUserData", DBCollection.UserState);

    public bool IsEnabled => Data.IsEnabled;

    public float CurrentMMR => Info.CurrentMMR;

    /// <summary>The archery event has a rating of its own.</summary>
    public float ArcheryEventCurrentMMR => Info.ArcheryEventMMR;

    // Read each time, since the cloud may bring a better one.
    MMRUserDataInfo Info => MMRUserDataSaveJson.Read<MMRUserDataInfo>();

    protected override MMRInfo JsonDataForFirebase => new() { IsEnabled = true };

    public override void FetchComplete()
    {
        base.FetchComplete();
        Change(info => info.CheckInactivePenality(Data));
    }

    public void LevelStarted(string levelName)
    {
        if (!IsEnabled)
            return;
        _currentLevel = levelName;
        Change(info => info.CheckInactivePenality(Data));
        Change(info => info.SetInactiveStarteTime());
    }

    public void LevelCompleted()
    {
        if (IsEnabled)
            Change(info => info.AddMMR(LevelFailRate(), Data));
    }

    public void LevelFailed()
    {
        if (IsEnabled)
            Change(info => info.RemoveMMR(LevelFailRate(), Data));
    }

    public void UpdateArcheryEventMMR(float rating) => Change(info => info.ArcheryEventMMR = rating);

    /// <summary>The share of players who lose the level in play.</summary>
    public float LevelFailRate() =>
        (_failRateWithLevels ??= ExtractFailRateOfLevels(File.ReadAllText(Assets.PathOf(FailRates)))).GetValueOrDefault(
            _currentLevel,
            DEAFAULT_MMR_FAIL_RATE
        );

    /// <summary>Reads lines like "Heart,12%", after a first one that says what they are.</summary>
    public static Dictionary<string, float> ExtractFailRateOfLevels(string csv)
    {
        var rates = new Dictionary<string, float>();
        foreach (var row in new CSVParser(csv).Rows)
            if (row is [var name, var rate] && float.TryParse(rate.Replace("%", ""), out float percent))
                rates[name.Trim()] = percent / 100;
        return rates;
    }

    void Change(Action<MMRUserDataInfo> change) => MMRUserDataSaveJson.Change(change);
}
