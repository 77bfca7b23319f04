using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>
/// The editor's board with its bars and panels: which level is on it, which cell is chosen, and what a click does. It writes into the
/// level only what the designer has changed.
/// </summary>
public sealed class EditorMode : Node
{
    readonly LevelEditor _editor;
    EditorLevel? _board;

    public EditorMode(LevelEditor editor, Camera camera)
    {
        _editor = editor;
        Icons = new(editor.Level.Board, this);
        Add(new EditorBoard(this, editor, camera));
        Add(Canvas);
        Canvas.Add(TopBar);
        Canvas.Add(BottomBar);
        Canvas.Add(new EditorShelf(this));
        Canvas.Add(new EditorHexProperties(this));
        new EditorTools(this, editor).AddTo(TopBar, BottomBar);
        Canvas.BackPressed = () => DrawMode = DrawMode.None;
        Add(new EditorKeys(this));
        Add(new EditorNarrowNote(editor.Close));
    }

    /// <summary>Another level lies on the board.</summary>
    public event Action? LevelLoaded;

    /// <summary>The level has been changed, or kept: <see cref="IsChanged"/>.</summary>
    public event Action? Changed;

    /// <summary>Another cell is chosen, or a click does something else, or what it does it with is other.</summary>
    public event Action? ToolChanged;

    internal EditorIcons Icons { get; }

    /// <summary>The whole window, for panels of the editor.</summary>
    public Canvas Canvas { get; } = new() { Order = 20, FillsWindow = true };

    /// <summary>The way back and the level's name at its start, its goals in the middle, and what is done with it at the end.</summary>
    public EditorBar TopBar { get; } =
        new()
        {
            Anchor = Anchor.FillTop,
            Size = new(0, EditorRoom.TopBar),
            Offset = new(0, -EditorRoom.Gap),
            Insets = new(EditorRoom.Gap, 0, EditorRoom.Gap, 0),
        };

    /// <summary>What a click does, and how the board is seen.</summary>
    public EditorBar BottomBar { get; } =
        new()
        {
            Anchor = Anchor.FillBottom,
            Size = new(0, EditorRoom.BottomBar),
            Offset = new(0, EditorRoom.Gap),
            Insets = new(EditorRoom.Panel + 2 * EditorRoom.Gap, 0, EditorRoom.Panel + 2 * EditorRoom.Gap, 0),
        };

    /// <summary>
    /// The level that is being edited, a copy of its own. What is still being typed stands in it after <see cref="ApplyChangesToLevelConfig"/>.
    /// </summary>
    public LevelConfig? LevelConfig { get; private set; }

    /// <summary>The designer has changed something since the level was opened. Whoever has kept it sets this back.</summary>
    public bool IsChanged
    {
        get;
        set
        {
            field = value;
            Keep();
            Changed?.Invoke();
        }
    }

    /// <summary>What edited levels are stamped with.</summary>
    public string CurrentVersion { get; set; } = "";

    /// <summary>Every place of the grid, with or without a cell.</summary>
    public IEnumerable<EditorCell> Cells => _board?.Cells.Values ?? Enumerable.Empty<EditorCell>();

    public IReadOnlyList<EditorCell> TrayCells => _board?.TrayCells ?? [];

    /// <summary>The cells as they are now, as levels store them.</summary>
    public IEnumerable<CellData> LivingCells => _board?.LivingCells ?? [];

    /// <summary>The cell that the panel shows.</summary>
    public EditorCell? SelectedCell { get; private set; }

    /// <summary>What a click paints. Each cell that is chosen leaves its own values here.</summary>
    public CellTempRecord Brush { get; private set; } = CellTempRecord.Nothing;

    /// <summary>Also places without a cell are seen.</summary>
    public bool IsGridOn
    {
        get;
        set
        {
            field = value;
            ToolChanged?.Invoke();
        }
    } = true;

    public DrawMode DrawMode
    {
        get;
        set
        {
            EndTyping();
            field = value;
            Select(null);
        }
    }

    /// <summary>Tries the level, which has at least one cell; until somebody hands this in, nothing happens.</summary>
    public Action<LevelConfig>? Play { get; set; }

    /// <summary>Opens the simulator, with a level or without.</summary>
    public Action<LevelConfig?>? Simulator { get; set; }

    /// <summary>Opens a copy of a level, known by the same name and hash. One that does not fit on the board is refused.</summary>
    public bool LevelSelected(LevelConfig level) => LoadLevel(level.Copy());

    /// <summary>An empty level without a name, to which cells can be added at once.</summary>
    public void CreateNew()
    {
        var level = LevelConfig.CreateNew();
        (level.Name, level.Hash) = ("", "");
        LoadLevel(level);
        DrawMode = DrawMode.Add;
    }

