using TessaSort.Engine;
using TessaSort.Level;

namespace TessaSort.DevTools;

/// <summary>
/// Where levels are drawn, tried and kept. Its board, its bars and its panels stand in an <see cref="EditorScene"/>; whoever has more for
/// them adds it when one is <see cref="Opened"/>.
/// </summary>
public sealed class LevelEditor(Device device, LevelContent level)
{
    /// <summary>A new scene stands, and has no level yet.</summary>
    public event Action<EditorScene>? Opened;

    public Device Device => device;

    public LevelContent Level => level;

    internal EditorHistory History { get; } = new(device.Preferences);

    /// <summary>Back to the main menu.</summary>
    public void Close() => (level.App.EditorState as EditorState)?.GoToMainMenu();

    public void Connect()
    {
        var app = level.App;
        app.EditorState = new EditorState(app);
        device.World.Scenes.Add(EditorState.SCENE_INDEX, Open);
        app.DebuggerOptions.CreateAction("Level editor", app.SwitchEditorSceneEvent.Invoke, leadsAway: true);
    }

    EditorScene Open()
    {
        var scene = new EditorScene(this);
        Opened?.Invoke(scene);
        return scene;
    }
}
