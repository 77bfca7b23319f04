using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.Board;

/// <summary>
/// Has the catalog that the player's levels come from. Some come with the game, others are downloaded once they are named; as long as
/// one is not there, the newest of the game's own takes its place.
/// </summary>
public sealed class CatalogSystem(BoardContent board, Random random, string dataFolder)
{
    const int MostBytes = 16 << 20;
    const float TimeOut = 120;

    readonly string _downloaded = Path.Combine(dataFolder, "catalogs");
    readonly HashSet<string> _downloading = [];

    // Looked for in vain in this run: the log knows of them, and those that were no good are not asked for again.
    readonly HashSet<string> _missing = [];
    readonly HashSet<string> _refused = [];
    LevelLoader? _lastLoadedCatalog;

    /// <summary>Without it, there are only the catalogs that are here.</summary>
    public ServerClient? Server { get; set; }

    /// <summary>The names of those that come with the game.</summary>
    public static IEnumerable<string> PackagedCatalogs => Directory.GetDirectories(Packaged).Select(path => Path.GetFileName(path)).Order();

    static string Packaged => Assets.PathOf("levels");

    LevelLoader LastPackagedCatalog =>
        field ??= Loader(CatalogConfig.DefaultCatalog, new(Path.Combine(Packaged, CatalogConfig.DefaultCatalog)));

    public LevelLoader GetCurrentCatalog()
    {
        string name = board.CatalogConfig.CurrentCatalog;
        if (_lastLoadedCatalog?.Name != name)
            _lastLoadedCatalog = LoadCurrentCatalog();
        return _lastLoadedCatalog;
    }

    /// <summary>Another catalog may have been named; fetches it if it is not here.</summary>
    public void CatalogUpdated()
    {
        string name = board.CatalogConfig.CurrentCatalog;
        if (name.Length > 0 && GetCurrentCatalog().Name != name)
            _ = DownloadCatalog(name);
    }

    public LevelLoader LoadCurrentCatalog()
    {
        string name = board.CatalogConfig.CurrentCatalog;
        if (name.Length == 0)
            return LastPackagedCatalog;
        if (Load(HasCatalogWithName(name) ? Packaged : _downloaded, name) is { } catalog)
            return catalog;
        if (_missing.Add(name))
            Log.Error("GS", $"Current Level catalog not found. {name}");
        return LastPackagedCatalog;
    }

    /// <summary>A catalog that was downloaded.</summary>
    public LevelLoader? LoadFromDisk(string catalogName) => Load(_downloaded, catalogName);

    public bool HasCatalogWithName(string catalogName) => HasCatalog(Packaged, catalogName);

    public bool HasCatalogAtPersistantPath(string catalogName) => HasCatalog(_downloaded, catalogName);

    public bool IsCatalogDownloadable(string catalogName) =>
        !string.IsNullOrEmpty(board.CatalogDownloadManifest.GetDownloadURLForCatalog(catalogName));

    /// <summary>The next level comes from the new catalog, if it is the current one and all is well with it.</summary>
    public async Task DownloadCatalog(string catalog)
    {
        string? address = board.CatalogDownloadManifest.GetDownloadURLForCatalog(catalog);
        if (string.IsNullOrEmpty(address) || Server is null || !FileUse.IsPlainName(catalog))
        {
            Log.Error("Catalog", "Catalog downloading Error: URL not found in the Catalog download manifest.");
            return;
        }
        if (_refused.Contains(catalog) || !_downloading.Add(catalog))
            return;
        try
        {
            var request = new Dictionary<string, string> { ["catalogName"] = catalog };
            var reply = await Server.Post(address, Json.Write(request), MostBytes, TimeOut);
            if (!reply.IsSuccess)
                throw new IOException(reply.Reason);
            // Too long for a frame of the level that the player may be in.
            await Task.Run(() => CatalogArchive.Install(reply.Content, Path.Combine(_downloaded, catalog)));
            if (_lastLoadedCatalog?.Name == catalog)
                _lastLoadedCatalog = null;
        }
        catch (Exception exception)
        {
            // One that did not get here may do so the next time.
            if (exception is not IOException)
                _refused.Add(catalog);
            Log.Error("Catalog", $"Catalog downloading Error: {exception.Message}");
        }
        finally
        {
            _downloading.Remove(catalog);
        }
    }

    static bool HasCatalog(string folder, string name) =>
        FileUse.IsPlainName(name) && File.Exists(LevelFolder.FileOfCatalog(Path.Combine(folder, name)));

    // One for another version of the game may have no level that can be played here.
    LevelLoader? Load(string folder, string name) =>
        FileUse.IsPlainName(name) && LevelFolder.Open(Path.Combine(folder, name)) is { } levels && levels.All.Any()
            ? Loader(name, levels)
            : null;

    LevelLoader Loader(string name, LevelFolder levels) =>
        new(name, levels, board, random) { AlternateLevelProvider = board.CatalogAILevels };
}
