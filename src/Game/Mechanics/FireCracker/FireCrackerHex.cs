/*
 * Shows the pot of a FireCrackerCellState and keeps the rockets that have not been asked for yet.
 * For each launch the state calls TakeRocket, lets the rocket burn its fuse, moves it to the cell
 * and then calls Recoil; TipOver comes once, after the last has landed. Notice and Breathe reach
 * only the rockets still on the stack.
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

/// <summary>A lacquered pot with a bunch of rockets, which get on tiptoe for whatever is held beside them.</summary>
sealed class FireCrackerHex : MechanicHex
{
    /// <summary>
    /// The number of Slots. The state keeps its cost between 1 and this, so there is a rocket for
    /// each launch.
    /// </summary>
    public const int MostRockets = 5;

    /// <summary>
    /// Given to the mesh of the pot and to the bunch, which must match or the rockets would stick
    /// out through its side.
    /// </summary>
    const float Lean = 30;
    const float Size = 1.24f;

    static readonly Color Lacquer = Color.Rgb(0xD63C55);

    // The last one is the first to go.
    static readonly (Vector3 Place, Vector3 Angles, Color Color)[] Slots =
    [
        (new(0, 0.36f, -0.1f), new(0, 0, 0), Coral),
        (new(-0.26f, 0.36f, 0.02f), new(4, 0, 20), Mint),
        (new(0.26f, 0.36f, 0.02f), new(4, 0, -20), Gold),
        (new(-0.16f, 0.44f, 0.24f), new(14, 0, 10), Gold),
        (new(0.16f, 0.44f, 0.24f), new(14, 0, -10), Mint),
    ];

    static readonly Mesh Pot = Standing(
        () =>
            new MeshBuilder()
                .Add(Shape.Lathe(0.06f, (0.48f, 0), (0.68f, 0.36f), (0.6f, 0.66f), (0.5f, 0.66f), (0.5f, 0.4f)), Lacquer)
                .Add(Shape.Cylinder(0.54f, 0.04f, 0), Color.Rgb(0x6E1F38), at: new(0, 0.46f, 0))
                .Add(Shape.Ring(0.58f, 0.13f), Gold, at: new(0, 0.6f, 0))
                .Add(Shape.Ring(0.5f, 0.1f), Gold, at: new(0, 0.02f, 0))
                .Add(Shape.Extrude(0.06f, 0, 0.02f, Outline.Star(5, 0.2f, 0.09f)), Gold, at: new(0, 0.4f, -0.64f), turn: new(-88, 0, 0)),
        Lean
    );

    static readonly Spray Smoke = new()
    {
        Mesh = Bead(0.2f),
        Colors = [Color.White, Color.Rgb(0xFFF3D8)],
        Spread = 80,
        Speed = (1.5f, 3.5f),
        Gravity = default,
        Size = (0.7f, 1.5f),
        Life = (0.3f, 0.6f),
    };

    /// <summary>
    /// Stays below Slots, Pot and Smoke, which the constructor reads while the static fields are
    /// being set.
    /// </summary>
    public static readonly Picture Icon = new Portrait(new FireCrackerHex(3).Body);

    readonly Node _bunch = new() { Angles = new(Lean, 0, 0) };
    readonly Stack<FireCrackerHexRocket> _rockets = [];
    readonly Particles _smoke = new(Smoke) { Position = new(0, 0.6f, 0) };

    public FireCrackerHex(int rockets)
    {
        (Body.Position, Body.Scale) = (new(0, 0, -0.34f), new(Size));
        Body.Add(new Model { Mesh = Pot });
        Body.Add(_bunch);
        _bunch.Add(_smoke);
        // Fills the slots from the front: 3 rockets take the first three, and the third, pushed
        // last, goes first.
        foreach (var (place, angles, color) in Slots.Take(rockets))
            _rockets.Push(_bunch.Add(new FireCrackerHexRocket(color) { Position = place, Angles = angles }));
    }

    /// <summary>The next to go. It still stands in the pot.</summary>
    public FireCrackerHexRocket TakeRocket()
    {
        // Pop throws when none is left, so this may be called only once for each rocket.
        Body.ShakePosition(new(0.06f, 0, 0.04f), 0.6f, vibrato: 30);
        // Off the stack from here on, so a Notice can't call Rise and cut short the lift of its
        // burning fuse.
        return _rockets.Pop();
    }

    /// <summary>A rocket has left.</summary>
    public void Recoil()
    {
        _smoke.Burst(8);
        Body.PunchScale(new(0.16f, -0.26f, 0.16f), 0.45f, vibrato: 5);
    }

    /// <summary>There is nothing left in it, which it shows, and it goes.</summary>
    public void TipOver()
    {
        Feedbacks.Instance.FireCrackerBoxRemove.Play();
        Body.RotateBy(new(0, 0, -70), 0.3f).Eased(Ease.InBack);
        // Does not wait for the turn, so it tips over while it goes.
        Leave();
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        // Up while something is held near, down when way is null.
        foreach (var rocket in _rockets)
            rocket.Rise(way is not null);
    }

    protected override void Breathe()
    {
        base.Breathe();
        float delay = 0;
        // A stack is walked from its top, so the next to go hops first, after 0.06 seconds, and
        // the others follow at 0.12, 0.18 and so on. It moves the rocket itself, while Rise moves
        // the body inside it, so the two don't clash.
        foreach (var rocket in _rockets)
            rocket.PunchPosition(new(0, 0.12f, 0), 0.3f, vibrato: 4, elasticity: 0).Delayed(delay += 0.06f);
    }
}
