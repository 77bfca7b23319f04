using TessaSort.Bench;
using TessaSort.Engine;

namespace TessaSort.Shots;

/// <summary>Everything that can be drawn into a picture, by name. A new screen, cell or level adds its line here.</summary>
static class Pages
{
    public static readonly SortedDictionary<string, Action<Device>> All = new()
    {
        ["board300"] = device => device.World.Root.Add(new FullBoard()),
        ["shapes"] = device => device.World.Root.Add(new ShapesPage()),
    };
}
