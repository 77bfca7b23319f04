using TessaSort.Engine;

namespace TessaSort;

/// <summary>The whole game on a device: it creates everything long-lived, in one fixed order, and the first screen.</summary>
public sealed class Game : IDisposable
{
    public Game(Device device)
    {
        _ = device;
    }

    public void Dispose() { }
}
