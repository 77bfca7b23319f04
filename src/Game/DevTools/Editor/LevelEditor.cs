using TessaSort.Board;
using TessaSort.Engine;
using TessaSort.Engine.Storage;
using TessaSort.Level;

namespace TessaSort.DevTools;

/// <summary>
/// Where levels are drawn, tried and kept. Its board, its bars and its panels stand in an <see cref="EditorScene"/>; whoever has more for
/// them adds it when one is <see cref="Opened"/>.
/// </summary>
public sealed class LevelEditor(Device device, LevelContent level)
{
    const string DraftKey = "EditorDraft";

    /// <summary>A new scene stands, and has no level yet.</summary>
    public event Action<EditorScene>? Opened;

    public Device Device => device;

    public LevelContent Level => level;

    /// <summary>
    /// The level that was on the board last, and whether it has yet to be saved. It outlives the game, also when a play-test is killed.
    /// </summary>
    internal (LevelConfig Level, bool IsChanged)? Draft
    {
        get =>
            Json.TryRead<DraftData>(device.Preferences.GetText(DraftKey), out var draft)
            && LevelConfig.FromJson(draft.Hash, draft.Level) is { } level
                ? (level, draft.IsChanged)
                : null;
        set =>
            device.Preferences.SetText(
                DraftKey,
                value is var (level, isChanged)
                    ? Json.Write(
                        new DraftData
                        {
                            Hash = level.Hash,
                            Level = level.GetJson(),
                            IsChanged = isChanged,
                        }
                    )
                    : ""
            );
    }

    /// <summary>Back to the main menu.</summary>
    public void Close() => (level.App.EditorState as EditorState)?.GoToMainMenu();

    public void Connect()
    {
        var app = level.App;
        app.EditorState = new EditorState(app);
        device.World.Scenes.Add(EditorState.SCENE_INDEX, Open);
        app.DebuggerOptions.CreateAction("Level editor", OpenFromPanel);
    }

    void OpenFromPanel()
    {
        device.World.Root.Find<DebugPanel>()?.Close();
        level.App.SwitchEditorSceneEvent.Invoke();
    }

    EditorScene Open()
    {
        var scene = new EditorScene(this);
        Opened?.Invoke(scene);
        return scene;
    }

    sealed class DraftData
    {
        public string Hash = "";
        public string Level = "";
        public bool IsChanged;
    }
}
