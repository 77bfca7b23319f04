/*
 * Shows a mound and plays what happens there as the rabbit comes, eats and goes. One Rabbit node
 * is passed along: LetGo gives it up, and Land hangs it below the next mound and throws out the
 * carrot. Receive and End both begin with Land; after it Receive puts the rabbit to sleep, while
 * End lets it feast, dig itself in and the mound collapse. The cell waits for Receive, but End
 * runs by itself while the cell is already being opened.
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

/// <summary>A mound of soil with a carrot in it, or with the rabbit, who has come for that.</summary>
sealed class RabbitHex : MechanicHex
{
    const float SettleTime = 1;
    const float FeastTime = 2.6f;
    const float DigTime = 0.7f;
    /// <summary>
    /// Seconds that an abandoned mound still stands before it leaves.
    /// </summary>
    const float Stay = 1;

    static readonly Color Soil = Color.Rgb(0x9A6236);
    static readonly Color DarkSoil = Color.Rgb(0x6E4526);
    static readonly Color Orange = Color.Rgb(0xFF8A2B);

    static readonly FeedbackPlayer Crunch = new(() => Effects.Crack("G5 . E5~"));
    static readonly FeedbackPlayer Burrow = new(() => Effects.Goo("C4 G3 C4 G3"));

    static readonly Mesh Mound = Standing(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.24f, (0.94f, 0), (0.76f, 0.4f), (0.56f, 0.5f), (0.5f, 0.36f)), Soil)
            .Add(Shape.Cylinder(0.52f, 0.04f, 0), DarkSoil, at: new(0, 0.38f, 0))
            .Add(Shape.Ball(0.15f), Color.Rgb(0xA86D40), at: new(-0.7f, 0.08f, -0.36f))
            .Add(Shape.Ball(0.12f), Color.Rgb(0xA86D40), at: new(0.74f, 0.08f, -0.2f))
    );

    static readonly Mesh Root = Part(() =>
        new MeshBuilder()
            .Add(Shape.Lathe(Shape.Soft, (0, 0), (0.32f, 0.48f), (0.26f, 0.8f)), Orange)
            .AddAround(3, Shape.Tube(0.11f, 0.14f, (0, 0.74f, 0), (0, 1.24f, 0.27f)), Color.Rgb(0x4FC65F))
    );

    static readonly Spray Clods = new()
    {
        Mesh = Bead(0.1f),
        Colors = [Soil, DarkSoil],
        Spread = 60,
        Speed = (3, 6),
        Gravity = new(0, -11, 0),
        Size = (0.7f, 1.6f),
        Life = (0.4f, 0.8f),
    };

    /// <summary>
    /// Takes spread, gravity and life from Clods, so it has to stay below it, and changes there
    /// reach the crumbs too.
    /// </summary>
    static readonly Spray Crumbs = Clods with { Colors = [Orange, Color.Rgb(0xFFB870)], Speed = (1.5f, 3.5f), Size = (0.4f, 0.9f) };

    public static readonly Picture Icon = new Portrait(new Model { Mesh = Root, Angles = new(0, 0, -38) }, tilt: 10);

    readonly Model _carrot = new()
    {
        Mesh = Root,
        Position = new(0, 0.02f, 0),
        Angles = new(12, 0, -8),
        Scale = new(1.25f),
    };
    readonly Particles _clods = new(Clods) { Position = new(0, 0.5f, 0) };
    readonly Particles _crumbs = new(Crumbs) { Position = new(0, 0.7f, -0.6f) };
    /// <summary>
    /// The rabbit that sits here or is jumping here, else null; looks and breathing reach it
    /// through this field.
    /// </summary>
    Rabbit? _rabbit;

    public RabbitHex()
        : base(2.1f)
    {
        Body.Add(new Model { Mesh = Mound });
        Body.Add(_carrot);
        Body.Add(_clods);
        Body.Add(_crumbs);
    }

    public void Seat(Rabbit rabbit)
    {
        _rabbit = Body.Add(rabbit);
        // The first rabbit starts without a carrot to be seen; Land shows it again if the rabbit
        // ends in this same mound.
        _carrot.Visible = false;
    }

    public void WakeUp(Vector3 way)
    {
        _rabbit?.WakeUp(way);
        _clods.Burst(6);
    }

    /// <summary>The board has been turned, and with it the way to the next carrot.</summary>
    public void Turn(Vector3 way) => _rabbit?.Face(way);

    public Rabbit LetGo()
    {
        // The rabbit stays below this Body until Land moves it, but the field is cleared now, so
        // this mound no longer stirs it. Where none sits, a new one is made.
        var rabbit = _rabbit ?? new();
        _rabbit = null;
        return rabbit;
    }

    /// <summary>The rabbit comes from another mound and goes to sleep in this one.</summary>
    public IEnumerator<Wait> Receive(Rabbit rabbit, Action<Node> give)
    {
        // The cell counts clears again only when all of this is over, so SettleTime also lengthens
        // the time in which they do nothing.
        yield return Wait.For(Land(rabbit, give));
        Eat(rabbit);
        yield return Wait.Seconds(SettleTime);
        rabbit.Sleep();
    }

    /// <summary>It comes to the last mound, enjoys itself, and is seen no more.</summary>
    public void End(Rabbit rabbit, Action<Node> give)
    {
        IsLeaving = true;
        this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(Land(rabbit, give));
            // Four bites, with 2.6, 1.95, 1.3 and 0.65 seconds left. The limit of 0.5 keeps a
            // rounding error near zero from adding a fifth.
            for (float left = FeastTime; left > 0.5f; left -= 0.65f)
            {
                Eat(rabbit);
                yield return Wait.Seconds(0.65f);
            }
            Burrow.Play();
            rabbit.Dig(DigTime);
            // Dig is not waited for; five bursts, 0.14 seconds apart, fill the same 0.7 seconds.
            for (int i = 0; i < 5; i++)
            {
                _clods.Burst(6);
                yield return Wait.Seconds(DigTime / 5);
            }
            Collapse();
        }
    }

    /// <summary>Nobody lives here any more.</summary>
    public void Collapse()
    {
        // Marked as leaving at once, though Leave itself waits until Stay is over.
        IsLeaving = true;
        this.After(Stay, () => Leave());
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        _rabbit?.Look(way);
    }

    protected override void Breathe()
    {
        base.Breathe();
        _rabbit?.Breathe();
        _carrot.PunchAngles(new(0, 0, 9), 0.5f, vibrato: 6);
    }

    void Eat(Rabbit rabbit)
    {
        Crunch.Play();
        _crumbs.Burst(6);
        rabbit.Munch(0.5f);
    }

    IEnumerator<Wait> Land(Rabbit rabbit, Action<Node> give)
    {
        // A rabbit that jumps on the spot may have no distance to go, and normalizing a zero
        // vector gives NaN. The tiny step along Z then makes the way (0, 0, -1), and hardly
        // changes a real one.
        var way = Vector3.Normalize(WorldPosition - rabbit.WorldPosition + new Vector3(0, 0, -1e-3f));
        // Keeps its place in the world, so the jump starts at the old mound although its parent is
        // already this one.
        _rabbit = Body.Add(rabbit, keepWorldPlace: true);
        yield return Wait.For(rabbit.Jump(way));
        _clods.Burst(12);
        Body.PunchScale(new(0.12f, -0.22f, 0.12f), 0.4f, vibrato: 6);
        _carrot.Visible = true;
        _carrot.RotateBy(new(0, 540, 0), 0.35f);
        // The carrot is handed over at the top of its rise. Nobody waits for that here, so the
        // eating begins while it still flies.
        _carrot.MoveTo(new(0, 2.4f, 0.2f), 0.35f).Eased(Ease.OutQuad).OnComplete(() => give(_carrot));
    }
}
