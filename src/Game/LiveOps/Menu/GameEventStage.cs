/*
 * Builds the backdrop of an event's popups in layers: a window onto the sky, faint rays within it,
 * a round floor and the toy with its shadow. The constructor takes its size from the sky and adds
 * the layers from back to front, ending with Stand. After that, Stand can add more pictures with a
 * shadow, and Strew adds loose ones without. The floor's picture is static, so one serves for all
 * stages.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.LiveOps;

/// <summary>The window of an event's popups: its toy on a round stage, under its own sky.</summary>
public sealed class GameEventStage : Widget
{
    static readonly Picture Floor = new Portrait(
        new MeshBuilder()
            .Add(Shape.Cylinder(3.1f, 0.5f, 0.14f), Rgb(0x7A5CE8))
            .Add(Shape.Ring(2.86f, 0.2f), Rgb(0xFFC02B), at: new(0, 0.38f, 0))
            .Add(Shape.Cylinder(2.76f, 0.56f, 0.08f), Rgb(0xFFE9F3))
            .AddAround(14, Shape.Ball(0.11f), Rgb(0xFFE07A), at: new(3.06f, 0.14f, 0))
            .Build(),
        White,
        24
    );

    /// <param name="size">How large the toy is.</param>
    /// <param name="place">Its foot, counted from the middle of the lower edge.</param>
    public GameEventStage(Niche sky, Picture toy, float size, Vector2 place)
    {
        Size = sky.Size;
        var window = Add(new Showcase(sky, 760));
        window.Add(
            new Widget
            {
                Offset = new(0, 30),
                Size = new(900),
                Picture = new Rays(),
                Color = White.Fade(0.2f),
            }
        );
        Put(Floor, 720, new(0, -222));
        Stand(toy, size, place);
    }

    /// <summary>Puts something on its floor.</summary>
    public void Stand(Picture picture, float size, Vector2 place)
    {
        // The shadow is added before the picture, to lie beneath it, and grows with it: a size of
        // 400 gives a spot of 360 by 120, moved 20 right and 40 up from the foot.
        Add(
            new Widget
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f),
                Offset = place + new Vector2(0.05f, 0.1f) * size,
                Size = new Vector2(0.9f, 0.3f) * size,
                Picture = new Spot(0.1f),
                Color = Rgb(0x2A1C6B, 0.36f),
            }
        );
        Put(picture, size, place);
    }

    /// <summary>Lets small things fly about the toy.</summary>
    public void Strew(Picture picture, params ReadOnlySpan<(float X, float Y, float Size, float Turn)> places)
    {
        // Each place gets a widget of its own around the same picture; an empty list adds nothing.
        foreach (var (x, y, size, turn) in places)
            Add(
                new Widget
                {
                    Offset = new(x, y),
                    Angles = new(0, 0, turn),
                    Size = new(size),
                    Picture = picture,
                }
            );
    }

    void Put(Picture picture, float size, Vector2 place) =>
        Add(
            new Widget
            {
                Anchor = Anchor.Bottom,
                Offset = place,
                Size = new(size),
                Picture = picture,
            }
        );
}
