/*
 * Swaps two stacks by dragging one onto the other. Activate lays _reach over the board; Pressed
 * then picks _source and lifts it into _held. Aim runs each frame, moves the held stack, and keeps
 * _target and its preview in step with the finger. Released hands the target to Play.Execute, with
 * Execute here doing the swap, or puts the stack back if there is no target. _source is set only
 * while a stack is held, and Aim, PutBack and Execute do nothing to the board without it.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;

namespace TessaSort.Level;

/// <summary>Lets the player carry a stack to another cell; what lay there comes to the cell that is free now.</summary>
sealed class ReplaceBooster : BoosterAction, ITouchable, IFrame
{
    // From the drop until the board goes on.
    const float Rest = 0.2f;

    static readonly Mesh Everywhere = Shape.Cylinder(30, 0.1f, 0);

    readonly Camera _camera;
    readonly HeldStack _held;

    // Lies over the board and takes all touches, so that stacks are dragged there and the board is not.
    readonly Model _reach = new()
    {
        Mesh = Everywhere,
        Color = Color.Clear,
        Position = new(0, 10, 0),
        Visible = false,
    };

    /// <summary>
    /// Set together with _source but not cleared with it, so it is read only while _source is set.
    /// </summary>
    Touch? _touch;
    Cell? _source;
    /// <summary>
    /// The cell whose swap is being previewed; its own blocks are hidden for as long as it stands
    /// here.
    /// </summary>
    Cell? _target;
    RisingStack? _preview;

    public ReplaceBooster(BoosterPlay play, Booster booster, Camera camera)
        : base(play, booster)
    {
        _camera = camera;
        _held = Add(new HeldStack(camera));
        Add(_reach);
    }

    GridSystem Grid => Board.GridSystem;

    /// <summary>
    /// Stricter than CanTake: an empty cell may receive a stack, but there is nothing in it to pick
    /// up.
    /// </summary>
    public override bool CanExecute(Cell cell) => cell.Blocks.Count > 0 && CanTake(cell);

    public override void Activate()
    {
        _reach.Visible = true;
        Board.CellUXRemoteConfig.IsReplacing = true;
    }

    public override void Inactivate()
    {
        // Covers a booster that is put away in mid-drag; after a swap _source is null and this
        // does nothing.
        PutBack();
        _reach.Visible = false;
        Board.CellUXRemoteConfig.IsReplacing = false;
    }

    public override IEnumerator<Wait> Execute(Cell? cell)
    {
        _reach.Visible = false;
        // Leaves before Used, so a call without a held stack or a cell costs no booster.
        if (_source is not { } source || cell is null)
            yield break;
        // Clears _source, hence the local copy. Aim then stops moving the stack, and the preview
        // is gone before the real blocks arrive.
        LetGo();
        Swap(source, cell);
        Used();
        yield return Wait.Seconds(Rest);
    }

    void ITouchable.Pressed(Touch touch)
    {
        if (CellAt(touch) is not { } cell || !CanExecute(cell))
            return;
        (_touch, _source) = (touch, cell);
        _held.Lift(cell, touch.Point);
        Play.Targets.Show(CanTake, cell);
    }

    void ITouchable.Released(Touch touch)
    {
        // Aims once more, so that the target fits the last position of the finger and not that of
        // the frame before.
        Aim();
        if (_target is { } target)
            Play.Execute(this, target);
        else
            PutBack();
    }

    void ITouchable.Cancelled() => PutBack();

    // A stack that was only tapped lies there again; everything else is answered as for any booster.
    void ITouchable.Tapped(Touch touch)
    {
        if (CellAt(touch) is not { } cell || !CanExecute(cell))
            Play.CellTapped(CellAt(touch));
    }

    // Also under a finger that rests: things still happen on the board.
    void IFrame.Frame() => Aim();

    /// <summary>
    /// A car on top rules a cell out as source and as target. A trap in the lower layer does so
    /// only under blocks; an empty cell with one can still take a stack.
    /// </summary>
    static bool CanTake(Cell cell) =>
        cell.IsPlaceAbleState && cell.TopType != HexType.Car && (cell.Blocks.Count == 0 || !cell.IsLowerLayerTrap);

    Cell? CellAt(Touch touch) => Grid.CellUnder(_camera.RayAt(touch.Point));

    void Aim()
    {
        if (_source is not { } source)
            return;
        // The board goes on during a drag and may have emptied or changed the source.
        if (!CanExecute(source))
        {
            PutBack();
            return;
        }
        _held.Follow(_touch!.Point);
        // Null without a real drag, over the source itself, or over a cell that cannot take the
        // stack; letting go then puts it back.
        var target = _touch.IsDrag && CellAt(_touch) is { } cell && cell != source && CanTake(cell) ? cell : null;
        if (target == _target)
            return;
        // Needs the old _target to show its blocks again, so it comes before the new one is
        // stored.
        HidePreview();
        _target = target;
        if (target is null)
            return;
        Grid.UpdateHighlighting(target.Index, source.TopType, source.TopTypeBlocks!.Count);
        // The target's stack appears as pale copies at the source, where it would go, while the
        // real one is hidden.
        _preview = source.Add(new RisingStack(Board, target.Blocks));
        target.BlocksVisibility(false);
    }

    void HidePreview()
    {
        Grid.UpdateHighlighting(GridSystem.NULL_INDEX, HexType.None, 0);
        _preview?.Destroy();
        _preview = null;
        _target?.BlocksVisibility(true);
        _target = null;
    }

    void PutBack()
    {
        // Release, cancel and Inactivate may all come here with nothing held.
        if (_source is not { } source)
            return;
        LetGo();
        _held.PutBack(source);
        if (Play.Active == this)
            Play.Targets.Show(CanExecute);
    }

    void LetGo()
    {
        HidePreview();
        _source!.BlocksVisible = true;
        _source = null;
    }

    void Swap(Cell source, Cell target)
    {
        // Blocks and places are copied before anything moves, and both cells are emptied before
        // either is filled, so the stacks cannot mix. A source of 3 and a target of 5 end as 5 and
        // 3.
        Block[] carried = [.. source.Blocks];
        Block[] given = [.. target.Blocks];
        Vector3[] places = [.. carried.Select(block => block.WorldPosition)];
        source.RemoveBlocks(carried);
        target.RemoveBlocks(given);
        target.AddBlocks(carried, animate: false);
        source.AddBlocks(given, animate: false);
        for (int i = 0; i < carried.Length; i++)
            carried[i].FallFrom(places[i], GridSystem.FallTime);
        // Last, because Land clears what still hangs on the held node.
        _held.Land(target, source);
    }
}
