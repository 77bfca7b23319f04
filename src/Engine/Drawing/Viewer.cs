using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Drawing;

/// <summary>Looks at a world once a frame. What it has seen before need not be drawn again, and nobody in the game has to say so.</summary>
public sealed class Viewer(World world)
{
    DrawList _before = new();

    /// <summary>What the world showed at the last look.</summary>
    public DrawList Seen { get; private set; } = new();

    /// <summary>The part of the window that is new, from -1 to 1 in both directions.</summary>
    public Box News => Seen.ChangesFrom(_before);

    /// <summary>Looks, and tells whether there is anything new.</summary>
    public bool SeesNews()
    {
        (_before, Seen) = (Seen, _before);
        Seen.Collect(world);
        return !Seen.LooksLike(_before);
    }
}
