using TessaSort.Engine;

namespace TessaSort.Shots;

/// <summary>Everything that can be drawn into a picture, by name. A new screen, cell or level adds its line here.</summary>
public static class Pages
{
    public static readonly SortedDictionary<string, Action<Device>> All = new()
    {
        ["text"] = device => device.World.Root.Add(new TextPage()),
        ["opening"] = device => _ = new Game(device),
        ["shapes"] = device => device.World.Root.Add(new ShapesPage()),
    };
}
