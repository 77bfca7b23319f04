/*
 * Draws the ice around a stack and shrinks the blocks inside while they are frozen. The
 * constructor sizes the ice for the blocks it is given, and Show sets colour, clearness, width and
 * snow by the layers. Melt is called with the number of layers left: above zero it goes through
 * Show again, at zero through Free, which gives the blocks their size back and removes the ice.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>A block of ice around a stack, thicker and whiter the more layers it has.</summary>
sealed class IceHex : Node
{
    /// <summary>
    /// More layers than this look the same as this many.
    /// </summary>
    const int MostLayers = 3;

    static readonly Vector3 Frozen = new(0.9f, 1, 0.9f);

    // A rough block, and the snow on it.
    public static readonly Mesh Ice = new MeshBuilder()
        .Add(Shape.HexTile(1.02f, 1, 0.12f, 0.08f), Color.White)
        .AddAround(3, Shape.Gem(5, (0.2f, 0), (0.16f, 0.9f), (0, 1.12f)), Color.White, at: new(0, 0, 0.86f), turn: new(0, 20, 0))
        .Build();

    // Snow lies along the edges and hangs over them.
    static readonly Mesh Snow = new MeshBuilder()
        .AddAround(6, Shape.Tube(0.13f, (-0.52f, 0, 0.87f), (0, 0, 0.84f), (0.52f, 0, 0.87f)), Color.White, scale: new(1, 0.75f, 1))
        .AddAround(6, Shape.Tube(0.1f, 0.07f, (0, 0, 0), (0, -0.24f, 0.03f)), Color.White, at: new(0.26f, 0, 0.93f))
        .AddAround(6, Shape.Tube(0.09f, 0.06f, (0, 0, 0), (0, -0.15f, 0.03f)), Color.White, at: new(-0.2f, 0, 0.93f))
        .Build();

    // The first is that of the last layer.
    static readonly FeedbackPlayer[] Cracks =
    [
        new(() => Effects.Cups("C6 A5 E5 G5~ D5~")),
        new(() => Effects.Cups("A5 E5~")),
        new(() => Effects.Cups("G5 D5~")),
    ];

    static readonly Spray Shards = new()
    {
        Mesh = Shape.Gem(4, (0.1f, 0), (0.07f, 0.12f), (0, 0.26f)),
        Colors = [Color.Rgb(0xE4FDFF), Color.Rgb(0x9DE4FF), Color.White],
        Size = (0.6f, 1.3f),
        Speed = (2.5f, 5.5f),
        Life = (0.5f, 0.9f),
    };

    readonly List<Block> _blocks;
    readonly Model _ice = new() { Mesh = Ice, Position = new(0, Block.YDelta * 0.9f, 0) };
    readonly Model _snow = new() { Mesh = Snow };
    readonly Particles _shards = new(Shards);
    readonly float _height;

    public IceHex(IEnumerable<Block> blocks, int layers)
    {
        // This is a copy, so Free thaws the very blocks that were shrunk here, even if the stack
        // has changed since.
        _blocks = [.. blocks];
        // The ice ends a little above the stack: 4 blocks make it 4.7 steps high.
        _height = (_blocks.Count + 0.7f) * Block.YDelta;
        // Turns by sixths keep the hexagon in line with the cell, while the gems on its sides come
        // to lie differently for another stack height.
        _ice.Angles = new(0, 60 * (_blocks.Count % 6), 0);
        foreach (var block in _blocks)
            block.Scale = Frozen;
        Add(_ice);
        Add(_snow);
        Add(_shards);
        _shards.Position = _snow.Position = new(0, Block.YDelta + _height, 0);
        Show(layers);
    }

    public Vector3 Top => WorldPosition + new Vector3(0, _height, 0);

    public void Melt(int left)
    {
        _shards.Burst(left > 0 ? 12 : 24);
        // The index is the number of layers left, held within the array: 0 plays the first sound,
        // 2 and more the last.
        Cracks[Math.Min(left, Cracks.Length - 1)].Play();
        if (left > 0)
            Show(left);
        else
            Free();
    }

    void Show(int layers)
    {
        // One layer gives a third, three give 1. The opacity below thus goes from about 0.29
        // through 0.35 to 0.42.
        float share = Math.Min(layers, MostLayers) / (float)MostLayers;
        _ice.Color = Color.Mix(Color.Rgb(0x8FDCFF), Color.Rgb(0xE0F7FF), share).Fade(0.22f + 0.2f * share);
        _ice.Scale = new(0.97f + 0.05f * share, _height, 0.97f + 0.05f * share);
        // The last layer has no snow left, only a clear edge.
        _snow.Scale = new(1, layers > 2 ? 1 : 0.5f, 1);
        _snow.Color =
            layers > 2 ? Color.White
            : layers == 2 ? Color.Rgb(0xD6F1FF)
            : Color.Rgb(0x7FD4FF, 0.55f);
    }

    void Free()
    {
        // A block may be gone by now, and only those still there are scaled back.
        foreach (var block in _blocks)
            if (block.IsThere())
                block.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
        (_ice.Visible, _snow.Visible) = (false, false);
        // The node stays for a while with its ice hidden, because the shards are its children and
        // live up to 0.9 seconds.
        DestroyAfter(1.5f);
    }
}
