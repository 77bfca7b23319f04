/*
 * Draws the cart and up to four of its gems, however many more it holds. TakeGem moves the last
 * child of the heap out to the parent of this node and fills the heap again from the number left.
 * The order of the heap's children is the shared state: child i lies at place i of the table,
 * which holds because gems are added and taken only at the end.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A cart from a mine, with gems heaped up in it.</summary>
sealed class GemBoxHex : MechanicHex
{
    const float Lean = 24;
    const float Size = 1.16f;
    const float Small = 0.56f;

    // The last one to go lies lowest.
    static readonly (Vector3 Place, Vector3 Angles)[] Heap =
    [
        (new(-0.3f, 0.6f, -0.16f), new(12, 0, -24)),
        (new(0.32f, 0.62f, -0.12f), new(-8, 40, 0)),
        (new(-0.02f, 0.66f, 0.24f), new(12, 80, 24)),
        (new(0.04f, 0.98f, -0.06f), new(30, 0, -14)),
    ];

    static readonly FeedbackPlayer Rumble = new(() => Effects.Rattle("C4 E4~ C4 G3~ C4 E4~"));

    static readonly Mesh Cart = Standing(
        () =>
            new MeshBuilder()
                .Add(Tub(1.3f, 0.72f, 0.96f), Wood, at: new(0, 0.26f, 0))
                .Add(Shape.Box(1.4f, 0.04f, 1, 0.02f), Color.Rgb(0x5A3420), at: new(0, 0.96f, 0))
                .AddPair(Shape.Tube(0.07f, (0.76f, 0.99f, -0.56f), (0.76f, 0.99f, 0.56f)), Steel)
                .Add(Shape.Tube(0.07f, (-0.76f, 0.99f, -0.56f), (0.76f, 0.99f, -0.56f)), Steel)
                .Add(Shape.Tube(0.07f, (-0.76f, 0.99f, 0.56f), (0.76f, 0.99f, 0.56f)), Steel)
                .AddPair(Shape.Box(0.12f, 0.72f, 0.06f, 0.02f), Steel, at: new(0.36f, 0.27f, -0.53f), turn: new(-5, 0, -4))
                .AddPair(Shape.Cylinder(0.27f, 0.14f, 0.05f), Iron, at: new(0.42f, 0.27f, -0.5f), turn: Shape.Upright)
                .AddPair(Shape.Cylinder(0.11f, 0.06f, 0.03f), Gold, at: new(0.42f, 0.27f, -0.62f), turn: Shape.Upright),
        Lean
    );

    /// <summary>
    /// Leans as the cart's mesh does and has the same size, so the places in the table can be given
    /// as if the cart stood upright.
    /// </summary>
    readonly Node _heap = new() { Angles = new(Lean, 0, 0), Scale = new(Size) };

    public GemBoxHex(int gems)
    {
        Body.Add(new Model { Mesh = Cart, Scale = new(Size) });
        Body.Add(_heap);
        Body.Position = new(0, 0, -0.12f);
        Fill(gems);
    }

    /// <summary>The gems grow restless, and the cart crouches.</summary>
    public void Rattle(float seconds)
    {
        Rumble.Play();
        Stretch(0.84f, seconds);
        Body.ShakeAngles(new(3, 0, 7), seconds, vibrato: 12, fadesOut: false);
        // Each gem jumps back to the place it has, with a value that grows by its index, from 0.1
        // for the first to 0.22 for the fourth, so they don't all move alike.
        for (int i = 0; i < _heap.Children.Count; i++)
            _heap.Children[i].JumpTo(_heap.Children[i].Position, 0.1f + 0.04f * i, 4, seconds);
    }

    /// <summary>It throws up its uppermost gem.</summary>
    public Node TakeGem(int left)
    {
        Feedbacks.Instance.GemThrow.Play();
        this.Run(Spring());
        var gem = _heap.Children[^1];
        // A jump begun by Rattle aims at a place within the heap. It has to end before the gem
        // gets another parent, where that place would mean a different spot.
        gem.StopAll();
        Parent!.Add(gem, keepWorldPlace: true);
        // The gem must have left the heap by now, as Fill counts the children. With 5 left, three
        // remain and a fourth is added; with 2 left, three of three gems became two and nothing is
        // added.
        Fill(left);
        return gem;

        // Runs on its own, so that the caller has the gem at once and need not wait for the cart.
        IEnumerator<Wait> Spring()
        {
            yield return Wait.For(Stretch(1.25f, 0.12f));
            Stretch(1, 0.3f);
        }
    }

    protected override void Breathe()
    {
        base.Breathe();
        Body.PunchAngles(new(0, 0, 4), 0.5f, vibrato: 6);
    }

    void Fill(int gems)
    {
        for (int i = _heap.Children.Count; i < Math.Min(gems, Heap.Length); i++)
        {
            var gem = _heap.Add(GemHex.Stone());
            (gem.Position, gem.Angles) = Heap[i];
            gem.Scale = new(Small);
        }
    }

    // A box that is wider above.
    static Mesh Tub(float width, float height, float depth)
    {
        var box = Shape.Box(width, height, depth, 0.1f);
        return new([.. box.Vertices.Select(vertex => vertex with { Point = Widened(vertex.Point) })], box.Corners);

        Vector3 Widened(Vector3 point)
        {
            // The factor grows evenly with height, from 0.84 at Y 0 to 1.18 at Y = height; Y
            // itself stays, so the tub keeps its height.
            float growth = 0.84f + 0.34f * point.Y / height;
            return new(point.X * growth, point.Y, point.Z * growth);
        }
    }
}
