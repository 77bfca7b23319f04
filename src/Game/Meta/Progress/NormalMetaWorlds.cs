/*
 * Lists each island with its colours, its chest and the cost of its objects, and derives from the
 * place in that list whether a chest also holds cards. The rows are built once through World,
 * which turns plain numbers into a MetaWorldData. HasCards then looks a world up in All: japan at
 * index 3 has cards, london at 4 has none, egypt at 5 has them again. A world that is not in the
 * list gets index -1 and so no cards.
 */
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;
using static TessaSort.Meta.MetaWorldRewardChestName;

namespace TessaSort.Meta;

/// <summary>All islands in the order in which they are built. New ones go to the end of the row.</summary>
static class NormalMetaWorlds
{
    /// <summary>
    /// The place of a row matters: one put in between would shift the later ones by an index and so
    /// swap which of them have cards. MetaUniverse falls back on index 0 when another world cannot
    /// be loaded. Each number after the chest is the cost of one object, so harbour has nine that
    /// cost 1000 together. MetaUniverse.Make logs an error when the island does not accept these
    /// costs.
    /// </summary>
    public static readonly MetaWorldData[] All =
    [
        World("harbour", MetaWorldPleasantLighthouse, 0x3D8BFF, 0xEBF8FF, Chest_10, 60, 120, 60, 130, 70, 90, 250, 180, 40) with
        {
            IsAddressable = false,
        },
        World("camping", MetaWorldCozyCamping, 0x8E5BE0, 0xFFE2CB, Chest_10, 60, 70, 90, 100, 130, 150, 170, 210, 220),
        World("themepark", MetaWorldFunThemePark, 0xF4567E, 0xFFFBE8, Chest_20, 60, 80, 100, 140, 180, 230, 280, 330),
        World("japan", MetaWorldZenlikeJapan, 0xE2504C, 0xFFFAF1, Chest_20, 80, 110, 150, 180, 210, 250, 290, 330),
        World("london", MetaWorldCentralLondon, 0xD94862, 0xEBFBF6, Chest_20, 90, 120, 150, 160, 210, 280, 360, 430),
        World("egypt", MetaWorldAncientEgypt, 0x2F78E8, 0xE2F5FF, Chest_20, 100, 130, 180, 190, 220, 320, 400, 460),
        World("paris", MetaWorldMagnifiqueParis, 0x9A5BE8, 0xFFE8ED, Chest_40, 100, 140, 170, 200, 290, 360, 440, 500),
        World("beach", MetaWorldTropicalBeach, 0xFF7A45, 0xFFFBE4, Chest_40, 110, 140, 180, 230, 280, 370, 480, 610),
        World("farm", MetaWorldHarvestTown, 0x43B04E, 0xFFFAE4, Chest_40, 630, 130, 520, 170, 200, 390, 130, 430),
        World("west", MetaWorldOldWestFrontier, 0xC9603A, 0xFFDCCE, Chest_40, 100, 140, 210, 290, 350, 460, 580, 670),
        World("aero", MetaWorldAeroHub, 0x2F6BEA, 0xDDF6FF, Chest_40, 120, 160, 220, 320, 380, 480, 600, 720),
        World("lodge", MetaWorldFrostFiesta, 0x5B7BEA, 0xFBE9F4, Chest_60, 810, 250, 210, 410, 450, 350, 410, 310),
        World("hellas", MetaWorldTimelessHellenic, 0x2F6FEA, 0xE9F8FF, Chest_60, 130, 170, 280, 300, 380, 450, 810, 880),
        World("cove", MetaWorldShadowCoveIsle, 0x1FA6A8, 0xE6F9DF, Chest_60, 260, 150, 810, 460, 350, 810, 610, 150),
        World("turkiye", MetaWorldEnchantingTurkiye, 0xD9487E, 0xFFE9D3, Chest_60, 180, 250, 290, 360, 470, 540, 800, 910),
        World("buses", MetaWorldBusRendezous, 0xFF8A2E, 0xFFEBEA, Chest_80, 140, 210, 270, 370, 500, 660, 800, 1050),
        World("italy", MetaWorldSerenadeItalia, 0x3FA86A, 0xFFFBE8, Chest_80, 160, 260, 300, 370, 440, 650, 930, 1090),
        World("moon", MetaWorldMartianVista, 0x6A4AD8, 0xD6C6F1, Chest_80, 620, 310, 430, 500, 240, 550, 1010, 740),
        World("liberty", MetaWorldLandOfLiberty, 0x4F5FE0, 0xFFE4E2, Chest_100, 150, 220, 290, 360, 440, 560, 680, 820, 1080),
        World("storybook", MetaWorldStorybookGrove, 0xA24FD8, 0xFFECF5, Chest_200, 150, 220, 320, 420, 590, 810, 1010, 1280),
    ];

    /// <summary>From the fourth one on, every second one has cards in its chest, too.</summary>
    public static bool HasCards(MetaWorldData world) => Array.IndexOf(All, world) is >= 3 and var index && index % 2 == 1;

    /// <summary>
    /// Both colours are uint, so swapping them still compiles: the first is for the banner, the
    /// second for the bar of the main menu. The number behind the chest's name serves as an index
    /// into the reward lists of MetaWorldRewardsSystem.
    /// </summary>
    static MetaWorldData World(
        string name,
        LocalizationKeywords keyword,
        uint banner,
        uint bar,
        MetaWorldRewardChestName chest,
        params int[] costs
    ) =>
        new(name, keyword, costs)
        {
            MetaBannerColor = Color.Rgb(banner),
            MainMenuBarColor = new() { BackgroundColor = Color.Rgb(bar) },
            ChestName = chest,
        };
}