    /// <summary>Puts a level on the board, and says no, with a sentence, to one that has no place there.</summary>
    public bool LoadLevel(LevelConfig level)
    {
        if (EditorLevel.WhyNot(level) is { } reason)
        {
            Tell($"{level.Name} stays closed. {reason}");
            return false;
        }
        (LevelConfig, _board) = (level, new(level));
        IsChanged = false;
        LevelLoaded?.Invoke();
        DrawMode = DrawMode.None;
        return true;
    }

    /// <summary>Does what takes the level off the board, once the designer has agreed if it would be lost.</summary>
    public void IfSaved(Action next)
    {
        if (IsChanged)
            World.Root.Add(new EditorQuestion(next));
        else
            next();
    }

    /// <summary>A few words that need no answer.</summary>
    public void Tell(string text) =>
        Canvas.Add(
            new Toast
            {
                Text = text,
                Size = new(1500, 140),
                Seconds = 3,
            }
        );

    /// <summary>The designer clicks a place of the grid or of the tray.</summary>
    public void CellSelected(EditorCell cell)
    {
        EndTyping();
        switch (DrawMode)
        {
            case DrawMode.Paint when cell.IsTray && !Brush.CanHaveBlocks:
            case DrawMode.Remove when cell.IsTray:
                cell.Blocks.Clear();
                break;
            case DrawMode.Paint when !cell.IsTray && cell.Values != Brush:
                cell.Values = Brush;
                break;
            case DrawMode.Remove when !cell.IsDead:
                cell.Values = EditorCell.Dead;
                break;
            case DrawMode.Add when cell.IsDead:
                cell.Values = CellTempRecord.Nothing;
                Select(cell);
                break;
            case DrawMode.Add or DrawMode.None:
                Select(cell.IsDead ? null : cell);
                return;
            default:
                return;
        }
        IsChanged = true;
    }

    /// <summary>Changes the chosen cell and the brush with it, or only the brush.</summary>
    public void Edit(Func<CellTempRecord, CellTempRecord> change)
    {
        var cell = SelectedCell is { IsTray: false } ? SelectedCell : null;
        var before = cell?.Values ?? Brush;
        Brush = change(before);
        if (Brush != before && cell is not null)
        {
            cell.Values = Brush;
            IsChanged = true;
        }
        ToolChanged?.Invoke();
    }

    /// <summary>Takes a state for the brush, and paints with it from now on.</summary>
    public void PaintWith(CellState state)
    {
        DrawMode = DrawMode.Paint;
        Edit(brush => brush.Choose(state));
    }

    /// <summary>Changes the tiles of the chosen cell.</summary>
    public void EditBlocks(Action<EditorCell> change)
    {
        if (SelectedCell is not { } cell)
            return;
        if (!cell.Values.CanHaveBlocks)
        {
            Tell($"{cell.CellState} holds no tiles.");
            return;
        }
        change(cell);
        IsChanged = true;
        ToolChanged?.Invoke();
    }

    public void ApplyChangesToLevelConfig() => EndTyping();

    public void PlayLevel()
    {
        if (LevelConfig is not { } level)
            return;
        ApplyChangesToLevelConfig();
        if (level.LevelData.Cells.Count > 0)
            Play?.Invoke(level);
        else
            Tell("A level needs cells first.");
    }

    public void Simulate()
    {
        ApplyChangesToLevelConfig();
        Simulator?.Invoke(LevelConfig is { LevelData.Cells.Count: > 0 } level ? level : null);
    }

    public void ShowVersionHistory() => World.Root.Add(new EditorVersionNotes());

    protected override void Started()
    {
        if (LevelConfig is not null)
            return;
        if (_editor.Draft is not var (draft, isChanged))
        {
            CreateNew();
            return;
        }
        LoadLevel(draft);
        IsChanged = isChanged;
    }

    // The player's coins have no place here, also when a play-test has shown them.
    protected override void Enabled() => _editor.Level.App.GlobalViewStateUpdate.Raise(GlobalViewActionType.HideCoinAndLife);

    // Who looks into the game, or loses it, finds his level as he left it.
    void Keep()
    {
        if (LevelConfig is not { } level)
            return;
        if (IsChanged)
        {
            _board?.Apply();
            level.EditorVersion = CurrentVersion;
        }
        _editor.Draft = (level, IsChanged);
    }

    // What is still being typed belongs to what was chosen before.
    void EndTyping() => World.Of<Keyboard>().Field?.Unfocus();

    void Select(EditorCell? cell)
    {
        SelectedCell = cell;
        if (cell is { IsTray: false })
            Brush = cell.Values;
        ToolChanged?.Invoke();
    }
}
