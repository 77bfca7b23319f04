/*
 * Shows how near the popcorn machine is to bursting, by a number that counts down and a heap of
 * corn that grows. PopcornMakerCellState compares Number with its cost and calls Heat when they
 * differ. At zero it waits for Explode, throws the cups from Mouth and then calls Leave. What
 * moves on the cart hangs on one leaning node, and Body carries that node and the cart, so shaking
 * Body moves them together.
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

/// <summary>A popcorn cart. The hotter it is, the fuller is its window.</summary>
sealed class PopcornMakerHex : MechanicHex
{
    /// <summary>
    /// In degrees, for both the cart's mesh and _front; if they differed, corn, awning and number
    /// would not line up with the cart.
    /// </summary>
    const float Lean = 28;

    static readonly Mesh Cart = Standing(
        () =>
            new MeshBuilder()
                .Add(Shape.Box(1.3f, 0.46f, 0.8f, 0.08f), Red, at: new(0, 0.18f, 0))
                .Add(Shape.Box(1.16f, 0.86f, 0.5f, 0), Color.Rgb(0xFFDD8A), at: new(0, 0.5f, 0.12f))
                .AddPair(Shape.Box(0.1f, 0.8f, 0.1f, 0), Gold, at: new(0.58f, 0.5f, -0.3f))
                .AddPair(Shape.Cylinder(0.32f, 0.12f, 0.05f), Gold, at: new(0.65f, 0.32f, -0.1f), turn: new(0, 0, -90))
                .AddPair(Shape.Cylinder(0.14f, 0.15f, 0.05f), Red, at: new(0.67f, 0.32f, -0.1f), turn: new(0, 0, -90)),
        Lean
    );

    static readonly Mesh Awning = Part(() =>
    {
        var stripes = new MeshBuilder();
        // The stripes are 0.32 wide and 0.3 apart, so they overlap a little. In C# -1 % 2 is -1,
        // not 1, so the test is for 0: red at -2, 0 and 2, white between.
        for (int i = -2; i <= 2; i++)
            stripes.Add(
                Shape.Box(0.32f, 0.14f, 0.8f, 0.07f),
                i % 2 == 0 ? Red : Color.White,
                at: new(i * 0.3f, 0, 0),
                turn: new(-16, 0, 0)
            );
        return stripes;
    });

    static readonly Mesh Corn = Part(() =>
    {
        (float X, float Y, float Size)[] corns =
        [
            (-0.42f, 0.16f, 0.2f),
            (0.02f, 0.16f, 0.22f),
            (0.42f, 0.14f, 0.19f),
            (-0.2f, 0.4f, 0.21f),
            (0.24f, 0.42f, 0.2f),
            (-0.44f, 0.54f, 0.14f),
            (0.02f, 0.6f, 0.16f),
            (0.44f, 0.56f, 0.13f),
        ];
        var heap = new MeshBuilder();
        for (int i = 0; i < corns.Length; i++)
            heap.Add(
                Shape.Ball(corns[i].Size),
                i % 3 == 1 ? PopcornHex.Butter : PopcornHex.White,
                at: new(corns[i].X, corns[i].Y - corns[i].Size, 0)
            );
        return heap;
    });

    static readonly Spray Pops = new()
    {
        Mesh = Bead(0.12f),
        Colors = [PopcornHex.White, PopcornHex.Butter],
        Size = (0.7f, 1.5f),
        Speed = (4, 8),
        Gravity = new(0, -12, 0),
        Life = (0.5f, 0.9f),
    };

    /// <summary>
    /// What counts as an empty window. It is at least 1, since Fullness divides by it and a machine
    /// may begin with a cost of 0.
    /// </summary>
    readonly int _most;
    readonly Node _front = new() { Angles = new(Lean, 0, 0) };
    readonly Model _corn = new() { Mesh = Corn, Position = new(0, 0.5f, -0.26f) };
    readonly Model _awning = new() { Mesh = Awning, Position = new(0, 1.36f, 0.02f) };
    readonly Particles _pops = new(Pops) { Position = new(0, 1.3f, 0) };
    readonly Tally _tally;

    public PopcornMakerHex(int number, int most)
    {
        _most = Math.Max(1, most);
        _tally = new(number, Color.Rgb(0x8E1F38)) { Position = new(0, 1.56f, -0.4f) };
        Body.Position = new(0, 0, -0.4f);
        Body.Add(new Model { Mesh = Cart });
        Body.Add(_front);
        _front.Add(_corn);
        _front.Add(_awning);
        _front.Add(_pops);
        _front.Add(_tally);
        _corn.Scale = Fullness(number);
    }

    /// <summary>
    /// The number shown, which may lag behind the cell's cost; the cell skips a heating when both
    /// are equal.
    /// </summary>
    public int Number => _tally.Value;

    /// <summary>
    /// Where the corn pops out, in world space, because the cups that start here belong to other
    /// cells afterwards.
    /// </summary>
    public Vector3 Mouth => _pops.WorldPosition;

    /// <summary>
    /// Takes the number still to be cleared, not the number just cleared. Shake, growth and count
    /// each last 0.4 seconds, so waiting for the returned count covers them.
    /// </summary>
    public Tween Heat(int number)
    {
        Body.ShakeAngles(new(2, 0, 5), 0.4f, vibrato: 12);
        _pops.Burst(4);
        _corn.ScaleTo(Fullness(number), 0.4f).Eased(Ease.OutBack);
        return _tally.CountTo(number, 0.4f);
    }

    /// <summary>Its roof jumps off, and it rains popcorn.</summary>
    public IEnumerator<Wait> Explode()
    {
        _tally.Visible = false;
        Stretch(0.82f, 0.3f);
        // It does not fade out, so the cart still shakes at full strength when the burst begins.
        yield return Wait.For(Body.ShakeAngles(new(4, 0, 8), 0.35f, vibrato: 16, fadesOut: false));
        yield return Wait.For(
            Give(() =>
            {
                Feedbacks.Instance.PopcornMakerExplode.Play();
                _pops.Burst(30);
                _awning.PunchPosition(new(0, 0.7f, 0), 0.5f, vibrato: 4, elasticity: 0);
                _awning.PunchAngles(new(20, 0, 14), 0.5f, vibrato: 4);
            })
        );
    }

    protected override void Breathe()
    {
        base.Breathe();
        _pops.Burst(2);
    }

    /// <summary>
    /// Scales the height alone, from 0.3 when nothing has been cleared to 1 at zero. With 10 at the
    /// start and 5 left it is 0.3 + 0.7 * 0.5 = 0.65.
    /// </summary>
    Vector3 Fullness(int number) => new(1, 0.3f + 0.7f * (1 - (float)number / _most), 1);
}
