using TessaSort.Engine.Pictures;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Economy;

/// <summary>The colours that solid things share, so that any two of them look like one set.</summary>
static class Paints
{
    public static readonly Color Ink = Rgb(0x3A2C77);
    public static readonly Color Cream = Rgb(0xFFF4E4);
    public static readonly Color Gold = Rgb(0xFFC02B);
    public static readonly Color LightGold = Rgb(0xFFE07A);
    public static readonly Color DeepGold = Rgb(0xF29A0C);
    public static readonly Color Red = Rgb(0xF4485E);
    public static readonly Color Pink = Rgb(0xFF8297);
    public static readonly Color Green = Rgb(0x43C968);
    public static readonly Color LightGreen = Rgb(0xC6F7B4);
    public static readonly Color Blue = Rgb(0x3D8BFF);
    public static readonly Color LightBlue = Rgb(0xBFE0FF);
    public static readonly Color Purple = Rgb(0xA45CF0);
    public static readonly Color DeepPurple = Rgb(0x5A38C4);
    public static readonly Color LightWood = Rgb(0xE8A562);

    /// <summary>From red to purple, and pink as the eighth.</summary>
    public static readonly IReadOnlyList<Color> Rainbow =
    [
        Red,
        Rgb(0xFF9A2E),
        Rgb(0xFFD23E),
        Rgb(0x3CC46B),
        Rgb(0x34C6E0),
        Blue,
        Purple,
        Rgb(0xFF7FB0),
    ];
}
