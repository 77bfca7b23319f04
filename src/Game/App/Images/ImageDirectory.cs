using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>
/// Shows pictures from the network, such as the faces of other players. Until one is there, or when it cannot be had, a stand-in takes its
/// place, and never what was there before: the row of a list may have belonged to another player.
/// </summary>
public static class ImageDirectory
{
    static ImageLoader? _loader;

    public static void Init(ImageLoader loader) => _loader = loader;

    /// <summary>Tells whether the picture came.</summary>
    /// <param name="cut">Gives it the shape of its place.</param>
    public static Task<bool> SetImage(Widget image, string url, Picture? standIn, Func<Picture, Picture>? cut = null) =>
        Set(url, standIn, () => image.Picture, picture => image.Picture = picture, cut);

    public static Task<bool> SetSpirite(Sprite sprite, string url, Picture? standIn) =>
        Set(url, standIn, () => sprite.Picture, picture => sprite.Picture = picture);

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

    static async Task<bool> Set(
        string url,
        Picture? standIn,
        Func<Picture?> shown,
        Action<Picture> show,
        Func<Picture, Picture>? cut = null
    )
    {
        // By a copy of its own one sees, when the picture comes, whether its place still waits for it.
        var waiting = (standIn ?? new Nothing()) with
        { };
        show(waiting);
        var picture = await LoadImage(url);
        if (picture is not null && ReferenceEquals(shown(), waiting))
            show(cut is null ? picture : cut(picture));
        return picture is not null;
    }
}
