using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Board;

/// <summary>
/// The levels of a folder. Its file "catalog" has their order, each level has a file of its own, and "catalog.csv" may say how hard each
/// is to be when it comes again. A level is read when it is first asked for; one that this game cannot play counts as missing.
/// </summary>
/// <remarks>A level that people edit is a file "….json" and is known by the hash of what it says; all others are named by their hash.</remarks>
public sealed class LevelFolder
{
    readonly string _path;
    readonly Lazy<LevelConfig?>[] _levels;
    readonly Lazy<CatalogDifficultyOverrideData> _difficulty;

    /// <exception cref="Exception">There is no catalog, or one that cannot be used.</exception>
    public LevelFolder(string path)
    {
        _path = path;
        var catalog = Json.Read<CatalogData>(File.ReadAllText(FileOfCatalog(path)));
        if (catalog.Levels is not { Count: > 0 } files || !files.TrueForAll(FileUse.IsPlainName))
            throw new InvalidDataException("The catalog lists no levels, or some outside its folder.");
        _levels = [.. files.Select(file => new Lazy<LevelConfig?>(() => Read(file)))];
        _difficulty = new(ReadDifficulty);
    }

    /// <summary>Also counts the levels that turn out to be missing.</summary>
    public int Count => _levels.Length;

    public IEnumerable<LevelConfig> All => _levels.Select(level => level.Value).OfType<LevelConfig>();

    public LevelConfig? this[int index] => _levels[index].Value;

    /// <summary>The levels of a folder that may not be there, or be damaged, which the log then tells.</summary>
    public static LevelFolder? Open(string path)
    {
        try
        {
            return new(path);
        }
        catch (Exception exception)
        {
            Log.Error("Catalog", $"Catalog {Path.GetFileName(path)} load from disk failed. {exception.Message}");
            return null;
        }
    }

    public static string FileOfCatalog(string path) => Path.Combine(path, "catalog");

    /// <summary>The place of a level that came from here, or -1.</summary>
    public int IndexOf(LevelConfig level) => Array.FindIndex(_levels, own => own.IsValueCreated && own.Value == level);

    LevelConfig? Read(string file)
    {
        string path = Path.Combine(_path, file);
        var level = file.EndsWith(".json") ? LevelConfig.FromFile(path) : LevelConfig.FromFile(path, file);
        if (level is null)
            return null;
        if (!level.IsValid || !LevelConfig.IsLevelCompatible(level))
        {
            Log.Error("Catalog", $"This game cannot play level {file} of {Path.GetFileName(_path)}.");
            return null;
        }
        level.LevelDifficultyOverrideData = _difficulty.Value.Levels.Find(row => row.LevelId == level.Name);
        return level;
    }

    CatalogDifficultyOverrideData ReadDifficulty()
    {
        try
        {
            return new(File.ReadAllText(Path.Combine(_path, "catalog.csv")));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return new("");
        }
    }
}
