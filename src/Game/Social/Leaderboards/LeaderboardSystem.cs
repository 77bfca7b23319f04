using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.Social;

/// <summary>
/// Ranks players by the levels that they win in a quarter of the year: tells the server of each win, and asks it for the lists. What it has
/// been told stays good until the next win.
/// </summary>
public sealed class LeaderboardSystem : ILeaderboardSystem
{
    public const string LEADERBOARD_COLLECTION_KEY = "Leaderboards";
    public const string ARCHERY_LEADERBOARD_COLLECTION_KEY = "ArcheryEventLeaderboards";

    /// <summary>Who stands behind the last place of a list is in none.</summary>
    public const int LastPlace = 1000;

    const string Tag = "Leaderboards";

    // A thousand players.
    const int MostBytes = 1 << 22;

    readonly RemoteContent _remote;
    readonly Dictionary<(string Season, bool IsCountry), (int Level, List<LeaderboardRow> Rows)> _cache = [];

    public LeaderboardSystem(RemoteContent remote)
    {
        _remote = remote;
        LeaderboardConfig = new(remote.IPAddressInfoSystem);
    }

    public LeaderboardConfig LeaderboardConfig { get; }

    /// <summary>Whether the server may be asked and told.</summary>
    public DBBool IsUserStateSavingEnabled { get; } = new("IsUserStateSavingEnabled", DBCollection.RemoteConfig, true);

    /// <summary>The player's place in the last list of his country, from 1 on; -1 for none.</summary>
    public DBInt UserLocalRank { get; } = new("UserLocalRank", DBCollection.UserState, -1);

    /// <summary>His place among all.</summary>
    public DBInt UserGlobalRank { get; } = new("UserGlobalRank", DBCollection.UserState, -1);

    /// <summary>Won levels by the season, so that a clock that jumps loses none.</summary>
    public DBString SeasonWins { get; } = new("LeaderboardSeasonWins", DBCollection.UserState) { IsEarned = true };

    /// <summary>Has its turn before all others who rank players.</summary>
    public IArcheryEventSystem? ArcheryEventSystem { get; set; }

    /// <inheritdoc/>
    public Task LastUpload { get; private set; } = Task.CompletedTask;

    public bool IsEnabled => LeaderboardConfig.IsEnabled;

    /// <summary>The server can be told and asked.</summary>
    public bool IsWorking => IsUserStateSavingEnabled && !_remote.UserProgress.IsFetchRequired;

    public bool HasCache => _cache.Count > 0;

    public int CurrentUserGlobalRank => UserGlobalRank;

    public int CurrentUserLocalRank => UserLocalRank;

    public bool IsUserInLocalLeaderboard => UserLocalRank.Value is > 0 and <= LastPlace;

    /// <summary>The season that runs, as in "202604".</summary>
    public string CurrentLeaderboardKey => ServerTime.GetCurrentQuarterString();

    /// <summary>The levels that the player has won in it: what he is ranked by. It may be ahead of the server.</summary>
    public int LevelsCompletedInCurrentLeaderboard => Wins.GetValueOrDefault(CurrentLeaderboardKey);

    Dictionary<string, int> Wins => SeasonWins.Read<Dictionary<string, int>>();

    /// <summary>A level is won.</summary>
    public void LevelComplete() => throw new NotImplementedException();

    /// <inheritdoc/>
    public void SaveLeaderboard() => throw new NotImplementedException();

    /// <summary>Asks for both lists and the past seasons. Each answer comes once and in a later frame, in any order; without leaderboards none.</summary>
    /// <param name="onLeaderboardFetchComplete">
    /// For each of the lists: its rows in the order of the places, or null when it cannot be had, the season, and whether it is that of the
    /// player's country.
    /// </param>
    /// <param name="onHallOfFame">Null when it cannot be had.</param>
    public void FetchData(
        Action<IReadOnlyList<LeaderboardRow>?, string, bool>? onLeaderboardFetchComplete = null,
        Action<HallOfFameServerResponse?>? onHallOfFame = null
    ) => throw new NotImplementedException();

    /// <summary>Asks for players whom the player may meet. The answer comes once, in a later frame: null when there is none.</summary>
    public void FetchUserNames(Action<List<UserProfileRow>?> callback) => throw new NotImplementedException();
}
