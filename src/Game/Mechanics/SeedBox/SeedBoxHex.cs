/*
 * Draws the seed crate for SeedBoxCellState, which creates it with its cost as the number of
 * pouches and calls TakeSeeds once for each point of cost. The pouches still standing are kept in
 * a stack. TakeSeeds pops one, lets it shrink away and returns a new node with loose seeds. That
 * node belongs to the caller, who moves it to its target or destroys it; the seeds only spread out
 * within it.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A gardener's crate with three plump pouches.</summary>
sealed class SeedBoxHex : MechanicHex
{
    /// <summary>
    /// Has to match the number of Places. The constructor takes no more pouches than there are
    /// places, and TakeSeeds needs one on the stack at each call.
    /// </summary>
    public const int MostPouches = 3;

    const float Lean = 22;
    const float Size = 1.12f;
    const int Seeds = 7;

    static readonly Color Sacking = Color.Rgb(0xEBC585);
    static readonly Color Leaf = Color.Rgb(0x5DB43C);
    static readonly Color Seed = Color.Rgb(0xFFE08A);

    // The last one to go stands in front.
    static readonly (Vector3 Place, float Turn, Color Ribbon)[] Places =
    [
        (new(0, 0.24f, -0.26f), 0, Coral),
        (new(0.4f, 0.24f, 0.16f), -10, Mint),
        (new(-0.4f, 0.24f, 0.16f), 10, Gold),
    ];

    static readonly Mesh Crate = Standing(
        () =>
        {
            var crate = new MeshBuilder().Add(Shape.Box(1.36f, 0.16f, 1.02f, 0), Color.Rgb(0x7A4A28));
            for (int i = 0; i < 2; i++)
                crate
                    .Add(Shape.Box(1.56f, 0.2f, 0.1f, 0.04f), Wood, at: new(0, 0.06f + 0.26f * i, -0.54f))
                    .Add(Shape.Box(1.56f, 0.2f, 0.1f, 0), Wood, at: new(0, 0.06f + 0.26f * i, 0.54f))
                    .AddPair(Shape.Box(0.1f, 0.2f, 1.04f, 0), Wood, at: new(0.72f, 0.06f + 0.26f * i, 0));
            return crate
                .AddPair(Shape.Box(0.16f, 0.6f, 0.16f, 0.05f), Color.Rgb(0xD79A5C), at: new(0.68f, 0, -0.54f))
                .AddPair(Shape.Box(0.16f, 0.6f, 0.16f, 0.05f), Color.Rgb(0xD79A5C), at: new(0.68f, 0, 0.54f));
        },
        Lean
    );

    static readonly Mesh Pouch = Standing(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(Shape.Soft, (0.28f, 0), (0.48f, 0.26f), (0.34f, 0.6f), (0.13f, 0.68f), (0.13f, 0.76f)), Sacking)
            .Add(Shape.Extrude(0.13f, 0.05f, 0.05f, Outline.Star(7, 0.3f, 0.19f)), Sacking, at: new(0, 0.74f, 0))
            .Add(Shape.Cylinder(0.11f, 0.03f, 0.01f), Color.Rgb(0xB98A4C), at: new(0, 0.85f, 0))
            .AddPair(Shape.Ball(0.12f), Leaf, at: new(0.05f, 0.26f, -0.43f), turn: new(24, 0, -42), scale: new(0.75f, 1.5f, 0.4f))
    );

    static readonly Mesh Ribbon = Standing(() => new MeshBuilder().Add(Shape.Ring(0.17f, 0.15f), Color.White, at: new(0, 0.62f, 0)));

    static readonly Mesh Kernel = Part(() => new MeshBuilder().Add(Shape.Egg(0.1f, 0.26f), Seed));

    /// <summary>
    /// Leans and is scaled as the crate is, so that the pouches stay on its floor.
    /// </summary>
    readonly Node _shelf = new() { Angles = new(Lean, 0, 0), Scale = new(Size) };
    readonly Stack<Node> _pouches = [];

    public SeedBoxHex(int pouches)
    {
        Body.Add(new Model { Mesh = Crate, Scale = new(Size) });
        Body.Add(_shelf);
        Body.Position = new(0, 0, -0.12f);
        // Pushed in the order of Places and popped from the other end: of three, the left one goes
        // first, then the right one, then the front one.
        foreach (var (place, turn, ribbon) in Places.Take(pouches))
            _pouches.Push(
                _shelf.Add(
                    new Node
                    {
                        Position = place,
                        Angles = new(0, 0, turn),
                        Children = [new Model { Mesh = Pouch }, new Model { Mesh = Ribbon, Color = ribbon }],
                    }
                )
            );
    }

    public static void Land() => Feedbacks.Instance.SeedboxSeedDrop.Play();

    /// <summary>A pouch hops, spits its seeds and is empty.</summary>
    public Node TakeSeeds()
    {
        Feedbacks.Instance.SeedboxSeedThrow.Play();
        Body.PunchScale(new(0.1f, -0.16f, 0.1f), 0.4f, vibrato: 5);
        var pouch = _pouches.Pop();
        // Taken before the pouch starts to hop and stretch, and in world space, because the seeds
        // will hang on another node than the pouch.
        var mouth = pouch.ToWorld(new(0, 0.7f, 0));
        pouch.JumpTo(pouch.Position, 0.7f, 1, 0.4f);
        pouch.ScaleTo(new Vector3(0.5f, 1.3f, 0.5f), 0.15f);
        // Waits until the stretch of 0.15 seconds is over, since both tweens set the scale, and
        // ends together with the hop at 0.4.
        pouch.ScaleTo(0, 0.2f).Eased(Ease.InBack).Delayed(0.2f).OnKill(pouch.Destroy);

        // The seeds hang beside the box, not in its Body, so they do not take part in its lean or
        // its punch. The box must therefore have a parent by now.
        var seeds = Parent!.Add(new Node());
        seeds.WorldPosition = mouth;
        for (int i = 0; i < Seeds; i++)
        {
            var seed = seeds.Add(new Model { Mesh = Kernel, Angles = new(40 * i, 70 * i, 0) });
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Seeds);
            // Even seeds go far out and odd ones stay near, which makes a loose cluster instead of
            // a ring. The jumps are relative to the seeds' node, so they go on while the caller
            // moves it.
            float reach = i % 2 == 0 ? 0.55f : 0.3f;
            seed.JumpTo(new(reach * cos, 0, reach * sin), 0.5f * (i % 3 - 1), 1, 1);
            seed.RotateBy(new(360, 0, 180), 1);
        }
        return seeds;
    }

    // The pouches jostle, one after the other.
    protected override void Breathe()
    {
        base.Breathe();
        float delay = 0;
        // A stack is walked from its top, so the pouch that goes next moves first, after 0.06
        // seconds, and the others follow at 0.12 and 0.18.
        foreach (var pouch in _pouches)
            pouch.PunchScale(new(0.08f, -0.12f, 0.08f), 0.3f, vibrato: 4).Delayed(delay += 0.06f);
    }
}
