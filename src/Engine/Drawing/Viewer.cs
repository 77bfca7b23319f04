using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Drawing;

/// <summary>Looks at a world once a frame. What it has seen before need not be drawn again, and nobody in the game has to say so.</summary>
public sealed class Viewer(World world)
{
    DrawList _before = new();

    /// <summary>What the world showed at the last look.</summary>
    public DrawList Seen { get; private set; } = new();

    /// <summary>Looks, and tells whether there is anything new.</summary>
    public bool SeesNews()
    {
        (_before, Seen) = (Seen, _before);
        Seen.Collect(world);
        return !Seen.LooksLike(_before);
    }
}
