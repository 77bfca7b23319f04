using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A big cut stone on its tip.</summary>
sealed class GemHex : PrizeHex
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

    public GemHex()
        : base(Polished(), Sparks) { }

    protected override FeedbackPlayer Landing => Clink;

    protected override FeedbackPlayer Leaping => Feedbacks.Instance.GemCollect;

    /// <summary>One that lies about among others.</summary>
    public static Node Stone() => new() { Angles = new(Slant, 0, 0), Children = [new Model { Mesh = Cut }] };

    // Turns on by two facets, so that light runs over it.
    protected override void Breathe()
    {
        base.Breathe();
        Prize.Find<Model>()?.RotateBy(new(0, 2 * Facet, 0), 0.5f).Eased(Ease.InOutSine);
    }

    static Node Polished()
    {
        var stone = Stone();
        stone.Position = new(0, 0, -0.4f);
        stone.Add(new Model { Mesh = Glint });
        return stone;
    }
}
