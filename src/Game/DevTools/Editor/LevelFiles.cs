using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.DevTools;

/// <summary>A level as it stands in the project.</summary>
/// <param name="Catalog">The folder it is in.</param>
public sealed record LevelFile(string Path, string Catalog, LevelConfig Level, LevelStamp Stamp)
{
    /// <summary>The catalog has no line for it, and so no player meets it.</summary>
    public bool IsLeftOut { get; init; }
}

/// <summary>
/// The levels of the project, which is where people edit them. Beside the program lies only a copy, made anew by each build; that one is
/// shown where the project is not at hand, and then nothing can be saved.
/// </summary>
public sealed class LevelFiles
{
    const string Solution = "TessaSort.slnx";
    const int MostLines = 5;

    readonly string _folder;
    readonly Dictionary<string, (DateTime Written, LevelFile? File)> _known = [];

    /// <param name="folder">In the place of the project's own.</param>
    public LevelFiles(string? folder = null)
    {
        string? project = folder ?? FindProject();
        (CanSave, _folder) = (project is not null, project ?? Assets.PathOf("levels"));
    }

    public bool CanSave { get; }

    /// <summary>Every level there is, those of a catalog in their order there.</summary>
    public IReadOnlyList<LevelFile> All { get; private set; } = [];

    /// <summary>The folders whose levels have an order.</summary>
    public IReadOnlyList<string> Catalogs { get; private set; } = [];

    /// <summary>What makes two names the same one.</summary>
    public static string FixFileName(string name) => name.Trim().ToLowerInvariant().Replace(' ', '_');

    /// <summary>Looks again for what has changed, be it here or in somebody's text editor.</summary>
    public void Refresh()
    {
        var all = new List<LevelFile>();
        var catalogs = new List<string>();
        foreach (string folder in Directory.GetDirectories(_folder).OrderBy(IsOther).ThenBy(static path => path, StringComparer.Ordinal))
        {
            string name = Path.GetFileName(folder);
            var order = ReadCatalog(folder)?.Levels;
            if (order is not null)
                catalogs.Add(name);
            // A file without a line in the catalog is no level of the game, but somebody's work all the same.
            var files = (order ?? []).Union(
                Directory.GetFiles(folder, "*.json").Select(file => Path.GetFileName(file)).Order(StringComparer.Ordinal)
            );
            foreach (string file in files.Where(FileUse.IsPlainName))
                if (Read(Path.Combine(folder, file), name) is { } level)
                    all.Add(level with { IsLeftOut = order?.Contains(file) == false });
        }
        (All, Catalogs) = (all, catalogs);
    }

    /// <summary>The file from which a level was opened.</summary>
    public LevelFile? Find(LevelConfig level) => All.FirstOrDefault(file => file.Level.Hash == level.Hash && file.Level.Name == level.Name);

    /// <summary>The level that would be written over.</summary>
    public LevelFile? Find(string name) => All.FirstOrDefault(file => FixFileName(file.Level.Name) == FixFileName(name));

    /// <summary>What somebody else has made of a level's file since it was opened, line after line; nothing if it is as it was.</summary>
    public IReadOnlyList<string> ChangesSince(LevelConfig opened)
    {
        var before = Find(opened);
        Refresh();
        if (opened.Hash.Length == 0 || Find(opened) is not null || Find(opened.Name) is not { } now)
            return [];
        var lines = before is null ? [] : LinesOf(now).Except(LinesOf(before)).Take(MostLines);
        return [$"Somebody else has changed {now.Level.Name} since you opened it, and that would be gone.", .. lines];

        static IEnumerable<string> LinesOf(LevelFile file) =>
            LevelText.Write(file.Level, file.Stamp).Split('\n').Select(line => line.Trim());
    }

    /// <summary>Which line of which file brings a level to the players, counted from 1; nothing if none does.</summary>
    public (string File, int Line)? LineOf(LevelFile file)
    {
        string catalog = LevelFolder.FileOfCatalog(Path.GetDirectoryName(file.Path)!);
        if (!File.Exists(catalog))
            return null;
        string name = Json.Write(Path.GetFileName(file.Path));
        int line = Array.FindIndex(File.ReadAllLines(catalog), line => line.Contains(name)) + 1;
        return line > 0 ? (Path.GetRelativePath(Path.Combine(_folder, "..", ".."), catalog), line) : null;
    }

