using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Services;

namespace TessaSort.Analytics;

/// <summary>
/// Counts how far the player has come in what he can achieve, connected or not, and sees to it that this arrives where his achievements are
/// kept. Only totals are sent: an answer that comes late or never, a game that ends in between, and two that sign in at once neither lose a
/// step nor count it twice.
/// </summary>
public sealed class AchievementSystem(IAchievements service)
{
    const string Tag = "Achievements";

    readonly DBString _stepsJson = new("AchievementSteps", DBCollection.Local);
    Dictionary<string, int>? _arrived;
    bool _isSending;

    public DBBool AchievementsEnabled { get; } = new("AchievementsEnabled", DBCollection.RemoteConfig, true);

    /// <summary>An <see cref="AchievementUserProgress"/>.</summary>
    public DBString AchievementUserProgressJson { get; } =
        new("AchievementUserProgress", DBCollection.UserState)
        {
            Join = Join.Of<AchievementUserProgress>(AchievementUserProgress.Join, isGrowing: true),
        };

    /// <summary>
    /// How often the player has done something in all his life, by the first achievement for it, where somebody counts that. He need not do
    /// again what he did before; each further time is reported all the same.
    /// </summary>
    public Dictionary<AchievementKey, Func<int>> LifetimeCounts { get; } = [];

    /// <summary>The most that he has ever done in a row, by the first achievement for it. Nobody has to report these.</summary>
    public Dictionary<AchievementKey, Func<int>> Records { get; } = [];

    public bool IsEnabled => AchievementsEnabled;

    public bool IsAuthenticated => _arrived is not null;

    public AchievementUserProgress UserData => AchievementUserProgressJson.Read<AchievementUserProgress>();

    AchievementSteps Steps => field ??= _stepsJson.Read<AchievementSteps>();

    public void Connect(RemoteContent remote, AppContent app, ReportBlocks reports)
    {
        // Others have banners of their own.
        if (service is EmbeddedAchievements own)
        {
            own.Goals = Enum.GetValues<AchievementKey>().ToDictionary(key => $"{key}", AchievementFamily.GetSteps);
            own.Announce = id => AchievementBanner.Show(Enum.Parse<AchievementKey>(id));
        }
        reports.Add(GetStatus);
        remote.FirebaseRemoteData.Add(AchievementsEnabled.Key, AchievementsEnabled);
        Records[AchievementKey.SteadySorterI] = () => UserData.ConsecutiveLogins;
        AchievementEvents.ReportProgress += ReportProgress;
        AchievementEvents.LevelCompleted += OnLevelComplete;
        app.Splash.Then.Add(new(Tag, () => _ = SignIn()));
        remote.UserProgress.Restored += () => _ = SignIn();
        app.DebuggerOptions.CreateAction("OpenAchievementPanel", () => OpenAchievementsPanel(), category: "Achievements");
        app.DebuggerOptions.CreateAction("ResetAchievements", ResetAchievements, category: "Achievements");
    }

    /// <summary>Sends what has not arrived yet. It asks the player nothing, and may be called as often as he likes.</summary>
    /// <returns>Somebody knows him.</returns>
    public async Task<bool> SignIn()
    {
        if (!IsEnabled)
            return false;
        UserLoggedIn();
        if (await Ask(service.SignIn) is not { } known)
            return false;
        TakeOver(known);
        Take(LifetimeCounts);
        Take(Records);
        Send();
        return true;
    }

    public bool OpenAchievementsPanel() => IsEnabled && IsAuthenticated && UIView.Open(() => new AchievementsView(this)) is not null;

    public int GetTotalAchievementsCount() => AchievementFamily.All.Sum(family => family.Steps.Count);

    public int GetCompletedAchievementsCount() => AchievementFamily.All.Sum(GetCompletedAchievementsCount);

    public int GetCompletedAchievementsCount(AchievementFamily family) => family.Keys.Count(IsAchievementCompleted);

    public bool IsAchievementCompleted(AchievementKey key) => GetProgress(key) >= AchievementFamily.GetSteps(key);

