/*
 * Gets the picture of a piece of news from a file named after its id, or from the server when
 * there is no usable file. Load tries ReadFile first, then fetches and lets Keep decode and store
 * the bytes, with the file work off the calling thread. Guarded logs the expected disk and data
 * errors and returns false, so these do not reach the caller.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Services;

namespace TessaSort.Messaging;

/// <summary>The pictures of news. Each is fetched once, and then it stays on the device as long as anybody needs it.</summary>
public sealed class NewsPictures(string folder, ServerClient server)
{
    const string Tag = "NEWS CARD";
    /// <summary>
    /// 4 * 1,048,576 = 4,194,304 bytes.
    /// </summary>
    const int MostBytes = 4 << 20;
    const int MostSide = 1024;

    /// <summary>Nothing when it cannot be had.</summary>
    public async Task<Photo?> Load(News news)
    {
        string path = PathOf(news.NewsId);
        if (await Task.Run(() => ReadFile(path)) is { } kept)
            return kept;
        var reply = await server.Get(news.ImageURL, MostBytes);
        if (!reply.IsSuccess)
        {
            Log.Info(Tag, $"Error loading image: {reply.Reason}");
            return null;
        }
        return await Task.Run(() => Keep(path, reply.Content));
    }

    public void Delete(IEnumerable<int> newsIds)
    {
        foreach (int id in newsIds)
            Guarded(() => File.Delete(PathOf(id)));
    }

    string PathOf(int newsId) => Path.Combine(folder, $"{newsId}");

    static Photo? ReadFile(string path)
    {
        if (!File.Exists(path))
            return null;
        Photo? photo = null;
        // A file that cannot be read is deleted, and the null that follows sends Load on to the
        // server.
        if (!Guarded(() => photo = Photo.Read(File.ReadAllBytes(path), MostSide)))
            Guarded(() => File.Delete(path));
        return photo;
    }

    // Whole or not at all: the game may end meanwhile.
    Photo? Keep(string path, byte[] file)
    {
        Photo? photo = null;
        Guarded(() =>
        {
            // Decoded before anything is written: if this throws, no file is kept, and if only the
            // writing fails, the photo is still returned.
            photo = Photo.Read(file, MostSide);
            Directory.CreateDirectory(folder);
            File.WriteAllBytes($"{path}.new", file);
            File.Move($"{path}.new", path, overwrite: true);
        });
        return photo;
    }

    static bool Guarded(Action use)
    {
        try
        {
            use();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Info(Tag, exception.Message);
            return false;
        }
    }
}
