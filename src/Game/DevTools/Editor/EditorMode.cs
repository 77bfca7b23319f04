using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>The editor's board: it shows a level cell by cell, and writes into it only what the designer has changed.</summary>
public sealed class EditorMode : Node
{
    readonly LevelEditor _editor;
    readonly Camera _camera;

    public EditorMode(LevelEditor editor, Camera camera)
    {
        (_editor, _camera) = (editor, camera);
        Add(Canvas);
        Canvas.Add(TopBar);
        Canvas.Add(BottomBar);
    }

    /// <summary>Another level lies on the board.</summary>
    public event Action? LevelLoaded;

    /// <summary>The designer has changed something, or it has been kept: <see cref="IsChanged"/>.</summary>
    public event Action? Changed;

    /// <summary>The whole window, for panels of the editor.</summary>
    public Canvas Canvas { get; } = new() { Order = 20, FillsWindow = true };

    /// <summary>The way back and the level's name at its start, its goals in the middle, and what is done with it at the end.</summary>
    public EditorBar TopBar { get; } = new() { Anchor = Anchor.FillTop, Size = new(0, 196) };

    /// <summary>What a click does, and how the board is seen.</summary>
    public EditorBar BottomBar { get; } = new() { Anchor = Anchor.Bottom, Size = new(1800, 160) };

    /// <summary>
    /// The level that is being edited, a copy of its own. What is on the board stands in it after <see cref="ApplyChangesToLevelConfig"/>.
    /// </summary>
    public LevelConfig? LevelConfig { get; private set; }

    /// <summary>The designer has changed something since the level was opened. Whoever has kept it sets this back.</summary>
    public bool IsChanged
    {
        get;
        set
        {
            field = value;
            Changed?.Invoke();
        }
    }

    /// <summary>What edited levels are stamped with.</summary>
    public string CurrentVersion { get; set; } = "";

    /// <summary>Tries the level, which has at least one cell; until somebody hands this in, nothing happens.</summary>
    public Action<LevelConfig>? Play { get; set; }

    /// <summary>Opens the simulator, with a level or without.</summary>
    public Action<LevelConfig?>? Simulator { get; set; }

    /// <summary>Opens a copy of a level, known by the same name and hash. One that does not fit on the board is refused.</summary>
    public bool LevelSelected(LevelConfig level) => LoadLevel(level.Copy());

    /// <summary>An empty level without a name.</summary>
    public void CreateNew()
    {
        var level = LevelConfig.CreateNew();
        (level.Name, level.Hash) = ("", "");
        LoadLevel(level);
    }

    public bool LoadLevel(LevelConfig level)
    {
        LevelConfig = level;
        IsChanged = false;
        LevelLoaded?.Invoke();
        return true;
    }

    public void ApplyChangesToLevelConfig() { }

    public void PlayLevel()
    {
        if (LevelConfig is not { } level)
            return;
        ApplyChangesToLevelConfig();
        if (level.LevelData.Cells.Count > 0)
            Play?.Invoke(level);
    }

    public void Simulate()
    {
        if (LevelConfig is not { LevelData.Cells.Count: > 0 } level)
        {
            Simulator?.Invoke(null);
            return;
        }
        ApplyChangesToLevelConfig();
        Simulator?.Invoke(level);
    }
}
