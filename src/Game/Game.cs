using TessaSort.App;
using TessaSort.Engine;

namespace TessaSort;

/// <summary>The whole game on a device: it creates everything long-lived, in one fixed order, and the first screen.</summary>
public sealed class Game : IDisposable
{
    readonly OpeningView _opening;

    public Game(Device device)
    {
        _opening = device.World.Root.Add(new OpeningView(device.Mixer));
    }

    public void Dispose() => _opening.Destroy();
}
