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

/// <summary>A big cut stone on its tip.</summary>
sealed class GemHex : MechanicHex
{
    const int Sides = 8;

    // Who looks down on it still sees that it has a tip.
    const float Slant = 34;

    // From one facet to the next it looks the same again.
    const float Facet = 360f / Sides;

    static readonly Color Bright = Color.Rgb(0xFF74BE);
    static readonly Color Deep = Color.Rgb(0xE8398F);
    static readonly Color Pale = Color.Rgb(0xFFC4E4);

    static readonly FeedbackPlayer Clink = new(() => Effects.Cups("A5 E6~"));

    static readonly Mesh Cut = Part(() =>
        new MeshBuilder()
            .Add(Shape.Gem(Sides, (0, 0), (0.76f, 0.74f)), Deep)
            .Add(Shape.Gem(Sides, (0.76f, 0.74f), (0.74f, 0.82f), (0.46f, 1.08f)), Bright)
            .Add(Shape.Gem(Sides, (0.45f, 1.08f), (0.41f, 1.1f)), Pale)
    );

    static readonly Mesh Glint = Part(() => new MeshBuilder().Add(Shine(0.16f), Color.White, at: new(-0.3f, 0.98f, -0.42f)));

    static readonly Spray Sparks = new()
    {
        Mesh = Shape.Gem(4, (0, 0), (0.07f, 0.09f), (0, 0.18f)),
        Colors = [Color.White, Pale, Bright],
        Size = (0.6f, 1.4f),
        Speed = (2.5f, 5.5f),
        Life = (0.4f, 0.8f),
    };

    public static readonly Picture Icon = new Portrait(Polished());

    static readonly Vector3 Place = new(0, 0, -0.4f);

    readonly Node _stone = Polished();
    readonly Particles _sparks = new(Sparks) { Position = new(0, 0.7f, 0) };

    public GemHex()
        : base(shadow: 1.5f)
    {
        Body.Add(_stone);
        Body.Add(_sparks);
        _stone.Position = Place;
    }

    /// <summary>One that lies about among others.</summary>
    public static Node Stone() => new() { Angles = new(Slant, 0, 0), Children = [new Model { Mesh = Cut }] };

    /// <summary>It was thrown from elsewhere, and jumps to its cell.</summary>
    public IEnumerator<Wait> Arrive()
    {
        _stone.RotateBy(new(0, 0, 360), 0.5f);
        this.ScaleTo(1, 0.5f);
        yield return Wait.For(this.JumpTo(new(0, Block.YDelta, 0), 2.6f, 1, 0.5f));
        Clink.Play();
        _sparks.Burst(8);
        Body.PunchScale(new(0.2f, -0.3f, 0.2f), 0.4f, vibrato: 5);
    }

    /// <summary>It springs up and lets its stone go.</summary>
    public void Leap(Action<Node> letGo)
    {
        IsLeaving = true;
        this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.For(
                Give(() =>
                {
                    Feedbacks.Instance.GemCollect.Play();
                    _sparks.Burst(16);
                    _stone.MoveTo(Place + new Vector3(0, 1.3f, 0), 0.25f).Eased(Ease.OutQuad).OnComplete(() => letGo(_stone));
                })
            );
            Leave();
        }
    }

    // Turns on by two facets, so that light runs over it.
    protected override void Breathe()
    {
        base.Breathe();
        _stone.Find<Model>()?.RotateBy(new(0, 2 * Facet, 0), 0.5f).Eased(Ease.InOutSine);
    }

    static Node Polished()
    {
        var stone = Stone();
        stone.Add(new Model { Mesh = Glint });
        return stone;
    }
}
