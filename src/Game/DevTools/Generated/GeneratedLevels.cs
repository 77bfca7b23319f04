using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Routines;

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
        var generator = new LevelGenerator(device.World.Random);
        (outside.LevelServer.Seed, outside.LevelServer.Generate) = (generator.Seed, generator.Generate);
        outside.LevelServer.Play = device.World.Root.Add(new GeneratedLevelTrials(Board)).Play;
        editor.Opened += Join;
        editor.Level.App.DebuggerOptions.CreateAction("Generated levels", OpenFromAnywhere, leadsAway: true);
    }

    /// <summary>Gives an editor its way to them.</summary>
    internal void Join(EditorScene scene)
    {
        _scene = scene;
        scene.Mode.BottomBar.End.Add(EditorTools.Round("list", () => Open(scene)));
        if (_isWanted)
            scene.After(0, () => Open(scene));
        _isWanted = false;
    }

    // The editor is where they are opened.
    void OpenFromAnywhere()
    {
        if (_scene is { IsActive: true } scene)
        {
            Open(scene);
            return;
        }
        _isWanted = true;
        editor.Level.App.SwitchEditorSceneEvent.Invoke();
    }

    // The editor rests meanwhile: it would hear the keys that are meant for others.
    void Open(EditorScene scene)
    {
        if (scene.FindAll<EditorAILevelSelection>().Any())
            return;
        // Who comes from a play-test has left it, and finds the board behind them again.
        DBManager.EndScratch();
        scene.Mode.Visible = false;
        scene.Add(
            new EditorAILevelSelection(this)
            {
                Closed = () => scene.Mode.Visible = true,
                Loaded = (level, config) =>
                    scene.Mode.IfSaved(() =>
                    {
                        if (scene.Mode.LevelSelected(config))
                            scene.Mode.BottomBar.End.Add(new EditorAIUpdateLevelConfig(this, scene.Mode, level));
                    }),
            }
        );
    }
}
