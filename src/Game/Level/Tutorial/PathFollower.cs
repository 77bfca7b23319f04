using System.Numerics;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>A hand that takes a stack to its place, again and again, as the player is to do it.</summary>
sealed class PathFollower : Node
{
    // World units in a second.
    const float Speed = 6;
    const float Rest = 0.5f;
    const float Lift = 1;
    const float Size = 1.5f;

    static readonly Mesh Glove = Tools.Hand();

    readonly TrayItem _original;
    readonly float _size;
    readonly Node _stack = new() { Scale = default };
    readonly Model _hand = new()
    {
        Mesh = Glove,
        Angles = new(0, -30, 0),
        Scale = default,
    };

    /// <param name="size">How large the stack is in the tray.</param>
    public PathFollower(GuidePath path, TrayItem stack, float size)
    {
        (Path, _original, _size) = (path, stack, size);
        var types = stack.PieceData;
        for (int i = 0; i < types.Length; i++)
            _stack.Add(
                new Model
                {
                    Mesh = Pieces.Tile,
                    Color = BlockColorConfig.StyleOf(types[i]).Color,
                    Position = new(0, (i + 1) * Pieces.TileHeight, 0),
                }
            );
        _hand.Position = new(0.1f, types.Length * Pieces.TileHeight + 0.5f, -0.4f);
        Add(_stack);
        Add(_hand);
    }

    public GuidePath Path { get; }

    /// <summary>The stack is still where the way begins.</summary>
    public bool IsRight => Path.Start == _original.WorldPosition;

    protected override void Started() => this.Run(Show());

    IEnumerator<Wait> Show()
    {
        while (true)
        {
            Position = Path.Start;
            yield return Wait.For(_hand.ScaleTo(Size, 0.3f).Eased(Ease.OutBack));
            // It takes hold.
            yield return Wait.For(_hand.ScaleTo(0.86f * Size, 0.15f).Eased(Ease.OutQuad));
            _stack.Scale = new(_size);
            // It seems to have left the tray.
            _original.Layer = 0;
            _stack.ScaleTo(1, 0.3f);
            yield return Wait.For(this.Count(0, 1, Path.Length / Speed, Go).Eased(Ease.InOutSine));
            yield return Wait.For(_hand.ScaleTo(Size, 0.15f).Eased(Ease.OutQuad));
            yield return Wait.Seconds(Rest);
            _stack.ScaleTo(0, 0.2f).Eased(Ease.InBack);
            yield return Wait.For(_hand.ScaleTo(0, 0.2f).Eased(Ease.InBack));
            _original.Layer = Layer;
            yield return Wait.Seconds(Rest);
        }
    }

    void Go(float share) => Position = Path.At(share) + new Vector3(0, Lift * MathF.Sin(MathF.PI * share), 0);
}
