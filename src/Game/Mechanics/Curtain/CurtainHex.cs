/*
 * Builds the stage with its two cloth halves and moves them. Draw tweens Spread, which scales both
 * halves in width, and stops the tween before it, so only one moves the cloth at a time. Notice
 * opens a gap for the eyes or closes it, and Breathe stirs the closed cloth. Open ends all this:
 * it parts the halves, lifts the stage away and destroys the node.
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

/// <summary>A little stage. Somebody behind its curtain cannot wait, and peeps out at whatever comes near.</summary>
sealed class CurtainHex : MechanicHex
{
    // The cloth falls towards the viewer.
    const float Slope = -38;
    /// <summary>
    /// The cloth runs from the rod at z = 0 to -Length, and the slope of the stage makes it hang.
    /// </summary>
    const float Length = 1.66f;
    const int Folds = 4;
    const float Width = 0.88f;

    // Of the width of a half.
    const float Closed = 1;
    /// <summary>
    /// Each half then covers 0.62 × 0.88 = 0.55, which leaves a gap of about 0.67 in the middle.
    /// </summary>
    const float Ajar = 0.62f;
    const float Gathered = 0.2f;

    static readonly Color Velvet = Color.Rgb(0xB5305F);
    static readonly Color Deep = Color.Rgb(0x98244F);
    static readonly Color Backstage = Color.Rgb(0x3B1D45);

    static readonly FeedbackPlayer Rustle = new(() => Effects.Cards("E5 G5~"));

    /// <summary>
    /// The left half grows towards positive x, the right one towards negative, so both meet in the
    /// middle.
    /// </summary>
    static readonly Mesh LeftHalf = Half(1);
    static readonly Mesh RightHalf = Half(-1);

    static readonly Mesh Frame = Part(() =>
    {
        var frame = new MeshBuilder()
            .Add(Shape.Tube(0.08f, (-0.96f, 0, 0), (0.96f, 0, 0)), Gold, at: new(0, 0.16f, 0.06f))
            .AddPair(Shape.Ball(0.15f), Gold, at: new(0.98f, 0.02f, 0.06f));
        // Three scallops along the rod, each a flattened gold ball with a velvet one set over it,
        // so that gold is left as a border.
        for (int i = -1; i <= 1; i++)
            frame
                .Add(Shape.Ball(0.3f), Gold, at: new(0.58f * i, 0.08f, -0.13f), scale: new(1.06f, 0.5f, 0.92f))
                .Add(Shape.Ball(0.3f), Velvet, at: new(0.58f * i, 0.12f, -0.07f), scale: new(1.02f, 0.5f, 0.86f));
        return frame;
    });

    /// <summary>
    /// Shifted by half its length, so that it begins at the rod as the cloth does.
    /// </summary>
    static readonly Mesh Dark = Part(() => new MeshBuilder().Add(Shape.Box(1.6f, 0.06f, Length, 0), Backstage, at: new(0, 0, -Length / 2)));

    static readonly Spray Glitter = new()
    {
        Colors = [Color.White, Gold, Color.Rgb(0xFFB3D0)],
        Size = (0.12f, 0.28f),
        Speed = (3, 6),
    };

    readonly Node _stage = new() { Position = new(0, 1.12f, 0.56f), Angles = new(Slope, 0, 0) };
    /// <summary>
    /// Each half hangs from its outer edge, so scaling its width pulls the cloth outwards and not
    /// to its own middle.
    /// </summary>
    readonly Node _left = new() { Position = new(-Width, 0, 0) };
    readonly Node _right = new() { Position = new(Width, 0, 0) };
    readonly Model _dark = new() { Mesh = Dark, Position = new(0, -0.02f, 0) };
    /// <summary>
    /// Starts at scale zero, unseen until Notice lets the eyes grow.
    /// </summary>
    readonly Eyes _eyes = new(0.18f, 0.17f) { Position = new(0, 0.05f, -1.12f), Scale = default };
    readonly Particles _glitter = new(Glitter) { Position = new(0, 0.8f, 0) };
    float _spread;
    Tween? _moving;

    public CurtainHex()
        : base(shadow: 0)
    {
        _left.Add(new Model { Mesh = LeftHalf });
        _right.Add(new Model { Mesh = RightHalf });
        foreach (
            var part in new Node[]
            {
                _left,
                _right,
                _dark,
                _eyes,
                new Model { Mesh = Frame },
            }
        )
            _stage.Add(part);
        // It goes with the stage.
        _stage.Add(new Node { Position = new(0, 0, -Length / 2), Children = [new Shadow(1.9f) { Ground = Block.YDelta }] });
        Body.Add(_stage);
        Body.Add(_glitter);
        // Goes through the property so that the field holds Closed as well; left at 0, Breathe
        // would not find the curtain closed.
        Spread = Closed;
    }

    float Spread
    {
        get => _spread;
        set
        {
            _spread = value;
            _left.Scale = _right.Scale = new(value, 1, 1);
        }
    }

    /// <summary>The halves fly apart, and the stage is pulled up and away. The cell is free for what was behind it.</summary>
    public void Open()
    {
        // Set first, so that a later Notice cannot start a Draw that stops the opening one.
        IsLeaving = true;
        // What comes to light moves the cell.
        Parent!.Parent!.Add(this, keepWorldPlace: true);
        // Hidden at once, or they would cover what appears between the halves.
        _dark.Visible = _eyes.Visible = false;
        _glitter.Burst(18);
        // Runs on the curtain itself, which by now hangs one level higher and no longer depends on
        // the cell's own node.
        this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(Draw(Gathered, 0.35f));
            // Not waited for: the stage rises while it shrinks, both for 0.35 seconds.
            _stage.MoveTo(_stage.Position + new Vector3(0, 1.2f, 0.9f), 0.35f).Eased(Ease.InQuad);
            yield return Wait.For(_stage.ScaleTo(0, 0.35f).Eased(Ease.InBack));
            // The glitter hangs on Body, not on the shrinking stage, and has this moment left
            // before Destroy.
            yield return Wait.Seconds(0.3f);
            Destroy();
        }
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        if (IsLeaving)
            return;
        _eyes.Look(way);
        // Null means that nothing is near any more: the eyes shrink away and the curtain closes.
        _eyes.ScaleTo(way is null ? 0 : 1, 0.2f).Eased(way is null ? Ease.InQuad : Ease.OutBack);
        Draw(way is null ? Closed : Ajar, 0.25f);
        if (way is not null)
            Rustle.Play();
    }

    protected override void Breathe()
    {
        base.Breathe();
        // A curtain that stands ajar is left alone, as the second Draw would shut it before the
        // eyes.
        if (_spread == Closed)
            Draw(0.9f, 0.18f).OnComplete(() => Draw(Closed, 0.25f));
    }

    Tween Draw(float spread, float time)
    {
        // The new tween starts from the present spread, so the cloth can turn back halfway without
        // a jump. OutBack runs a little past the goal before it settles.
        _moving?.Stop();
        return _moving = this.Change(
                static curtain => curtain.Spread,
                static (curtain, value) => curtain.Spread = value,
                spread,
                float.Lerp,
                time
            )
            .Eased(Ease.OutBack);
    }

    // From the outer edge inwards, and from the rod down.
    static Mesh Half(int inwards) =>
        Part(() =>
        {
            var cloth = new MeshBuilder();
            for (int i = 0; i < Folds; i++)
            {
                // The middle of each fold: with inwards 1 they lie at 0.11, 0.33, 0.55 and 0.77 of
                // the 0.88. They are 0.22 apart and at least 0.25 thick, so no gap shows between
                // them.
                float x = inwards * (i + 0.5f) * Width / Folds;
                cloth
                    .Add(Shape.Tube(0.125f, 0.155f, (x, 0.1f, 0), (x, 0.1f, -Length)), i % 2 == 0 ? Velvet : Deep)
                    .Add(Shape.Tube(0.165f, (x, 0.1f, -Length), (x, 0.1f, -Length - 0.05f)), Gold);
            }
            return cloth;
        });
}
