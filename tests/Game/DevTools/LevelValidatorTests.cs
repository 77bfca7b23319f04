/*
 * Tests the rules that a level must keep, from three sides. The shipped levels must pass without
 * an error, while small boards drawn as text go through DrawnLevel.Of and must give a certain
 * message or none. LevelValidatorSystem does the checking and returns IsLevelValid together with
 * its ValidationLogs, for errors or for warnings, as Validate is asked. LevelFaults.Of is tested
 * apart, since it gives the designer a list of sentences in other words.
 */
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine.Nodes;

namespace TessaSort.Tests.DevTools;

public sealed class LevelValidatorTests
{
    [Fact]
    public void Every_level_of_the_game_keeps_all_rules()
    {
        // Each faulty level is collected with its log, so that one run names all of them and does
        // not stop at the first.
        var faults =
            from file in Directory.GetFiles(Assets.PathOf("levels"), "*.json", SearchOption.AllDirectories)
            let validation = new LevelValidatorSystem(LevelConfig.FromFile(file)!).Validate(ValidationType.Error)
            where !validation.IsLevelValid
            select $"{Path.GetFileName(file)}: {validation.ValidationLogs}";
        Assert.Empty(faults);
    }

    /// <summary>
    /// In each row come the board, the goals and a part of the expected message, or null for a
    /// level without faults. A bar parts rows of the board, and also goals. For example, Grass2,
    /// Grass1 and SeedBox3 count 1 + 1 + 3 = 5. The wrong-goal messages differ in their order: for
    /// Grass, FridgeCan and Jelly the goal comes first and then the board's count, but for Wood,
    /// HoneyTrap and Rabbit the board's count comes first. So "Wood 1" with two Wood cells reads
    /// "Expected 2, got 1)".
    /// </summary>
    [Theory]
    // Two layers on one cell are one goal, each pouch of a crate another.
    [InlineData("Grass2 Grass1 SeedBox3 . .", "Grass 5", null)]
    [InlineData("Grass2 Grass1 SeedBox3 . .", "Grass 6", "Grass's goal is wrong. Expected 6, got 5.")]
    [InlineData("Grass1 .", "Red 5", "Grass's goal missing.")]
    [InlineData("Wood1 . Curtain5>Wood2", "Wood 1|AnyColor 9", "Wood's goal is wrong. Expected 2, got 1)")]
    [InlineData("Wood1 Wood0 .", "Wood 2", "Wood's goal is wrong. Expected 1, got 2)")]
    [InlineData("FridgeCan3 . FridgeCan9", "FridgeCan 12", "FridgeCan's goal is wrong. Expected 12, got 9.")]
    [InlineData("HoneyTrap1 . .", "HoneyTrap 2", "HoneyTrap's goal is wrong. Expected 1, got 2)")]
    [InlineData("HoneyTrap1 . Honey3", "HoneyTrap 2|Honey 1", null)]
    [InlineData("Rabbit2 . Rabbit2{'SequenceID':1}", "Rabbit 2", "Rabbit's goal is wrong. Expected 1, got 2)")]
    [InlineData("BirdNest3 . . BirdNest4", "BirdNest 4", null)]
    [InlineData("PopcornMaker9 Popcorn1 . Popcorn1", "Popcorn 5", null)]
    [InlineData(". .", "Camera 3", "Need atleast one cell of Camera on grid.")]
    [InlineData(". .", "Red 3|Red 4", "Duplicate goal types found in level goals.")]
    [InlineData(". .", "Red 0", "Goal target cannot be zero.")]
    [InlineData(". .", "Red -5", "Goal target cannot be negative.")]
    [InlineData(". . Gramophone", "Red 3", "The game has no Gramophone.")]
    [InlineData(". . Curtain5>Cloud", "Red 3", "The game has no Cloud.")]
    [InlineData(". . SnakeBody2/1 SnakeTail4/2", "Snake 1", "SnakeBody needs its SnakeTail.")]
    [InlineData(
        ". . SnakeBody1/1 SnakeBody1/1 SnakeTail3/1 .",
        "Snake 1",
        "SnakeBody at (0, 2) lies apart: no part beside it has 3 clears."
    )]
    [InlineData("Candy2|Candy2|CandyMachine1 . .", "Candy 4", null)]
    [InlineData("Candy2|.|CandyMachine1 . .", "Candy 2", "Candy at (2, 0) lies in no straight line with its CandyMachine.")]
    [InlineData(". . CandyMachine1 .", "Red 3", "CandyMachine needs its Candy.")]
    [InlineData(". . DronePad2/1 . DroneHandler4/1", "Drone 1", null)]
    [InlineData(". . DronePad2/1 .", "Red 3", "DronePad needs its DroneHandler.")]
    [InlineData(". . WaitingCell20 .", "Red 30", "WaitingCell needs its WaitingCellStack.")]
    [InlineData(". .", "FireCracker 3", "Nothing in the level counts for the goal FireCracker.")]
    [InlineData("1 2", "Red 3", "No Placeable Cell Found")]
    [InlineData(". . - .", "Red 3", "Open Cell at (0, 3) has no open neighbors.")]
    [InlineData(". . Cost80", "AnyColor 60", "Cost requires target to be greater than goal")]
    [InlineData(". . - FireCracker2", "Red 3", "FireCracker Not a Single Neighbor Exist")]
    [InlineData(". . - Wood1 Wood1", "Wood 2", "Wood Not a Single Neighbor Exist")]
    [InlineData(". . - FireCracker2 - Drill2", "Red 3", null)]
    [InlineData(". . FireCracker3 . - Wood1 Wood1", "Wood 2", null)]
    [InlineData(". . TeslaTower2 . . - TeslaBulb1 TeslaBulb2 Wood1", "Bulb 2|Wood 1", null)]
    [InlineData("Jelly3{'Segments':2} . .", "Jelly 3", "Each segment should have atleast one free neighbour cell.")]
    [InlineData(". Jelly3 .", "Jelly 3", "Jelly's goal is wrong. Expected 3, got 2.")]
    [InlineData("Jelly1{'Segments':2,'Rotation':1} . .", "Jelly 1", null)]
    [InlineData("CupboardPrimary3{'CupboardId':1} CupboardSecondary2{'CupboardId':1} .", "Cup 3", null)]
    [InlineData("CupboardPrimary3{'CupboardId':1} CupboardSecondary2{'CupboardId':2} .", "Cup 3", "Secondary doesn't match")]
    [InlineData("CupboardPrimary3{'CupboardId':1} . CupboardSecondary2{'CupboardId':1}", "Cup 3", "Secondary are not connected")]
    [InlineData("Mole{'MoleID':2,'MoleStatus':1} . Mole{'MoleID':3}", "Mole 3", "mole should be active for each mole ID group.")]
    [InlineData("SoilBomb2{'Id':1} . SoilBomb2{'Id':1}", "SoilBomb 2", "SoilBomb ID 1 cells are disconnected.")]
    [InlineData("SoilBomb2{'Id':1} SoilBomb2{'Id':1} .", "SoilBomb 2", null)]
    [InlineData("SoilBomb2{'Id':} . .", "SoilBomb 1", "invalid")]
    [InlineData("SnakeTail4/1 SnakeBody2/1 - . .", "Snake 1", "SnakeTail has no free neighbors.")]
    // The road goes down, through a free cell and under both cars.
    [InlineData("CarParking1|.|8|8 .", "CarParking 2", null)]
    [InlineData("CarParking1|Camera|8 . .", "CarParking 1|Camera 2", "Car parking is not properly Setup")]
    [InlineData("8 . .", "Red 3", "Car(s) on Board but not in Goal")]
    [InlineData("CarParking1|. .", "Red 3", "Car Parking(s) are more then Car(s) on Board")]
    public void It_finds_what_nobody_could_win(string board, string goals, string? fault)
    {
        // Places are told as (row, column), and the last string of the board is row 0. In
        // "Candy2|.|CandyMachine1 . ." the Candy therefore lies at (2, 0), as its message says.
        var level = DrawnLevel.Of(board.Split('|'), goals: goals.Split('|'));
        var validation = new LevelValidatorSystem(level).Validate(ValidationType.Error);
        // Validity is checked apart from the text, so a message that is logged without failing the
        // level does not pass for a fault.
        Assert.Equal(fault is null, validation.IsLevelValid);
        // Only a part of the log is compared, so other faults of the same small board may stand
        // beside the expected one.
        Assert.Contains(fault ?? "", validation.ValidationLogs);
        // The faults in the table are errors only: the same boards must pass when just the
        // warnings are asked for.
        Assert.True(new LevelValidatorSystem(level).Validate(ValidationType.Warning).IsLevelValid);
    }

