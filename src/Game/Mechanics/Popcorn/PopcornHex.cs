/*
 * Builds the popcorn cup and gives PrizeHex what it needs to let it arrive, leap and leave: the
 * node, the crumbs and the sounds. PopcornCellState calls Turn with the stored rotation once the
 * cup is there.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A striped cup, heaped with popcorn.</summary>
sealed class PopcornHex : PrizeHex
{
    public static readonly Color White = Color.Rgb(0xFFF9E6);
    public static readonly Color Butter = Color.Rgb(0xFFE49A);

    static readonly FeedbackPlayer Rustle = new(() => Effects.Pop("E5 C5"));

    static readonly Mesh Cup = Part(() =>
    {
        var cup = new MeshBuilder()
            .Add(Shape.Lathe(0.05f, (0.42f, 0), (0.62f, 0.84f)), Color.White)
            .AddAround(6, Shape.Tube(0.1f, 0.14f, (0, 0.06f, 0.37f), (0, 0.8f, 0.54f)), Red);
        for (int i = 0; i < 7; i++)
        {
            // Balls 0 to 5 stand 60 degrees apart along the rim; the seventh, with reach 0, lies
            // higher in the middle and is larger.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 6);
            var (reach, height, size) = i < 6 ? (0.36f, 0.8f, 0.22f) : (0f, 0.94f, 0.27f);
            cup.Add(Shape.Ball(size), i % 3 == 1 ? Butter : White, at: new(reach * sin, height - size / 2, reach * cos));
        }
        return cup;
    });

    static readonly Spray Crumbs = new()
    {
        Mesh = Bead(0.1f),
        Colors = [White, Butter],
        Size = (0.6f, 1.3f),
        Speed = (2.5f, 5),
        Life = (0.4f, 0.8f),
    };

    public static readonly Picture Icon = new Portrait(new Model { Mesh = Cup });

    /// <summary>
    /// The cup has to be the first child, since Turn sets the angles of that child. So it turns
    /// about its own axis, while the outer node keeps its tilt and is free for the tweens of
    /// PrizeHex.
    /// </summary>
    public PopcornHex()
        : base(
            new Node
            {
                Position = new(0, 0, -0.2f),
                Angles = new(18, 0, 0),
                Children = [new Model { Mesh = Cup }],
            },
            Crumbs
        ) { }

    /// <summary>No two cups are filled alike.</summary>
    public void Turn(Vector3 angles) => Prize.Children[0].Angles = angles;

    protected override FeedbackPlayer Landing => Rustle;

    protected override FeedbackPlayer Leaping => Rustle;

    protected override void Breathe()
    {
        base.Breathe();
        Chips.Burst(1);
    }
}
