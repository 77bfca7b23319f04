/*
 * Builds a piggy bank out of coloured meshes and moves it. The meshes are made once, in static
 * fields, and shared by all piggies; the constructor hangs them into nodes, so that the head can
 * nod by itself and the coins sit behind the window. Its owner drives it through Fullness,
 * TakeCoin and Cheer, which do not call each other: a falling coin raises no level, and a full
 * bank does not beam by itself. Taps, Cheer and the idle movement all end in Hop, which lets one
 * hop finish before the next begins.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Offers;

/// <summary>
/// A piggy bank of china. It stands on the ground, three units long, with a window in its side through which one sees the coins rise. When it can
/// hold no more it beams.
/// </summary>
sealed class Piggy : Node, ITouchable
{
    /// <summary>How long a coin is on its way into it.</summary>
    public const float FallTime = 0.3f;

    // What is shown large is made large and then shrunk, and so gets the finer curves.
    static readonly Vector3 Third = new(1 / 3f);

    // It is large, but lives on machines without a graphics card, too.
    const float Rough = 2;

    static readonly Color Skin = Rgb(0xFF9CBD);
    static readonly Color Blush = Rgb(0xFF6F9E);
    static readonly Color Deep = Rgb(0xE2538A);

    // Half the width, height and depth of its head.
    static readonly Vector3 HeadSize = new(0.86f, 0.76f, 0.7f);

    // Where the middle of its belly is, and how its window is turned.
    static readonly Vector3 Belly = new(0.32f, 1.5f, 0);
    /// <summary>
    /// Turns both the bowl in MakeBody and the node that holds coins and glass. They have to share
    /// it, as they share Belly, or the coins would no longer sit in the window.
    /// </summary>
    static readonly Vector3 Aside = new(0, -14, 0);

    /// <summary>
    /// Used for the dark opening in MakeBody and for the way of the coin in TakeCoin, so both move
    /// together. The belly ends at 1.5 + 3.9 / 3 = 2.8, and this lies just above.
    /// </summary>
    static readonly Vector3 Slot = new(0.34f, 2.84f, -0.26f);

    /// <summary>
    /// Static fields are set in the order in which they are written: the colours, sizes and places
    /// above have to stay before the meshes that are made from them.
    /// </summary>
    static readonly Mesh Body = Shape.Roughly(Rough, MakeBody);
    /// <summary>
    /// Made 1 above its place, like the shine, the head and the faces; the model that shows it is
    /// set down by 1 again.
    /// </summary>
    static readonly Mesh Glass = new MeshBuilder()
        .Add(
            Shape.Lathe(Shape.Soft, (2.56f, 0), (2.2f, 0.9f), (1, 1.2f), (0, 1.24f)),
            White,
            at: new(0, 1, -0.78f),
            turn: Shape.Upright,
            scale: Third
        )
        .Build();
    static readonly Mesh Shine = new MeshBuilder()
        .Add(Shape.Tube(0.075f, 0.05f, (-0.56f, 0.9f, 0), (-0.54f, 1.3f, 0), (-0.24f, 1.56f, 0)), White)
        .Add(Shape.Ball(0.3f), White, at: new(-0.08f, 1.53f, 0), scale: new(0.22f))
        .Build();
    static readonly Mesh Crown = MakeCrown().Build();
    static readonly Mesh Head = Shape.Roughly(Rough, MakeHead);
    static readonly Mesh Awake = MakeEyes().Build();
    static readonly Mesh Beaming = MakeGladEyes().Build();

    /// <summary>
    /// A node of its own, so that a nod takes face, ears and crown along and leaves the body at
    /// rest.
    /// </summary>
    readonly Node _head = new() { Position = new(-1.02f, 1.62f, -0.84f), Angles = new(0, 14, 0) };
    readonly Model _awake = new() { Mesh = Awake, Position = new(0, -1, 0) };
    readonly Model _beaming = new() { Mesh = Beaming, Position = new(0, -1, 0) };
    /// <summary>
    /// Squeezed in depth to 0.62, so that the heap fits the flat bowl.
    /// </summary>
    readonly PiggyCoins _coins = new(0.9f) { Position = new(0, 0, -0.6f), Scale = new(1, 1, 0.62f) };

    /// <summary>
    /// The latest hop, kept to tell whether it is still under way; null before the first.
    /// </summary>
    Sequence? _hop;

    /// <param name="isSuper">It wears a crown.</param>
    public Piggy(bool isSuper = false)
    {
        IsSuper = isSuper;
        Add(new Model { Mesh = Body });
        Add(
            new Node
            {
                Position = Belly,
                Angles = Aside,
                Children =
                [
                    _coins,
                    new Model
                    {
                        Mesh = Glass,
                        Position = new(0, -1, 0),
                        Color = Rgb(0xFFF2F8, 0.16f),
                    },
                    new Model { Mesh = Shine, Position = new(0, -1, -1.16f) },
                ],
            }
        );
        _head.Add(new Model { Mesh = Head, Position = new(0, -1, 0) });
        // The crown is added only here, which is why IsSuper cannot change later. Its mesh starts
        // at height 0 and needs no shift by 1.
        if (isSuper)
            _head.Add(
                new Model
                {
                    Mesh = Crown,
                    Position = new(-0.06f, 0.62f, 0.02f),
                    Angles = new(0, 0, 6),
                    Glow = 0.08f,
                }
            );
        _head.Add(_awake);
        _head.Add(_beaming);
        Add(_head);
        // Leaves one of the two faces visible from the start.
        IsBeaming = false;
    }

    public bool IsSuper { get; }

    /// <summary>How high the coins stand in it, from 0 to 1.</summary>
    public float Fullness
    {
        // Kept by the coins alone. The face does not follow it: whoever fills the bank also has to
        // call Cheer or set IsBeaming.
        get => _coins.Level;
        set => _coins.Level = value;
    }

    /// <summary>It is as glad as can be.</summary>
    public bool IsBeaming
    {
        get => _beaming.Visible;
        // Both change in one step, so exactly one face is seen; the getter needs no field beside
        // them.
        set => (_beaming.Visible, _awake.Visible) = (value, !value);
    }

    /// <summary>A coin falls into its slot.</summary>
    public void TakeCoin()
    {
        // Starts 1.5 above the slot with a scale of zero, and grows while it falls. Each call has
        // its own coin and sequence, so several can be on their way at once.
        var coin = Add(
            new Model
            {
                Mesh = Treasures.FlyingCoin,
                Position = Slot + new Vector3(0, 1.5f, 0.1f),
                Angles = Shape.Upright,
                Scale = default,
                Glow = 0.1f,
            }
        );
        var fall = this.Sequence();
        fall.Insert(0, coin.ScaleTo(0.54f, 0.1f));
        fall.Insert(0, coin.MoveTo(Slot + new Vector3(0, -0.4f, 0.1f), FallTime).Eased(Ease.InQuad));
        // Sound and nod wait for the coin to arrive: it falls until 0.3 s, and the head nods from
        // there to 0.5 s.
        fall.Call(FallTime, Feedbacks.Instance.SingleDigitTick.Play);
        fall.Insert(FallTime, _head.PunchPosition(new(0, -0.07f, 0), 0.2f, 10));
        // Tied to the end of the sequence and not of the fall, so the coin stays hidden in the
        // body while the head nods.
        fall.OnKill(coin.Destroy);
    }

    /// <summary>It has enough in it, and is glad.</summary>
    public void Cheer()
    {
        // Comes before the hop, because Hop does nothing while another one runs; the face changes
        // all the same. It stays glad until IsBeaming is set to false.
        IsBeaming = true;
        Hop();
    }

    public void Hop()
    {
        // A hop lands where it began. One that began in the air would take that height for the
        // ground, and the piggy would end up too high.
        if (_hop is { IsOver: false })
            return;
        _hop = this.Sequence();
        _hop.Insert(0, this.JumpTo(Position, 0.26f, 1, 0.3f));
        _hop.Insert(0, _head.PunchAngles(new(0, 0, 9), 0.46f, 8));
        // Begins as the jump of 0.3 s ends, so it is squashed on landing: wider by 0.05 and lower
        // by 0.08.
        _hop.Insert(0.3f, this.PunchScale(new(0.05f, -0.08f, 0.05f), 0.18f, 10));
    }

    /// <summary>
    /// The face is looked at each time the callback runs, so a piggy that begins to beam later
    /// changes from nodding to hopping.
    /// </summary>
    protected override void Started() =>
        this.Breathe(() =>
        {
            if (IsBeaming)
                Hop();
            else
                _head.PunchAngles(new(0, 0, 6), 0.5f, 5);
        });

    // It is ticklish.
    void ITouchable.Tapped(Touch touch) => Hop();

    // A bowl that lies on its side, and what it has round it.
    static MeshBuilder MakeBody()
    {
        (float, float)[] shell =
        [
            (0, 0),
            (2.4f, 0),
            (3.9f, 1.6f),
            (3.9f, 4.2f),
            (3.2f, 5.6f),
            (2.6f, 5.9f),
            (2.44f, 5.4f),
            (2.9f, 3.4f),
            (2, 2),
            (0, 2),
        ];
        (float, float)[] lining =
        [
            (0, 1.8f),
            (2.2f, 1.8f),
            (3.1f, 3.4f),
            (2.6f, 5.3f),
            (2.42f, 5.3f),
            (2.84f, 3.4f),
            (1.9f, 2.1f),
            (0, 2.1f),
        ];
        // Each outline runs from the axis out round the rim and back, which gives the wall its
        // thickness. The lining lies a little further in than the shell, 2.84 against 2.9 at
        // height 3.4, so its darker colour covers the pink. The gold ring hides where they meet.
        var bowl = new MeshBuilder()
            .Add(Shape.Lathe(Shape.Soft, shell), Skin, at: new(0, 0, 1.04f), turn: Shape.Upright, scale: Third)
            .Add(Shape.Lathe(Shape.Soft, lining), Rgb(0xB93A7C), at: new(0, 0, 1.04f), turn: Shape.Upright, scale: Third)
            .Add(Shape.Ring(2.56f, 0.36f), Gold, at: new(0, 0, -0.84f), turn: Shape.Upright, scale: Third)
            .Build();
        // Made once and placed four times. The hoof is a little wider than the leg, 0.98 against
        // 0.94, or it would not show.
        var leg = new MeshBuilder()
            .Add(Shape.Cylinder(0.94f, 2.3f, 0.94f), Skin, scale: Third)
            .Add(Shape.Cylinder(0.98f, 0.6f, 0.3f), Deep, scale: Third)
            .Build();
        // The parts have their colours already; White leaves them as they are.
        return new MeshBuilder()
            .Add(bowl, White, at: Belly, turn: Aside)
            .Add(leg, White, at: new(-0.5f, 0, -0.56f))
            .Add(leg, White, at: new(0.92f, 0, -0.5f))
            .Add(leg, White, at: new(-0.4f, 0, 0.56f))
            .Add(leg, White, at: new(1, 0, 0.56f))
            .Add(
                Shape.Tube(
                    0.24f,
                    0.15f,
                    (0, 0, 0),
                    (0.6f, 0.1f, 0),
                    (1.1f, 0.9f, 0),
                    (0.4f, 1.3f, 0.3f),
                    (0.1f, 0.6f, 0.4f),
                    (0.8f, 0.3f, 0.4f),
                    (1.6f, 1, 0.2f)
                ),
                Blush,
                at: Belly + new Vector3(1.12f, 0.3f, 0.1f),
                scale: new(0.42f)
            )
            .Add(Shape.Box(2.4f, 0.6f, 1, 0.26f), Gold, at: new(0.34f, 2.66f, -0.2f), turn: new(-10, 0, 0), scale: Third)
            .Add(Shape.Box(1.7f, 0.1f, 0.32f, 0.04f), Ink, at: Slot, turn: new(-10, 0, 0), scale: Third);
    }

    // On the skin of its head, so far from the middle of its face. Below the ground things are darker, and so its head stands on it.
    static Vector3 On(float x, float y, float above = 0)
    {
        // Solves the equation of an ellipsoid for the depth. On(0, -0.46f, 0.02f) gives the root
        // of 1 - 0.366, about 0.796, so z is -0.7 * 0.796 - 0.02, about -0.577, and y is 0.54. A
        // point outside the outline of the head has no depth: the root of a negative number is
        // NaN.
        float z = MathF.Sqrt(1 - x * x / (HeadSize.X * HeadSize.X) - y * y / (HeadSize.Y * HeadSize.Y));
        return new(x, y + 1, -HeadSize.Z * z - above);
    }

    static MeshBuilder MakeHead()
    {
        var ear = new MeshBuilder()
            .Add(Shape.Extrude(0.6f, 0.26f, 0.6f, (-1.2f, -1), (1.2f, -1), (0.7f, 1.5f)), Skin)
            .Add(Shape.Extrude(0.2f, 0.08f, 0.3f, (-0.6f, -0.8f), (0.74f, -0.8f), (0.52f, 0.84f)), Deep, at: new(0, 0.5f, 0))
            .Build();
        // The ball is moved so that its middle is at height 1, where On expects it. A pair is
        // given by one side only. The cheeks have a negative distance and so sink into the skin a
        // little.
        return new MeshBuilder()
            .Add(Shape.Ball(3), Skin, at: new(0, 1 - HeadSize.Y, 0), scale: HeadSize / 3)
            .Add(Shape.Cylinder(1, 0.9f, 0.34f), Blush, at: new(0, 0.88f, -0.58f), turn: Shape.Upright, scale: new(0.34f, 0.34f, 0.26f))
            .AddPair(Shape.Ball(0.3f), Rgb(0xB93068), at: new(0.12f, 0.8f, -0.89f), scale: new(0.15f, 0.26f, 0.1f))
            .AddPair(Shape.Ball(0.3f), Rgb(0xFF7AA6), at: On(0.55f, -0.24f, -0.02f), turn: new(0, -40, 0), scale: new(0.46f, 0.3f, 0.2f))
            .Add(Blossom(), White, at: On(0.5f, 0.5f, 0.02f), turn: new(-52, 0, -20), scale: new(0.24f))
            .AddPair(ear, White, at: new(0.54f, 1.66f, -0.06f), turn: new(-76, 0, -20), scale: new(0.3f));
    }

    // What a potter paints on such things.
    static Mesh Blossom()
    {
        // One ball serves for the five petals and, flattened differently, for the golden middle.
        var petal = Shape.Ball(0.5f);
        return new MeshBuilder()
            .AddAround(5, petal, White, at: new(0, 0, 0.52f), scale: new(0.8f, 0.3f, 1))
            .Add(petal, Gold, at: new(0, 0.06f, 0), scale: new(0.66f, 0.4f, 0.66f))
            .Build();
    }

    /// <summary>
    /// The outline of the band ends where it began, which makes it a hollow ring. Points and red
    /// balls both come in sixes, so there is a ball for each point.
    /// </summary>
    static MeshBuilder MakeCrown() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.1f, (1, 0), (1.16f, 0), (1.24f, 0.6f), (1.08f, 0.6f), (1, 0)), Gold, scale: Third)
            .AddAround(
                6,
                Shape.Extrude(0.16f, 0.05f, 0.08f, (-0.56f, -0.1f), (0.56f, -0.1f), (0, 1.1f)),
                Gold,
                at: new(0, 0.17f, -0.36f),
                turn: new(-98, 0, 0),
                scale: Third
            )
            .AddAround(6, Shape.Ball(0.16f), Red, at: new(0, 0.5f, -0.46f), scale: new(0.5f));

    /// <summary>
    /// Has the mouth as well, since the whole face is exchanged. The white glints lie 0.07 above
    /// the skin and the pupils 0.02, or the pupils would cover them.
    /// </summary>
    static MeshBuilder MakeEyes() =>
        new MeshBuilder()
            .Add(Shape.Tube(0.11f, (-0.4f, 0.1f, 0), (0, -0.3f, 0), (0.4f, 0.1f, 0)), Rgb(0xB93068), at: On(0, -0.46f, 0.02f), scale: Third)
            .AddPair(Shape.Ball(0.5f), Ink, at: On(0.36f, 0.02f, 0.02f), scale: new(0.22f, 0.33f, 0.14f))
            .AddPair(Shape.Ball(0.2f), White, at: On(0.33f, 0.19f, 0.07f), scale: new(0.24f, 0.28f, 0.14f));

    /// <summary>
    /// The eyes are arcs whose middle is higher than their ends, 0.6 against -0.2, as if shut with
    /// joy. The tongue lies further out than the open mouth, to be seen in front of it.
    /// </summary>
    static MeshBuilder MakeGladEyes() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.5f), Rgb(0xA3245A), at: On(0, -0.58f, 0.02f), scale: new(0.34f, 0.26f, 0.2f))
            .Add(Shape.Ball(0.5f), Rgb(0xFF8FA8), at: On(0, -0.6f, 0.07f), scale: new(0.2f, 0.1f, 0.14f))
            .AddPair(
                Shape.Tube(0.17f, (-0.5f, -0.2f, 0), (0, 0.6f, 0), (0.5f, -0.2f, 0)),
                Ink,
                at: On(0.37f, 0.14f, 0.04f),
                scale: new(0.28f)
            );
}
