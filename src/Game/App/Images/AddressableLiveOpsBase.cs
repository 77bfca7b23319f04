using System.Buffers.Binary;
using System.Text.Json;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>
/// Pictures for a feature that did not come with the game. All of them lie in one file, each under its name, and so they are there together
/// or not at all.
/// </summary>
/// <param name="name">Of the file, without its ending.</param>
public sealed class AddressableLiveOpsBase(ContentCatalog content, string name)
{
    // So large is a picture that fills a page.
    const int MostSide = 1024;

    // Together they take as much memory as eight of those.
    const int MostPixels = 8 * MostSide * MostSide;

    static readonly byte[] PngBegins = [0x89, (byte)'P', (byte)'N', (byte)'G', 0x0D, 0x0A, 0x1A, 0x0A, 0, 0, 0, 13, .. "IHDR"u8];
    static readonly byte[] PngEnds = [0, 0, 0, 0, .. "IEND"u8, 0xAE, 0x42, 0x60, 0x82];

    Dictionary<string, Photo> _sprites = [];

    /// <summary>What the reports call it.</summary>
    public required string Feature { get; init; }

    /// <summary>The player sees the feature now, or soon.</summary>
    public required Func<bool> IsNear { get; init; }

    /// <summary>It is on the device, and needs no network.</summary>
    public bool ItemExists => content.Has(File);

    /// <summary>Its pictures can be shown.</summary>
    public bool IsLoaded => _sprites.Count > 0;

    string File => $"{name}.json";

    /// <summary>Null where there is none of that name, or not yet.</summary>
    public Picture? GetSprite(string sprite) => _sprites.GetValueOrDefault(sprite);

    /// <exception cref="FileNotFoundException">Nobody has made any.</exception>
    /// <exception cref="IOException">They are not to be had; the message says why.</exception>
    public async Task DownloadAssetAsync()
    {
        var files = await content.Load(File, Read);
        try
        {
            // To unpack so many pictures would hold up the frame.
            _sprites = await Task.Run(() => files.ToDictionary(file => file.Key, file => Photo.Read(file.Value, MostSide)));
        }
        catch (InvalidDataException exception)
        {
            // Kept, it would be in the way of a better one.
            content.Delete(File);
            throw new IOException($"{File}: {exception.Message}", exception);
        }
    }

    /// <summary>Forgets the pictures, since what the server offers has changed.</summary>
    public void ReleaseLoadedAssets() => _sprites = [];

    static Dictionary<string, byte[]>? Read(string text)
    {
        try
        {
            var files = Json.Read<Dictionary<string, byte[]>>(text);
            return files.Count > 0 && files.Values.Sum(CountPixels) <= MostPixels ? files : null;
        }
        catch (JsonException exception)
        {
            Log.Info("Content", exception.Message);
            return null;
        }
    }

    // Before anything is unpacked. Only this format is a picture and nothing else: others may ask for files and addresses.
    static long CountPixels(byte[] png)
    {
        if (!png.AsSpan().StartsWith(PngBegins) || !png.AsSpan().EndsWith(PngEnds))
            return int.MaxValue;
        uint width = BinaryPrimitives.ReadUInt32BigEndian(png.AsSpan(PngBegins.Length));
        uint height = BinaryPrimitives.ReadUInt32BigEndian(png.AsSpan(PngBegins.Length + 4));
        return width is > 0 and <= MostSide && height is > 0 and <= MostSide ? width * height : int.MaxValue;
    }
}
