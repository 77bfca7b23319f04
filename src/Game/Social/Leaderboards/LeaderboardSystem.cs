using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.Social;

/// <summary>
/// Ranks players by the levels that they win in a quarter of the year: tells the server of each win, and asks it for the lists. What it has
/// been told is good until the next win, and no longer than ten minutes.
/// </summary>
public sealed class LeaderboardSystem : ILeaderboardSystem
{
    /// <summary>Where the cloud has the groups of the archery event, each under its id: a map for every player under his.</summary>
    public const string ARCHERY_LEADERBOARD_COLLECTION_KEY = "ArcheryEventLeaderboards";

    /// <summary>Who stands behind the last place of a list is in none.</summary>
    public const int LastPlace = 1000;

    const string Tag = "Leaderboards";
    const string Category = "Leaderboards";

    const int Success = 200;

    // So long, in seconds, the cloud may take to answer.
    const float Patience = 5;

    // In seconds. Others win, too.
    const double ListLife = 600;

    // A thousand players.
    const int MostBytes = 1 << 22;

    readonly RemoteContent _remote;
    readonly Dictionary<(string Season, bool IsCountry), (int Level, double Time, List<LeaderboardRow> Rows)> _cache = [];

    // Of the season in which it was fetched.
    (string Season, HallOfFameServerResponse? Reply) _hallOfFame = ("", null);

    public LeaderboardSystem(RemoteContent remote)
    {
        _remote = remote;
        LeaderboardConfig = new(remote.App.Level, remote.IPAddressInfoSystem);
        var options = remote.App.DebuggerOptions;
        options.CreateAction("LeaderboardLevelComplete", LevelComplete, isCheating: true, Category);
        options.CreateAction("LeaderboardAdd100Wins", () => Count(100), isCheating: true, Category);
        options.CreateTextOption("LeaderboardRanks", () => $"{UserLocalRank.Value}, {UserGlobalRank.Value}", Category);
    }

    public LeaderboardConfig LeaderboardConfig { get; }

    /// <summary>Whether the server may be asked and told.</summary>
    public DBBool IsUserStateSavingEnabled { get; } = new("IsUserStateSavingEnabled", DBCollection.RemoteConfig, true);

    /// <summary>The player's place in the last list of his country, from 1 on; -1 for none.</summary>
    public DBInt UserLocalRank { get; } = new("UserLocalRank", DBCollection.UserState, -1);

    /// <summary>His place among all.</summary>
    public DBInt UserGlobalRank { get; } = new("UserGlobalRank", DBCollection.UserState, -1);

    /// <summary>Won levels by the season, so that a clock that jumps loses none.</summary>
    public DBString SeasonWins { get; } =
        new("LeaderboardSeasonWins", DBCollection.UserState) { Join = Join.Of<Dictionary<string, int>>(Join.SumEach) };

    /// <summary>Has its turn before all others who rank players.</summary>
    public IArcheryEventSystem? ArcheryEventSystem { get; set; }

    /// <inheritdoc/>
    public Task LastUpload { get; private set; } = Task.CompletedTask;

    /// <summary>The player has got to where there are leaderboards. His wins count before.</summary>
    public bool IsEnabled => LeaderboardConfig.IsEnabled;

    /// <summary>The server can be told and asked.</summary>
    public bool IsWorking => IsUserStateSavingEnabled && _remote.UserProgress is { IsFetchRequired: false, IsDeletionWanted.Value: false };

    public bool HasCache => _cache.Count > 0;

    public int CurrentUserGlobalRank => UserGlobalRank;

    public int CurrentUserLocalRank => UserLocalRank;

    public bool IsUserInLocalLeaderboard => UserLocalRank.Value is > 0 and <= LastPlace;

    /// <summary>The season that runs, as in "202604".</summary>
    public string CurrentLeaderboardKey => ServerTime.GetCurrentQuarterString();

    /// <summary>The levels that the player has won in it: what he is ranked by. It may be ahead of the server.</summary>
    public int LevelsCompletedInCurrentLeaderboard => Wins.GetValueOrDefault(CurrentLeaderboardKey);

    Dictionary<string, int> Wins => SeasonWins.Read<Dictionary<string, int>>();

    /// <summary>What the server may know of the player.</summary>
    public Func<LevelCompleteRequestData> ReadPlayer { get; set; } = static () => Unset.Answer(new LevelCompleteRequestData());

    /// <summary>A level is won.</summary>
    public void LevelComplete()
    {
        if (ArcheryEventSystem is { } archery)
            ((Action)archery.LevelComplete).Tell();
        Count(1);
    }

    /// <inheritdoc/>
    public void SaveLeaderboard()
    {
        if (LevelsCompletedInCurrentLeaderboard == 0 || !IsUserStateSavingEnabled)
            return;
        var player = ReadPlayer();
        (player.Score, player.CurrentLeaderboardKey) = (LevelsCompletedInCurrentLeaderboard, CurrentLeaderboardKey);
        if (ArcheryEventSystem is { CurrentEventDivision: { Length: > 0 } division } archery)
            (player.ArcheryEventDivision, player.ArcheryEventScore) = (division, archery.CurrentScore);
        LastUpload = Upload(Json.Write(player));
    }

