using TessaSort.App;
using TessaSort.Engine;

namespace TessaSort;

/// <summary>The whole game on a device: it creates everything long-lived, in one fixed order, and the first screen.</summary>
public sealed class Game : IDisposable
{
    readonly Device _device;

    public Game(Device device)
    {
        _device = device;
        Statics.Begin(device);
        App = new();
        device.World.Root.Add(new OpeningView(device.Mixer));
    }

    public AppContent App { get; }

    public void Dispose()
    {
        foreach (var node in _device.World.Root.Children.ToArray())
            node.Destroy();
        Statics.Forget();
    }
}
