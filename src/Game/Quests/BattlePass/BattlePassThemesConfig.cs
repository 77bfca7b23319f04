/*
 * Holds the fixed table of looks from which a battle pass season is dressed, and chooses the place
 * in it that counts now. The table is built once, when the class is first used, but its meshes are
 * handed over as functions, so none is made until a picture, a frame or a key is asked for.
 * Callers get an index from GetIndex and read ThemesList with it. Both lean on the order of the
 * entries, since a place in the list doubles as a month. Hills, Snow and Sea build the backgrounds
 * that follow a common pattern, and the other entries spell out their own.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Toys;
using static TessaSort.App.GameEventTheme;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>The seasons of a year, January first.</summary>
public static class BattlePassThemesConfig
{
    /// <summary>
    /// Handed as the first value to every scene here, whether an entry builds it itself or goes
    /// through Hills, Snow or Sea, so a change reaches all twelve seasons at once. The toys are
    /// placed by fixed distances from the lower edge and don't follow it, so look at their places
    /// again after changing this.
    /// </summary>
    const float Height = 650;

    /// <summary>
    /// The order is a rule: the entry at index 0 serves month 1 and the one at index 11 serves
    /// month 12, so there must be twelve, and moving one moves its season to another month. Each
    /// entry keeps its pictures once they are made, and as the same entries are given out each
    /// time, nothing is drawn up twice. Every list of toys needs at least one, because the first is
    /// also the season's art for invitations.
    /// </summary>
    public static IReadOnlyList<BattlePassTheme> ThemesList { get; } =
    [
        new(Default, BattlePassSkiSummitTxt, BattlePassSkiGogglesTxt)
        {
            // This colour also makes the season's frame, together with a mix of itself and white
            // at one half. What an entry leaves out keeps its default: here the tone stays blue
            // and the key is seen at a tilt of 70. A toy's numbers are X, Y, size, turn and foot,
            // so the snowman stands in the middle, 74 up, 300 large and turned by 14, with a foot
            // of 0.08.
            Ground = Color.Rgb(0x6FA8F5),
            MakeKey = SeasonKeys.Goggles,
            Scene = Snow(0x5FA8F5, 0xB5DCFF, 0xF3F8FF),
            Toys =
            [
                new(Snows.Snowman, 0, 74, 300, 14),
                new(() => Sights.House, 420, 100, 300, 32),
                new(() => Plants.Fir, -480, 70, 320),
                new(() => Plants.Fir, -290, 130, 190),
                new(() => Plants.Fir, 220, 150, 150),
            ],
        },
        new(Valentine, BattlePassValentinesTxt, BattlePassValentinesCollectableTxt)
        {
            Ground = Color.Rgb(0xFF8FB0),
            Tone = Palette.Current.Red,
            MakeKey = Treasures.Heart,
            Scene = Hills(0xFF9AC2, 0xFFC9DC, 0xFFEFE6, 0xF9B3CF, 0xF58FB8, 0xFFD3E2, 0xFFB7CF),
            Toys =
            [
                new(SeasonToys.BigHeart, 0, 60, 310, 0),
                new(() => Plants.PinkTree, -470, 80, 330),
                new(() => Plants.PinkTree, 470, 90, 300),
                new(() => Gift.Box, 250, 60, 150, 24),
                new(() => Plants.PinkTree, -270, 150, 170),
            ],
        },
        new(KoiSerenity, BattlePassKoiTxt, BattlePassKoiCollectionTxt)
        {
            Ground = Color.Rgb(0x4FC3D9),
            Tone = Palette.Current.Teal,
            MakeKey = SeasonKeys.Koi,
            Scene = new(
                Height,
                new(0.44f, 30, 620, 0xA8D8B0, 0x7CC79A),
                new(0.66f, 4, 90, 0x58D0E0, 0x2FA8C8),
                new(0.9f, 8, 400, 0x8FDC8A, 0x62C46F)
            )
            {
                Sky = (0xFFB9A0, 0xFFD9C2, 0xFFF3E2),
            },
            Toys =
            [
                new(Gardens.ShrineGate, 0, 96, 330, 0),
                new(() => Plants.PinkTree, -470, 80, 350),
                new(() => Plants.GreenTree, 480, 80, 300),
                new(() => Sights.Duck, 270, 40, 130, 40),
                new(() => Plants.Bush, -230, 40, 120),
            ],
        },
        new(Easter, BattlePassWhisker, BattlePassEggs)
        {
            Ground = Color.Rgb(0x8FDC8A),
            Tone = Palette.Current.Green,
            MakeKey = SeasonKeys.Egg,
            Scene = Hills(0x7FC8FF, 0xC9EBFF, 0xFFF6DC, 0xA9E39A, 0x86D67E, 0xBDEB9B, 0x8FDC7A),
            Toys =
            [
                new(SeasonToys.Rabbit, 0, 60, 320, 12),
                new(() => Plants.PinkTree, -480, 90, 320),
                new(() => Sights.Windmill, 450, 110, 320, 20),
                new(SeasonKeys.Egg, 230, 50, 120, 30),
                new(() => Plants.Bush, -250, 50, 130),
            ],
        },
        new(BlossomAvenue, BattlePassBlossomAvenueTxt, BattlePassBlossomFlowerTxt)
        {
            Ground = Color.Rgb(0xF7A3D0),
            Tone = Palette.Current.Violet,
            MakeKey = SeasonKeys.Blossom,
            Scene = Hills(0x9AB8FF, 0xDCCBFF, 0xFFE6F0, 0xB5DFA0, 0x8FCF8A, 0xCDEBA5, 0x9ADB86),
            Toys =
            [
                new(SeasonToys.Fountain, 0, 60, 300, 0),
                new(() => Plants.PinkTree, -450, 60, 390),
                new(() => Plants.PinkTree, 450, 60, 390, 80),
                new(() => Plants.PinkTree, -240, 160, 210),
                new(() => Plants.PinkTree, 240, 160, 210, 80),
            ],
        },
        new(SunshineSoiree, BattlePassSunshineSoireeTxt, BattlePassSunflowerTxt)
        {
            Ground = Color.Rgb(0x7FC8FF),
            MakeKey = SeasonKeys.Sunflower,
            Scene = Hills(0x4FB0FF, 0xA9DDFF, 0xFFF0C2, 0xE9D46A, 0xB9CF5E, 0xA5DB6B, 0x74C45A),
            Toys =
            [
                new(() => Sights.Windmill, 0, 110, 320, 24),
                new(SeasonToys.TallSunflower, -440, 30, 370, 10),
                new(SeasonToys.TallSunflower, 450, 30, 350, -10),
                new(SeasonToys.TallSunflower, -250, 60, 230, 0),
                new(SeasonToys.TallSunflower, 260, 60, 220, 0),
            ],
        },
        new(BeachPass, BattlePassBeach, BattlePassShells)
        {
            Ground = Color.Rgb(0x58D0F2),
            MakeKey = SeasonKeys.Shell,
            Scene = Sea(0x56B8FF, 0xBDEBFF, 0xFFF3D6),
            Toys =
            [
                new(Surf.SandCastle, -40, 78, 310, 16, 0.1f),
                new(Harbour.Palm, -470, 70, 380, 10, 0.02f),
                new(Surf.Sunshade, 430, 120, 340, 0, 0.03f),
                new(Surf.BeachBall, 250, 84, 140, 20, 0.05f),
                new(() => Sights.Duck, -250, 84, 130, 30, 0.12f),
            ],
        },
        new(VoyageSymphony, BattlePassVoyageSymphonyTxt, BattlePassAnchorTxt)
        {
            Ground = Color.Rgb(0x62B8F5),
            MakeKey = Harbour.LyingAnchor,
            Scene = new(
                Height,
                new(0.56f, 5, 120, 0x2E9BEF, 0x3FB2F5),
                new(0.7f, 8, 170, 0x45BFF5, 0x58D0F2),
                new(0.88f, 11, 230, 0x62DAEE, 0x8FEDEB)
            )
            {
                Sky = (0x6FA0FF, 0xFFC9B0, 0xFFE9C2),
                LightAt = new(-260, 0.5f),
            },
            Toys =
            [
                new(Harbour.SailBoat, 0, 96, 340, 14, 0.1f),
                new(() => Harbour.Lighthouse().Body, 460, 110, 360),
                new(Harbour.Palm, -480, 90, 340, 10, 0.02f),
                new(Harbour.SailBoat, -270, 210, 120, 14),
                new(() => Sights.Duck, 250, 60, 120, 30, 0.12f),
            ],
        },
        new(StarlitCamping, BattlePassStarlitCampingTxt, BattlePassLogsTxt)
        {
            Ground = Color.Rgb(0x6C7BE8),
            Tone = Palette.Current.Violet,
            MakeKey = SeasonKeys.Logs,
            KeyTilt = 28,
            Scene = new(
                Height,
                new(0.5f, 34, 540, 0x4A5FB8, 0x3E4FA0),
                new(0.7f, 20, 700, 0x3F8A86, 0x2F7A78),
                new(0.84f, 10, 900, 0x56A878, 0x3F8F68)
            )
            {
                Sky = (0x2C2A78, 0x5A4BB5, 0xB08AE8),
                Light = 0xFFF3C2,
                LightAt = new(360, 0.24f),
                HasStars = true,
            },
            Toys =
            [
                new(Camp.RidgeTent, -20, 70, 340, 18),
                new(() => Plants.Fir, -480, 70, 350),
                new(() => Plants.Fir, 480, 80, 330),
                new(Snows.Campfire, 270, 50, 180),
                new(() => Plants.Fir, -300, 150, 200),
            ],
        },
        new(Halloween, BattlePassJackoLanternTxt, BattlePassPumpkinTxt)
        {
            Ground = Color.Rgb(0x8A5CE0),
            Tone = Palette.Current.Violet,
            MakeKey = () => SeasonToys.Pumpkin,
            KeyTilt = 28,
            Scene = new(Height, new(0.54f, 34, 600, 0x6A3FA8, 0x5A3490), new(0.74f, 16, 760, 0x7A4AA8, 0x58307E))
            {
                Sky = (0x3A2480, 0x8A4BC8, 0xFF9D5C),
                Light = 0xFFE9A0,
                HasStars = true,
            },
            Toys =
            [
                new(SeasonToys.Lantern, 0, 60, 310, 6),
                new(() => Sights.House, 440, 110, 330, 32),
                new(() => Plants.Fir, -480, 80, 340),
                new(SeasonToys.Lantern, -250, 60, 160, -16),
                new(() => SeasonToys.Pumpkin, 230, 50, 130),
            ],
        },
        new(AerialOdyssey, BattlePassAerialOdysseyTxt, BattlePassAirBalloonsTxt)
        {
            Ground = Color.Rgb(0x8FB4FF),
            MakeKey = () => Sights.Balloon,
            KeyTilt = 16,
            Scene = Hills(0x5A8CF5, 0xA5C8FF, 0xFFE0C2, 0xD9B36A, 0xC99A54, 0xE0A85A, 0xC98748),
            Toys =
            [
                new(() => Sights.Balloon, 0, 110, 350, 16),
                new(() => Sights.Balloon, -420, 190, 260, 40),
                new(() => Sights.Balloon, 430, 150, 290, -10),
                new(() => Plants.GreenTree, -300, 40, 150),
                new(() => Sights.House, 240, 40, 150, 32),
            ],
        },
        new(Christmas, BattlePassChristmasTxt, BattlePassChristmasCollectionTxt)
        {
            Ground = Color.Rgb(0x43B58A),
            Tone = Palette.Current.Green,
            MakeKey = SeasonKeys.Bauble,
            Scene = Snow(0x2F3F96, 0x7A6CD0, 0xFFC9D6) with { Light = 0xFFF3C2, LightAt = new(390, 0.22f), HasStars = true },
            Toys =
            [
                new(SeasonToys.DressedFir, 0, 70, 340),
                new(Snows.Snowman, 440, 70, 320, 20),
                new(() => Sights.House, -440, 100, 320, 32),
                new(() => Gift.Box, 200, 50, 140, 24),
                new(() => Gift.Box, -200, 50, 120, -20),
            ],
        },
    ];

    /// <summary>That of the month, unless the schedule asks for another one.</summary>
    public static int GetIndex(GameEventTheme asked)
    {
        // Default means that nothing special is asked for, yet the January entry carries it too.
        // Searching for it would find index 0 and show January all year, so it is turned into -1
        // before the search. Any other theme gives the first entry that bears it, as Halloween
        // gives 9, or -1 if none does. The list is copied because FindIndex belongs to List.
        int index = asked == Default ? -1 : ThemesList.ToList().FindIndex(theme => theme.Theme == asked);
        // Months run from 1 to 12 and indices from 0 to 11, so December gives 11, the Christmas
        // entry. A theme without an entry ends here as well, instead of failing. The month is read
        // from the server's time at each call, so two calls around the turn of a month can differ;
        // keep the index where one season must stay.
        return index >= 0 ? index : ServerTime.Now.Month - 1;
    }

    /// <summary>
    /// Seven colours of the same type stand in a row, so the compiler won't notice two that are
    /// swapped: three for the sky from the top down, then two for the far layer and two for the
    /// near one. For Valentine the far layer gets 0xF9B3CF and 0xF58FB8. The shapes are the same
    /// for all callers, so a change to them alters five seasons.
    /// </summary>
    static SeasonScene Hills(uint top, uint middle, uint bottom, uint far, uint farLow, uint near, uint nearLow) =>
        new(Height, new(0.56f, 30, 640, far, farLow), new(0.76f, 16, 900, near, nearLow)) { Sky = (top, middle, bottom) };

    /// <summary>
    /// Only the sky differs between callers; the three layers of snow are fixed and end in the
    /// whitest. Each call makes a new scene, and Christmas adds its light and stars to a copy by
    /// "with", so January keeps its plain sky.
    /// </summary>
    static SeasonScene Snow(uint top, uint middle, uint bottom) =>
        new(
            Height,
            new(0.5f, 46, 520, 0xC9DCFF, 0xB5CCF8),
            new(0.66f, 24, 760, 0xE3EDFF, 0xCFDFFF),
            new(0.82f, 12, 980, 0xFFFFFF, 0xE6EEFF)
        )
        {
            Sky = (top, middle, bottom),
        };

    /// <summary>
    /// The first three layers have the same colours as the water of VoyageSymphony. The white
    /// fourth repeats the 11 and 300 of the yellowish fifth and differs in place only by 0.735
    /// against 0.76, so change those numbers in both to keep the two outlines alike.
    /// </summary>
    static SeasonScene Sea(uint top, uint middle, uint bottom) =>
        new(
            Height,
            new(0.52f, 0, 100, 0x2E9BEF, 0x3FB2F5),
            new(0.6f, 5, 130, 0x45BFF5, 0x58D0F2),
            new(0.66f, 7, 190, 0x62DAEE, 0x8FEDEB),
            new(0.735f, 11, 300, 0xFFFFFF, 0xFFFFFF),
            new(0.76f, 11, 300, 0xFFE9B5, 0xFFD896)
        )
        {
            Sky = (top, middle, bottom),
        };
}
