/*
 * Holds the colours and hats of the event's piñatas, one set for each theme, and picks the set for
 * a theme. GetCurrentThemeInfo hands out shared instances, so the meshes and portraits that a toy
 * has made once stay with it for later views.
 */
using TessaSort.App;
using TessaSort.Engine.Pictures;

namespace TessaSort.LiveOps;

/// <summary>All looks that the event has.</summary>
public static class PinataThemesConfig
{
    /// <summary>
    /// The toys stand in the order of filling, and GetCheckPoint wraps round: a fifth piñata, index
    /// 4, looks like the first. A toy needs all seven colours, as its head reads Papers[6].
    /// </summary>
    public static PinataThemesInfo DefaultTheme { get; } =
        new(
            GameEventTheme.Default,
            new PinataToy(0xF4485E, 0xFFC62E, 0x43C968, 0x34D0DE, 0x3D8BFF, 0xA45CF0, 0xFF7FB0),
            new PinataToy(0xFF7FB0, 0xFF5C8D, 0xFF8A5C, 0xFFB347, 0xFFD95E, 0xFF8A5C, 0xF4485E) { Hat = PinataHats.Party },
            new PinataToy(0x8A6CF0, 0x3D8BFF, 0x34B8F0, 0x34D0DE, 0x5FE0B4, 0x43C968, 0x3D8BFF) { Hat = PinataHats.Sombrero },
            new PinataToy(0xA45CF0, 0xFFC62E, 0xFFE07A, 0xFFC62E, 0xF59A23, 0xF4485E, 0xFFC62E) { Hat = PinataHats.Crown }
        );

    static readonly PinataThemesInfo[] ThemesInfo =
    [
        new(
            GameEventTheme.Halloween,
            new PinataToy(0x7A3FD0, 0xFF8A1F, 0xFFB02E, 0xFF8A1F, 0x7A3FD0, 0x4A3D96, 0x8BD94A),
            new PinataToy(0x8BD94A, 0x43C968, 0x7A3FD0, 0x5A38C4, 0x43C968, 0x8BD94A, 0xFF8A1F) { Hat = PinataHats.Witch },
            new PinataToy(0xFF8A1F, 0xF4F0FF, 0xD8D0F8, 0xF4F0FF, 0xB8A8F0, 0x7A3FD0, 0xFF8A1F) { Hat = PinataHats.Party },
            new PinataToy(0xFFC62E, 0x4A3D96, 0x7A3FD0, 0xFF8A1F, 0xFFC62E, 0x7A3FD0, 0xFFC62E) { Hat = PinataHats.Crown }
        )
        {
            // These replace the defaults of the record, which DefaultTheme keeps.
            Sky = (Color.Rgb(0x3A2480), Color.Rgb(0x8A4BC8), Color.Rgb(0xFF9D5C)),
            Ground = Color.Rgb(0x8A5CE0),
        },
    ];

    /// <summary>What has no look of its own has the usual one.</summary>
    public static PinataThemesInfo GetCurrentThemeInfo(GameEventTheme eventTheme) =>
        Array.Find(ThemesInfo, theme => theme.EventTheme == eventTheme) ?? DefaultTheme;
}
