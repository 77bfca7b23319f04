using System.Numerics;
using Raylib_cs;

namespace TessaSort.Desktop;

/// <summary>A picture of the whole game with fewer pixels than its window, over which it is then stretched.</summary>
sealed class CoarsePicture : IDisposable
{
    RenderTexture2D _target;

    /// <summary>From here on, everything is drawn into the picture.</summary>
    public void Begin(Vector2 pixels)
    {
        var (width, height) = ((int)pixels.X, (int)pixels.Y);
        if (_target.Texture.Width != width || _target.Texture.Height != height)
        {
            Dispose();
            _target = Raylib.LoadRenderTexture(width, height);
            Raylib.SetTextureFilter(_target.Texture, TextureFilter.Bilinear);
        }
        Raylib.BeginTextureMode(_target);
    }

    public void Show()
    {
        Raylib.EndTextureMode();
        // The card keeps pictures upside down.
        var window = new Rectangle(0, 0, Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Raylib.DrawTexturePro(
            _target.Texture,
            new(0, 0, _target.Texture.Width, -_target.Texture.Height),
            window,
            Vector2.Zero,
            0,
            Color.White
        );
    }

    public void Dispose()
    {
        if (_target.Id != 0)
            Raylib.UnloadRenderTexture(_target);
        _target = default;
    }
}
