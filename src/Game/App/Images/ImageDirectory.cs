using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>
/// Shows pictures from the network, such as the faces of other players. Until one is there its place is empty; one that cannot be had
/// leaves what was there before.
/// </summary>
public static class ImageDirectory
{
    static ImageLoader? _loader;

    public static void Init(ImageLoader loader) => _loader = loader;

    /// <summary>Tells whether the picture came.</summary>
    public static Task<bool> SetImage(Widget image, string url) => Set(url, () => image.Picture, picture => image.Picture = picture);

    public static Task<bool> SetSpirite(Sprite sprite, string url) => Set(url, () => sprite.Picture, picture => sprite.Picture = picture);

    /// <summary>The picture, or nothing. Only while the game's clock can be relied on is anything fetched.</summary>
    public static async Task<Picture?> LoadImage(string url)
    {
        if (_loader is null || !_loader.Has(url) && !ServerTime.IsAvailable)
            return null;
        try
        {
            return await _loader.Load(url);
        }
        catch (Exception exception)
        {
            Log.Error("ID", exception.Message);
            return null;
        }
    }

    public static void Release(string url) => _loader?.Release(url);

    // By the time a picture comes, the row of a list may belong to another player.
    static async Task<bool> Set(string url, Func<Picture?> shown, Action<Picture?> show)
    {
        var before = shown();
        var awaited = new Awaited();
        show(awaited);
        var picture = await LoadImage(url);
        if (ReferenceEquals(shown(), awaited))
            show(picture ?? before);
        return picture is not null;
    }
}
