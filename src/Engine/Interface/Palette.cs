using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>The colours of one kind of surface, and of what is written on it.</summary>
public sealed record Tone(Color Top, Color Bottom, Color Lip, Color Ink, Color? Outline = null)
{
    /// <summary>Letters for this surface; coloured ones give them an outline of their own hue.</summary>
    public TextStyle Text(float size) => new(size, Ink) { Outline = Outline };

    /// <summary>A surface in a colour that belongs to something else, as to a world.</summary>
    public static Tone Of(Color color) =>
        new(
            Color.Mix(color, Color.White, 0.32f),
            color,
            Color.Mix(color, Color.Black, 0.34f),
            Color.White,
            Color.Mix(color, Color.Black, 0.46f)
        );

    internal static Tone Rgb(uint top, uint bottom, uint lip, uint ink, uint? outline = null) =>
        new(Color.Rgb(top), Color.Rgb(bottom), Color.Rgb(lip), Color.Rgb(ink), outline is { } edge ? Color.Rgb(edge) : null);
}

/// <summary>Every colour of the interface.</summary>
public sealed record Palette
{
    /// <summary>The colours in use. A theme puts its own here before it builds its screens.</summary>
    public static Palette Current { get; set; } = new();

    public Tone Card { get; init; } = Tone.Rgb(0xFFFFFF, 0xE6ECFF, 0xB9C4F2, 0x3A2C77);

    /// <summary>What lies on a card: amounts, lines of a list.</summary>
    public Tone Inlay { get; init; } = Tone.Rgb(0xDDE4FF, 0xE9EEFF, 0xC0CAF4, 0x4A3A99);

    public Tone Dark { get; init; } = Tone.Rgb(0x4D3F9E, 0x5B4BB5, 0x382C80, 0xFFFFFF);

    /// <summary>The one thing to do on a screen.</summary>
    public Tone Green { get; init; } = Tone.Rgb(0x8BE89F, 0x3CC463, 0x23893F, 0xFFFFFF, 0x1E7537);

    public Tone Blue { get; init; } = Tone.Rgb(0x8DBBFF, 0x3D8BFF, 0x2361C4, 0xFFFFFF, 0x1D4FA3);

    /// <summary>Titles, and what cannot be taken back.</summary>
    public Tone Red { get; init; } = Tone.Rgb(0xFF8297, 0xF4485E, 0xB92B45, 0xFFFFFF, 0x8E1F38);

    /// <summary>Rewards and videos.</summary>
    public Tone Yellow { get; init; } = Tone.Rgb(0xFFDF7E, 0xFFB92E, 0xCB8A00, 0xFFFFFF, 0x9C6500);

    /// <summary>What stands out among white cards, such as the best offer.</summary>
    public Tone Violet { get; init; } = Tone.Rgb(0xBD92FF, 0x9156EC, 0x6731BD, 0xFFFFFF, 0x5A2BAE);

    public Tone Teal { get; init; } = Tone.Rgb(0x7FE6DF, 0x22BDC0, 0x12868F, 0xFFFFFF, 0x0F6F78);

    /// <summary>What cannot be pressed now.</summary>
    public Tone Off { get; init; } = Tone.Rgb(0xD5D8E8, 0xB4B8D0, 0x8A8EAB, 0xFFFFFF, 0x74789A);

    /// <summary>Titles on a card.</summary>
    public Color Heading { get; init; } = Color.Rgb(0x5A4BA8);

    /// <summary>Symbols on a card.</summary>
    public Color Symbol { get; init; } = Color.Rgb(0x6C63C9);

    /// <summary>Where bars fill and knobs run.</summary>
    public Color Groove { get; init; } = Color.Rgb(0xC3CBF0);

    /// <summary>The same on dark surfaces and on the sky.</summary>
    public Color DarkGroove { get; init; } = Color.Rgb(0x4A3D96);

    public Color Dimmer { get; init; } = Color.Rgb(0x1C0E46, 0.65f);

    public Color Rays { get; init; } = Color.Rgb(0xFFFFFF, 0.12f);
}
