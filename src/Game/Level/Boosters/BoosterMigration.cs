using System.Text.Json;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Level;

/// <summary>Takes over, once, what an older version of the game kept of two boosters in files of its own.</summary>
sealed class BoosterMigration(BoosterSystem boosters, Device device)
{
    /// <summary>There may still be something to take over.</summary>
    readonly DBBool _hasMigratedBoosters = new("HasMigratedBoosters", DBCollection.Device, true);

    public void Init()
    {
        if (!_hasMigratedBoosters)
            return;
        (string Path, Booster Booster)[] all =
        [
            (Path.Combine(device.DataFolder, "hammer.json"), boosters.HammerBooster),
            (Path.Combine(device.DataFolder, "replace.json"), boosters.ReplaceBooster),
        ];
        var found = Array.FindAll(all, static old => File.Exists(old.Path));
        var taken = Array.FindAll(found, static old => Try(old.Path, () => TakeOver(old.Path, old.Booster)));
        // What cannot be read stays, and is tried again.
        if (taken.Length > 0 && taken.Length == found.Length)
            _hasMigratedBoosters.SetValue(false);
        device.Preferences.Flush();
        // A file that cannot be deleted does no harm any more.
        foreach (var (path, _) in taken)
            Try(path, () => File.Delete(path));
    }

    static void TakeOver(string path, Booster booster)
    {
        var old = Json.Read<OldBooster>(File.ReadAllText(path));
        booster.TakeOver(old.useCount, old.count, old.boughtCount, old.rvCount);
    }

    static bool Try(string path, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error("BoosterMigration", $"{path}: {exception.Message}");
            return false;
        }
    }

    // Named as in the file.
    sealed record OldBooster(int useCount = 0, int count = 0, int boughtCount = 0, int rvCount = 0);
}
