using System.Numerics;
using TessaSort.Desktop;
using TessaSort.Engine.Play;

namespace TessaSort.Month;

/// <summary>Takes a picture of each new thing on its day.</summary>
sealed class Camera(string folder) : IDisposable
{
    /// <summary>That of a window held upright.</summary>
    public static readonly Vector2 Size = new(540, 960);

    readonly Studio _studio = new();
    int _count;

    public void Take(Player player, int day, int level, string what)
    {
        Directory.CreateDirectory(folder);
        _studio.Take(player.World, (int)Size.X, (int)Size.Y, Path.Combine(folder, $"{++_count:00} day {day} level {level} {what}.png"));
    }

    public void Dispose() => _studio.Dispose();
}
