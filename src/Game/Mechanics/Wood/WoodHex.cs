/*
 * Lays up to three crossed boards above a cell's blocks and breaks them from the top down. The
 * places, the boards and the cracking sounds share one index, the number of boards left once that
 * one is gone, so that Break finds what it needs from the count alone. The count has to fall from
 * call to call, and zero has to be the last, since the whole node then destroys itself.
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

/// <summary>The boards over a cell; each breaks in two and flies away.</summary>
sealed class WoodHex : Node
{
    static readonly Color Light = Color.Rgb(0xD9A066);
    static readonly Color Dark = Color.Rgb(0xB97842);
    static readonly Color Nail = Color.Rgb(0x6E4526);

    static readonly Mesh Plank = new MeshBuilder()
        .Add(Shape.Box(1.72f, 0.14f, 0.46f, 0.05f), Color.White)
        .Add(Shape.Box(1.3f, 0.15f, 0.03f, 0.01f), Color.Rgb(0xE0C7AC), at: new(0.06f, 0, 0.1f))
        .Add(Shape.Box(1.1f, 0.15f, 0.03f, 0.01f), Color.Rgb(0xE0C7AC), at: new(-0.1f, 0, -0.09f))
        .AddPair(Shape.Cylinder(0.05f, 0.18f, 0.02f), Nail, at: new(0.72f, 0, 0))
        .Build();

    // From its nail to where it broke.
    static readonly Mesh Half = new MeshBuilder()
        .Add(Shape.Box(0.86f, 0.14f, 0.46f, 0.05f), Color.White, at: new(0.43f, 0, 0))
        .Add(Shape.Box(0.7f, 0.15f, 0.03f, 0.01f), Color.Rgb(0xE8D2BA), at: new(0.42f, 0, 0.1f))
        .Add(Shape.Box(0.5f, 0.15f, 0.03f, 0.01f), Color.Rgb(0xE8D2BA), at: new(0.46f, 0, -0.09f))
        .Add(Shape.Cylinder(0.05f, 0.18f, 0.02f), Nail, at: new(0.72f, 0, 0))
        .Build();

    // The first is that of the last board.
    static readonly FeedbackPlayer[] Cracks =
    [
        new(() => Effects.Crack("D4 A3 G3~")),
        new(() => Effects.Crack("E4 C4")),
        new(() => Effects.Crack("G4 D4")),
    ];

    static readonly Spray Splinters = new()
    {
        Mesh = Shape.Box(0.07f, 0.05f, 0.3f, 0.02f),
        Colors = [Light, Dark],
        Size = (0.6f, 1.2f),
        Speed = (2.5f, 5.5f),
        Life = (0.5f, 0.9f),
    };

    // The last one to break lies across the middle.
    static readonly (Vector3 Place, float Turn, Color Color)[] Places =
    [
        (new(0, 0, 0), 35, Light),
        (new(0, 0.15f, 0), -35, Dark),
        (new(0, 0.3f, -0.13f), 0, Light),
    ];

    /// <summary>Two boards, as its goal shows it.</summary>
    public static Node Cross =>
        new()
        {
            Children =
            [
                new Model
                {
                    Mesh = Plank,
                    Color = Dark,
                    Angles = new(0, -35, 0),
                },
                new Model
                {
                    Mesh = Plank,
                    Color = Light,
                    Angles = new(0, 35, 0),
                    Position = new(0, 0.15f, 0),
                },
            ],
        };

    /// <summary>
    /// In the order of Places, the lowest first. Broken boards stay in the list, so the indices
    /// never shift.
    /// </summary>
    readonly List<Node> _boards = [];
    readonly Particles _splinters = new(Splinters);
    readonly Shadow _shadow = new(2.1f) { Ground = Block.YDelta };

    public WoodHex(int boards, int blocks)
    {
        // One step above the topmost block: with 4 blocks at 5 times YDelta, with none at 1 times
        // YDelta.
        Position = new(0, (blocks + 1) * Block.YDelta, 0);
        // Take stops at the end of Places, so that 5 still gives three boards, and 0 gives none.
        foreach (var (place, turn, color) in Places.Take(boards))
            _boards.Add(
                Add(
                    new Node
                    {
                        Position = place,
                        Angles = new(0, turn, 0),
                        Children = [new Model { Mesh = Plank, Color = color }],
                    }
                )
            );
        // They hang on this node and not on a board, as a splinter can live 0.9 seconds but a
        // broken board only 0.6.
        Add(_splinters);
        Add(_shadow);
    }

    /// <summary>Breaks a board; the last one takes the rest with it.</summary>
    public void Break(int left)
    {
        _splinters.Burst(12);
        Cracks[Math.Min(left, Cracks.Length - 1)].Play();
        // If 5 layers were asked for, the calls with 4 and 3 left find no board and bring only
        // splinters and a sound. With 2, 1 and 0 left, the boards of the same index break.
        if (left < _boards.Count)
        {
            var board = _boards[left];
            // Read before the plank goes, since both halves take over its color. The plank has to
            // be the first child of its board.
            var color = ((Model)board.Children[0]).Color;
            board.Children[0].Destroy();
            foreach (float side in new[] { 1f, -1f })
            {
                // The mesh reaches from 0 to 0.86 along x. Turned by 180 degrees it covers the
                // other side, and both together are as long as the plank, 1.72.
                var half = board.Add(
                    new Model
                    {
                        Mesh = Half,
                        Color = color,
                        Angles = new(0, side > 0 ? 0 : 180, 0),
                    }
                );
                half.JumpTo(new(1.5f * side, -0.5f, -0.4f), 1.1f, 1, 0.5f);
                half.RotateBy(new(160, 40 * side, -120 * side), 0.5f);
                half.ScaleTo(0, 0.3f).Eased(Ease.InQuad).Delayed(0.25f);
            }
            // By then the halves have shrunk to nothing, after 0.25 + 0.3 = 0.55 seconds.
            board.DestroyAfter(0.6f);
        }
        if (left > 0)
            return;
        _shadow.FadeTo(0, 0.3f);
        // Leaves time for the last halves and for the splinters, which live 0.9 seconds at most.
        DestroyAfter(1.5f);
    }
}
