using System.Security.Cryptography;
using System.Text;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// What does not come with the game. Each piece is a record in a file of its own, which is fetched when it is wanted and then stays on
/// the device. It is data alone: nothing of it ever runs.
/// </summary>
public sealed class ContentCatalog(ServerClient server, Failures failures, string folder)
{
    /// <summary>The file in which a server says what it has, each with its <see cref="Print"/>.</summary>
    public const string List = "catalog.json";

    // Enough for a world, and for the pictures of a feature.
    const int MostBytes = 4 << 20;

    // What a system says when a disk is full.
    static readonly int[] FullDisk = [28, unchecked((int)0x80070070)];

    readonly Dictionary<string, Task> _loading = [];

    /// <summary>Where a file is to be had.</summary>
    public Func<string, string> AddressOf { get; set; } = file => $"{ContentServer.Address}/{file}";

    /// <summary>Tells two versions of a file apart.</summary>
    public static string Print(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>It is on the device, and needs no network.</summary>
    public bool Has(string file) => FileUse.IsPlainName(file) && File.Exists(PathOf(file));

    /// <summary>What is on the device already, or null.</summary>
    public T? Find<T>(string file, Func<string, T?> read)
        where T : class => Has(file) ? read(File.ReadAllText(PathOf(file))) : null;

    /// <summary>Who asks for what is under way waits for it, too.</summary>
    /// <param name="read">Makes something of its text, or null of one that is no good.</param>
    /// <exception cref="FileNotFoundException">The server has none.</exception>
    /// <exception cref="IOException">It is not to be had; the message says why.</exception>
    public async Task<T> Load<T>(string file, Func<string, T?> read)
        where T : class
    {
        // One that was damaged on the disk is fetched again.
        if (Find(file, read) is { } kept)
            return kept;
        if (_loading.GetValueOrDefault(file) is Task<T> running)
            return await running;
        var loading = Download(file, read);
        _loading[file] = loading;
        try
        {
            return await loading;
        }
        finally
        {
            _loading.Remove(file);
        }
    }

    /// <summary>Fetches anew what has changed, and lets go of what is no longer offered.</summary>
    /// <returns>How many files have changed.</returns>
    /// <exception cref="IOException">The server cannot be asked, or not for all of it. What is here stays as it is.</exception>
    public async Task<int> Update()
    {
        if (!Directory.Exists(folder))
            return 0;
        if (!Json.TryRead<Dictionary<string, string>>(await Fetch(List), out var offered))
            throw new IOException($"{List} cannot be read.");
        int changes = 0;
        foreach (string path in Directory.GetFiles(folder))
        {
            string file = Path.GetFileName(path);
            string? print = offered.GetValueOrDefault(file);
            if (print == Print(File.ReadAllText(path)))
                continue;
            if (print is null)
                File.Delete(path);
            else
                Keep(file, await Fetch(file) is var text && Print(text) == print ? text : throw new IOException($"{file} was garbled."));
            changes++;
        }
        return changes;
    }

    /// <exception cref="IOException">It is still there.</exception>
    public void Delete(string file)
    {
        if (Has(file))
            File.Delete(PathOf(file));
    }

    /// <inheritdoc cref="Delete"/>
    public void Clear()
    {
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
    }

    async Task<T> Download<T>(string file, Func<string, T?> read)
        where T : class
    {
        string text = await Fetch(file);
        // Kept, one that cannot be read would be in the way of one that can.
        var content = read(text) ?? throw new IOException($"{file} cannot be read.");
        Keep(file, text);
        return content;
    }

    async Task<string> Fetch(string file)
    {
        if (!FileUse.IsPlainName(file))
            throw new IOException($"\"{file}\" is no file's name.");
        var reply = await server.Get(AddressOf(file), MostBytes);
        if (reply.IsSuccess)
            return reply.Text;
        string why = $"Cannot connect to destination host: {reply.Reason}";
        throw reply.Code == 404 ? new FileNotFoundException(why) : new IOException(why);
    }

    void Keep(string file, string text)
    {
        try
        {
            if (failures.Content == Failure.FullDisk)
                throw new IOException("No space left on device", FullDisk[0]);
            Directory.CreateDirectory(folder);
            string half = $"{PathOf(file)}~";
            File.WriteAllText(half, text);
            File.Move(half, PathOf(file), overwrite: true);
        }
        catch (IOException exception) when (FullDisk.Contains(exception.HResult))
        {
            throw new IOException($"Unable to write data: {exception.Message}", exception);
        }
    }

    string PathOf(string file) => Path.Combine(folder, file);
}
