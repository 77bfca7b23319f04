using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;
using static TessaSort.Meta.MetaWorldRewardChestName;

namespace TessaSort.Meta;

/// <summary>All islands in the order in which they are built. New ones go to the end of the row.</summary>
static class NormalMetaWorlds
{
    public static readonly MetaWorldData[] All =
    [
        World("harbour", MetaWorldPleasantLighthouse, 0x3D9BF0, Chest_10, 60, 120, 60, 130, 70, 90, 250, 180, 40) with
        {
            IsAddressable = false,
        },
        World("camping", MetaWorldCozyCamping, 0x7450CC, Chest_10, 60, 70, 90, 100, 130, 150, 170, 210, 220),
        World("themepark", MetaWorldFunThemePark, 0xF09A1E, Chest_20, 60, 80, 100, 140, 180, 230, 280, 330),
        World("japan", MetaWorldZenlikeJapan, 0x3FA88C, Chest_20, 80, 110, 150, 180, 210, 250, 290, 330),
        World("london", MetaWorldCentralLondon, 0x2FA083, Chest_20, 90, 120, 150, 160, 210, 280, 360, 430),
        World("egypt", MetaWorldAncientEgypt, 0x2C66D9, Chest_20, 100, 130, 180, 190, 220, 320, 400, 460),
        World("paris", MetaWorldMagnifiqueParis, 0x8A63E0, Chest_40, 100, 140, 170, 200, 290, 360, 440, 500),
        World("beach", MetaWorldTropicalBeach, 0xF09A1E, Chest_40, 110, 140, 180, 230, 280, 370, 480, 610),
        World("farm", MetaWorldHarvestTown, 0x3D9BF0, Chest_40, 630, 130, 520, 170, 200, 390, 130, 430),
        World("west", MetaWorldOldWestFrontier, 0x8448E0, Chest_40, 100, 140, 210, 290, 350, 460, 580, 670),
        World("aero", MetaWorldAeroHub, 0x2F6BEA, Chest_40, 120, 160, 220, 320, 380, 480, 600, 720),
        World("lodge", MetaWorldFrostFiesta, 0x6C7CE8, Chest_60, 810, 250, 210, 410, 450, 350, 410, 310),
        World("hellas", MetaWorldTimelessHellenic, 0x2F74EE, Chest_60, 130, 170, 280, 300, 380, 450, 810, 880),
        World("cove", MetaWorldShadowCoveIsle, 0x1FA6A8, Chest_60, 260, 150, 810, 460, 350, 810, 610, 150),
        World("turkiye", MetaWorldEnchantingTurkiye, 0xD9487E, Chest_60, 180, 250, 290, 360, 470, 540, 800, 910),
        World("buses", MetaWorldBusRendezous, 0xF09A1E, Chest_80, 140, 210, 270, 370, 500, 660, 800, 1050),
        World("italy", MetaWorldSerenadeItalia, 0xF09A1E, Chest_80, 160, 260, 300, 370, 440, 650, 930, 1090),
        World("moon", MetaWorldMartianVista, 0x5B3FB5, Chest_80, 620, 310, 430, 500, 240, 550, 1010, 740),
        World("liberty", MetaWorldLandOfLiberty, 0x5B63F0, Chest_100, 150, 220, 290, 360, 440, 560, 680, 820, 1080),
        World("storybook", MetaWorldStorybookGrove, 0xB75FE2, Chest_200, 150, 220, 320, 420, 590, 810, 1010, 1280),
    ];

    static MetaWorldData World(
        string name,
        LocalizationKeywords keyword,
        uint banner,
        MetaWorldRewardChestName chest,
        params int[] costs
    ) => new(name, keyword, costs) { MetaBannerColor = Color.Rgb(banner), ChestName = chest };
}
