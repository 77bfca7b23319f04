using TessaSort.Engine.Pictures;

namespace TessaSort.Services;

/// <summary>Fetches pictures by their addresses and keeps the latest ones. What failed is asked for anew the next time.</summary>
public sealed class ImageLoader(HttpMessageHandler way, TimeProvider time)
{
    const int MostBytes = 4 << 20;
    const int MostKept = 64;
    static readonly TimeSpan TimeOut = TimeSpan.FromSeconds(10);

    readonly OrderedDictionary<string, Task<Photo>> _pictures = [];
    readonly Lazy<HttpClient> _client = new(() =>
        new(way) { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = MostBytes }
    );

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
        using var timeOut = new CancellationTokenSource(TimeOut, time);
        byte[] file = await _client.Value.GetByteArrayAsync(url, timeOut.Token);
        // A large one would hold up the frame.
        return await Task.Run(() => Photo.Read(file));
    }
}
