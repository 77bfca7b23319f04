using System.Numerics;
using Raylib_cs;
using TessaSort.Desktop;
using TessaSort.Engine.Play;

namespace TessaSort.Month;

/// <summary>Takes a picture of each new thing on its day and of each evening's menu, and lays them side by side.</summary>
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
    readonly List<(string Title, string Path)> _menus = [];

    public void Take(Player player, int day, int level, string what) => Take(_pictures, player, day, level, what);

    /// <summary>What the player finds when he comes, as soon as nothing lies over it.</summary>
    public void TakeMenu(Player player, int day, int level) => Take(_menus, player, day, level, "menu");

    void Take(List<(string Title, string Path)> pictures, Player player, int day, int level, string what)
    {
        string single = Path.Combine(folder, name);
        Directory.CreateDirectory(single);
        string path = Path.Combine(single, $"{pictures.Count + 1:00} day {day} level {level} {what}.png");
        _studio.Take(player.World, (int)Size.X, (int)Size.Y, path);
        pictures.Add(($"day {day}, level {level}", path));
    }

    public void Dispose()
    {
        foreach (var (kind, pictures) in new[] { ("strip", _pictures), ("menus", _menus) })
        foreach (var (number, sheet) in pictures.Chunk(PicturesPerSheet).Index())
            Join(sheet, Path.Combine(folder, $"{kind}-{name}-{number + 1}.png"));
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
