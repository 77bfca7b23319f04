using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.Meta;

/// <summary>
/// Gets worlds onto the device, and hands out their recipes. The first one comes with the game; of the others the next four are fetched
/// ahead, so that the player need not wait for them.
/// </summary>
public sealed class AddressableMeta(
    MetaWorldsSystem worlds,
    ContentCatalog content,
    AddressableDownloadHistory history,
    AddressableExceptionHandling exceptions,
    Clock clock
)
{
    const string Tag = "META";
    const float FirstMetaTimeOut = 5;
    const int WorldsAhead = 4;

    /// <summary>The world that came last, to be shown where another is missing.</summary>
    public int LastDownloaded => history.LastDownloadedIndex;

    public static string FileOf(MetaWorldData world) => $"{world.MetaWorldName}.json";

    /// <summary>Why the last one did not come.</summary>
    public LastAddressanleMetaDownloadType Failure { get; private set; }

    /// <summary>The world is on the device.</summary>
    public bool HasCurrentWorld(int index) => history.HasMeta(index);

    /// <summary>The start waits here for the current world, but not for long. Those after it come while the player plays.</summary>
    public IEnumerator<Wait> FetchCompleted()
    {
        history.Update();
        int index = worlds.GetCurrentWorldIndex();
        if (!HasCurrentWorld(index))
        {
            var loading = LoadAssetAsync(index, false);
            double latest = clock.Real + FirstMetaTimeOut;
            yield return Wait.Until(() => loading.IsCompleted || clock.Real > latest);
        }
        NewMetaWorldUnlocked();
    }

    /// <summary>Fetches the worlds after the new one.</summary>
    public void NewMetaWorldUnlocked() =>
        DownloadAssetAsync(worlds.GetCurrentWorldIndex() + 1, worlds.GetCurrentWorldIndex() + WorldsAhead);

    /// <summary>A world for a small picture: as it is on the device or, until it comes, as this version of the game knows it.</summary>
    public IslandRecipe Find(MetaWorldData world) =>
        (world.IsAddressable ? content.Find(FileOf(world), text => Read(world, text)) : null)
        ?? IslandRecipe.Find(world.MetaWorldName)
        ?? new();

    /// <summary>Null when it cannot be had. Whoever asks for a world that is under way waits for it, too.</summary>
    /// <param name="handleExceptions">Tells the player why he does not get it.</param>
    public async Task<IslandRecipe?> LoadAssetAsync(int index, bool handleExceptions)
    {
        index = Math.Clamp(index, 0, worlds.UnlockedWorldsCount - 1);
        var world = worlds.UnlockedMetaWorlds[index];
        try
        {
            return await Load(world);
        }
        catch (Exception exception)
        {
            Failure = AddressableExceptionHandling.ParseExceptionToErrorType(exception.Message);
            Log.Info(Tag, $"{world.MetaWorldName} does not come: {exception.Message}");
            if (handleExceptions)
                exceptions.HandleException(exception.Message, index, world.MetaWorldName);
            return null;
        }
    }

    /// <summary>Makes room on the device, unless the player builds this world now or next.</summary>
    /// <returns>False when it is still there.</returns>
    public bool DeleteAssetAsync(int index)
    {
        if (index - worlds.GetCurrentWorldIndex() is 0 or 1 || !history.IsWorldDownloaded(index))
            return false;
        try
        {
            content.Delete(FileOf(worlds.UnlockedMetaWorlds[index]));
        }
        catch (Exception exception)
        {
            Log.Error(Tag, $"World {index} cannot be deleted: {exception.Message}");
        }
        history.Update();
        return !HasCurrentWorld(index);
    }

    // The nearest one comes last, and so is the one that is shown where another is missing.
    async void DownloadAssetAsync(int firstIndex, int lastIndex)
    {
        for (int index = Math.Min(lastIndex, worlds.UnlockedWorldsCount - 1); index >= firstIndex; index--)
            if (!HasCurrentWorld(index))
                await LoadAssetAsync(index, false);
    }

    async Task<IslandRecipe?> Load(MetaWorldData world)
    {
        if (!world.IsAddressable)
            return IslandRecipe.Find(world.MetaWorldName);
        bool isFromNetwork = !content.Has(FileOf(world));
        var recipe = await content.Load(FileOf(world), text => Read(world, text));
        exceptions.Succeeded(isFromNetwork);
        if (isFromNetwork)
            history.Update();
        return recipe;
    }

    // Where there is nothing to build, something went wrong.
    static IslandRecipe? Read(MetaWorldData world, string text) =>
        IslandRecipe.Read(world.MetaWorldName, text) is { Count: > 0 } island ? island : null;
}
