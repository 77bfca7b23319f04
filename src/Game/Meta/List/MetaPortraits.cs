using TessaSort.Engine.Drawing;

namespace TessaSort.Meta;

/// <summary>Small pictures of islands. Each takes a moment to make, and is made once.</summary>
static class MetaPortraits
{
    // As the menu looks down on them.
    const float Tilt = 38;

    static readonly Dictionary<(string World, int Spent), Portrait> Made = [];

    /// <summary>As far as it is built with so much.</summary>
    public static Portrait Find(MetaWorldData world, int spent)
    {
        if (Made.TryGetValue((world.MetaWorldName, spent), out var made))
            return made;
        var island = new MetaWorld(IslandRecipe.Find(world.MetaWorldName) ?? new());
        int left = spent;
        foreach (var item in island.Objects)
            left = item.Consume(left);
        return Made[(world.MetaWorldName, spent)] = new(island, Tilt);
    }
}
