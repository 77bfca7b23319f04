using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Social;

/// <summary>The colours of a league.</summary>
/// <param name="Gradient">The sky over its table.</param>
/// <param name="Panel">What its table lies on.</param>
/// <param name="Ribbon">What its name stands on.</param>
sealed record LeaguesBannerInfo(Gradient Gradient, Tone Panel, Tone Ribbon)
{
    static readonly LeaguesBannerInfo[] All =
    [
        Of(0xFFB48A, 0xFFC9A6, 0xFFE4CC, 0xD98F68, 0xC27750, 0x97563A),
        Of(0x8FAAEE, 0xB3C6FA, 0xDFE7FF, 0x8298E0, 0x6C82CE, 0x4F66B0),
        Of(0x7FB8FF, 0xA9B6FF, 0xD3B4FF, 0x8F7BF2, 0x7C6BE0, 0x5B4BB5),
        Of(0xFF9298, 0xFFB0AE, 0xFFD2C2, 0xDB5A74, 0xC2425E, 0x932B46) with
        {
            Ribbon = Palette.Current.Violet,
        },
        Of(0x5C97FF, 0x8AB6FF, 0xC2DAFF, 0x4F80EA, 0x3C6AD4, 0x274CA6),
        Of(0x6FD8EC, 0xA0EAF2, 0xD6F8F4, 0x35B4C6, 0x259BAE, 0x17768A),
        Of(0x4A35B8, 0x8A5CE6, 0x63D9C4, 0x6A4AD2, 0x5638B8, 0x3D248F),
    ];

    /// <summary>Others may have a newer game with more leagues.</summary>
    public static LeaguesBannerInfo GetBannerInfoAtIndex(int league) => All[Math.Clamp(league, 0, All.Length - 1)];

    static LeaguesBannerInfo Of(uint top, uint middle, uint bottom, uint panel, uint low, uint lip) =>
        new(new(Rgb(top), Rgb(middle), Rgb(bottom)), new(Rgb(panel), Rgb(low), Rgb(lip), White), Palette.Current.Red);
}
