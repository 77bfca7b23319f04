/*
 * Shows an egg as a shell with a bird inside, and takes it from whole to cracked to empty. A whole
 * egg needs Crack, then Hatch, then TakeBird; one that is built cracked starts at Hatch. Cracking
 * swaps the shell's mesh for the lower half and shows the bird, which wears the upper half on its
 * hat node. Whether the bird is visible also tells Breathe which of the two states the egg is in.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>An egg; once it is cracked a bird looks out of it, with the upper half for a hat.</summary>
sealed class BirdEgg : Node
{
    static readonly Color[] Colors = [Color.Rgb(0x9AD4FF), Color.Rgb(0xFFB9CF), Cream];

    // Asleep, so that its shape is seen from above.
    static readonly Vector3 Lying = new(48, 0, 0);

    static readonly FeedbackPlayer Tap = new(() => Effects.Tick("G5"));
    static readonly FeedbackPlayer Burst = new(() => Effects.Cups("E5 A5 G5~"));

    static readonly Mesh Whole = Part(() =>
    {
        var egg = new MeshBuilder().Add(Shape.Egg(0.31f, 0.78f), Color.White);
        foreach (var (height, turn) in new[] { (0.2f, 14), (0.34f, -22), (0.5f, 20), (0.3f, 52), (0.46f, -60) })
            egg.Add(Dot(height), Color.Rgb(0xE2D2E4), turn: new(0, turn, 0));
        return egg;
    });

    static readonly Mesh Bowl = Part(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.08f, (0.16f, 0), (0.3f, 0.12f), (0.33f, 0.34f), (0.29f, 0.34f), (0.24f, 0.16f)), Color.White)
            .AddAround(8, Tooth(), Color.White, at: new(0, 0.31f, -0.29f), turn: Shape.Upright)
    );

    static readonly Mesh Hat = Part(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.02f, (0.25f, 0), (0.22f, 0.14f), (0.11f, 0.26f), (0, 0.28f)), Color.White)
            .AddAround(7, Tooth(), Color.White, at: new(0, 0.02f, -0.25f), turn: new(90, 0, 0))
    );

    static readonly Spray Shards = new()
    {
        Mesh = Shape.Gem(3, (0.06f, 0), (0.05f, 0.02f), (0, 0.04f)),
        Size = (0.7f, 1.6f),
        Speed = (2, 4),
        Life = (0.4f, 0.7f),
    };

    /// <summary>
    /// Static fields are set in the order in which they are written, and this one builds an egg at
    /// once. It has to stay below the colours, meshes and shards that the egg reads.
    /// </summary>
    public static readonly Picture Icon = new Portrait(new BirdEgg(0, isCracked: true), tilt: 60);

    readonly Model _shell = new() { Mesh = Whole };
    readonly Model _hat = new() { Mesh = Hat };
    readonly Bird _bird = new() { Position = new(0, 0.12f, -0.06f), Angles = new(26, 0, 0) };
    readonly Particles _shards = new(Shards) { Position = new(0, 0.4f, 0) };

    /// <param name="number">Decides its colour.</param>
    public BirdEgg(int number, bool isCracked)
    {
        // Both halves and the shards share one colour, so they match when the egg breaks. Number 4
        // gives 4 % 3 = 1, the second colour; a negative number would fall outside the array.
        _shell.Color = _hat.Color = _shards.Color = Colors[number % Colors.Length];
        Add(_shell);
        Add(_bird);
        Add(_shards);
        _bird.Hat.Add(_hat);
        if (isCracked)
        {
            // A cracked egg is already in the state that Crack leaves: bowl upright, bird visible,
            // hat on its head.
            _shell.Mesh = Bowl;
            return;
        }
        // The upper half hangs on the bird, so it is hidden along with it while the whole shell is
        // shown.
        _bird.Visible = false;
        _shell.Angles = Lying with { Y = number % 2 == 0 ? -30 : 30 };
    }

    /// <summary>Somebody knocks from inside, and then looks out.</summary>
    public IEnumerator<Wait> Crack()
    {
        // The bowl is only right for an upright shell, so the sleeping egg stands up during the
        // first knock, 0.25 of its 0.3 seconds. The whole routine waits 2 * 0.3 + 0.4 + 0.5 = 1.5
        // seconds.
        _shell.RotateTo(default, 0.25f).Eased(Ease.OutBack);
        for (int i = 0; i < 2; i++)
        {
            Tap.Play();
            this.PunchAngles(new(6, 0, i == 0 ? 16 : -16), 0.26f, vibrato: 4);
            yield return Wait.Seconds(0.3f);
        }
        Burst.Play();
        _shards.Burst(10);
        _shell.Mesh = Bowl;
        _bird.Visible = true;
        _bird.Scale = new(1, 0.5f, 1);
        _bird.ScaleTo(1, 0.35f).Eased(Ease.OutBack);
        // The target is the place that the hat already has, so it hops and lands on the head
        // again, before the wait of 0.4 seconds is over.
        _hat.JumpTo(default, 0.5f, 1, 0.35f);
        yield return Wait.Seconds(0.4f);
        Feedbacks.Instance.BirdHouse.Play();
        _bird.Peep();
        yield return Wait.Seconds(0.5f);
    }

    public IEnumerator<Wait> Hatch()
    {
        yield return Wait.For(_bird.ScaleTo(new Vector3(1.15f, 0.7f, 1.15f), 0.2f).Eased(Ease.OutQuad));
        _shards.Burst(12);
        // Nobody waits for this tween: the routine ends here, and the whole egg is destroyed 0.25
        // seconds later. The caller has to take the bird and move it elsewhere in the meantime.
        _shell.ScaleTo(0, 0.25f).Eased(Ease.InBack).OnComplete(Destroy);
    }

    public Node TakeBird()
    {
        _bird.Fly();
        return _bird;
    }

    public void Notice(Vector3? way) => _bird.Look(way);

    public void Breathe()
    {
        if (_bird.Visible)
            _bird.Blink();
        else
            this.PunchAngles(new(0, 0, 7), 0.5f, vibrato: 5);
    }

    /// <summary>
    /// The offset to the front of the egg is part of the mesh, so the turn given by Whole carries
    /// the dot around the egg's upright axis.
    /// </summary>
    static Mesh Dot(float height) =>
        new MeshBuilder().Add(Shape.Ball(0.045f), Color.White, at: new(0, height - 0.045f, -0.292f), scale: new(1, 1, 0.3f)).Build();

    static Mesh Tooth() => Shape.Extrude(0.04f, 0, 0, (-0.11f, 0), (0.11f, 0), (0, 0.12f));
}
