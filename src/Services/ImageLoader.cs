using TessaSort.Engine.Pictures;

namespace TessaSort.Services;

/// <summary>Fetches pictures by their addresses and keeps the latest ones. What failed is asked for anew the next time.</summary>
public sealed class ImageLoader(ServerClient server)
{
    const int MostBytes = 4 << 20;
    const int MostKept = 64;

    readonly OrderedDictionary<string, Task<Photo>> _pictures = [];

    public bool Has(string url) => _pictures.TryGetValue(url, out var picture) && picture.IsCompletedSuccessfully;

    /// <summary>Fails for any reason that a network, a server or a file can have.</summary>
    public Task<Photo> Load(string url)
    {
        if (_pictures.TryGetValue(url, out var picture) && !picture.IsFaulted && !picture.IsCanceled)
            return picture;
        if (_pictures.Count == MostKept)
            _pictures.RemoveAt(0);
        return _pictures[url] = Fetch(url);
    }

    public void Release(string url) => _pictures.Remove(url);

    async Task<Photo> Fetch(string url)
    {
        var reply = await server.Get(url, MostBytes);
        if (!reply.IsSuccess)
            throw new IOException($"There is no picture at {url}: {reply.Reason}");
        // A large one would hold up the frame.
        return await Task.Run(() => Photo.Read(reply.Content));
    }
}
