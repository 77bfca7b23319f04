/*
 * Checks the shipped documents for pacing: features, events and boosters must open at least three
 * levels apart, and not on a level that shows a new kind of cell. The test gathers the unlock
 * levels from the running game, the economy defaults and the document texts into one sorted list,
 * then walks the shipped levels in order.
 */
using System.Text.RegularExpressions;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.LiveOps;

/// <summary>What opens when, by the documents and levels that ship.</summary>
public sealed partial class FirstLevelsTests
{
    const int LevelsBetweenNews = 3;

    // Events say it themselves.
    static readonly string[] Features =
    [
        "CollectionConfig",
        "DailyRewardsRemoteConfig",
        "LeaderboardConfig",
        "LeaguesConfig",
        "RollAndWinConfig",
        "SpinWheelRemoteConfig",
        "WeeklyQuestRemoteConfig",
    ];

    [Fact]
    public void Nobody_learns_two_new_things_at_once()
    {
        Game game = null!;
        using var player = new Player(device => game = new(device));
        // By the first level their documents have come.
        player.WaitUntil(() => game.Level.GameState.GameLoop is not null);
        // Events with an unlock level of 0 or less are left out, as they would crowd together at
        // the start of the list.
        var events = game.LiveOps.GameEventsConfig.Events.Where(static one => one.UnlockLevel > 0).ToArray();
        Assert.NotEmpty(events);
        var prices = new EconomyInfo();
        var news = Features
            .Select(static name => (Name: name, Level: FirstLevelOf(name)))
            .Concat(events.Select(static one => (Name: $"{one.Type}", Level: one.UnlockLevel)))
            .Append((Name: "Hammer", Level: prices.Hammer.LevelToUnlock))
            .Append((Name: "Swap", Level: prices.Replace.LevelToUnlock))
            .Append((Name: "Shuffle", Level: prices.Refresh.LevelToUnlock))
            .Append((Name: "Vacuum", Level: new VacuumEconomyInfo().EconomyInfo.LevelToUnlock))
            .OrderBy(static one => one.Level)
            .ToArray();
        // Compares neighbours in the sorted list: 5, 8, 12 passes with gaps of 3 and 4, while two
        // things on the same level fail with a gap of 0.
        Assert.All(
            news.Zip(news.Skip(1)),
            static pair => Assert.True(pair.Second.Level - pair.First.Level >= LevelsBetweenNews, $"{pair}")
        );

        var known = new HashSet<CellState>();
        foreach (var (i, level) in new LevelFolder(Assets.PathOf($"levels/{CatalogConfig.DefaultCatalog}")).All.Index())
        {
            // Count is needed for its side effect: it adds all cell states of the level to the
            // known ones. Any would stop at the first new state and leave the rest to look new on
            // a later level.
            bool bringsCell = level.LevelData.Cells.Count(cell => known.Add(cell.State)) > 0;
            // The index counts from zero and unlock levels from one, hence i + 1.
            Assert.DoesNotContain(news, one => bringsCell && one.Level == i + 1);
        }
    }

    /// <summary>
    /// Takes the first level named in the text. A document without one gives an empty match, and
    /// int.Parse then throws and fails the test.
    /// </summary>
    static int FirstLevelOf(string document) =>
        int.Parse(FirstLevel().Match(File.ReadAllText(Assets.PathOf($"remote/{document}.json"))).Value);

    [GeneratedRegex("(?<=\"(MinLevel|UnlockLevel)\": )\\d+")]
    private static partial Regex FirstLevel();
}
