using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.DevTools;

/// <summary>What the level editor has to do with generated levels: the service, what is known of it, and the way there.</summary>
public sealed class GeneratedLevels(Device device, LevelEditor editor, OutsideWorld outside)
{
    EditorAILevelsCache? _cache;
    EditorScene? _scene;
    bool _isWanted;

    public EditorAILevelGenerationAPI Api { get; } = new(outside.Server, outside.Settings);

    /// <summary>Players never have its files.</summary>
    public EditorAILevelsCache Cache => _cache ??= new(Path.Combine(device.DataFolder, "levelcache"));

    public EditorAILevelGoogleSheet Sheet { get; } = new(outside.Sheets, outside.Settings);

    public BoardContent Board => editor.Level.Board;

    /// <summary>Players in a test find its levels in the cloud.</summary>
    public async Task Upload(IReadOnlyList<LevelConfig> levels)
    {
        try
        {
            await new LevelLibrary(outside.Cloud, device.DataFolder).Upload(levels);
        }
        catch (IOException exception)
        {
            throw new LevelServiceException(exception.Message);
        }
    }

    public void Connect()
    {
        var generator = new LevelGenerator();
        (outside.LevelServer.Seed, outside.LevelServer.Generate) = (generator.Seed, generator.Generate);
        editor.Opened += Join;
        editor.Level.App.DebuggerOptions.CreateAction("Generated levels", OpenFromAnywhere);
    }

    // The editor is where they are opened.
    void OpenFromAnywhere()
    {
        if (_scene is { IsActive: true } scene)
        {
            Open(scene.Mode);
            return;
        }
        _isWanted = true;
        editor.Level.App.SwitchEditorSceneEvent.Invoke();
    }

    void Join(EditorScene scene)
    {
        _scene = scene;
        var mode = scene.Mode;
        mode.TopBar.End.Add(
            new RoundButton
            {
                Icon = new Art("list"),
                IconSize = 76,
                Clicked = () => Open(mode),
            }
        );
        if (_isWanted)
            mode.After(0, () => Open(mode));
        _isWanted = false;
    }

    void Open(EditorMode mode)
    {
        if (mode.FindAll<EditorAILevelSelection>().Any())
            return;
        mode.Add(new EditorAILevelSelection(this, (level, page) => Load(mode, level, page)));
    }

    void Load(EditorMode mode, GeneratedLevel level, string page)
    {
        if (level.Config is { } config)
            mode.IfSaved(() =>
            {
                if (mode.LevelSelected(config))
                    mode.TopBar.End.Add(new EditorAIUpdateLevelConfig(this, mode, level.Data, page));
            });
    }
}
