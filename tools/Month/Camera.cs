using System.Numerics;
using Raylib_cs;
using TessaSort.Desktop;
using TessaSort.Engine.Play;

namespace TessaSort.Month;

/// <summary>Takes a picture of each new thing on its day, and lays them side by side.</summary>
sealed class Camera(string folder, string name) : IDisposable
{
    /// <summary>That of a window held upright.</summary>
    public static readonly Vector2 Size = new(540, 960);

    const int Columns = 6;
    const int PicturesPerSheet = 2 * Columns;
    const int Width = 360;
    const int Height = 640;
    const int Gap = 12;
    const int TitleHeight = 30;
    const int TitleSize = 20;

    readonly Studio _studio = new();
    readonly List<(string Title, string Path)> _pictures = [];

    public void Take(Player player, int day, int level, string what)
    {
        string single = Path.Combine(folder, name);
        Directory.CreateDirectory(single);
        string path = Path.Combine(single, $"{_pictures.Count + 1:00} day {day} level {level} {what}.png");
        _studio.Take(player.World, (int)Size.X, (int)Size.Y, path);
        _pictures.Add(($"day {day}, level {level}", path));
    }

    public void Dispose()
    {
        foreach (var (number, sheet) in _pictures.Chunk(PicturesPerSheet).Index())
            Join(sheet, Path.Combine(folder, $"strip-{name}-{number + 1}.png"));
        _studio.Dispose();
    }

    static void Join((string Title, string Path)[] pictures, string path)
    {
        int rows = (pictures.Length + Columns - 1) / Columns;
        var sheet = Raylib.GenImageColor(Gap + Columns * (Width + Gap), Gap + rows * (TitleHeight + Height + Gap), Color.White);
        foreach (var (i, (title, picturePath)) in pictures.Index())
        {
            var (x, y) = (Gap + i % Columns * (Width + Gap), Gap + i / Columns * (TitleHeight + Height + Gap));
            var picture = Raylib.LoadImage(picturePath);
            Raylib.ImageResize(ref picture, Width, Height);
            Raylib.ImageDrawText(ref sheet, title, x, y, TitleSize, Color.Black);
            Raylib.ImageDraw(ref sheet, picture, new(0, 0, Width, Height), new(x, y + TitleHeight, Width, Height), Color.White);
            Raylib.UnloadImage(picture);
        }
        if (!Raylib.ExportImage(sheet, path))
            throw new IOException($"The sheet could not be written to {path}.");
        Raylib.UnloadImage(sheet);
    }
}
