/*
 * Holds the content of one album as fixed data: twelve sets of nine cards, each card with the key
 * of its name, its stars, a function that makes its picture and, for some, the golden quality. The
 * functions are handed over uncalled, so listing a card does not yet build its model. When one
 * runs, it calls Face for an animal's face or Seen for a whole thing, or it takes an Icon that
 * another class already offers. The Seen overloads for meshes and figures only prepare their thing
 * and pass it on, until the one for nodes makes the portrait.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using TessaSort.Offers;
using TessaSort.Social;
using TessaSort.Toys;
using static TessaSort.Engine.Pictures.Color;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>
/// The first album: what there is to meet in the game, and on its islands. Its cards are known by their names' keys, so these stay; the toy on a
/// card may be a better one tomorrow.
/// </summary>
static class ToyTown
{
    /// <summary>
    /// The order matters. SetData takes the card at Count / 2 as its best, with nine cards the
    /// fifth, and there each set has its only five stars. Without ToyBarn the farm would have
    /// eight, and the one at index 4 would be ToySunflower with a single star instead of ToySheep.
    /// Each set has three cards of one star, two of two, two of three and one each of four and
    /// five; gold is found only on a fifth card. A claim is kept by the set's Id, its place in the
    /// album, so a set put in between would move the claims of those behind it.
    /// </summary>
    public static CollectionData Album { get; } =
        new(
            CollectionType.Artisan,
            [ArtisanCollection, GrandArtisanCollection],
            new(
                ToySetFarm,
                new(ToyBarn, 1, static () => Seen(Fields.Barn(), 24, 30)),
                new(
                    ToyWindmill,
                    2,
                    static () =>
                        Seen(
                            new Node
                            {
                                Children = [new Model { Mesh = Sights.Mill, Color = Rgb(0xFF9CA8) }, new Model { Mesh = Sights.Sails }],
                            },
                            24
                        )
                ),
                new(ToyCow, 3, static () => Seen(Fields.Cow(), 26, 34)),
                new(ToyTractor, 2, static () => Seen(Fields.Tractor(), 28, 34)),
                new(ToySheep, 5, static () => Face(Faces.Sheep())),
                new(ToySunflower, 1, static () => Seen(Fields.Sunflower(), 24)),
                new(ToyNest, 3, static () => Seen(new BirdNestHex(3, isFirstCracked: false), 50)),
                new(ToyHayBales, 1, static () => Seen(Fields.HayBales(), 30, 24)),
                new(ToyPiggy, 4, static () => Seen(new Piggy { Fullness = 0.5f }, 24, -38))
            ),
            new(
                ToySetBakery,
                new(ToyCupcake, 1, static () => Seen(Sweets.Cupcake(), 30)),
                new(ToyToaster, 2, static () => Seen(new ToasterHex(), 48)),
                new(ToyMacarons, 3, static () => Seen(Sweets.Macarons(), 30, 20)),
                new(ToyKettle, 2, static () => Seen(new KettleHex(static () => false), 46)),
                new(ToyGingerMan, 5, static () => Seen(Sweets.GingerMan(), 20), CardQuality.Golden),
                new(ToyDoughnut, 1, static () => Seen(Sweets.Doughnut(), 50)),
                new(ToyPizzaOven, 3, static () => Seen(Canals.PizzaOven(), 28, 20)),
                new(ToyIceCream, 1, static () => Seen(Sweets.IceCream(), 24)),
                new(ToyFountain, 4, static () => Seen(Sweets.ChocolateFountain(), 30))
            ),
            new(
                ToySetFunFair,
                new(ToyBalloons, 1, static () => Seen(Fair.Balloons(), 20)),
                new(ToyCarousel, 3, static () => Seen(Fair.Carousel(), 26)),
                new(ToyPopcorn, 1, static () => Seen(new PopcornMakerHex(3, 6), 44)),
                new(ToyTeaCups, 2, static () => Seen(Fair.TeaCups(), 36)),
                new(ToyFerrisWheel, 5, static () => Seen(Fair.FerrisWheel(), 14, 20)),
                new(ToySlide, 2, static () => Seen(Fair.SlideTower(), 24, 20)),
                new(ToyLuckyWheel, 3, static () => SpinWheelToy.Icon),
                new(ToyRockets, 1, static () => Seen(new FireCrackerHex(3), 40)),
                new(ToyDragonRide, 4, static () => Seen(Fair.DragonRide(), 30, 20))
            ),
            new(
                ToySetHarbour,
                new(ToyAnchor, 1, static () => Seen(Harbour.Anchor(), 26)),
                new(ToyLighthouse, 3, static () => Seen(Harbour.Lighthouse(), 18)),
                new(ToyBuoy, 1, static () => Seen(Harbour.Buoy(), 26)),
                new(ToySailBoat, 2, static () => Seen(Harbour.SailBoat(), 18, 24)),
                new(ToyWhale, 5, static () => Seen(Harbour.Whale(), 26, 34), CardQuality.Golden),
                new(ToyDuck, 1, static () => Seen(Harbour.Duck(), 34, 30)),
                new(ToyClam, 3, static () => Seen(new ClamHex(), 50)),
                new(ToySandCastle, 2, static () => Seen(Surf.SandCastle(), 30, 20)),
                new(ToyTurtle, 4, static () => Seen(Surf.SurfTurtle(), 30, 30))
            ),
            new(
                ToySetZoo,
                new(ToyFrog, 1, static () => Face(Faces.Frog())),
                new(ToyMonkey, 3, static () => Face(Faces.Monkey())),
                new(ToyChick, 1, static () => Face(Faces.Chick())),
                new(ToyPanda, 2, static () => Face(Faces.Panda())),
                new(ToyLion, 5, static () => Face(Faces.Lion())),
                new(ToyKoala, 2, static () => Face(Faces.Koala())),
                new(ToyElephant, 3, static () => Face(Faces.Elephant())),
                new(ToyCat, 1, static () => Face(Faces.Cat())),
                new(ToyAxolotl, 4, static () => Face(Faces.Axolotl()))
            ),
            new(
                ToySetForest,
                new(ToyBlossom, 1, static () => Seen(Gardens.CherryTree(), 20)),
                new(ToyFox, 3, static () => Face(Faces.Fox())),
                new(ToyToadstool, 1, static () => Seen(Tales.Toadstool(), 34)),
                new(ToyMole, 2, static () => MoleHex.Icon),
                new(ToyDeer, 5, static () => Face(Faces.Deer()), CardQuality.Golden),
                new(ToyTreeHouse, 2, static () => Seen(Camp.TreeHouse(), 22, 20)),
                new(ToyBear, 3, static () => Face(Faces.Bear())),
                new(ToyFir, 1, static () => Seen(Plants.Fir, 16)),
                new(ToyOwl, 4, static () => Face(Faces.Owl()))
            ),
            new(
                ToySetSnow,
                new(ToyLantern, 1, static () => Seen(Snows.Lantern(), 24)),
                new(ToyIgloo, 3, static () => Seen(Snows.Igloo(), 30, 24)),
                new(ToySnowFir, 1, static () => Seen(Snows.SnowFir(), 18)),
                new(ToySledge, 2, static () => Seen(Snows.Sledge(), 34, 34)),
                new(ToySnowman, 5, static () => Seen(Snows.Snowman(), 22)),
                new(ToyCampfire, 2, static () => Seen(Snows.Campfire(), 34)),
                new(ToyCabin, 3, static () => Seen(Snows.LogCabin(), 24, 30)),
                new(ToySnowPeak, 1, static () => Seen(Gardens.SnowPeak(), 22)),
                new(ToyPenguin, 4, static () => Seen(Snows.Penguin(), 26))
            ),
            new(
                ToySetSpace,
                new(ToyCrystals, 1, static () => Seen(Moons.Crystals(), 28)),
                new(ToyRover, 3, static () => Seen(Moons.Rover(), 28, 34)),
                new(ToyPlanet, 1, static () => Seen(Moons.Planet(), 20)),
                new(ToyMoonGarden, 2, static () => Seen(Moons.Garden(), 26, 20)),
                new(ToyAlien, 5, static () => Seen(Moons.Alien(), 24), CardQuality.Golden),
                new(ToySunPanel, 1, static () => Seen(Moons.SunPanel(), 30, 24)),
                new(ToySaucer, 3, static () => Seen(Moons.Saucer(), 24)),
                new(ToyDrone, 2, static () => DroneHex.Icon),
                new(ToyRocket, 4, static () => Seen(Moons.Rocket(), 22, 20))
            ),
            new(
                ToySetPirates,
                new(ToyCrates, 1, static () => Seen(Harbour.Crates(), 30, 24)),
                new(ToyTreasure, 3, static () => Seen(Corsairs.TreasureChest(), 30, 24)),
                new(ToyPalm, 1, static () => Seen(Harbour.Palm(), 22)),
                new(ToySkullRock, 2, static () => Seen(Corsairs.SkullRock(), 24)),
                new(ToyOctopus, 5, static () => Seen(Corsairs.Octopus(), 34)),
                new(ToyBarrel, 1, static () => Seen(Harbour.Barrel(), 28)),
                new(ToyGem, 3, static () => GemHex.Icon),
                new(ToyCannon, 2, static () => Seen(Corsairs.Cannon(), 28, 40)),
                new(ToyPirateShip, 4, static () => Seen(Corsairs.PirateShip(), 18, 26))
            ),
            new(
                ToySetDesert,
                new(ToyCactus, 1, static () => Seen(Sands.Cactus(), 28)),
                new(ToyCamel, 4, static () => Seen(Sands.Camel(), 24, 34)),
                new(ToyTent, 1, static () => Seen(Sands.Tent(), 28)),
                new(ToyCarpet, 2, static () => Seen(Sands.Carpet(), 40, 24)),
                new(ToySphinx, 5, static () => Seen(Nile.Sphinx(), 24, 34), CardQuality.Golden),
                new(ToyPyramid, 2, static () => Seen(Nile.GreatPyramid(), 26, 24)),
                new(ToyMummy, 3, static () => Seen(Nile.Mummy(), 22)),
                new(ToyObelisk, 1, static () => Seen(Nile.Obelisk(), 18, 24)),
                new(ToyCrocodile, 3, static () => Seen(Nile.Crocodile(), 34, 34))
            ),
            new(
                ToySetJourneys,
                new(ToyScooter, 1, static () => Seen(Canals.Scooter(), 24, 30)),
                new(ToySteam, 3, static () => Seen(Prairie.SteamEngine(), 26, 34)),
                new(ToyTaxi, 1, static () => Seen(Skyline.Taxi(), 28, 34)),
                new(ToyCaravan, 2, static () => Seen(Camp.Caravan(), 26, 34)),
                new(ToyJumbo, 5, static () => Seen(Airfield.Jumbo(), 30, 34)),
                new(ToyBus, 1, static () => Seen(London.Bus(), 26, 34)),
                new(ToyHelicopter, 3, static () => Seen(Airfield.Helicopter(), 26, 34)),
                new(ToyGondola, 2, static () => Seen(Canals.Gondola(), 28, 34)),
                new(ToyAirship, 4, static () => Seen(Airfield.Airship(), 20, 30))
            ),
            new(
                ToySetTales,
                new(ToyBook, 1, static () => Seen(Tales.OpenBook(), 40, 20)),
                new(ToyFrogKing, 3, static () => Seen(Tales.FrogKing(), 28)),
                new(ToyBeanstalk, 1, static () => Seen(Tales.Beanstalk(), 18)),
                new(ToyWoodenHorse, 2, static () => Seen(Hellas.WoodenHorse(), 24, 34)),
                new(ToyDragon, 5, static () => Face(Faces.Dragon()), CardQuality.Golden),
                new(ToyPalace, 2, static () => Seen(Bosporus.Palace(), 22, 20)),
                new(ToyMushroomHouse, 3, static () => Seen(Tales.MushroomHouse(), 26)),
                new(ToyDoll, 1, static () => DollHex.Icon),
                new(ToyCoach, 4, static () => Seen(Tales.PumpkinCoach(), 24, 30))
            )
        );

    /// <summary>
    /// For cards that show an animal's face, as all those of the zoo do. It takes no tilt or turn,
    /// so the faces look out of their cards in the same way, and a change here reaches every one of
    /// them, from the sheep to the dragon. An animal that is to be seen whole, such as the cow or
    /// the camel, goes through Seen instead and brings its own angles.
    /// </summary>
    static Portrait Face(Mesh animal) => Faces.Seen(animal, reach: 0);

    /// <summary>
    /// A mesh is only a shape, so it gets a new Model around it, which is a node and thus leads to
    /// the overload for nodes, not back to this one. The model keeps its default colour. A thing of
    /// several meshes, or one with a tint, has to build its node itself, as the windmill does with
    /// its pink mill and its sails.
    /// </summary>
    static Portrait Seen(Mesh mesh, float tilt, float turn = 0) => Seen(new Model { Mesh = mesh }, tilt, turn);

    /// <summary>
    /// Stand makes of the figure something that another overload can take, and the angles go on
    /// unchanged. They mean the same in all overloads: tilt goes to the portrait, while turn swings
    /// the thing about its upright axis and is 0 when left out. So the barn with 24 and 30 is
    /// turned to one side, the piggy with 24 and -38 to the other, and the sunflower with 24 alone
    /// is not turned. The turn sits on a new node around the thing, so angles that the thing has of
    /// its own are kept and add to it.
    /// </summary>
    static Portrait Seen(Figure figure, float tilt, float turn = 0) => Seen(figure.Stand(), tilt, turn);

    // The thing turns, not the viewer, and so the light always comes from the upper left.
    static Portrait Seen(Node thing, float tilt, float turn = 0) => new(new Node { Angles = new(0, turn, 0), Children = [thing] }, tilt);
}
