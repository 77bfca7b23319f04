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

    /// <summary>What made it, if it was a machine. Its clear goes back to that.</summary>
    public Cause? Cause { get; set; }

    // Lies on the tile, its upper edge away from the viewer.
    internal static readonly Quaternion Upright = Quaternion.CreateFromYawPitchRoll(0, MathF.PI / 2, 0);

    Sprite? _symbol;
    BlockCar? _car;
    Node? _oldParent;
    Vector3 _oldPosition;

    public HexType HexType { get; private set; }

    public bool IsCar => HexType == HexType.Car;

    /// <summary>The road of a car, from the next cell to the one where it parks.</summary>
    public IReadOnlyList<Cell> MovementPath { get; private set; } = [];

    /// <summary>Which of the waiting cars drives first.</summary>
    public int MovementIndex { get; private set; }

    /// <summary>It is a car on its way, also when the board has already counted it where it goes.</summary>
    public bool IsDriving => _car is { IsMoving: true };

    public void SetType(HexType type)
    {
        HexType = type;
        var style = BlockColorConfig.StyleOf(type);
        (Mesh, Color) = (IsCar ? null : Pieces.Tile, style.Color);
        _car?.Destroy();
        _car = IsCar ? Add(new BlockCar()) : null;
        _symbol?.Destroy();
        _symbol = null;
        if (content.ColorBlindEnabled && !IsCar)
            _symbol = Add(
                new Sprite
                {
                    Picture = style.SymbolSprite,
                    Color = style.SymbolColor,
                    Size = new(0.85f),
                    Position = new(0, YDelta, 0),
                }
            );
        OnRotationUpdate();
    }

    /// <summary>Sends a car on its way, which it faces from now on.</summary>
    public void GiveRoad(IReadOnlyList<Cell> road, int turn)
    {
        (MovementPath, MovementIndex) = (road, turn);
        var way = road[^1].Position - Parent!.Position;
        Angles = new(0, float.RadiansToDegrees(MathF.Atan2(-way.X, -way.Z)), 0);
    }

    /// <summary>A stack is held beside its cell.</summary>
    public void Notice() => _car?.Notice();

    /// <summary>Flies from where it is into its place in the stack it now belongs to, and turns over on the way.</summary>
    /// <returns>The time until the last of its run has landed.</returns>
    public float Animate(int destIndex, int index, int blocksCount, Vector3 rotation, float flipTime, float flipDelay)
    {
        if (_car is { } car)
            return car.StartCar(new(0, destIndex * YDelta, 0));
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

    /// <summary>Something carries it for a while.</summary>
    public void AssignTempParent(Node parent)
    {
        (_oldParent, _oldPosition) = (Parent, Position);
        parent.Add(this, keepWorldPlace: true);
    }

    public void ResetToCell()
    {
        _oldParent?.Add(this);
        (Position, Angles) = (_oldPosition, default);
    }

    /// <summary>Falls into its place in the stack from where it was held, and lands with its weight.</summary>
    public void FallFrom(Vector3 held, float time)
    {
        var place = Position;
        WorldPosition = held;
        this.MoveTo(place, time).Eased(Ease.InQuad).OnComplete(Land);

        void Land()
        {
            var config = TrayItemAnimationConfig.Default;
            this.PunchScale(new(config.SpawnScale / 2), config.PunchDuration, config.PunchVibrato, config.PunchElasticity);
        }
    }

    /// <summary>Lies in its place in the stack, even if it was still on its way there.</summary>
    public void Show(int place)
    {
        StopAll();
        Visible = true;
        (Position, Angles) = (new(0, place * YDelta, 0), default);
    }

    public void Hide() => Visible = false;

    /// <summary>
    /// The board has been turned, or the tile has come to it: its symbol is upright whenever the tile lies flat. It may still be turning
    /// over.
    /// </summary>
    public void OnRotationUpdate() => _symbol?.Rotation = Quaternion.Inverse(Parent?.WorldRotation ?? Quaternion.Identity) * Upright;

    public void DisableBlockSymbols() => _symbol?.Visible = false;
}
