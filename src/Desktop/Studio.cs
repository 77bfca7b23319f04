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

    // Drawn larger and scaled down, edges come out smooth.
    const int Oversize = 2;

    readonly Renderer _renderer;
    readonly DrawList _list = new();

    public Studio()
    {
        Display.Open(64, 64, ConfigFlags.HiddenWindow);
        _renderer = new();
    }

    public void Take(World world, int width, int height, string path)
    {
        var size = new Vector2(width, height) * Oversize;
        world.Screen.Resize(size);
        _list.Collect(world);
        var target = Raylib.LoadRenderTexture((int)size.X, (int)size.Y);
        Raylib.BeginTextureMode(target);
        Raylib.ClearBackground(Color.Black);
        _renderer.Draw(_list, size);
        Raylib.EndTextureMode();
        var image = Raylib.LoadImageFromTexture(target.Texture);
        Raylib.UnloadRenderTexture(target);
        Raylib.ImageFlipVertical(ref image);
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8);
        Raylib.ImageResize(ref image, width, height);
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
