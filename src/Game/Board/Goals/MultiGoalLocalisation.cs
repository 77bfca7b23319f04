/*
 * Pairs the names of special cell states with two localisation keywords each, a title and then a
 * description, and hands the finished rows to the inherited name table when an instance is built.
 * The ids come from nameof, so they are plain strings that follow a renamed CellState member at
 * compile time, while an id written out as text elsewhere would not. No state has two rows.
 * Related states are often covered by a single row: GemBox is listed but not Gem, SnakeTail but
 * not SnakeBody, and Kettle but neither Cloud nor Steam. Lookups go through the base class, and
 * the class adds only the choice of the description.
 */
using TessaSort.App;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Board;

/// <summary>What special cells are called when the player meets them for the first time, and how he deals with them. Things that belong together have one name.</summary>
public sealed class MultiGoalLocalisation()
    : NameTable<MultiGoalsLocalisationInfo>([
        new(nameof(CellState.Wood), GameHudGoalWoodTitle, GameHudGoalWoodDescription),
        new(nameof(CellState.Ice), GameHudGoalIceTitle, GameHudGoalIceDescription),
        new(nameof(CellState.Grass), GameHudGoalGrassTitle, GameHudGoalGrassDescription),
        new(nameof(CellState.Cost), MultiGoalsLockedSlotTitle, MultiGoalsLockedSlotDescription),
        new(nameof(CellState.LockHighRise), MultiGoalsLockedStackTitle, MultiGoalsLockedStackDescription),
        new(nameof(CellState.Camera), GameHudGoalCameraTitle, GameHudGoalCameraDescription),
        new(nameof(CellState.FridgeCan), MultiGoalsFridgeTitle, MultiGoalsFridgeDescription),
        new(nameof(CellState.WaitingCellStack), MultiGoalsWaitingTitle, MultiGoalsWaitingDescription),
        new(nameof(CellState.FireCracker), MultiGoalsFireCrackerTitle, MultiGoalsFireCrackerDescription),
        new(nameof(CellState.Toaster), MultiGoalsToasterTitle, MultiGoalsToasterDescription),
        new(nameof(CellState.CarParking), MultiGoalsCarParkingTitle, MultiGoalsCarParkingDescription),
        new(nameof(CellState.Curtain), MultiGoalsCurtainTitle, MultiGoalsCurtainDescription),
        new(nameof(CellState.Playpen), MultiGoalsPlaypenTitle, MultiGoalsPlaypenDescription),
        new(nameof(CellState.GemBox), MultiGoalsGemboxTitle, MultiGoalsGemboxDescription),
        new(nameof(CellState.Honey), MultiGoalsHoneyTitle, MultiGoalsHoneyDescription),
        new(nameof(CellState.HoneyTrap), MultiGoalsHoneyTrapTitle, MultiGoalsHoneyTrapDescription),
        new(nameof(CellState.SnakeTail), MultiGoalsCarpetTitle, MultiGoalsCarpetDescription),
        new(nameof(CellState.BirdNest), MultiGoalsBirdNestTitle, MultiGoalsBirdNestDescription),
        new(nameof(CellState.Pearl), MultiGoalsPearlTitle, MultiGoalsPearlDescription),
        new(nameof(CellState.Doll), MultiGoalsDollTitle, MultiGoalsDollDescription),
        new(nameof(CellState.DroneHandler), MultiGoalsDroneTitle, MultiGoalsDroneDescription),
        new(nameof(CellState.GeneratorNuts), MultiGoalsGeneratorNutsTitle, MultiGoalsGeneratorNutsDescription),
        new(nameof(CellState.RainbowLauncher), MultiGoalsRainbowLauncherTitle, MultiGoalsRainbowLauncherDescription),
        new(nameof(CellState.Jelly), MultiGoalsJellyTitle, MultiGoalsJellyDescription),
        new(nameof(CellState.Bloom), MultiGoalsBloomTitle, MultiGoalsBloomDescription),
        new(nameof(CellState.SeedBox), MultiGoalsSeedBoxTitle, MultiGoalsSeedBoxDescription),
        new(nameof(CellState.CupboardPrimary), MultiGoalsCupboardTitle, MultiGoalsCupboardDescription),
        new(nameof(CellState.Safe), MultiGoalsSafeTitle, MultiGoalsSafeDescription),
        new(nameof(CellState.BoxingGlove), MultiGoalsBoxingGloveTitle, MultiGoalsBoxingGloveDescription),
        new(nameof(CellState.Dice), MultiGoalsDiceTitle, MultiGoalsDiceDescription),
        new(nameof(CellState.Kettle), MultiGoalsKettleTitle, MultiGoalsKettleDescription),
        new(nameof(CellState.PopcornMaker), MultiGoalsPopcornTitle, MultiGoalsPopcornDescription),
        new(nameof(CellState.TeslaTower), MultiGoalsTeslaTitle, MultiGoalsTeslaDescription),
        new(nameof(CellState.Mole), MultiGoalsMoleTitle, MultiGoalsMoleDescription),
        new(nameof(CellState.SoilBomb), MultiGoalsSoilBombTitle, MultiGoalsSoilBombDescription),
        new(nameof(CellState.CandyMachine), MultiGoalsCandyTitle, MultiGoalsCandyDescription),
        new(nameof(CellState.Drill), MultiGoalsDrillTitle, MultiGoalsDrillDescription),
        new(nameof(CellState.Rabbit), MultiGoalsRabbitTitle, MultiGoalsRabbitDescription),
    ])
{
    // Leaves the search to the inherited GetText and passes a selector that takes
    // DescriptionMessage from a row, so this method decides only which text of the row is wanted.
    // The id has to be spelled like the CellState member: "Ice" belongs to the row with
    // GameHudGoalIceDescription, and "SnakeTail" to the one with MultiGoalsCarpetDescription,
    // whose keyword does not resemble the id. An id such as "SnakeBody" has no row here, which is
    // why the caller brings a defaultText along.
    public string GetDescText(string id, string defaultText) => GetText(id, info => info.DescriptionMessage, defaultText);
}
