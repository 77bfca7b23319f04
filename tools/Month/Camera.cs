using TessaSort.Desktop;
using TessaSort.Engine.Play;

namespace TessaSort.Month;

/// <summary>Takes a picture of each new thing on its day.</summary>
sealed class Camera(string folder) : IDisposable
{
    const int Width = 540;
    const int Height = 960;

    readonly Studio _studio = new();

    public void Take(Player player, int day, int level, string what)
    {
        Directory.CreateDirectory(folder);
        _studio.Take(player.World, Width, Height, Path.Combine(folder, $"{day:00}-{level:000}-{what}.png"));
    }

    public void Dispose() => _studio.Dispose();
}
