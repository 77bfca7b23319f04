using System.Text.Json;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Level;

/// <summary>Takes over, once, what an older version of the game kept of two boosters in files of its own.</summary>
sealed class BoosterMigration(BoosterSystem boosters, string dataFolder)
{
    /// <summary>There may still be something to take over.</summary>
    readonly DBBool _hasMigratedBoosters = new("HasMigratedBoosters", DBCollection.Local, true);

    public void Init()
    {
        if (!_hasMigratedBoosters)
            return;
        // What cannot be read stays, and is tried again.
        bool hasHammer = Migrate("hammer.json", boosters.HammerBooster);
        bool hasReplace = Migrate("replace.json", boosters.ReplaceBooster);
        if (hasHammer && hasReplace)
            _hasMigratedBoosters.SetValue(false);
    }

    bool Migrate(string file, Booster booster)
    {
        string path = Path.Combine(dataFolder, file);
        if (!File.Exists(path))
            return false;
        try
        {
            var old = Json.Read<OldBooster>(File.ReadAllText(path));
            booster.TakeOver(old.useCount, old.count, old.boughtCount, old.rvCount);
            Statics.Device.Preferences.Flush();
            File.Delete(path);
            return true;
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error("BoosterMigration", $"{file}: {exception.Message}");
            return false;
        }
    }

    // Named as in the file.
    sealed record OldBooster(int useCount = 0, int count = 0, int boughtCount = 0, int rvCount = 0);
}