    /// <summary>How many steps towards it the player has made.</summary>
    public int GetProgress(AchievementKey key) => Math.Clamp(Steps.Made.GetValueOrDefault($"{key}"), 0, AchievementFamily.GetSteps(key));

    AnalyticsAchievementsStatus GetStatus() =>
        new()
        {
            completed_count = GetCompletedAchievementsCount(),
            available_count = GetTotalAchievementsCount(),
            is_signed_in = IsAuthenticated,
        };

    // A service that fails has not answered.
    static async Task<T?> Ask<T>(Func<Task<T>> question)
    {
        try
        {
            return await question();
        }
        catch (Exception exception)
        {
            Log.Error(Tag, $"There is no answer: {exception}");
            return default;
        }
    }

    // Nothing arrives any more until the game starts again; then what the player has done in all his life counts anew.
    void ResetAchievements()
    {
        service.Forget();
        _arrived = null;
        Steps.Made.Clear();
        Steps.Unlocked.Clear();
        _stepsJson.Write(Steps);
    }

    void ReportProgress(AchievementKey key, int steps)
    {
        if (!IsEnabled || DBManager.IsScratch)
            return;
        int before = 0;
        LifetimeCounts.GetValueOrDefault(AchievementFamily.Of(key).First).Tell(count => before = count());
        Reach(key, steps == 0 ? int.MaxValue : Math.Max(GetProgress(key) + steps, before));
    }

    void OnLevelComplete()
    {
        if (!IsEnabled)
            return;
        // Many a player never closes his game.
        UserLoggedIn();
        foreach (var key in AchievementFamily.Of(AchievementKey.SupremeSorterI).Keys)
            ReportProgress(key, 1);
        Take(Records);
    }

    void UserLoggedIn()
    {
        var progress = UserData;
        if (progress.PlaysOn(ServerTime.Now))
            AchievementUserProgressJson.Write(progress);
    }

    void Take(Dictionary<AchievementKey, Func<int>> counts)
    {
        foreach (var (first, count) in counts)
            count.Tell(count =>
            {
                int steps = count();
                foreach (var key in AchievementFamily.Of(first).Keys)
                    Reach(key, steps);
            });
    }

    void Reach(AchievementKey key, int steps)
    {
        steps = Math.Min(steps, AchievementFamily.GetSteps(key));
        if (steps <= GetProgress(key))
            return;
        Steps.Made[$"{key}"] = steps;
        _stepsJson.Write(Steps);
        Send();
    }

    // What is known there and not here was achieved elsewhere, and reported there.
    void TakeOver(IReadOnlyDictionary<string, int> known)
    {
        _arrived = new(known);
        foreach (var key in Enum.GetValues<AchievementKey>())
        {
            int steps = Math.Min(known.GetValueOrDefault($"{key}"), AchievementFamily.GetSteps(key));
            if (steps <= GetProgress(key))
                continue;
            Steps.Made[$"{key}"] = steps;
            if (IsAchievementCompleted(key))
                Steps.Unlocked.Add($"{key}");
        }
        _stepsJson.Write(Steps);
        TellUnlocked();
    }

    // All that is reported in a frame goes together in the next one, when it is kept.
    async void Send()
    {
        if (_isSending)
            return;
        _isSending = true;
        await Task.Yield();
        _isSending = false;
        if (_arrived is null)
            return;
        var unsent = Steps.Made.Where(made => made.Value > _arrived.GetValueOrDefault(made.Key)).ToDictionary();
        if (unsent.Count == 0 || !await Ask(() => service.Report(unsent)))
            return;
        foreach (var (id, steps) in unsent)
            _arrived[id] = Math.Max(steps, _arrived.GetValueOrDefault(id));
        TellUnlocked();
    }

    void TellUnlocked()
    {
        foreach (var key in Enum.GetValues<AchievementKey>())
        {
            string id = $"{key}";
            if (_arrived!.GetValueOrDefault(id) < AchievementFamily.GetSteps(key) || Steps.Unlocked.Contains(id))
                continue;
            Steps.Unlocked.Add(id);
            _stepsJson.Write(Steps);
            AchievementEvents.OnAchievementUnlocked(AchievementFamily.GetTitle(key), id, null);
        }
    }
}
