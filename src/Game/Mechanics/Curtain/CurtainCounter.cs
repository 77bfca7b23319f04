/*
 * Shows the number a curtain still wants. The constructor builds a coloured tile with a symbol, or
 * a medal when no type is required, and sets the first number. From then on CountDown lowers it,
 * with a tick, sparks and a bump. TileOf makes the small tiles that the cell state throws at it.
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

/// <summary>How many tiles a curtain still wants, on a tile of their colour, or on a golden one when it takes all.</summary>
sealed class CurtainCounter : MechanicHex
{
    // Who looks down on it reads it.
    const float LeanBack = -24;
    /// <summary>
    /// Scale of a thrown tile when it sets out; the thrower shrinks it further on the way.
    /// </summary>
    const float FlyingSize = 0.36f;

    static readonly FeedbackPlayer Count = new(() => Effects.Tick("E5"));

    static readonly Mesh Rim = Part(() => new MeshBuilder().Add(Shape.HexTile(0.56f, 0.12f, 0.14f, 0.05f), Cream, at: new(0, 0.06f, 0)));
    /// <summary>
    /// White, so that one mesh serves for every type; the model that shows it brings the colour. It
    /// is narrower than the rim, which stays visible around it.
    /// </summary>
    static readonly Mesh Face = Part(() =>
        new MeshBuilder().Add(Shape.HexTile(0.47f, 0.18f, 0.12f, 0.04f), Color.White, at: new(0, 0.06f, 0))
    );

    static readonly Mesh Medal = Part(() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.5f, 0.12f, 0.05f), Gold, at: new(0, 0.06f, 0))
            .Add(Shape.Cylinder(0.4f, 0.17f, 0.03f), Color.Rgb(0xFFE28A), at: new(0, 0.06f, 0))
    );

    static readonly Spray Sparks = new()
    {
        Colors = [Color.White, Cream],
        Size = (0.1f, 0.22f),
        Speed = (2, 4),
        Life = (0.3f, 0.5f),
    };

    /// <summary>
    /// Turned by 90 degrees to lie flat on the tile, and a child of Body, so it leans and bumps
    /// along.
    /// </summary>
    readonly Sprite _text = new() { Position = new(0, 0.26f, 0), Angles = new(90, 0, 0) };
    readonly Particles _sparks = new(Sparks) { Position = new(0, 0.1f, 0.6f) };
    readonly TextStyle _style;
    int _number;
    Tween? _bump;

    public CurtainCounter(int number, HexType color)
        : base(shadow: 0)
    {
        Body.Angles = new(LeanBack, 0, 0);
        if (color == HexType.None)
        {
            _style = new(50, Color.Rgb(0x7A4A12));
            Body.Add(new Model { Mesh = Medal });
        }
        else
        {
            var style = BlockColorConfig.StyleOf(color);
            _style = new(52, Color.White) { Outline = style.NumberColor };
            Body.Add(new Model { Mesh = Rim });
            Body.Add(new Model { Mesh = Face, Color = style.Color });
            Body.Add(new ColorSymbol(color, 0.95f, hasTile: true) { Position = new(0, 0, -0.98f) });
        }
        Body.Add(_text);
        Body.Add(_sparks);
        // Comes last, because the setter draws with the style chosen above.
        Number = number;
    }

    int Number
    {
        get => _number;
        set
        {
            _number = value;
            // Each new number needs a new picture. 99 keeps the style's own size of 50 or 52,
            // while 100 is drawn at 38; the outline stays.
            _text.Picture = new Lettering($"{value}", value < 100 ? _style : _style with { Size = 38 });
        }
    }

    /// <summary>A tile that was cleared, on its way here.</summary>
    public static Node TileOf(HexType type, Vector3 place) =>
        new Model
        {
            Mesh = Pieces.Tile,
            Color = BlockColorConfig.StyleOf(type).Color,
            Position = place with { Y = 1 },
            Scale = new(FlyingSize),
        };

    /// <summary>
    /// Does not stop at zero by itself; the caller limits what it passes.
    /// </summary>
    public void CountDown(int tiles)
    {
        Number -= tiles;
        Count.Play();
        _sparks.Burst(3);
        // Tiles can land 0.08 seconds apart and a bump lasts 0.2, so one often cuts off another.
        // Without the reset to full size the next would start from a scale caught halfway, and the
        // counter could stay too large or small.
        _bump?.Stop();
        Body.Scale = Vector3.One;
        _bump = Body.PunchScale(new(0.18f), 0.2f, vibrato: 4);
    }
}
