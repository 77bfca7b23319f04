/*
 * Shows a potted flower that stays closed until it is given a colour. While it is closed, Notice
 * lets it peep out; Open dyes the flower and its droplets together, and after that Notice only
 * makes the flower look around. Leap lifts the flower out of the pot, and TakeFlower hands over
 * that same node, so a caller that takes it after Leap gets it at the height it has reached.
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

/// <summary>A flower in its pot.</summary>
sealed class BloomHex : MechanicHex
{
    const float Peeping = 0.3f;

    static readonly Color Leaf = Color.Rgb(0x6DBB6C);

    static readonly Mesh Pot = Standing(() =>
    {
        var leaf = new MeshBuilder().Add(Shape.Ball(0.26f), Leaf, at: new(0, -0.08f, 0.34f), scale: new(0.8f, 0.3f, 1.5f)).Build();
        return new MeshBuilder()
            .Add(Shape.Lathe(0.06f, (0.38f, 0), (0.52f, 0.44f)), Color.Rgb(0xFFE3CC))
            .Add(Shape.Lathe(0.06f, (0.62f, 0.36f), (0.62f, 0.56f), (0.5f, 0.56f), (0.5f, 0.36f), (0.62f, 0.36f)), Coral)
            .Add(Shape.Cylinder(0.52f, 0.06f, 0), Color.Rgb(0x6E4526), at: new(0, 0.42f, 0))
            .Add(leaf, Color.White, at: new(-0.2f, 0.58f, 0), turn: new(-34, -64, 0))
            .Add(leaf, Color.White, at: new(0.2f, 0.58f, 0), turn: new(-28, 76, 0));
    });

    /// <summary>
    /// White, so that one mesh serves all tile types: Droplet sets the colour on the model.
    /// </summary>
    static readonly Mesh Drop = Part(() =>
        new MeshBuilder().Add(Shape.Ball(0.24f), Color.White).Add(Shine(0.08f), Color.White, at: new(-0.08f, 0.44f, 0))
    );

    static readonly Spray Drops = new()
    {
        Mesh = Shape.Ball(0.09f),
        Size = (0.5f, 1.3f),
        Speed = (2.5f, 5),
        Life = (0.4f, 0.8f),
    };

    readonly BloomFlower _flower = new() { Position = new(0, 0.86f, -0.06f) };
    readonly Particles _drops = new(Drops) { Position = new(0, 0.6f, 0.1f) };
    /// <summary>
    /// Holds nothing but BloomFlower.Closed or BloomFlower.Open, so Notice can compare it exactly.
    /// The peeping value goes straight to the flower and is not kept here.
    /// </summary>
    float _opening = BloomFlower.Closed;

    public BloomHex()
    {
        Body.Add(new Model { Mesh = Pot });
        Body.Add(_flower);
        Body.Add(_drops);
    }

    /// <summary>Where a droplet wants to go.</summary>
    public Vector3 Bud => _flower.WorldPosition;

    /// <summary>The colour that jumps from a cleared stack into the bud.</summary>
    public static Node Droplet(HexType type, Vector3 place) =>
        new Model
        {
            Mesh = Drop,
            Color = BlockColorConfig.StyleOf(type).Color,
            Position = place,
        };

    public void Open(HexType type, bool isHeard = true)
    {
        _opening = BloomFlower.Open;
        _flower.Color = _drops.Color = BlockColorConfig.StyleOf(type).Color;
        _flower.Add(new ColorSymbol(type, 0.8f, hasTile: true) { Position = new(0, 0, -0.72f) });
        // Unheard, the flower is open at once, in 0 seconds, and the droplets and the bounce are
        // left out along with the sound.
        if (!isHeard)
        {
            _flower.OpenTo(_opening, 0);
            return;
        }
        Feedbacks.Instance.BloomOpen.Play();
        _drops.Burst(14);
        _flower.OpenTo(_opening, 0.45f);
        Body.PunchScale(new(0.12f, -0.2f, 0.12f), 0.5f, vibrato: 5);
    }

    /// <summary>It gathers its strength and jumps out of the pot.</summary>
    public IEnumerator<Wait> Leap()
    {
        Feedbacks.Instance.BloomCollect.Play();
        yield return Wait.For(Stretch(0.8f, 0.4f));
        // Not waited for: the body stretches while the flower is already on its way up.
        Stretch(1.1f, 0.12f);
        _drops.Burst(10);
        _flower.MoveTo(_flower.Position + new Vector3(0, 1.8f, 0), 0.3f).Eased(Ease.OutQuad);
        _flower.RotateBy(new(0, 360, 0), 0.3f);
        // As long as the rise and the full turn above, so whoever waits for Leap goes on when both
        // are due to end.
        yield return Wait.Seconds(0.3f);
    }

    public Node TakeFlower() => _flower;

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        _flower.Look(way);
        // With a way the closed flower opens to 0.3, and with null it closes again. Without this
        // check an open flower would shrink to a peep as soon as it was noticed.
        if (_opening == BloomFlower.Closed)
            _flower.OpenTo(way is null ? _opening : Peeping, 0.25f);
    }

    protected override void Breathe()
    {
        base.Breathe();
        _flower.Blink();
        _flower.PunchAngles(new(0, 0, 6), 0.5f, vibrato: 4);
    }
}
