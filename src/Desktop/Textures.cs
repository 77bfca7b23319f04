using Raylib_cs;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Desktop;

/// <summary>
/// The baked pictures on the graphics card. What nobody has seen for a while is let go, and sooner when there is much of it.
/// </summary>
sealed class Textures(Func<Portrait, int, int, Texture2D> take) : IDisposable
{
    const double SecondsKept = 5;
    const long MostBytes = 128 << 20;

    readonly Dictionary<(Picture, float), Entry> _entries = [];
    long _bytes;
    double _now;
    double _nextCleaning;

    /// <summary>Begins a frame at a time in seconds.</summary>
    public void Begin(double now)
    {
        _now = now;
        if (now < _nextCleaning && _bytes < MostBytes)
            return;
        _nextCleaning = now + 1;
        // Too much at once is a window on its way to another size: all but the last frame's textures are for the old one.
        double oldest = _bytes < MostBytes ? now - SecondsKept : now - 0.1;
        foreach (var (key, entry) in _entries)
            if (entry.LastSeen < oldest)
                Drop(key, entry);
    }

    public uint Get(Picture picture, float sharpness)
    {
        var key = (picture, sharpness);
        if (!_entries.TryGetValue(key, out var entry))
        {
            _entries.Add(key, entry = new(Load(picture, sharpness)));
            _bytes += entry.Bytes;
        }
        entry.LastSeen = _now;
        return entry.Texture.Id;
    }

    public void Dispose()
    {
        foreach (var (key, entry) in _entries)
            Drop(key, entry);
    }

    void Drop((Picture, float) key, Entry entry)
    {
        Raylib.UnloadTexture(entry.Texture);
        _bytes -= entry.Bytes;
        _entries.Remove(key);
    }

    Texture2D Load(Picture picture, float sharpness)
    {
        var (width, height) = picture.PixelsAt(sharpness);
        var texture = picture is Portrait portrait ? take(portrait, width, height) : Bake(picture, sharpness);
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
        return texture;
    }

    static unsafe Texture2D Bake(Picture picture, float sharpness)
    {
        using var bitmap = picture.Bake(sharpness);
        return Raylib.LoadTextureFromImage(
            new()
            {
                Data = (void*)bitmap.GetPixels(),
                Width = bitmap.Width,
                Height = bitmap.Height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            }
        );
    }

    sealed class Entry(Texture2D texture)
    {
        public Texture2D Texture => texture;

        public long Bytes => 4L * texture.Width * texture.Height;

        public double LastSeen { get; set; }
    }
}
