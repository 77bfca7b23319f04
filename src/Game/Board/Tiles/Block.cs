using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>One tile, in a stack or on its way.</summary>
public sealed class Block(BoardContent content) : Model
{
    /// <summary>From one tile of a stack to the next; the lowest lies so high above its cell.</summary>
    public const float YDelta = Pieces.TileHeight;

    Node? _oldParent;
    Vector3 _oldPosition;

    public HexType HexType { get; private set; }

    public bool IsCar => HexType == HexType.Car;

    /// <summary>The road of a car, from the next cell to the one where it parks.</summary>
    public IReadOnlyList<Cell> MovementPath { get; set; } = [];

    /// <summary>Which of the waiting cars drives first.</summary>
    public int MovementIndex { get; set; }

    public void SetType(HexType type)
    {
        HexType = type;
        Mesh = Pieces.Tile;
        Color = Pieces.ColorOf(type);
    }

    /// <summary>Flies from where it is into its place in the stack it now belongs to, and turns over on the way.</summary>
    /// <returns>The time until the last of its run has landed.</returns>
    public float Animate(int destIndex, int index, int blocksCount, Vector3 rotation, float flipTime, float flipDelay)
    {
        var from = Position;
        var top = new Vector3(from.X / 2, (from.Y + YDelta * (index + blocksCount + 1)) / 2 + 2, from.Z / 2);
        Angles = rotation;
        this.MoveThrough([top, new(0, destIndex * YDelta, 0)], flipTime)
            .Eased(Ease.Linear)
            .Delayed(index * flipDelay)
            .OnStart(content.GameplaySounds.PlaySortSound);
        this.RotateTo(Vector3.Zero, flipTime).Eased(Ease.Linear).Delayed(index * flipDelay);
        return blocksCount * flipTime + flipDelay;
    }

    /// <summary>The vacuum takes it away.</summary>
    public void AnimateVacuum(Node vacuum, float delay)
    {
        vacuum.Add(this, keepWorldPlace: true);
        float time = 0.4f - delay;
        this.MoveTo(Vector3.Zero, time).Delayed(delay);
        this.ScaleTo(0.1f, time).Delayed(delay).OnComplete(Destroy);
    }

    /// <summary>Something carries it for a while.</summary>
    public void AssignTempParent(Node parent)
    {
        (_oldParent, _oldPosition) = (Parent, Position);
        parent.Add(this, keepWorldPlace: true);
    }

    public void ResetToCell()
    {
        _oldParent?.Add(this);
        Position = _oldPosition;
    }

    public void Show(int place)
    {
        Visible = true;
        Position = Position with { Y = place * YDelta };
    }

    public void Hide() => Visible = false;

    /// <summary>The board has been turned: its symbol stays upright.</summary>
    public void OnRotationUpdate() { }
}
