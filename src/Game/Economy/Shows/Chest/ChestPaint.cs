/*
 * Picks the six colours from which Chest builds the meshes of its body and lid, which it then
 * keeps for each type.
 */
using TessaSort.Engine.Pictures;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Economy;

/// <summary>What a chest is made of.</summary>
sealed record ChestPaint(Color Wall, Color Slat, Color Floor, Color Trim, Color LightTrim, Color Stone)
{
    /// <summary>
    /// The colours go by position, so two in the wrong order still compile. Default, and any value
    /// without a line of its own, gets the last set instead of an exception.
    /// </summary>
    public static ChestPaint Of(ChestType type) =>
        type switch
        {
            ChestType.Bronze => new(Rgb(0x3FB08F), Rgb(0x2F8F78), Rgb(0x1F5F5A), Rgb(0xD98447), Rgb(0xF7BE8C), Rgb(0xFFE2B8)),
            ChestType.Silver => new(Rgb(0x4F8DF5), Rgb(0x3B72D6), Rgb(0x2A4C9E), Rgb(0xCBD5F2), White, LightBlue),
            ChestType.Gold => new(Rgb(0xE8405C), Rgb(0xC22E4C), Rgb(0x8A1E3C), Gold, LightGold, Rgb(0x34D0DE)),
            ChestType.Grand => new(Rgb(0xFFB21C), Rgb(0xEC8E0C), Rgb(0xB0600A), Rgb(0xFFD35A), Rgb(0xFFF3C4), Red),
            _ => new(Rgb(0xC9793F), Rgb(0xA85D2C), Rgb(0x7A3E22), Gold, LightGold, Purple),
        };
}
