/*
 * Shows the bolt and its nuts, and plays what the cell state has already decided. The list of nuts
 * runs from the uppermost to the lowest: Unscrew takes from its front, PushUp adds at its end, and
 * Settle works out each place from the index. A round is Loosen, then Unscrew and TakeNut for each
 * nut, then PushUp for each new one. Places are measured along a leaning rod, so nuts move only in
 * Y.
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

/// <summary>A bolt in its socket, with nuts that leave it at the tip and come up from below.</summary>
sealed class GeneratorNutsHex : MechanicHex
{
    public const int Places = 3;

    const float Lean = 34;
    const float Lowest = 0.42f;
    const float Apart = 0.4f;
    const float Tip = 1.95f;

    // A nut looks the same after a sixth of a turn.
    const float Side = 60;

    static readonly FeedbackPlayer Click = new(() => Effects.Tick("E5"));

    static readonly Mesh Bolt = Standing(
        () =>
        {
            var bolt = new MeshBuilder()
                .Add(Shape.Extrude(0.36f, 0.1f, 0.14f, Outline.Polygon(6, 0.94f)), Color.Rgb(0x8A93BC))
                .Add(Shape.Ring(0.72f, 0.1f), Steel, at: new(0, 0.31f, 0))
                .Add(Shape.Cylinder(0.68f, 0.375f, 0), Iron)
                .Add(Shape.Lathe(0.09f, (0.27f, 0.2f), (0.27f, Tip - 0.12f), (0.2f, Tip)), Steel);
            // The thread's rings go from 1.73 down to 1.21, which is about where the uppermost nut
            // sits (1.22).
            for (int i = 0; i < 5; i++)
                bolt.Add(Shape.Ring(0.265f, 0.07f), Color.Rgb(0x9DA6C9), at: new(0, Tip - 0.22f - 0.13f * i, 0), turn: new(5, 0, 4));
            return bolt;
        },
        Lean
    );

    static readonly Mesh Nut = Part(() =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.36f, 0.08f, 0.1f, Outline.Polygon(6, 0.68f)), Color.White)
            .Add(Shape.Ring(0.37f, 0.1f), Color.Rgb(0xE6E6F2), at: new(0, 0.31f, 0))
            .Add(Shape.Cylinder(0.33f, 0.37f, 0), Color.Rgb(0x4A4560), at: new(0, -0.003f, 0))
    );

    static readonly Spray Sparks = new()
    {
        Colors = [Color.White, Color.Rgb(0xFFF0B0)],
        Size = (0.1f, 0.24f),
        Speed = (3, 6),
        Life = (0.3f, 0.6f),
    };

    /// <summary>
    /// Must stay below Nut, since static fields are set in the order they are written.
    /// </summary>
    public static readonly Picture Icon = new Portrait(Nut, Gold);

    readonly Node _rod = new() { Angles = new(Lean, 0, 0) };
    readonly Particles _sparks = new(Sparks) { Position = new(0, Tip, 0) };
    readonly List<ColoredNut> _nuts = [];
    /// <summary>
    /// The nut last unscrewed, kept between Unscrew and TakeNut. The next Unscrew overwrites it, so
    /// it has to be fetched before that.
    /// </summary>
    Node _free = new();
    /// <summary>
    /// Counts all nuts ever added, not those on the bolt, so that the symbols go on changing sides
    /// when new nuts come up.
    /// </summary>
    int _made;

    public GeneratorNutsHex(IEnumerable<HexType> nuts)
    {
        Body.Position = new(0, 0.12f, -0.42f);
        Body.Add(new Model { Mesh = Bolt });
        Body.Add(_rod);
        _rod.Add(_sparks);
        // Add has already put the nut into the list when the right side is worked out, so the
        // first one gets index 0, the uppermost place.
        foreach (var type in nuts)
            Add(type).Position = PlaceOf(_nuts.Count - 1);
    }

    /// <summary>The nuts that are to come off light up and give a jerk.</summary>
    public IEnumerator<Wait> Loosen(int count)
    {
        foreach (var nut in _nuts.Take(count))
        {
            nut.Ring.Glow = 0.8f;
            nut.Ring.GlowTo(0, 0.4f);
            nut.Ring.RotateBy(new(0, -Side, 0), 0.2f).Eased(Ease.OutBack);
        }
        Click.Play();
        yield return Wait.For(Stretch(0.86f, 0.2f));
        Stretch(1, 0.5f);
    }

    /// <summary>The uppermost nut whirls off the bolt.</summary>
    public IEnumerator<Wait> Unscrew()
    {
        var nut = _nuts[0];
        _free = nut;
        _nuts.RemoveAt(0);
        // The nut has tweens of its own and so has its ring, from Settle, Loosen or Breathe. Both
        // are stopped, or an older move could pull against the flight off the tip.
        nut.StopAll();
        nut.Ring.StopAll();
        Feedbacks.Instance.NutUnscrew.Play();
        // Nine sides are 540 degrees, a whole number of sixths, so the nut ends looking as it
        // began.
        nut.Ring.RotateBy(new(0, -9 * Side, 0), 0.4f).Eased(Ease.InQuad);
        yield return Wait.For(nut.MoveTo(new(0, Tip + 0.5f, 0), 0.4f).Eased(Ease.InQuad));
        _sparks.Burst(8, nut.WorldPosition, Color.White);
        Body.PunchScale(new(0.06f, -0.1f, 0.06f), 0.3f, vibrato: 5);
    }

    public Node TakeNut() => _free;

    /// <summary>A new nut comes out of the socket and makes the others move up.</summary>
    public IEnumerator<Wait> PushUp(HexType type)
    {
        // Needs a free place. With three nuts already there, Settle would give the first one index
        // -1 and lift it to 1.62, above the uppermost place.
        var next = Add(type);
        next.Scale = new(0.4f);
        next.ScaleTo(1, 0.22f).Eased(Ease.OutBack);
        Click.Play();
        foreach (var nut in _nuts)
            nut.Ring.RotateBy(new(0, -Side, 0), 0.22f);
        Settle(apart: 1);
        yield return Wait.Seconds(0.22f);
    }

    /// <summary>Nobody needs them any more.</summary>
    public IEnumerator<Wait> Drop()
    {
        foreach (var nut in _nuts)
            nut.ScaleTo(0, 0.5f).Eased(Ease.InBack).OnComplete(nut.Destroy);
        // Emptied at once, while the nuts still shrink, so that Notice and Breathe start nothing
        // new on nuts about to be destroyed. The wait lasts as long as the shrinking.
        _nuts.Clear();
        yield return Wait.Seconds(0.5f);
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        // The factor scales the height of each nut, so the gaps widen from 0.4 to about 0.44 and
        // close again when there is no way.
        Settle(apart: way is null ? 1 : 1.09f);
    }

    protected override void Breathe()
    {
        base.Breathe();
        for (int i = 0; i < _nuts.Count; i++)
            _nuts[i].Ring.RotateBy(new(0, i % 2 == 0 ? Side : -Side, 0), 0.3f).Delayed(0.08f * i).Eased(Ease.OutBack);
    }

    ColoredNut Add(HexType type)
    {
        var nut = _rod.Add(new ColoredNut(type, isLeft: _made++ % 2 == 0));
        // A new nut starts at the lowest place; the constructor moves it from there directly,
        // PushUp by way of Settle.
        nut.Position = PlaceOf(Places - 1);
        _nuts.Add(nut);
        return nut;
    }

    void Settle(float apart)
    {
        // Nuts are counted from below, so a gap is always at the top. With two nuts, the indices
        // are 1 and 2 and the heights 0.82 and 0.42.
        for (int i = 0; i < _nuts.Count; i++)
            _nuts[i].MoveTo(PlaceOf(Places - _nuts.Count + i) * apart, 0.2f).Eased(Ease.OutBack);
    }

    /// <summary>
    /// Index 0 is the uppermost place: 0, 1 and 2 give heights 1.22, 0.82 and 0.42.
    /// </summary>
    static Vector3 PlaceOf(int index) => new(0, Lowest + Apart * (Places - 1 - index), 0);

    /// <summary>Its ring turns, and its symbol stays on one side; the next one's has its place on the other.</summary>
    sealed class ColoredNut : Node
    {
        public ColoredNut(HexType type, bool isLeft)
        {
            Ring = Add(new Model { Mesh = Nut, Color = BlockColorConfig.StyleOf(type).Color });
            Add(new ColorSymbol(type, 0.72f, hasTile: true) { Position = new(isLeft ? -0.72f : 0.72f, 0.18f, 0) });
        }

        public Model Ring { get; }
    }
}
