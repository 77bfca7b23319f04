/*
 * Draws a button's surface and, on top of it, a symbol scaled to a fixed height.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Screens;

/// <summary>A white symbol on a round button, as a picture of that button.</summary>
public sealed record RoundIcon(Art Symbol, Tone Tone) : Picture
{
    const float SymbolSize = 62;

    static readonly Vector2 Whole = new(108);

    public override Vector2 Size => Whole;

    public override void Draw(SKCanvas canvas)
    {
        new Surface(Whole.Y, 50, Tone.Top, Tone.Bottom, Tone.Lip) { Lip = 8, Shadow = 0 }.Draw(canvas);
        float zoom = SymbolSize / Symbol.Size.Y;
        // The lip takes 8 from the height, so the symbol is centred on the face above it: (108 - 8
        // - 62) / 2 = 19. Moving comes before scaling, or the offset would be scaled too.
        canvas.Translate((Whole.X - zoom * Symbol.Size.X) / 2, (Whole.Y - 8 - SymbolSize) / 2);
        canvas.Scale(zoom);
        Symbol.Draw(canvas);
    }
}
