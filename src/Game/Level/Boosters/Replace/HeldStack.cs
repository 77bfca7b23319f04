/*
 * Carries the blocks of a cell under the finger while the cell's own list stays as it is. Lift
 * hangs the blocks on this node and starts the tween that drives _height; Follow, called again and
 * again, turns finger and height into a position. A drag ends either in PutBack, which returns the
 * blocks to their cell, or in Land, which plays the effects of a swap done by the caller. Both
 * finish with Empty, so that the node is ready for the next Lift.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>A stack of the board in the player's hand. Its tiles still belong to their cell.</summary>
sealed class HeldStack : Node
{
    const float Height = 1.7f;
    const float LiftTime = 0.18f;
    const float BackTime = 0.15f;

    static readonly float Hover = TrayItemAnimationConfig.Default.Hover;

    static readonly FeedbackPlayer Landed = new(() => Effects.Land("G3")) { Haptic = HapticsSystem.PlayMediumHaptic };

    static readonly Spray Stars = new()
    {
        Picture = new Twinkle(),
        Direction = Vector3.UnitZ,
        Life = (0.5f, 0.9f),
        Spread = 30,
        Speed = (1.5f, 4),
        Size = (0.4f, 0.9f),
        Spin = (-60, 60),
        Gravity = default,
    };

    readonly Camera _camera;
    readonly Shadow _shadow = new(2.5f) { Visible = false, Ground = Height - Hover };
    readonly LandingBurst _stars = new(Stars);
    Tween? _lifting;
    /// <summary>
    /// From the point on the ground under the finger to the cell, measured when the stack is taken.
    /// </summary>
    Vector3 _grip;
    /// <summary>
    /// Written by the lifting tween and read by Follow, which alone moves the node during a drag.
    /// </summary>
    float _height;

    public HeldStack(Camera camera)
    {
        _camera = camera;
        Name = "ReplaceParent";
        Add(_shadow);
        Add(_stars);
    }

    public void Lift(Cell cell, Vector2 finger)
    {
        _grip = cell.WorldPosition - _camera.ToGround(finger);
        (Position, Rotation) = (cell.WorldPosition, cell.WorldRotation);
        // ReplaceBooster.LetGo turns this on again before the stack is put back or swapped.
        cell.BlocksVisible = false;
        for (int i = 0; i < cell.Blocks.Count; i++)
        {
            cell.Blocks[i].Show(i + 1);
            cell.Blocks[i].AssignTempParent(this);
        }
        _shadow.Visible = true;
        Feedbacks.Instance.PickTessagon.Play();
        // An earlier lift that still runs would write to _height together with the new one.
        _lifting?.Stop();
        _height = Position.Y;
        _lifting = this.Count(_height, Height, LiftTime, height => _height = height).Eased(Ease.OutBack);
    }

    /// <summary>It comes to hang over the cell that the player points at, wherever he has taken hold of it.</summary>
    public void Follow(Vector2 finger)
    {
        // The grip fades as the stack rises, so it does not jump when taken: at height 0 all of it
        // counts, at 0.85 half, at 1.7 none, and the stack hangs right at the finger's point.
        var place = _camera.ToGround(finger, MathF.Max(0, _height - Hover)) + _grip * (1 - _height / Height);
        Position = place with { Y = _height };
    }

    public void PutBack(Cell cell)
    {
        // Blocks of the cell that do not hang on this node are left alone.
        foreach (var block in cell.Blocks.Where(block => block.Parent == this))
        {
            // Read before ResetToCell moves the block, since the fall has to start where the
            // player saw it.
            var held = block.WorldPosition;
            block.ResetToCell();
            block.FallFrom(held, BackTime);
        }
        // Must come after the loop: it destroys every block that is still a child here.
        Empty();
    }

    /// <summary>It falls on its new cell, and the whole board feels it.</summary>
    public void Land(Cell cell, Cell free)
    {
        // The swapped blocks must have left this node by now, or they would be destroyed with the
        // rest.
        Empty();
        this.After(
            GridSystem.FallTime,
            () =>
            {
                Landed.Play();
                // Worked out at the moment of landing, one unit above the stack as high as it is
                // then.
                _stars.Burst(9, cell.WorldPosition + new Vector3(0, cell.Blocks.Count * Block.YDelta + 1, 0));
                free.PunchScale(new(0.06f, 0.2f, 0.06f), 0.3f, 3);
                cell.PunchScale(new(0.1f, -0.3f, 0.1f), 0.35f, 3);
                foreach (var neighbour in cell.Neighbours)
                    neighbour.PunchPosition(new(0, 0.16f, 0), 0.35f, 3);
            }
        );
    }

    void Empty()
    {
        _shadow.Visible = false;
        // Something on the board has cleared them meanwhile.
        foreach (var left in Children.OfType<Block>().ToArray())
            left.Destroy();
    }
}
