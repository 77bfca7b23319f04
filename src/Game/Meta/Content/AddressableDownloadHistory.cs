using TessaSort.Services;

namespace TessaSort.Meta;

/// <summary>
/// Remembers which worlds are on the device, in the order in which they came. They are known by their names; their numbers follow from the
/// row of worlds, in which one that belongs to an event moves all later ones.
/// </summary>
public sealed class AddressableDownloadHistory
{
    readonly MetaWorldsSystem _worlds;
    readonly ContentCatalog _content;
    DownloadInfo _info;

    public AddressableDownloadHistory(MetaWorldsSystem worlds, ContentCatalog content)
    {
        (_worlds, _content) = (worlds, content);
        _info = AddressableDownloadHistoryJson.Read<DownloadInfo>();
        worlds.Changed += Update;
    }

    public DBString AddressableDownloadHistoryJson { get; } = new("AddressableDownloadHistoryJson", DBCollection.Device);

    /// <summary>The world that came last, to be shown where another is missing.</summary>
    public int LastDownloadedIndex => _info.LocalDownloadedWorlds.LastOrDefault();

    /// <summary>The world is on the device.</summary>
    public bool HasMeta(int index) => _info.LocalDownloadedWorlds.Contains(index);

    /// <summary>It did not come with the game.</summary>
    public bool IsWorldDownloaded(int index) => _info.DownloadedWorlds.Contains(index);

    public AddressablesMetaLoadSource GetMetaDownloadStatus(int index) =>
        IsWorldDownloaded(index) ? AddressablesMetaLoadSource.Downloaded
        : HasMeta(index) ? AddressablesMetaLoadSource.Available
        : index < _worlds.UnlockedWorldsCount ? AddressablesMetaLoadSource.Remote
        : AddressablesMetaLoadSource.ComingSoon;

    /// <summary>For the reports: how many of the world being built and the next four need not be waited for.</summary>
    public string GetNextFiveMetasStstus()
    {
        int current = _worlds.GetCurrentWorldIndex();
        int ready = Enumerable.Range(current, 5).Count(index => GetMetaDownloadStatus(index) != AddressablesMetaLoadSource.Remote);
        return $"{(_worlds.UnlockedWorldsCount == 0 ? 0 : ready)}/5";
    }

    /// <summary>Sees what is there now.</summary>
    public void Update()
    {
        var worlds = _worlds.UnlockedMetaWorlds.Index().Where(world => Has(world.Item)).ToList();
        // What is new comes last.
        worlds = [.. worlds.OrderBy(world => (uint)_info.WorldNames.IndexOf(world.Item.MetaWorldName))];
        _info = new()
        {
            LocalDownloadedWorlds = worlds.ConvertAll(world => world.Index),
            DownloadedWorlds = [.. worlds.Where(world => world.Item.IsAddressable).Select(world => world.Index)],
            WorldNames = worlds.ConvertAll(world => world.Item.MetaWorldName),
        };
        AddressableDownloadHistoryJson.Write(_info);
    }

    bool Has(MetaWorldData world) => !world.IsAddressable || _content.Has(AddressableMeta.FileOf(world));

    sealed class DownloadInfo
    {
        public List<int> LocalDownloadedWorlds = [0];
        public List<int> DownloadedWorlds = [];

        /// <summary>Of the first list, in its order.</summary>
        public List<string> WorldNames = [];
    }
}
