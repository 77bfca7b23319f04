using TessaSort.Board;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>Sends levels to the cloud, where tests of levels find them by their hash.</summary>
static class EditorUploads
{
    /// <summary>What is wrong with the first faulty level, or nothing. With one such level, all others stay here, too.</summary>
    public static string? WhyNot(IEnumerable<LevelConfig> levels)
    {
        foreach (var level in levels)
        {
            if (LevelFaults.Of(level, ValidationType.Error) is not [var first, ..])
                continue;
            Log.Error("Editor", $"Level Validation Failed on {level.Name}");
            return $"{level.Name} is not uploaded. {first}";
        }
        return null;
    }

    /// <summary>Sends one after the other, and tells the designer how it goes and which have failed.</summary>
    /// <returns>All have arrived.</returns>
    public static async Task<bool> Upload(IReadOnlyList<LevelConfig> levels, LevelLibrary? library, World world)
    {
        var panel = world.Root.Add(new EditorLoadingPanel());
        bool isDone = true;
        foreach (var (index, level) in levels.Index())
        {
            panel.SetData($"{index + 1}/{levels.Count}");
            if (await TryUpload(level, library))
                continue;
            panel.LoadingFailed(level.Name);
            isDone = false;
        }
        panel.LoadingCompleted();
        return isDone;
    }

    static async Task<bool> TryUpload(LevelConfig level, LevelLibrary? library)
    {
        try
        {
            return library is not null && await library.Upload([level]);
        }
        catch (Exception exception)
        {
            Log.Info("Editor", $"{level.Name} is not uploaded: {exception.Message}");
            return false;
        }
    }
}
