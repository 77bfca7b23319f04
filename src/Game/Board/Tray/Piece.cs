using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>A stack as it waits in the tray or hangs under the finger.</summary>
public sealed class Piece : Node, ICellNumberListener
{
    const float SinkTime = 0.2f;

    readonly CellNumber _number;

    public Piece(BoardContent content, IEnumerable<HexType> types)
    {
        Add(new Shadow { Ground = TrayItemAnimationConfig.Default.LiftHeight - TrayItemAnimationConfig.Default.Hover });
        foreach (var type in types.Where(type => type != HexType.None))
        {
            var block = Add(new Block(content) { Position = new(0, Blocks.Count * Block.YDelta, 0) });
            block.SetType(type);
            Blocks.Add(block);
        }
        // Its lowest tile lies on the ground, that of a cell one higher.
        _number = Add(new CellNumber(this, content) { Position = new(0, -Block.YDelta, 0) });
    }

    public List<Block> Blocks { get; } = [];

    public HexType[] PieceData => [.. Blocks.Select(block => block.HexType)];

    public HexType TopType => Blocks.Count > 0 ? Blocks[^1].HexType : HexType.None;

    public int TopTypeCount => Blocks.AsEnumerable().Reverse().TakeWhile(block => block.HexType == TopType).Count();

    int ICellNumberListener.GetTopTypeCount => TopTypeCount;

    int ICellNumberListener.GetBlocksCount => Blocks.Count;

    HexType ICellNumberListener.GetTopTypeHex => TopType;

    bool ICellNumberListener.CanShowNumber => Blocks.Count > 0;

    /// <summary>Takes all tiles of a colour out, and lets the others sink together.</summary>
    public List<Block> BringAllBlocksOfTopAbove(HexType type)
    {
        var taken = Blocks.FindAll(block => block.HexType == type);
        Blocks.RemoveAll(taken.Contains);
        for (int i = 0; i < Blocks.Count; i++)
            Blocks[i].MoveTo(new(0, i * Block.YDelta, 0), SinkTime);
        _number.Show();
        return taken;
    }

    protected override void Enabled() => _number.Show();
}
