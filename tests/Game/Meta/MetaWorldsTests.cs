/*
 * Checks the fixed list NormalMetaWorlds against its own arithmetic of progress and against the
 * island files.
 */
using TessaSort.Meta;

namespace TessaSort.Tests.Meta;

/// <summary>The row of islands as the game knows it, without having their files.</summary>
public sealed class MetaWorldsTests
{
    [Fact]
    public void What_is_spent_and_what_is_built_say_the_same_at_every_unit()
    {
        for (int index = 0; index < NormalMetaWorlds.All.Length; index++)
        {
            var world = NormalMetaWorlds.All[index];
            for (int spent = 0; spent < world.TotalCost; spent++)
            {
                // As it is kept.
                float kept = index + world.GetProgress(spent);
                // The cast drops the fraction, so progress just below 1 must not be rounded up
                // into the next index when it is added as a float.
                Assert.Equal(index, (int)kept);
                Assert.Equal(spent, world.GetCurrencyRequiredForProgress(kept - index));
            }
            Assert.Equal(1, world.GetProgress(world.TotalCost));
        }
    }

    /// <summary>
    /// Things without a cost are left out, because ObjectCosts holds what has to be paid.
    /// </summary>
    [Fact]
    public void Each_island_is_as_its_file_has_it() =>
        Assert.All(
            NormalMetaWorlds.All,
            world =>
                Assert.Equal(
                    IslandRecipe.Find(world.MetaWorldName)!.Objects.Where(toy => toy.Cost > 0).Select(toy => toy.Cost),
                    world.ObjectCosts
                )
        );
}
