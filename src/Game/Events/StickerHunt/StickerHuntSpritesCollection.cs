/*
 * Holds the fixed table that gives each sticker its size in cells and a recipe for its picture.
 * The place in the table becomes the number by which runs, pages and the grid know a sticker.
 * Looks are functions, so listing the catalogue builds no toy; a sticker calls its own when its
 * sprite is first read, and keeps the result.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Toys;

namespace TessaSort.Events;

/// <summary>
/// The catalogue of stickers: toys that the game has anyway. Their places are kept with a player's run, so new ones stand at the end; what a
/// sticker shows may change. A run needs some 2 of 6 cells, 7 of 4, 6 of 3, 6 of 2 and 2 of 1.
/// </summary>
public static class StickerHuntSpritesCollection
{
    /// <summary>
    /// Removing or moving a row renumbers those behind it, and kept runs would then point at other
    /// toys. A changed size would no longer match the coordinates that a run has kept for a piece
    /// already dealt.
    /// </summary>
    static readonly (int Width, int Height, Func<Portrait> Look)[] All =
    [
        (3, 2, () => Seen("DragonRide", 24, 20)),
        (2, 2, () => Seen("Cupcake", 26)),
        (2, 2, () => Seen("Octopus", 24)),
        (1, 3, () => Seen("Lighthouse", 14)),
        (3, 1, () => Seen("Crocodile", 26, 20)),
        (1, 2, () => Seen("Rocket", 14)),
        (1, 2, () => Seen("PhoneBox", 14, 16)),
        (2, 2, () => Seen("FerrisWheel", 12, 14)),
        (1, 1, () => Seen(new Model { Mesh = Gift.Box }, 30, 24)),
        (3, 2, () => Seen("Bus", 18, 24)),
        (2, 2, () => Seen("MushroomHouse", 20)),
        (1, 3, () => Seen("IceCream", 14)),
        (3, 1, () => Seen("Canoe", 30, 14)),
        (2, 1, () => Seen("Airship", 10, 10)),
        (1, 2, () => Seen("Balloons", 14)),
        (2, 2, () => Seen("FlamingoRing", 34, 24)),
        (1, 1, () => Seen("GingerMan", 14)),
        (2, 2, () => Seen("PumpkinCoach", 22, 24)),
        (1, 3, () => Seen("Lady", 12, 10)),
        (2, 2, () => Seen("Poodle", 20, 20)),
        (3, 1, () => Seen("LuggageTrain", 22, 10)),
        (2, 1, () => Seen("Saucer", 16)),
        (1, 2, () => Seen("Guard", 12, 10)),
        (2, 2, () => Seen("GreatWave", 16, 10)),
        (3, 2, () => Seen("SteamEngine", 16, 66)),
        (1, 1, () => Seen("Duck", 30, 30)),
        (2, 2, () => Seen("Camel", 18, 30)),
        (1, 3, () => Seen("CandyCane", 10)),
        (2, 1, () => Seen("Jumbo", 16)),
        (1, 2, () => Seen("IronTower", 12, 16)),
        (2, 2, () => Seen("FrogKing", 20, 16)),
        (3, 2, () => Seen("Whale", 20, 80)),
        (2, 2, () => Seen("Carousel", 18)),
        (1, 2, () => Seen("Owl", 14)),
        (1, 1, () => Seen("Doughnut", 20)),
        (2, 2, () => Seen("Alien", 18, 16)),
        (1, 3, () => Seen("ClockTower", 12, 16)),
        (3, 2, () => Seen("Helicopter", 18, 60)),
        (2, 2, () => Seen("SandCastle", 20, 16)),
        (2, 1, () => Seen("Planet", 14)),
        (1, 1, () => Seen("GrinningPumpkin", 20)),
        (1, 1, () => Seen("Snowman", 14)),
        (2, 1, () => Seen("Gondola", 24, 20)),
        (1, 1, () => Seen("LittleRex", 16, 24)),
        (1, 2, () => Seen("Cactus", 14)),
        (1, 1, () => Seen("TreasureChest", 24, 20)),
        (2, 1, () => Seen("Carpet", 30, 20)),
        (1, 1, () => Seen("Drum", 24)),
        (1, 2, () => Seen("Lollipop", 12)),
        (1, 2, () => Seen("Sunflower", 14)),
    ];

    /// <summary>
    /// Static fields are set in the order they are written, so this must stay below the table it
    /// reads. Numbers begin at 1 because 0 in the grid means a card with nothing below it.
    /// </summary>
    public static IReadOnlyList<StickerHuntSticker> Stickers { get; } =
    [.. All.Select(static (one, index) => new StickerHuntSticker(index + 1, one.Width, one.Height, one.Look))];

    /// <summary>
    /// Type 1 reads index 0. Type 0, a negative one or one past the end gives null and does not
    /// throw.
    /// </summary>
    public static StickerHuntSticker? GetStickerFromType(int type) => Stickers.ElementAtOrDefault(type - 1);

    static Portrait Seen(string toy, float tilt, float turn = 0) => Seen(ToyShelf.Find(toy).Stand(), tilt, turn);

    /// <summary>
    /// The turn goes on a node around the thing, so angles that the thing has itself are not
    /// overwritten.
    /// </summary>
    static Portrait Seen(Node thing, float tilt, float turn = 0) => new(new Node { Angles = new(0, turn, 0), Children = [thing] }, tilt);
}