    [Fact]
    public void A_designer_reads_each_fault_once_and_in_his_own_words()
    {
        // One board holds many faults at once: a PopcornMaker without its goal, one Wood for a
        // goal of 20, a WaitingCell and a DronePad without their partners, and goals that nothing
        // counts for.
        var level = DrawnLevel.Of(
            [". . PopcornMaker50 .", ". Wood1 FireCracker1 .", ". WaitingCell9 DronePad2 ."],
            goals: ["Wood 20", "FireCracker 1", "BoxingGlove 1"]
        );
        // The whole list is compared, so a fault told twice, an extra one or another order fails.
        // The designer's names replace those of the code: FireCracker is Rockets, BoxingGlove is
        // Glove, DronePad is Pad, and WaitingCellStack is Turtle.
        Assert.Equal(
            [
                "Nothing in the level counts for the goal Rockets.",
                "Nothing in the level counts for the goal Glove.",
                "Pad needs its Drone.",
                "Waiting needs its Turtle.",
                "The goal \"Wood\" is wrong. The board has 1, and the goal asks for 20.",
                "The goal \"Popcorn\" is missing.",
            ],
            LevelFaults.Of(level)
        );
    }

    [Fact]
    public void The_tray_is_told_for_ever_how_hard_it_is()
    {
        var level = DrawnLevel.Of([". ."]);
        // One threshold reaching to 1,000,000 leaves the log empty, while the same level with its
        // only threshold ending at 90 is not valid. Levels drawn for other tests need such a far
        // threshold if they are to pass.
        level.Thresholds = [new() { HexCount = 1_000_000 }];
        Assert.Equal("", new LevelValidatorSystem(level).Validate(ValidationType.Error).ValidationLogs);
        level.Thresholds = [new() { HexCount = 90 }];
        Assert.False(new LevelValidatorSystem(level).Validate(ValidationType.Error).IsLevelValid);
    }

    [Fact]
    public void It_finds_colours_that_never_come_and_cells_on_top_of_each_other()
    {
        var level = DrawnLevel.Of([". ."], goals: ["Black 10"]);
        // The goal is Black, and with MaxTypes at 3 that colour does not come from the tray. The
        // high HexCount keeps the threshold itself from being the fault.
        level.Thresholds = [new() { HexCount = 1_000_000, MaxTypes = 3 }];
        // The copy keeps the place of the first cell, so two cells now share one.
        level.LevelData.Cells.Add(level.LevelData.Cells[0].Copy());
        // Both faults are looked for in one log, so the validator must go on after the first.
        string faults = new LevelValidatorSystem(level).Validate(ValidationType.Error).ValidationLogs;
        Assert.Contains("Nothing in the level counts for the goal Black.", faults);
        Assert.Contains("Two cells lie at the same place.", faults);
    }
}
