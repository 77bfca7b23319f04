/*
 * Builds a glass box as high as the stack in it, with a numbered padlock above, and plays its
 * opening. Rotate and CountDown only pass on to the padlock. Open is a routine to be waited for:
 * when it ends the box is flat and hidden, and the node removes itself a second later.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>The glass box, its golden edge, and the padlock on top.</summary>
sealed class LockHighRiseHex : Node
{
    static readonly Mesh Glass = Shape.HexTile(1.02f, 1, 0.2f, 0.06f);

    static readonly Mesh Edge = new MeshBuilder()
        .AddAround(6, Shape.Tube(0.05f, (-0.5f, 0, 0.88f), (0.5f, 0, 0.88f)), Color.Rgb(0xFFC62E))
        .Build();

    /// <summary>
    /// Holds the glass and both edges but not the padlock, so that Open can flatten the box without
    /// squashing the lock.
    /// </summary>
    readonly Node _box = new() { Position = new(0, Block.YDelta, 0) };
    readonly LockAnimator _lock;

    public LockHighRiseHex(int blocks, HexType top, int number)
    {
        // One block height more than the stack. With 4 blocks it is 5 heights, and as the box
        // starts one height up, its top is at 6 and the padlock at 6.6.
        float height = (blocks + 1) * Block.YDelta;
        _box.Add(
            new Model
            {
                Mesh = Glass,
                Color = Color.Rgb(0xCDEBFF, 0.38f),
                Scale = new(1, height, 1),
            }
        );
        _box.Add(new Model { Mesh = Edge, Position = new(0, height, 0) });
        _box.Add(new Model { Mesh = Edge, Position = new(0, 0.03f, 0) });
        Add(_box);
        _lock = Add(
            new LockAnimator(number)
            {
                Position = new(0, height + 1.6f * Block.YDelta, 0),
                Scale = new(0.85f),
                Below = top,
            }
        );
    }

    public void Rotate() => _lock.Rotate();

    public void CountDown(int number) => _lock.CountDown(number);

    /// <summary>The lock springs open, and the box sinks into the ground.</summary>
    public IEnumerator<Wait> Open()
    {
        yield return Wait.Seconds(0.6f);
        _lock.PlayUnlockAnimation();
        yield return Wait.Seconds(0.4f);
        yield return Wait.For(_box.ScaleTo(new Vector3(1, 0.01f, 1), 0.35f).Eased(Ease.InCubic));
        _box.Visible = false;
        // The padlock's animation runs until 0.9 seconds after its start, and only 0.75 have
        // passed here. The extra second lets it finish.
        DestroyAfter(1);
    }
}
