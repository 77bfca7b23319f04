using Raylib_cs;
using TessaSort.Engine.Pictures;

namespace TessaSort.Desktop;

/// <summary>The baked pictures on the graphics card.</summary>
sealed class Textures : IDisposable
{
    readonly Dictionary<(Picture, float), Texture2D> _textures = [];

    public uint Get(Picture picture, float sharpness)
    {
        if (!_textures.TryGetValue((picture, sharpness), out var texture))
            _textures.Add((picture, sharpness), texture = Load(picture, sharpness));
        return texture.Id;
    }

    public void Dispose()
    {
        foreach (var texture in _textures.Values)
            Raylib.UnloadTexture(texture);
        _textures.Clear();
    }

    static unsafe Texture2D Load(Picture picture, float sharpness)
    {
        using var bitmap = picture.Bake(sharpness);
        var image = new Image
        {
            Data = (void*)bitmap.GetPixels(),
            Width = bitmap.Width,
            Height = bitmap.Height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };
        var texture = Raylib.LoadTextureFromImage(image);
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
        return texture;
    }
}
