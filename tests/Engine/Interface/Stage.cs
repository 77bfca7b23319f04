using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;

namespace TessaSort.Engine.Tests.Interface;

static class Stage
{
    /// <summary>A player in front of a canvas with these things on it.</summary>
    public static Player Show(params Node[] nodes) =>
        new(device =>
        {
            device.World.Root.Add(new Canvas { Children = nodes });
            return null;
        });
}
