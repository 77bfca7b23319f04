/*
 * Builds the cabinet across two cells and plays what happens to it: the doors break, cups are
 * thrown and taken, and at last it shatters. Side 0 is the half at negative Z, in the first cell,
 * and side 1 the half in the other; the lists of cups, the hidden counts and the constructor's
 * argument all go by that number. ThrowCup and TakeCup both work on the last cup of a side, so
 * TakeCup has to follow ThrowCup with the same side. At most four cups are shown in a half, and
 * TakeCup brings out the hidden ones.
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

/// <summary>A china cabinet that lies on its back over two cells, its doors up, so that everybody sees the good cups.</summary>
sealed class CupboardHex : MechanicHex
{
    /// <summary>
    /// Width goes along X and Length along Z, from one cell to the other. Deep is the height at
    /// which the doors hang.
    /// </summary>
    const float Width = 1.66f;
    const float Length = 3.3f;
    const float Deep = 0.66f;

    // Of a door.
    const float Leaf = Length / 2 - 0.02f;

    // From the middle of the cabinet to the middle of each half.
    const float Half = 0.79f;
    /// <summary>
    /// The height at which the cups stand.
    /// </summary>
    const float Floor = 0.16f;
    /// <summary>
    /// Must be the last index of Sets, which is looked up by the number of cups shown.
    /// </summary>
    const int MostCups = 4;

    /// <summary>
    /// Taken from the position, so the cabinet lies a little towards negative Z of the middle
    /// between its cells.
    /// </summary>
    static readonly Vector3 Nearer = new(0, 0, 0.14f);

    static readonly Color Lining = Color.Rgb(0x3E9C92);
    static readonly Color Tea = Color.Rgb(0xB8622C);
    static readonly Color Pane = Color.Rgb(0xDDF6FF, 0.16f);

    // Where so many cups stand in a half, and how large they are.
    static readonly (float Size, Vector2[] Places)[] Sets =
    [
        (1, []),
        (1.36f, [default]),
        (1.14f, [new(0, 0.3f), new(0, -0.36f)]),
        (0.92f, [new(0.3f, 0.32f), new(-0.3f, 0.32f), new(0, -0.28f)]),
        (0.86f, [new(0.3f, 0.34f), new(-0.3f, 0.34f), new(0.3f, -0.3f), new(-0.3f, -0.3f)]),
    ];

    static readonly Mesh Case = Standing(() =>
        new MeshBuilder()
            .Add(
                Shape.Extrude(
                    0.14f,
                    0.03f,
                    0.24f,
                    (-Width / 2, -Length / 2),
                    (Width / 2, -Length / 2),
                    (Width / 2, Length / 2),
                    (-Width / 2, Length / 2)
                ),
                Wood
            )
            .Add(Shape.Box(Width - 0.32f, 0.05f, Length - 0.32f, 0), Lining, at: new(0, Floor - 0.05f, 0))
            .Add(Rim(0.15f, Width, Length), Wood, at: new(0, 0.32f, 0), scale: new(1, 1.9f, 1))
            .Add(Shape.Tube(0.09f, (-Width / 2 + 0.2f, 0, 0), (Width / 2 - 0.2f, 0, 0)), Wood, at: new(0, 0.26f, 0), scale: new(1, 2, 1))
    );

    // What tells the top of a cupboard from its bottom.
    static readonly Mesh Gable = Standing(() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.5f, 0.4f, 0.12f), Wood, at: new(0, 0, 0.04f), scale: new(1.2f, 1, 0.7f))
            .Add(Shape.Extrude(0.06f, 0.02f, 0.04f, Outline.Star(5, 0.17f, 0.08f)), Gold, at: new(0, 0.39f, 0.2f))
    );

    // Its origin is the hinge, at an end of the cabinet.
    static readonly Mesh Frame = Part(() =>
        new MeshBuilder()
            .Add(Rim(0.065f, Width - 0.08f, Leaf), Cream, at: new(0, 0, -Leaf / 2))
            .Add(Shape.Ball(0.11f), Gold, at: new(0, 0.04f, 0.1f - Leaf))
    );

    /// <summary>
    /// Apart from the frame, so that it can be transparent and can break away while the frame flies
    /// off.
    /// </summary>
    static readonly Mesh Glass = Part(() =>
        new MeshBuilder().Add(Shape.Box(Width - 0.2f, 0.03f, Leaf - 0.2f, 0), Color.White, at: new(0, 0.03f, -Leaf / 2))
    );

    static readonly Mesh Streaks = Part(() =>
        new MeshBuilder()
            .Add(Shape.Box(0.08f, 0.01f, 0.5f, 0), Color.White, at: new(-0.46f, 0.07f, -0.38f), turn: new(0, 40, 0))
            .Add(Shape.Box(0.05f, 0.01f, 0.5f, 0), Color.White, at: new(-0.36f, 0.07f, -0.5f), turn: new(0, 40, 0))
    );

    static readonly Mesh Cup = Part(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0, (0.2f, 0), (0.38f, 0.08f)), Coral)
            .Add(Shape.Lathe(0, (0.14f, 0.06f), (0.27f, 0.24f), (0.3f, 0.46f), (0.24f, 0.46f), (0.22f, 0.36f)), Cream)
            .Add(Shape.Lathe(0, (0.225f, 0.37f)), Tea)
            .Add(Shape.Tube(0.045f, (0.26f, 0.38f, 0), (0.45f, 0.4f, 0), (0.43f, 0.16f, 0), (0.24f, 0.16f, 0)), Cream)
    );

    static readonly Spray Shards = new()
    {
        Mesh = Shape.Extrude(0.04f, 0, 0, Outline.Polygon(3, 0.16f)),
        Colors = [Color.White, Color.Rgb(0xC8EFFF)],
        Size = (0.6f, 1.4f),
        Speed = (3, 6.5f),
        Gravity = new(0, -9, 0),
        Radius = 0.6f,
        Life = (0.5f, 0.9f),
    };

    /// <summary>
    /// Takes its gravity and life from Shards, so a change there changes the planks too. Shards has
    /// to be set before it.
    /// </summary>
    static readonly Spray Planks = Shards with
    {
        Mesh = Shape.Box(0.2f, 0.1f, 0.8f, 0),
        Colors = [Wood, Cream, Lining],
        Size = (0.5f, 1.1f),
        Speed = (3, 7),
        Radius = 1.4f,
    };

    static readonly Spray Drops = new()
    {
        Mesh = Bead(0.08f),
        Colors = [Tea],
        Size = (0.5f, 1.3f),
        Speed = (2, 4.5f),
        Life = (0.4f, 0.7f),
    };

    /// <summary>
    /// Has to stay below Cup, which CupOf reads as soon as this field is set.
    /// </summary>
    public static readonly Picture Icon = new Portrait(CupOf(1), tilt: 40);

    /// <summary>
    /// One list for each side. The last cup in a list is the next to go.
    /// </summary>
    readonly List<Node>[] _cups =
    [
        [],
        [],
    ];

    // What finds no room follows when there is some.
    readonly int[] _hidden = new int[2];
    /// <summary>
    /// Stays empty if the doors were broken before, and then the loops over it do nothing. Broken
    /// doors are not taken out of it.
    /// </summary>
    readonly Node[] _doors = [];
    readonly Particles _shards = new(Shards);
    readonly Particles _planks = new(Planks) { Position = new(0, 0.3f, 0) };
    readonly Particles _drops = new(Drops);

    /// <param name="way">From the cell of the first half to that of the other.</param>
    public CupboardHex(Vector3 way, ReadOnlySpan<int> cups, bool isOpen)
        : base(shadow: 0)
    {
        // Moves it from the first cell to halfway between the two.
        Position += way / 2 - Nearer;
        // Turns positive Z along the way, so that side 1 comes to lie in the other cell: a way
        // along positive X gives 90 degrees.
        Angles = new(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 0);
        Body.Add(new Model { Mesh = Case });
        // The gable belongs at the end with the larger Z in the world. If the way runs towards
        // negative Z the cabinet is turned round, so that end is its own negative one.
        Body.Add(
            new Model
            {
                Mesh = Gable,
                Position = new(0, 0, way.Z < 0 ? -Length / 2 : Length / 2),
                Angles = new(0, way.Z < 0 ? 180 : 0, 0),
            }
        );
        for (int side = 0; side < 2; side++)
        {
            // Each half casts its own shadow, as the one of the base has been given size 0.
            Body.Add(new Node { Position = new(0, 0, side == 0 ? -Half : Half), Children = [new Shadow(2.3f) { Ground = Block.YDelta }] });
            // Needs a count for both sides, none below zero. Of 6 cups 4 are shown and 2 hidden;
            // the set for 4 then gives the places and the size.
            int shown = Math.Min(cups[side], MostCups);
            _hidden[side] = cups[side] - shown;
            var (size, places) = Sets[shown];
            foreach (var place in places)
                PutCup(side, new(place.X, Floor, place.Y + (side == 0 ? -Half : Half)), size);
        }
        if (!isOpen)
            _doors = [DoorAt(-1), DoorAt(1)];
        Body.Add(_shards);
        Body.Add(_planks);
        Body.Add(_drops);
    }

    /// <summary>
    /// Counting the shown cups is enough: TakeCup fills a gap at once while any are hidden, so a
    /// side that shows none hides none.
    /// </summary>
    public bool IsEmpty => _cups[0].Count + _cups[1].Count == 0;

    protected override bool IsUpright => false;

    // The cups stand, however the cabinet lies.
    public override void StayUpright()
    {
        foreach (var cup in _cups.SelectMany(cups => cups))
            cup.WorldRotation = Quaternion.Identity;
    }

    /// <summary>The doors fly off their hinges, and the glass out of the doors.</summary>
    public IEnumerator<Wait> BreakDoors()
    {
        yield return Wait.For(Body.ShakePosition(new(0.06f, 0, 0.06f), 0.18f, vibrato: 24, fadesOut: false));
        Feedbacks.Instance.CupboardDoorBreak.Play();
        foreach (var door in _doors)
        {
            // The hinge is the door's origin and the leaf reaches along its negative Z, so this is
            // the middle of the pane.
            _shards.Burst(14, door.ToWorld(new(0, 0, -Leaf / 2)), Color.White);
            // The second child holds the glass and its streaks, as DoorAt puts them in; the frame
            // is the first. Keep that order.
            door.Children[1].Destroy();
            // Away from the middle, past the door's own end: a hinge at -1.65 lands at -3.05.
            var off = door.Position + new Vector3(0, 0.4f, 1.4f * MathF.Sign(door.Position.Z));
            door.JumpTo(off, 1.6f, 1, 0.6f);
            door.RotateBy(new(200, 0, 30), 0.6f).Eased(Ease.Linear);
            // Begins at 0.35 and lasts 0.25, so the door is gone just as its jump and its turn end
            // at 0.6.
            door.ScaleTo(0, 0.25f).Eased(Ease.InQuad).Delayed(0.35f).OnKill(door.Destroy);
        }
        Rattle();
        // Shorter than the flight, so the next routine can start while the doors are still in the
        // air.
        yield return Wait.Seconds(0.3f);
    }

    /// <summary>A cup jumps up, and its tea with it.</summary>
    public IEnumerator<Wait> ThrowCup(int side)
    {
        // There must be a cup on this side, or the index fails. It stays in the list until
        // TakeCup, so other movements still reach it.
        var cup = _cups[side][^1];
        Feedbacks.Instance.CupboardCupBreak.Play();
        Rattle();
        // Multiplies the scale it has, since that depends on how many cups the half began with.
        // The leap below ends at 1.5 for all of them.
        yield return Wait.For(cup.ScaleTo(cup.Scale * new Vector3(1.15f, 0.7f, 1.15f), 0.1f));
        _drops.Burst(12, cup.WorldPosition + new Vector3(0, 0.5f, 0), Color.White);
        cup.ScaleTo(1.5f, 0.25f).Eased(Ease.OutBack);
        cup.RotateBy(new(0, 360, 0), 0.35f);
        yield return Wait.For(cup.MoveTo(cup.Position + new Vector3(0, 1.9f, 0), 0.35f).Eased(Ease.OutQuad));
    }

    public Node TakeCup(int side)
    {
        var cup = _cups[side][^1];
        _cups[side].Remove(cup);
        // The next cup takes the same place, but on the floor, since the one taken hangs 1.9
        // higher by now. It has the size for four, because cups are hidden only where four are
        // shown. The others are neither moved nor resized when a cup goes.
        if (_hidden[side] > 0)
        {
            _hidden[side]--;
            var next = PutCup(side, cup.Position with { Y = Floor }, Sets[MostCups].Size);
            next.Scale = default;
            next.ScaleTo(Sets[MostCups].Size, 0.25f).Eased(Ease.OutBack);
        }
        return cup;
    }

    /// <summary>Nothing holds it together any more.</summary>
    public void Shatter()
    {
        Feedbacks.Instance.CupboardShatter.Play();
        // The planks live 0.9 at most, so the spray is destroyed at 1, after the last of them. It
        // moves to the parent, so the cabinet must still have one here.
        _planks.Burst(24);
        // They are in the air when the cabinet has left its cells.
        Parent!.Add(_planks, keepWorldPlace: true).DestroyAfter(1);
        Leave();
    }

    public override void Notice(Vector3? way)
    {
        if (way is not null)
            Rattle();
    }

    protected override void Breathe() => Rattle();

    static Node CupOf(float size) => new() { Scale = new(size), Children = [new Model { Mesh = Cup }] };

    // Goes once round a lying rectangle.
    static Mesh Rim(float radius, float width, float length)
    {
        // The radius is taken off, so that the outside of the tube keeps to the given width and
        // length: 1.66 wide with a radius of 0.15 puts its middle at 0.68. The line ends where it
        // began, in the middle of a short side, which closes the rim.
        var (x, z) = (width / 2 - radius, length / 2 - radius);
        return Shape.Tube(
            radius,
            (0, 0, -z),
            (x, 0, -z),
            (x, 0, -z + 0.3f),
            (x, 0, z - 0.3f),
            (x, 0, z),
            (0, 0, z),
            (-x, 0, z),
            (-x, 0, z - 0.3f),
            (-x, 0, 0.3f - z),
            (-x, 0, -z),
            (0, 0, -z)
        );
    }

    Node PutCup(int side, Vector3 place, float size)
    {
        var cup = Body.Add(CupOf(size));
        cup.Position = place;
        // Set after it is added, because the cabinet's own turn would otherwise tilt or twist the
        // cup with it.
        cup.WorldRotation = Quaternion.Identity;
        _cups[side].Add(cup);
        return cup;
    }

    Node DoorAt(int side)
    {
        // The light falls on both from the same side.
        var streaks = new Model { Mesh = Streaks, Color = Color.White.Fade(0.8f) };
        // This door is turned by 180 degrees, so its streaks are turned back, and moved by a whole
        // leaf to lie on the pane again: what was at -0.38 comes to -1.25.
        if (side < 0)
            (streaks.Position, streaks.Angles) = (new(0, 0, -Leaf), new(0, 180, 0));
        // Side is -1 or 1 and picks the end with the hinge. Either leaf reaches inwards from there
        // and stops 0.02 before the middle, which leaves a gap of 0.04 between them.
        return Body.Add(
            new Node
            {
                Position = new(0, Deep, side * Length / 2),
                Angles = new(0, side > 0 ? 0 : 180, 0),
                Children = [new Model { Mesh = Frame }, new Node { Children = [new Model { Mesh = Glass, Color = Pane }, streaks] }],
            }
        );
    }

    // The good china trembles.
    void Rattle()
    {
        // Grows by 0.04 for each cup over both sides, so they tremble one after the other: the
        // first at 0.04, an eighth at 0.32.
        float delay = 0;
        foreach (var cup in _cups.SelectMany(cups => cups))
            cup.PunchPosition(new(0, 0.13f, 0), 0.3f, vibrato: 8, elasticity: 0).Delayed(delay += 0.04f);
        // Doors that have flown off are still in the array, so each is asked whether it is there
        // before it is moved.
        foreach (var door in _doors)
            if (door.IsThere())
                door.PunchAngles(new(5, 0, 0), 0.4f, vibrato: 8, elasticity: 0);
    }
}
