using System.Numerics;
using Raylib_cs;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;

namespace TessaSort.Desktop;

/// <summary>Takes still pictures of a world, in a window that nobody sees.</summary>
public sealed class Studio : IDisposable
{
    /// <summary>Larger pictures do not fit into a texture.</summary>
    public const int MostPixels = 8192;

    readonly Renderer _renderer;
    readonly DrawList _list = new();

    public Studio()
    {
        Display.Open(64, 64, ConfigFlags.HiddenWindow);
        _renderer = new();
    }

    /// <summary>What the game's window shows at rest, to the pixel; or, with rough edges, what slow machines show while much moves.</summary>
    public void Take(World world, int width, int height, string path, bool isRough = false)
    {
        var size = new Vector2(width, height);
        world.Screen.Resize(size);
        _list.Collect(world);
        var target = Raylib.LoadRenderTexture(width, height);
        Raylib.BeginTextureMode(target);
        Raylib.ClearBackground(Color.Black);
        if (isRough)
            _renderer.Draw(_list, size);
        else
            _renderer.DrawSmooth(_list, size, Renderer.Whole);
        Raylib.EndTextureMode();
        var image = Raylib.LoadImageFromTexture(target.Texture);
        Raylib.UnloadRenderTexture(target);
        Raylib.ImageFlipVertical(ref image);
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8);
        if (!Raylib.ExportImage(image, path))
            throw new IOException($"The picture could not be written to {path}.");
        Raylib.UnloadImage(image);
    }

    public void Dispose()
    {
        _renderer.Dispose();
        Raylib.CloseWindow();
    }
}
