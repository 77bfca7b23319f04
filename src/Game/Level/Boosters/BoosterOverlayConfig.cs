using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <param name="TopColor">At the upper edge of the screen; it fades into the other.</param>
readonly record struct OverlayColor(Color TopColor, Color BottomColor);

/// <summary>Boosters wear other colours in each of the first worlds that the player builds, and then keep the last ones.</summary>
static class BoosterOverlayConfig
{
    static readonly OverlayColor[] Colors =
    [
        new(Color.Rgb(0x7B52E0), Color.Rgb(0xA07BFF)),
        new(Color.Rgb(0xC2419B), Color.Rgb(0xEE78C2)),
        new(Color.Rgb(0x2F63D8), Color.Rgb(0x5E9BFF)),
        new(Color.Rgb(0x0F8791), Color.Rgb(0x35BDBB)),
        new(Color.Rgb(0xD06A1B), Color.Rgb(0xFFA24A)),
        new(Color.Rgb(0x4A3FB0), Color.Rgb(0x776CE6)),
    ];

    /// <param name="worlds">How many he has built, with a part of the next one.</param>
    public static OverlayColor GetColor(float worlds) => Colors[(int)Math.Clamp(worlds, 0, Colors.Length - 1)];
}