    /// <summary>The player's places are his account's, which has left. Who stays begins the season anew.</summary>
    public void Leave()
    {
        SeasonWins.SetValue("");
        UserLocalRank.SetValue(-1);
        UserGlobalRank.SetValue(-1);
        _cache.Clear();
    }

    /// <summary>Who has left the game open for a night has yet to hear from the cloud. Before that, nothing works here.</summary>
    public void Wake()
    {
        if (_remote.UserProgress.IsFetchRequired)
            _remote.UserProgress.FetchUserState();
    }

    /// <summary>Asks for both lists and the past seasons. Each answer comes once and in a later frame, in any order; without leaderboards none.</summary>
    /// <param name="onLeaderboardFetchComplete">
    /// For each of the lists: its rows in the order of the places, or null when it cannot be had, the season, and whether it is that of the
    /// player's country.
    /// </param>
    /// <param name="onHallOfFame">Null when it cannot be had.</param>
    public void FetchData(
        Action<IReadOnlyList<LeaderboardRow>?, string, bool>? onLeaderboardFetchComplete = null,
        Action<HallOfFameServerResponse?>? onHallOfFame = null
    )
    {
        if (!IsEnabled)
            return;
        FetchList(isCountry: false, onLeaderboardFetchComplete);
        FetchList(isCountry: true, onLeaderboardFetchComplete);
        FetchHallOfFame(onHallOfFame);
    }

    /// <summary>Asks for players whom the player may meet. The answer comes once, in a later frame: null when there is none.</summary>
    public async void FetchUserNames(Action<List<UserProfileRow>?> callback)
    {
        var question = new { UserId = _remote.App.UserId.Value, CountryCode = LeaderboardConfig.CountryName };
        var reply = await _remote.Outside.Server.Post(_remote.ServerEndpoints.UserNamesURL, Json.Write(question));
        callback(Read(reply, static (UserProfileServerResponse read) => read.data));
    }

    async Task Upload(string player)
    {
        Wake();
        var clock = _remote.App.World.Clock;
        for (double began = clock.Real; !IsWorking; await Task.Yield())
            // Nothing is told any more of who wants to be forgotten.
            if (clock.Real - began > Patience || _remote.UserProgress.IsDeletionWanted)
                return;
        await _remote.Outside.Server.Post(_remote.ServerEndpoints.LevelCompleteURL, player);
    }

    void Count(int wins)
    {
        string season = CurrentLeaderboardKey;
        // A clock that nobody vouches for begins no season.
        if (ServerTime.IsAvailable || Wins.ContainsKey(season))
            SeasonWins.Change<Dictionary<string, int>>(all => all[season] = all.GetValueOrDefault(season) + wins);
        SaveLeaderboard();
    }

    async void FetchList(bool isCountry, Action<IReadOnlyList<LeaderboardRow>?, string, bool>? callback)
    {
        string season = CurrentLeaderboardKey;
        await Task.Yield();
        var rows = await GetList(season, isCountry);
        if (rows is { Count: > 0 })
            SetCurrentUserRank(rows, isCountry ? UserLocalRank : UserGlobalRank);
        callback?.Invoke(rows, season, isCountry);
    }

    async Task<List<LeaderboardRow>?> GetList(string season, bool isCountry)
    {
        int level = _remote.App.Level;
        var known = _cache.GetValueOrDefault((season, isCountry));
        var clock = _remote.App.World.Clock;
        // An old list is better than none.
        if (known.Rows is not null && known.Level == level && clock.Real - known.Time < ListLife || !ServerTime.IsAvailable || !IsWorking)
            return known.Rows;
        var question = new
        {
            UserId = _remote.App.UserId.Value,
            CountryCode = LeaderboardConfig.CountryName,
            LeaderboardConfig.RegionName,
            Type = isCountry ? "local" : "global",
        };
        var reply = await _remote.Outside.Server.Post(_remote.ServerEndpoints.LeaderboardURL, Json.Write(question), MostBytes);
        if (Read(reply, static (LeaderboardServerResponse read) => read.data?.Users) is not { } rows)
            return known.Rows;
        _cache[(season, isCountry)] = (level, clock.Real, rows);
        return rows;
    }

    void SetCurrentUserRank(List<LeaderboardRow> rows, DBInt rank)
    {
        int place = rows.FindIndex(row => row.UserId == _remote.App.UserId);
        rank.SetValue(place < 0 ? -1 : place + 1);
        if (IsUserInLocalLeaderboard)
            AchievementEvents.UnlockAchievement(AchievementKey.RisingUp);
    }

    async void FetchHallOfFame(Action<HallOfFameServerResponse?>? callback)
    {
        await Task.Yield();
        string season = CurrentLeaderboardKey;
        if (_hallOfFame.Season != season)
        {
            var reply = await _remote.Outside.Server.Get(_remote.ServerEndpoints.HallOfFameURL, MostBytes);
            if (Read(reply, static (HallOfFameServerResponse read) => read.data is null ? null : read) is { } read)
                _hallOfFame = (season, read);
        }
        callback?.Invoke(_hallOfFame.Reply);
    }

    static TData? Read<TReply, TData>(ServerReply reply, Func<TReply, TData?> data)
        where TData : class
    {
        if (reply.Code == Success && Json.TryRead<TReply>(reply.Text, out var read) && data(read) is { } found)
            return found;
        Log.Error(Tag, $"There is nothing in the {typeof(TReply).Name} ({reply.Code}).");
        return null;
    }
}
