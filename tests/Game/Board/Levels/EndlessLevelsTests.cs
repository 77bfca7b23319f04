/*
 * Lets an automatic beginner play levels of the default catalog with set seeds and expects a game
 * to end after 1 to 390 stacks, whether won or lost.
 */
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Nodes;

namespace TessaSort.Tests.Board;

public sealed class EndlessLevelsTests
{
    /// <summary>He only matches colours, and does not look at the goals.</summary>
    [Theory]
    [InlineData("Drawbridge", 144)]
    [InlineData("Drawbridge", 152)]
    [InlineData("Orbit", 108)]
    [InlineData("Orbit", 126)]
    public void A_beginner_wins_or_loses_where_goals_lie_at_the_side(string name, int seed)
    {
        var level = LevelConfig.FromFile(Assets.PathOf($"levels/{CatalogConfig.DefaultCatalog}/{name}.json"))!;
        Assert.InRange(Trial.Play(level, pace: 2, seed, isBeginner: true).Stacks, 1, 390);
    }
}
