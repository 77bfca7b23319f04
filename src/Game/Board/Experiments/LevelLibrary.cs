/*
 * Keeps levels as files named by their hash, with a dictionary of the parsed ones in front. Find
 * looks in memory and on disk but does not load from the cloud; whoever gets null may start
 * Download and ask again later. Upload writes the fields LevelData and Hash that Download reads
 * back.
 */
using System.Diagnostics.CodeAnalysis;
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Services;

namespace TessaSort.Board;

/// <summary>Levels that come from the cloud, each known by its hash, and those that are here already.</summary>
public sealed class LevelLibrary(ICloudDocuments cloud, string dataFolder)
{
    const string LEVELS_COLLECTION_KEY = "Levels";
    const int HashLength = 32;

    readonly string _folder = Path.Combine(dataFolder, LEVELS_COLLECTION_KEY);
    readonly Dictionary<string, LevelConfig> _levels = [];

    /// <summary>The level, if it is here and can be read.</summary>
    public LevelConfig? Find(string? hash)
    {
        if (!IsHash(hash))
            return null;
        if (_levels.GetValueOrDefault(hash) is { } known)
            return known;
        // A missing or invalid file is not remembered, so a later call looks at the disk again and
        // finds what a download has brought since.
        if (!IsHere(hash) || LevelConfig.FromFile(PathOf(hash), hash) is not { IsValid: true } level)
            return null;
        return _levels[hash] = level;
    }

    public bool IsHere(string? hash) => IsHash(hash) && File.Exists(PathOf(hash));

    public async Task Download(IReadOnlyList<string> hashes)
    {
        if (hashes.Count == 0)
            return;
        try
        {
            var documents = await cloud.Find(LEVELS_COLLECTION_KEY, "Hash", hashes);
            // One document from the cache rejects the whole batch before a file is written. The
            // exception is caught below, so the caller sees a task that ended normally and a line
            // in the log.
            if (documents.Any(document => document.IsFromCache))
                throw new IOException("Loaded from cache");
            Directory.CreateDirectory(_folder);
            // A document without level text, or whose hash is not 32 lowercase hex digits, is
            // passed over and the others are still written. A file that exists already is
            // overwritten.
            foreach (var fields in documents.Select(document => document.Fields))
                if (
                    fields.GetValueOrDefault("Hash") is string hash
                    && IsHash(hash)
                    && fields.GetValueOrDefault("LevelData") is string level
                )
                    File.WriteAllText(PathOf(hash), level);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("LS", $"Something went wrong. {exception.Message}");
        }
    }

    /// <summary>For those who make levels.</summary>
    /// <exception cref="IOException">The cloud cannot be written.</exception>
    public Task<bool> Upload(IEnumerable<LevelConfig> levels) =>
        cloud.Commit([
            .. levels.Select(level => new CloudWrite(
                LEVELS_COLLECTION_KEY,
                level.Hash,
                new Dictionary<string, object?>
                {
                    ["LevelData"] = level.GetJson(),
                    ["Hash"] = level.Hash,
                    ["Name"] = level.Name,
                    ["CreatedAt"] = $"{ServerTime.Now:yyyy-MM-dd HH:mm:ss}",
                },
                IsMerged: false
            )),
        ]);

    // It becomes the name of a file.
    static bool IsHash([NotNullWhen(true)] string? text) => text is { Length: HashLength } && text.All(char.IsAsciiHexDigitLower);

    string PathOf(string hash) => Path.Combine(_folder, hash);
}
