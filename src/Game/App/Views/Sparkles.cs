using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>White and golden sparks that fly apart on a canvas, where something has been reached.</summary>
public sealed class Sparkles() : Particles(Sparks)
{
    static readonly Spray Sparks = new()
    {
        Picture = new Twinkle(),
        Colors = [Color.White, Color.Rgb(0xFFE27A)],
        Life = (0.4f, 0.8f),
        Spread = 180,
        Speed = (200, 700),
        Gravity = default,
        Size = (30, 74),
    };
}
