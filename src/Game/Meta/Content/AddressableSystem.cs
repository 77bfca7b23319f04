using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.Meta;

/// <summary>Gets onto the device what does not come with the game, and asks once a day whether any of it has changed.</summary>
public sealed class AddressableSystem
{
    const string Tag = "Addressables";
    const int DayInSeconds = 24 * 60 * 60;

    // The game has better things to do when it starts.
    const float StartDelay = 1;

    readonly Device _device;
    readonly ContentCatalog _content;
    readonly HashSet<AddressableLiveOpsBase> _loading = [];
    MainMenuFeatures? _menu;

    public AddressableSystem(Device device, OutsideWorld outside, MetaWorldsSystem worlds)
    {
        (_device, _content) = (device, outside.Content);
        AddressableConfig = new(new("AddressableConfig", DBCollection.RemoteConfig), outside.Settings);
        AddressableDownloadHistory = new(worlds, _content);
        AddressableMeta = new(worlds, _content, AddressableDownloadHistory, AddressableExceptionHandling, device.World.Clock);
        _content.AddressOf = TransformInternalId;
    }

    public AddressableConfig AddressableConfig { get; }

    public AddressableDownloadHistory AddressableDownloadHistory { get; }

    public AddressableExceptionHandling AddressableExceptionHandling { get; } = new();

    public AddressableMeta AddressableMeta { get; }

    /// <summary>Pictures that features show in the place of their own.</summary>
    public IReadOnlyList<AddressableLiveOpsBase> FeatureAssetRefs { get; set; } = [];

    /// <summary>Another version of the game may need other content.</summary>
    public DBInt AddressableVersion { get; } = new("AddressableVersion", DBCollection.RemoteConfig, 1);

    /// <summary>Until then nobody asks again, on the device's own clock.</summary>
    public DBInt AddressableCatalogLastTime { get; } = new("AddressableCatalogLastTime", DBCollection.Device);

    public void Connect(RemoteContent remote)
    {
        remote.FirebaseRemoteData.Add(AddressableConfig);
        remote.FirebaseRemoteData.Add(AddressableVersion.Key, AddressableVersion);
        remote.App.Splash.First.Add(new("Content", Initialise));
        remote.App.Splash.Fetch = AddressableMeta.FetchCompleted;
        _menu = remote.App.MainMenu;
        _menu.Opening += _ => MainMenuInit();
        remote.App.DebuggerOptions.CreateAction("AddressableClearCache", ClearCache);
        remote.App.DebuggerOptions.CreateAction("DeleteCloudState", () => _ = DeleteAll(remote.UserProgressDeletion));
    }

    /// <summary>Where a file lies on the server.</summary>
    public string TransformInternalId(string file) => $"{AddressableConfig.BaseURL}/{AddressableVersion.Value}/Android/{file}";

    /// <summary>Only what came with the game is left.</summary>
    public void ClearCache()
    {
        try
        {
            _content.Clear();
            Log.Info(Tag, "Cache cleared");
        }
        catch (Exception exception)
        {
            Log.Error(Tag, $"Cache could not be cleared: {exception.Message}");
        }
        AddressableDownloadHistory.Update();
        CatalogsUpdated();
    }

    async Task DeleteAll(UserProgressDeletion player)
    {
        ClearCache();
        if (!await player.DeleteAccount())
            Log.Error(Tag, "The player's progress could not be deleted.");
    }

    void Initialise()
    {
        _device.World.Root.After(StartDelay, CheckForCatalogUpdate);
        // What is here already is ready when the menu opens.
        foreach (var set in FeatureAssetRefs.Where(static set => set.ItemExists))
            Load(set);
    }

    // Pictures are fetched before the player sees what they belong to.
    void MainMenuInit()
    {
        foreach (var set in FeatureAssetRefs.Where(static set => !set.IsLoaded && set.IsNear()))
            Load(set);
    }

    // He has not asked for them, and hears nothing when they do not come.
    async void Load(AddressableLiveOpsBase set)
    {
        if (!_loading.Add(set))
            return;
        try
        {
            await set.DownloadAssetAsync();
            _menu?.Refill();
        }
        catch (FileNotFoundException)
        {
            // Nobody has made any for this feature, which then shows its own.
        }
        catch (Exception exception)
        {
            Log.Info(Tag, $"The pictures of {set.Feature} do not come: {exception.Message}");
            AddressableExceptionHandling.Report(exception.Message, new() { ["object_type"] = "sprite", ["feature"] = set.Feature });
        }
        finally
        {
            _loading.Remove(set);
        }
    }

    void CatalogsUpdated()
    {
        foreach (var set in FeatureAssetRefs)
            set.ReleaseLoadedAssets();
        if (_menu?.View is not null)
            MainMenuInit();
    }

    async void CheckForCatalogUpdate()
    {
        int now = _device.World.Clock.Calendar.DateTime.ToEpoch();
        if (now <= AddressableCatalogLastTime)
            return;
        AddressableCatalogLastTime.SetValue(now + DayInSeconds);
        try
        {
            if (await _content.Update() is > 0 and var changes)
            {
                Log.Info(Tag, $"Addressable catalogs updated! {changes}");
                CatalogsUpdated();
            }
        }
        catch (Exception exception)
        {
            Log.Info(Tag, $"No news of what is here: {exception.Message}");
        }
        AddressableDownloadHistory.Update();
    }
}
