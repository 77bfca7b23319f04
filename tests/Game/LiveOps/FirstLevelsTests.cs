using System.Text.RegularExpressions;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;

namespace TessaSort.Tests.LiveOps;

/// <summary>What opens when, by the documents and levels that ship.</summary>
public sealed partial class FirstLevelsTests
{
    const int LevelsBetweenNews = 3;

    static readonly string[] Features =
    [
        "ArcheryEventConfig",
        "BattlePassRemoteConfig",
        "CloudQuestEventRemoteConfig",
        "CollectionConfig",
        "DailyRewardsRemoteConfig",
        "DonutCrazeRemoteConfig",
        "LeaderboardConfig",
        "LeaguesConfig",
        "LevelStreakConfig",
        "PinataConfig",
        "RaceEventConfig",
        "RainbowLauncherEventRemoteConfig",
        "RollAndWinConfig",
        "SpecialMetaConfig",
        "SpinWheelRemoteConfig",
        "StickerHuntRemoteConfig",
        "WeeklyQuestRemoteConfig",
    ];

    [Fact]
    public void Nobody_learns_two_new_things_at_once()
    {
        var prices = new EconomyInfo();
        var news = Features
            .Select(static name => (Name: name, Level: FirstLevelOf(name)))
            .Append((Name: "Hammer", Level: prices.Hammer.LevelToUnlock))
            .Append((Name: "Swap", Level: prices.Replace.LevelToUnlock))
            .Append((Name: "Shuffle", Level: prices.Refresh.LevelToUnlock))
            .Append((Name: "Vacuum", Level: new VacuumEconomyInfo().EconomyInfo.LevelToUnlock))
            .OrderBy(static one => one.Level)
            .ToArray();
        Assert.All(
            news.Zip(news.Skip(1)),
            static pair => Assert.True(pair.Second.Level - pair.First.Level >= LevelsBetweenNews, $"{pair}")
        );

        var known = new HashSet<CellState>();
        foreach (var (i, level) in new LevelFolder(Assets.PathOf($"levels/{CatalogConfig.DefaultCatalog}")).All.Index())
        {
            bool bringsCell = level.LevelData.Cells.Count(cell => known.Add(cell.State)) > 0;
            Assert.DoesNotContain(news, one => bringsCell && one.Level == i + 1);
        }
    }

    static int FirstLevelOf(string document) =>
        int.Parse(FirstLevel().Match(File.ReadAllText(Assets.PathOf($"remote/{document}.json"))).Value);

    [GeneratedRegex("(?<=\"(MinLevel|UnlockLevel)\": )\\d+")]
    private static partial Regex FirstLevel();
}
