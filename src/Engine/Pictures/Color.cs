namespace TessaSort.Engine.Pictures;

/// <summary>A colour with straight alpha, each part from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <summary>A colour as designers write it: 0xRRGGBB.</summary>
    public static Color Rgb(uint value, float alpha = 1) =>
        new((value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f, alpha);

    /// <summary>How light it seems to the eye, from 0 to 1.</summary>
    public float Brightness => 0.3f * R + 0.59f * G + 0.11f * B;

    /// <summary>The same thing's side away from the light: darker, and richer rather than greyer.</summary>
    public Color Shaded() => new(R * (0.53f + 0.25f * R), G * (0.53f + 0.25f * G), B * (0.53f + 0.25f * B), A);

    public Color Fade(float alpha) => this with { A = A * alpha };

    public static Color Mix(Color from, Color to, float share) =>
        new(
            float.Lerp(from.R, to.R, share),
            float.Lerp(from.G, to.G, share),
            float.Lerp(from.B, to.B, share),
            float.Lerp(from.A, to.A, share)
        );

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Four bytes in memory order r, g, b, a.</summary>
    public uint ToBytes() => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    public static Color FromBytes(uint bytes) =>
        new((bytes & 255) / 255f, (bytes >> 8 & 255) / 255f, (bytes >> 16 & 255) / 255f, (bytes >> 24) / 255f);

    public Color Premultiplied() => new(R * A, G * A, B * A, A);

    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
