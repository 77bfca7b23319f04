using TessaSort.Board;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>Sends levels to the cloud, where tests of levels find them by their hash. Faulty ones stay here, and all others with them.</summary>
public sealed class EditorUploads(Func<LevelLibrary?> library)
{
    /// <summary>Who sends some already is not asked again.</summary>
    public bool IsUploading { get; private set; }

    /// <param name="progress">Hears how many have arrived.</param>
    /// <returns>What became of it, in a sentence.</returns>
    public async Task<(bool IsDone, string Text)> Upload(IReadOnlyList<LevelConfig> levels, Action<int> progress)
    {
        if (IsUploading)
            return (false, "Levels are on their way already.");
        foreach (var level in levels)
        {
            var validator = new LevelValidatorSystem(level).Validate(ValidationType.Error);
            if (validator.IsLevelValid)
                continue;
            Log.Error("Editor", $"Level Validation Failed on {level.Name}");
            return (false, $"{level.Name} is faulty, and nothing was uploaded. {validator.ValidationLogs.Split('\n')[0]}");
        }
        IsUploading = true;
        List<string> failed = [];
        try
        {
            for (int i = 0; i < levels.Count; i++)
            {
                progress(i);
                if (!await TryUpload(levels[i]))
                    failed.Add(levels[i].Name);
            }
        }
        finally
        {
            IsUploading = false;
        }
        return failed.Count > 0 ? (false, $"Not uploaded: {string.Join(", ", failed)}") : (true, "All levels are uploaded");
    }

    async Task<bool> TryUpload(LevelConfig level)
    {
        try
        {
            return library() is { } there && await there.Upload([level]);
        }
        catch (Exception exception)
        {
            Log.Error("Editor", $"{level.Name} is not uploaded: {exception.Message}");
            return false;
        }
    }
}
