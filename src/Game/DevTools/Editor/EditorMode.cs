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
    readonly EditorSheet _sheet;

    public EditorMode(LevelEditor editor, Camera camera)
    {
        (_editor, _sheet) = (editor, new(editor.History));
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

    /// <summary>Another cell is chosen, or a click does something else, or paints with something else.</summary>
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

    /// <summary>What a click does and how the board is seen, and at the end what is done less often with a level.</summary>
    public EditorBar BottomBar { get; } =
        new()
        {
            Anchor = Anchor.FillBottom,
            Size = new(0, EditorRoom.BottomBar),
            Offset = new(0, EditorRoom.Gap),
            Insets = new(EditorRoom.Panel + 2 * EditorRoom.Gap, 0, EditorRoom.Gap, 0),
        };

    /// <summary>
    /// The level that is being edited, a copy of its own. What is still being typed stands in it after <see cref="EndTyping"/>.
    /// </summary>
    public LevelConfig? LevelConfig => _sheet.Level;

    /// <summary>The level is in no file as it is now.</summary>
    public bool IsChanged => _sheet.IsChanged;

    public bool CanUndo => _editor.History.HasPrevious;

    public bool CanRedo => _editor.History.HasNext;

    /// <summary>What edited levels are stamped with.</summary>
    public string CurrentVersion { get; set; } = "";

    /// <summary>Every place of the grid, with or without a cell.</summary>
    public IEnumerable<EditorCell> Cells => _sheet.Board?.Cells.Values ?? Enumerable.Empty<EditorCell>();

    public IReadOnlyList<EditorCell> TrayCells => _sheet.Board?.TrayCells ?? [];

    /// <summary>The cells as they are now, as levels store them.</summary>
    public IEnumerable<CellData> LivingCells => _sheet.Board?.LivingCells ?? [];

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
        EndTyping();
        _sheet.Open(level);
        Changed?.Invoke();
        LevelLoaded?.Invoke();
        DrawMode = DrawMode.None;
        return true;
    }

    /// <summary>The designer has changed something: it stands in the level now, and what was before can be brought back.</summary>
    public void Edited(object? stroke = null)
    {
        _sheet.Edited(CurrentVersion, stroke);
        Changed?.Invoke();
    }

    /// <summary>The level is in a file as it is now.</summary>
    /// <param name="lost">What that file said before, if it was another level. It lies one step back from now on.</param>
    public void Saved(LevelConfig? lost = null)
    {
        _sheet.Saved();
        if (lost is not null && EditorLevel.WhyNot(lost) is null)
            _sheet.Remember(lost);
        Changed?.Invoke();
    }

    /// <summary>Somebody else keeps the level under a new name. What has been done to it since then has yet to be saved.</summary>
    public void Kept(LevelConfig level)
    {
        _sheet.Rename(level.Name);
        if (LevelConfig!.GetJson() == level.GetJson())
            _sheet.Saved();
        Changed?.Invoke();
    }

    public void Undo() => Show(_sheet.Undo);

    public void Redo() => Show(_sheet.Redo);

    /// <summary>Does what takes the level off the board, once the designer has agreed if it would be lost.</summary>
    public void IfSaved(Action next)
    {
        if (IsChanged)
            World.Root.Add(
                new EditorQuestion(
                    "Not saved",
                    ["What you have changed in this level is in no file yet. Ctrl+Z would bring it back."],
                    "Go on without it",
                    next
                )
            );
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
    /// <param name="stroke">What the mouse does until its button is released, and is taken back together.</param>
    public void CellSelected(EditorCell cell, object? stroke = null)
    {
        EndTyping();
        switch (DrawMode)
        {
            case DrawMode.Paint when cell is { IsTray: true, Blocks.Count: > 0 } && !Brush.CanHaveBlocks:
            case DrawMode.Remove when cell is { IsTray: true, Blocks.Count: > 0 }:
                cell.Blocks.Clear();
                break;
            case DrawMode.Paint when !cell.IsTray && cell.Values != Brush:
                cell.Values = Brush;
                break;
            case DrawMode.Remove when cell is { IsTray: false, IsDead: false }:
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
        Edited(stroke);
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
            Edited();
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
            Tell($"{cell.Values.Now.Rule.Name} holds no tiles.");
            return;
        }
        int count = cell.Blocks.Count;
        change(cell);
        if (count == cell.Blocks.Count)
            return;
        Edited();
        ToolChanged?.Invoke();
    }

    /// <summary>What is still being typed belongs to what was chosen before.</summary>
    public void EndTyping() => World.Of<Keyboard>().Field?.Unfocus();

    public void PlayLevel()
    {
        if (LevelConfig is not { } level)
            return;
        EndTyping();
        if (level.LevelData.Cells.Count > 0)
            Play?.Invoke(level);
        else
            Tell("A level needs cells first.");
    }

    /// <summary>What nobody can win is not tried a hundred times.</summary>
    public void Simulate()
    {
        EndTyping();
        if (LevelConfig is not { LevelData.Cells.Count: > 0 } level)
            Simulator?.Invoke(null);
        else if (LevelFaults.Of(level) is { Count: > 0 } faults)
            World.Root.Add(new EditorQuestion("Not ready yet", faults));
        else
            Simulator?.Invoke(level);
    }

    public void ShowVersionHistory() => World.Root.Add(new EditorVersionNotes());

    protected override void Started()
    {
        if (LevelConfig is not null)
            return;
        // Who looks into the game, or loses it, finds his level as he left it.
        if (!Show(_sheet.Restore))
            CreateNew();
    }

    // The player's coins have no place here, also when a play-test has shown them.
    protected override void Enabled() => _editor.Level.App.GlobalViewStateUpdate.Raise(GlobalViewActionType.HideCoinAndLife);

    bool Show(Func<bool> show)
    {
        EndTyping();
        int? before = LevelConfig is null ? null : _sheet.Number;
        if (!show())
            return false;
        Changed?.Invoke();
        if (before != _sheet.Number)
            LevelLoaded?.Invoke();
        var chosen = SelectedCell?.Index;
        Select(Cells.Concat(TrayCells).FirstOrDefault(cell => !cell.IsDead && cell.Index == chosen));
        return true;
    }

    void Select(EditorCell? cell)
    {
        SelectedCell = cell;
        if (cell is { IsTray: false })
            Brush = cell.Values;
        ToolChanged?.Invoke();
    }
}