    /// <summary>
    /// Keeps a level under a name; what it is known by follows from what it says now. A new one comes last in its catalog. A file that
    /// says the same already stays as it is. Until all is written, the level is called as before.
    /// </summary>
    /// <exception cref="IOException">It cannot be written.</exception>
    /// <exception cref="UnauthorizedAccessException">It cannot be written.</exception>
    public LevelFile Save(LevelConfig edited, string name, int version = 0)
    {
        if (!CanSave)
            throw new IOException("The project is not here, only the program.");
        Refresh();
        var level = edited.Copy();
        var old = Find(level) is { } own && FixFileName(own.Level.Name) == FixFileName(name) ? own : Find(name);
        level.Name = old?.Level.Name ?? name.Trim();
        if (old is null && !FileUse.IsPlainName(level.Name))
            throw new IOException("A name has only letters, digits, blanks and - _ .");
        level.CalculateHash();
        var stamp = old?.Stamp ?? new() { Author = Environment.UserName, CreatedDate = $"{DateTime.Now:yyyy-MM-dd}" };
        stamp = new()
        {
            Version = Math.Max(stamp.Version, version),
            Author = stamp.Author,
            CreatedDate = stamp.CreatedDate,
            EditorVersion = old?.Level.Hash == level.Hash ? stamp.EditorVersion : level.EditorVersion,
        };
        string catalog = old?.Catalog ?? CatalogConfig.DefaultCatalog;
        string path = old?.Path ?? Path.Combine(_folder, catalog, $"{level.Name}.json");
        if (old is null && File.Exists(path))
            throw new IOException($"{Path.GetFileName(path)} is there already, and cannot be read.");
        string folder = Path.GetDirectoryName(path)!;
        if (File.Exists(LevelFolder.FileOfCatalog(folder)) && ReadCatalog(folder) is null)
            throw new IOException($"The catalog of {catalog} cannot be read.");
        Write(path, LevelText.Write(level, stamp));
        AddToCatalog(folder, Path.GetFileName(path));
        Refresh();
        var kept = All.First(file => file.Path == path);
        // The file leaves out what goes without saying, such as an empty tray.
        (edited.Name, edited.Hash) = (level.Name, kept.Level.Hash);
        return kept;
    }

    // What players begin with comes first.
    static bool IsOther(string folder) => Path.GetFileName(folder) != CatalogConfig.DefaultCatalog;

    static void AddToCatalog(string folder, string file)
    {
        if (ReadCatalog(folder) is not { } catalog || catalog.Levels.Contains(file))
            return;
        catalog.Levels.Add(file);
        Write(LevelFolder.FileOfCatalog(folder), LevelText.Write(catalog));
    }

    static CatalogData? ReadCatalog(string folder) =>
        File.Exists(LevelFolder.FileOfCatalog(folder))
        && Json.TryRead<CatalogData>(File.ReadAllText(LevelFolder.FileOfCatalog(folder)), out var catalog)
            ? catalog
            : null;

    // Whole or not at all.
    static void Write(string path, string text)
    {
        if (File.Exists(path) && File.ReadAllText(path) == text)
            return;
        string fresh = path + ".new";
        File.WriteAllText(fresh, text);
        File.Move(fresh, path, overwrite: true);
    }

    static string? FindProject()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, Solution)))
                return Path.Combine(folder.FullName, "assets", "levels");
        return null;
    }

    LevelFile? Read(string path, string catalog)
    {
        var written = File.GetLastWriteTimeUtc(path);
        if (_known.TryGetValue(path, out var known) && known.Written == written)
            return known.File;
        var file =
            LevelConfig.FromFile(path) is { } level && Json.TryRead<LevelStamp>(File.ReadAllText(path), out var stamp)
                ? new LevelFile(path, catalog, level, stamp)
                : null;
        _known[path] = (written, file);
        return file;
    }
}
