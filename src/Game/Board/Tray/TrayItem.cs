using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>
/// A slot of the tray. Its stack is picked, carried over the board and dropped; what cannot be put down slides back.
/// </summary>
public sealed class TrayItem : Node, ITouchable, IFrame
{
    // From where a new stack slides in.
    const float SpawnPositionX = 10;

    static readonly Mesh Reach = Shape.Cylinder(1.5f, 0.1f, 0);

    readonly BoardContent _content;
    readonly Tray _tray;
    readonly Camera _camera;
    Piece? _piece;
    TrayItemState _state;
    (int Row, int Col) _lastIndex = GridSystem.NULL_INDEX;
    Tween? _moving;
    Vector3 _grip;
    float _gripLeft;
    Vector2 _finger;

    public TrayItem(BoardContent content, Tray tray, Camera camera)
    {
        (_content, _tray, _camera) = (content, tray, camera);
        Add(new Model { Mesh = Reach, Color = Color.Clear });
    }

    /// <summary>Empty also when the stack has gone in another way.</summary>
    public TrayItemState State => PieceData.Length == 0 && _state != TrayItemState.GiftBox ? TrayItemState.Empty : _state;

    public HexType[] PieceData => _piece?.PieceData ?? [];

    public HexType PieceTopType => _piece?.TopType ?? HexType.None;

    static TrayItemAnimationConfig Config => TrayItemAnimationConfig.Default;

    GridSystem Grid => _content.GridSystem;

    /// <summary>A new stack slides in. A quick hand need not wait for it.</summary>
    public void SpawnPiece(HexType[] types, float delay)
    {
        DestroyPieces();
        _piece = Add(new Piece(_content, types));
        Arrive(piece =>
        {
            piece.Position = new(SpawnPositionX, 0, 0);
            return piece
                .MoveTo(Vector3.Zero, Config.SpawnDuration)
                .Eased(Ease.OutCubic)
                .Delayed(delay)
                .OnComplete(() =>
                {
                    _content.GameplaySounds.PlayTileSpawnSound();
                    piece.PunchScale(new(Config.SpawnScale), Config.PunchDuration, Config.PunchVibrato, Config.PunchElasticity);
                });
        });
    }

    /// <summary>Lets a new stack come in another way, which ends in the middle of the slot.</summary>
    public void Arrive(Func<Piece, Tween> way)
    {
        if (_piece is not { } piece)
            return;
        _moving?.Stop();
        _state = TrayItemState.Spawning;
        _moving = way(piece).OnComplete(() => _state = TrayItemState.Idle);
    }

    /// <summary>The stack leaves the tray for good, and whoever takes it sees to its end.</summary>
    public Piece? GiveAway()
    {
        var piece = _piece;
        piece?.StopAll();
        (_piece, _state) = (null, TrayItemState.Empty);
        return piece;
    }

    public void DestroyPieces()
    {
        _piece?.Destroy();
        _piece = null;
        _state = TrayItemState.Empty;
    }

    /// <summary>The vacuum takes all tiles of a colour.</summary>
    public List<Block> GetBlocks(HexType type)
    {
        var taken = _piece?.BringAllBlocksOfTopAbove(type) ?? [];
        foreach (var block in taken)
            Add(block, keepWorldPlace: true);
        if (taken.Count > 0 && PieceData.Length == 0)
            DestroyPieces();
        return taken;
    }

    public void AddGiftBox() => (_state, _lastIndex) = (TrayItemState.GiftBox, GridSystem.NULL_INDEX);

    public void RemoveGiftBox()
    {
        _state = TrayItemState.Empty;
        _tray.TrayItemStoppedDragging(this, GridSystem.NULL_INDEX, placed: false, tilesCount: 0);
    }

    /// <summary>Takes the stack out of the player's hand.</summary>
    public void Drop()
    {
        if (_state != TrayItemState.Dragging)
            return;
        MoveBack();
        _tray.TrayItemStoppedDragging(this, GridSystem.NULL_INDEX, placed: false, tilesCount: 0);
        LightNothing();
    }

    void ITouchable.Pressed(Touch touch)
    {
        _lastIndex = GridSystem.NULL_INDEX;
        // On its way into the slot it can be caught, too.
        if (State is not (TrayItemState.Idle or TrayItemState.Spawning or TrayItemState.MovingBack) || !_tray.TrayItemCanStartDragging)
            return;
        _content.GameplaySounds.PlayTrayItemTapSound();
        _tray.TrayItemStartedDragging(this);
        _state = TrayItemState.Dragging;
        _finger = touch.Point;
        _piece!.StopAll();
        _grip = _piece.WorldPosition - HeldPlace;
        _gripLeft = 1;
        var (size, angles) = (_piece.Scale, _piece.Angles);
        _moving = this.Count(
                1,
                0,
                Config.LiftDuration,
                left =>
                {
                    _gripLeft = left;
                    _piece.Scale = Vector3.Lerp(new(1 / _tray.Scale.X), size, left);
                    _piece.Angles = angles * left;
                    Follow();
                }
            )
            .Eased(Ease.OutQuad);
    }

    void ITouchable.Dragged(Touch touch) => _finger = touch.Point;

    // Also under a finger that rests: a cell may become free there.
    void IFrame.Frame()
    {
        if (_state == TrayItemState.Dragging)
            Aim();
    }

    void Aim()
    {
        Follow();
        var place = Grid.GridParentTransform.FromWorld(_camera.ToGround(_finger, Block.YDelta));
        var index = HexFlatTop.GetIndexSeenAt(place);
        _lastIndex = Grid.IsIndexEmpty(index) ? index : Grid.GetAlternateBestNeighbour(index, place with { Y = 0 });
        _tray.TrayItemOnDrag(this, _lastIndex);
        Grid.UpdateHighlighting(_lastIndex, _piece!.TopType, _piece.TopTypeCount);
    }

    void ITouchable.Released(Touch touch)
    {
        if (_state == TrayItemState.Dragging)
        {
            Aim();
            _tray.CountSlotsPlacements();
            int tilesCount = _piece!.Blocks.Count;
            bool placed = TryPlace();
            if (!placed)
                MoveBack();
            _tray.TrayItemStoppedDragging(this, _lastIndex, placed, placed ? tilesCount : 0);
        }
        LightNothing();
    }

    void ITouchable.Cancelled() => Drop();

    // It passes over all others, and still is seen where it will fall.
    Vector3 HeldPlace => _camera.ToGround(_finger, Config.LiftHeight - Config.Hover) with { Y = Config.LiftHeight };

    bool TryPlace()
    {
        if (!Grid.IsIndexEmpty(_lastIndex))
            return false;
        _moving?.Stop();
        Grid.AddBlocks(_piece!.Blocks, _lastIndex);
        _content.GameplaySounds.PlayTrayItemPlaceSound();
        DestroyPieces();
        return true;
    }

    void Follow() => _piece!.WorldPosition = HeldPlace + _grip * _gripLeft;

    void MoveBack()
    {
        _state = TrayItemState.MovingBack;
        _content.GameplaySounds.PlayTrayItemMoveBackSound();
        _moving?.Stop();
        var piece = _piece!;
        piece.ScaleTo(1, Config.BackDuration);
        _moving = piece.MoveTo(Vector3.Zero, Config.BackDuration).Eased(Ease.OutCubic).OnComplete(() => _state = TrayItemState.Idle);
    }

    void LightNothing()
    {
        _lastIndex = GridSystem.NULL_INDEX;
        Grid.UpdateHighlighting(GridSystem.NULL_INDEX, HexType.None, 0);
    }
}
