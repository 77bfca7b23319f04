using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>What would come to a cell rises out of it, pale as long as nothing is decided.</summary>
sealed class RisingStack(BoardContent board, IReadOnlyList<Block> blocks) : Node
{
    const float Time = 0.15f;
    const float Paleness = 0.5f;

    protected override void Created()
    {
        foreach (var block in blocks)
        {
            var copy = Add(new Block(board) { Position = new(0, Children.Count * Block.YDelta + Block.YDelta, 0) });
            copy.SetType(block.HexType);
            (copy.Color, copy.Glow) = (Color.Mix(copy.Color, Color.White, Paleness), 0.1f);
        }
        Position = new(0, -Block.YDelta * (blocks.Count + 1), 0);
        this.MoveTo(default, Time);
    }
}
