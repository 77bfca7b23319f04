using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Toys;

namespace TessaSort.Meta;

/// <summary>
/// Small pictures of islands. The things that stand on one take a moment to make, more than a frame has: so they come one after the other,
/// and nobody notices.
/// </summary>
static class MetaPortraits
{
    // As the menu looks down on them.
    const float Tilt = 38;

    // In seconds, of each frame.
    const double Share = 0.006;

    /// <param name="recipe">As the device has it.</param>
    /// <param name="spent">It is built as far as this reaches.</param>
    public static IEnumerator<Wait> Make(Clock clock, IslandRecipe recipe, MetaWorldData world, int spent, Action<Portrait> made)
    {
        // Whatever nobody holds is soon forgotten.
        var toys = new List<object>();
        double end = clock.Real + Share;
        foreach (var toy in recipe.Objects.SelectMany(item => item.With.Prepend(item)))
        {
            toys.Add(ToyShelf.Find(toy.Toy));
            if (clock.Real <= end)
                continue;
            yield return Wait.Frame;
            end = clock.Real + Share;
        }
        var island = new MetaWorld(recipe);
        // On those of events each player has prices of his own.
        island.ApplyCost(world.ObjectCosts);
        foreach (var item in island.Objects)
            spent = item.Consume(spent);
        made(new(island, Tilt));
        GC.KeepAlive(toys);
    }
}
