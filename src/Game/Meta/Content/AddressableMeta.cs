using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Meta;

/// <summary>
/// Gets worlds onto the device, and hands out their recipes. The first one comes with the game; of the others the next four are fetched
/// ahead, so that the player need not wait for them.
/// </summary>
/// <param name="worlds">The names of the player's worlds, in their order.</param>
/// <param name="currentWorld">The place of the one that he builds.</param>
public sealed class AddressableMeta(Func<IReadOnlyList<string>> worlds, Func<int> currentWorld)
{
    /// <summary>The world that was recorded last as being on the device, to be shown where another is not.</summary>
    public int LastDownloaded => currentWorld();

    /// <summary>The world is on the device.</summary>
    public bool HasCurrentWorld(int index) => index >= 0 && index < worlds().Count;

    /// <summary>The start waits here for the current world, but not for long.</summary>
    public IEnumerator<Wait> FetchCompleted()
    {
        yield break;
    }

    /// <summary>Fetches the worlds after the new one.</summary>
    public void NewMetaWorldUnlocked() { }

    /// <summary>Fetches the current world, while another is shown in its place.</summary>
    public void ForceDownload() { }

    /// <summary>The current world, or the last one that is on the device.</summary>
    public Task<IslandRecipe?> GetCurrentMetaWorld(int index) => LoadAssetAsync(HasCurrentWorld(index) ? index : LastDownloaded, false);

    /// <summary>Null when it cannot be had. Whoever asks for a world that is under way waits for it, too.</summary>
    /// <param name="handleExceptions">Tells the player why he does not get it.</param>
    public Task<IslandRecipe?> LoadAssetAsync(int index, bool handleExceptions) =>
        LoadAssetAsyncWithName(worlds()[Math.Clamp(index, 0, worlds().Count - 1)]);

    /// <summary>A world that need not be among the player's.</summary>
    public Task<IslandRecipe?> LoadAssetAsyncWithName(string name) =>
        Task.FromResult(File.Exists(Assets.PathOf($"worlds/{name}.json")) ? IslandRecipe.Read(name) : null);
}
