/*
 * Describes, in one table, how the editor names each cell state and which costs and numbers it
 * lets a designer set. CellContent looks a rule up through Of, then passes wanted values through
 * HoldCost and HoldNumber before it keeps them. Both work in the same order: a zero is first
 * replaced by the rule's substitute, then the result is clamped to the rule's range. The rules
 * deal in costs as the designer sees them; CellContent turns these into stored ones, so that 6 for
 * a Safe is stored as 60 and 3 for a cupboard as 4.
 */
using TessaSort.Board;
using TessaSort.Mechanics;
using static TessaSort.Board.CellState;

namespace TessaSort.DevTools;

/// <summary>
/// What the editor knows of a state: how it is called everywhere, what a designer should know of it, and what he may choose for it. Its
/// numbers are those that he sees (<see cref="CellContent.ShownCost"/>).
/// </summary>
/// <param name="Name">Short enough for a cell.</param>
sealed record CellStateRule(CellState State, string Name, string Help)
{
    /// <summary>
    /// The upper end where a rule names no limit of its own, and the explicit one for orders, the
    /// Popper's tiles and the chance of a Waiting cell. It is still enforced: a cost of 250000 for
    /// a Lock is held at 100000. It is also far enough below the limit of int that the one which
    /// CellContent adds for a cupboard, or its factor of ten for a Safe, could not overflow even
    /// from here.
    /// </summary>
    const int Endless = 100_000;

    /// <summary>All that the game has, and a designer can choose.</summary>
    public static readonly IReadOnlyList<CellStateRule> All =
    [
        new(Dead, "Dead", "No cell at all."),
        new(Open, "Open", "A free cell. Stacks may lie on it from the start.") { Costs = (0, 0), Default = 0 },
        new(RV, "Slot", "An extra slot, which the player opens for a film or coins.") { Costs = (0, 0) },
        new(Cost, "Lock", "A locked cell. It opens when so many tiles have been cleared in the whole level.")
        {
            CostName = "Tiles",
            IfNone = 100,
        },
        new(Wood, "Wood", "Planks over a free cell. Each clear beside it takes one.")
        {
            CostName = "Planks",
            Costs = (1, 3),
            Default = 3,
        },
        new(Ice, "Ice", "A frozen stack: draw its tiles, too. Each clear beside it takes a layer.")
        {
            CostName = "Layers",
            Costs = (1, 3),
            Default = 3,
        },
        new(Grass, "Grass", "Stacks lie on it, and each one that is cleared there mows a layer.")
        {
            CostName = "Layers",
            Costs = (1, 3),
            Default = 1,
        },
        new(Camera, "Camera", "Takes a photo of every clear beside it. It never goes.") { Costs = (1, 100) },
        new(LockHighRise, "Glass", "A glass box over a stack: draw its tiles, too. It opens at so many cleared tiles.")
        {
            CostName = "Tiles",
            Default = 100,
        },
        new(FridgeCan, "Fridge", "A fridge with so many cans. The first clear beside it opens the lid.")
        {
            CostName = "Cans",
            Costs = (1, FridgeHex.MostCans),
        },
        new(WaitingCell, "Waiting", "A cell that comes later: the Turtle throws it when so many tiles have been cleared.")
        {
            CostName = "Tiles",
            Default = 100,
            NumberName = "Chance",
            Numbers = (0, Endless),
        },
        new(WaitingCellStack, "Turtle", "Brings all Waiting cells of the level.") { Costs = (0, 0), Default = 0 },
        new(FireCracker, "Rockets", "A pot of rockets. Each clear beside it sends one to where it helps most.")
        {
            CostName = "Rockets",
            Costs = (1, FireCrackerHex.MostRockets),
            Default = 4,
        },
        new(Toaster, "Toaster", "Two clears beside it make two toasts. It never goes.") { Costs = (2, 2) },
        new(CarParking, "Garage", "A garage at the end of a straight road. Its cars are tiles on the free cells in its direction.")
        {
            CostName = "Direction",
            CostWords = ["up", "down", "up left", "up right", "down left", "down right"],
            Costs = (0, 5),
        },
        new(Curtain, "Curtain", "Hides another state until so many tiles are cleared. With a colour it counts only that one.")
        {
            CostName = "Tiles",
            Default = 10,
        },
        new(Playpen, "Pool", "A pool with a ball for each of its tiles: draw them, too.") { CostName = "Balls", Costs = (1, 4) },
        new(GemBox, "Cart", "A cart that throws a gem onto a free neighbour for each clear beside it.")
        {
            CostName = "Gems",
            Costs = (1, 4),
            Default = 4,
        },
        new(Gem, "Gem", "A single gem. Any clear beside it collects it.") { Costs = (1, 1) },
        new(Honey, "Honey", "A pot that glues a stack for each clear beside it. It is earned when it is empty.")
        {
            CostName = "Drops",
            Costs = (1, 3),
            Default = 3,
        },
        new(HoneyTrap, "Sticky", "Holds the stack that lies there or comes there, until something is cleared beside it.")
        {
            Costs = (1, 1),
            Default = 1,
        },
        new(SnakeBody, "Snake", "A part of a snake. It opens two clears before the part that is nearer to the Head.")
        {
            CostName = "Clears",
            Default = 1,
            NumberName = "Snake",
            Numbers = (0, 100),
        },
        new(SnakeTail, "Head", "A snake's head with its crown. Its clears are the snake's length in half cells.")
        {
            CostName = "Clears",
            Default = 3,
            NumberName = "Snake",
            Numbers = (0, 100),
        },
        new(BirdNest, "Nest", "Three eggs at most. Each needs two clears beside it.")
        {
            CostName = "Clears",
            Costs = (1, 6),
            Default = 6,
        },
        new(Pearl, "Clam", "A clam, which gives its pearl for a clear in the pearl's colour. -1 is any, 0 red, 1 green …")
        {
            Costs = (1, 1),
            NumberName = "Colour",
            Numbers = (-1, 7),
        },
        new(Doll, "Doll", "Each clear beside it opens the outer doll, and the next jumps out onto a free cell.")
        {
            CostName = "Dolls",
            Costs = (1, 4),
            Default = 4,
        },
        new(
            DronePad,
            "Pad",
            "A place on the way of the drone with this number. It visits the lowest order first; an even one needs two clears."
        )
        {
            CostName = "Order",
            Costs = (2, Endless),
            NumberName = "Drone",
            Numbers = (-1, 8),
        },
        new(DroneHandler, "Drone", "The drone's home, to which it comes back when it has been on all its Pads.")
        {
            CostName = "Order",
            Costs = (4, Endless),
            NumberName = "Drone",
            Numbers = (-1, 8),
        },
        new(GeneratorNuts, "Nuts", "A bolt with coloured nuts. A clear in their colour beside it unscrews them. It never goes.")
        {
            Costs = (1, 1),
            NumberName = "Colours",
            Numbers = (4, 8),
            NumberIfNone = 8,
        },
        new(
            RainbowLauncher,
            "Rainbow",
            "Two clears beside it throw ten tiles onto the best stack. Is New Rainbow keeps the place for the player's own."
        )
        {
            Costs = (2, 2),
        },
        new(Jelly, "Jelly", "Each piece lies towards some sides of its cell, and a clear there takes it.")
        {
            CostName = "Pieces",
            Costs = (1, 4),
            Default = 3,
        },
        new(Bloom, "Flower", "A bud: a clear beside it opens it, and the next one in its colour picks it.") { Costs = (2, 2) },
        new(SeedBox, "Seeds", "Each clear beside it sows grass on another cell.")
        {
            CostName = "Seeds",
            Costs = (1, 3),
            Default = 3,
        },
        new(CupboardPrimary, "Cups", "One half of a cupboard. The other Half beside it has the same id.")
        {
            CostName = "Cups",
            Costs = (1, 3),
            IfNone = 3,
        },
        new(CupboardSecondary, "Half", "The other half of a cupboard. It has the same id as its Cups.")
        {
            CostName = "Cups",
            Costs = (1, 3),
            IfNone = 3,
        },
        new(Safe, "Safe", "Every tile that is cleared beside it turns its dial. It opens after ten times so many.")
        {
            CostName = "Tens",
            Costs = (1, 6),
            Default = 6,
        },
        new(BoxingGlove, "Glove", "Two clears beside it, and it punches where that helps most. With 1 it is loaded.")
        {
            CostName = "Clears",
            Costs = (1, 2),
            Default = 2,
        },
        new(Dice, "Dice", "Each clear beside it tosses it, and every pip counts.") { Costs = (1, 1), Default = 1 },
        new(Kettle, "Kettle", "Blows a cloud over a stack for each clear beside it, as long as its goal needs some.") { Costs = (1, 1) },
        new(Steam, "Cloud", "A cloud over a stack, as a Kettle makes it. Its record names the tiles, the lowest first.")
        {
            Record = """{"Types":["Red","Red"]}""",
        },
        new(PopcornMaker, "Popper", "Bursts when so many tiles have been cleared, and throws three cups.")
        {
            CostName = "Tiles",
            Costs = (1, Endless),
            Default = 100,
        },
        new(Popcorn, "Popcorn", "A cup. Any clear beside it collects it.") { Costs = (1, 1), Default = 1 },
        new(TeslaTower, "Tower", "Two clears beside it, and its spark lights a bulb.")
        {
            CostName = "Clears",
            Costs = (1, 2),
            Default = 2,
        },
        new(TeslaBulb, "Bulb", "Only the spark of a Tower reaches it. Those with the lowest order come first.")
        {
            CostName = "Order",
            Costs = (1, Endless),
            Default = 1,
        },
        new(Mole, "Mole", "One of a mole's holes. It looks out of the one with status 1, and goes through them in their sequence.")
        {
            Default = 1,
        },
        new(SoilBomb, "Bomb", "Goes off after so many clears beside it, with all that touch it and have its id.")
        {
            CostName = "Clears",
            Costs = (1, 5),
            Default = 5,
        },
        new(CandyMachine, "Sweets", "Pulls in the long Candy that lies on the cells with its id.") { Costs = (1, 1), Default = 1 },
        new(Candy, "Candy", "A part of a long candy. It has the id of its Sweets.") { Costs = (2, 2), Default = 2 },
        new(Drill, "Drill", "Two clears beside it, and it drills a neighbour free. Its rotation is where it looks.")
        {
            Costs = (2, 2),
            Default = 2,
        },
        new(CellState.Rabbit, "Rabbit", "One of the mounds that a rabbit visits in their sequence, one carrot in each.")
        {
            Costs = (2, 2),
            Default = 2,
        },
    ];

    /// <summary>What its cost counts; without a name the designer has nothing to choose.</summary>
    public string? CostName { get; init; }

    /// <summary>What each cost means, where that is no amount.</summary>
    public IReadOnlyList<string>? CostWords { get; init; }

    /// <summary>
    /// Both ends are allowed values, in the designer's units. Equal ends fix the cost: a Toaster
    /// with (2, 2) costs 2 whatever is asked for. Least must not be above Most, because Math.Clamp
    /// throws then. A rule that sets no range accepts 0 to 100000, so there a zero survives unless
    /// IfNone replaces it, whereas a Least of 1 lifts it to 1. For a Safe, (1, 6) means stored
    /// costs from 10 to 60.
    /// </summary>
    public (int Least, int Most) Costs { get; init; } = (0, Endless);

    /// <summary>What it costs when it has just been chosen. Without one it keeps what the cell cost before.</summary>
    public int? Default { get; init; }

    /// <summary>What it costs in the place of nothing.</summary>
    public int IfNone { get; init; }

    /// <summary>What its own number is.</summary>
    public string? NumberName { get; init; }

    /// <summary>
    /// Both ends are allowed values, and Least must not be above Most. Left out, the range is (0,
    /// 0), which forces the number to 0 whatever is asked for; a rule that gets a NumberName
    /// therefore needs a range, too, or the designer could change nothing. Unlike a cost, the
    /// number is stored as it is, in ParamOne. A negative Least is possible: a Clam accepts -1 to
    /// 7, and a -5 becomes -1.
    /// </summary>
    public (int Least, int Most) Numbers { get; init; }

    /// <summary>
    /// Takes the place of a zero before the range is applied. For Nuts, with a range of 4 to 8, it
    /// makes a new cell start at 8; the range alone would lift the zero to 4. Leave it at 0 where
    /// zero is itself a choice, as for a Clam, whose 0 is red: any other value here would make that
    /// choice impossible to set.
    /// </summary>
    public int NumberIfNone { get; init; }

    /// <summary>What its record starts with, if designers write that themselves.</summary>
    public string? Record { get; init; }

    /// <summary>
    /// Searches the table from its start, so the first rule for a state wins and a second one for
    /// the same state would be ignored. The result is not null: a state without an entry gets a new
    /// rule on each call, named after its enum value. That rule has the default ranges, so it
    /// allows costs from 0 to 100000 but holds the number at 0. Drone is such a state;
    /// CellContent.Choose swaps it for DronePad before it asks for the rule.
    /// </summary>
    public static CellStateRule Of(CellState state) =>
        All.FirstOrDefault(rule => rule.State == state) ?? new(state, $"{state}", "The game has none.");

    /// <summary>
    /// Zero stands for "not set" and becomes IfNone before the clamp, so the order matters. Cups,
    /// with IfNone 3 and costs from 1 to 3, turn 0 into 3, and 9 into 3 as well. Wood has the same
    /// range but no IfNone, so its 0 stays 0 at first and is then lifted to 1. A Lock turns 0 into
    /// 100, which its wide range leaves alone. Takes and returns the designer's cost;
    /// CellContent.WithCost converts it for storage, so a stored cost must not be passed here.
    /// </summary>
    public int HoldCost(int cost) => Math.Clamp(cost == 0 ? IfNone : cost, Costs.Least, Costs.Most);

    /// <summary>
    /// Works as HoldCost does, but on the state's own number. CellContent.Choose calls it with 0 to
    /// find what a newly chosen state starts with: Nuts give 8, a Clam 0, and a state without a
    /// range 0. WithNumber calls it with what the designer enters: for Nuts 3 becomes 4 and 12
    /// becomes 8, while for a Snake 101 becomes 100. As zero is replaced first, entering 0 for Nuts
    /// gives 8 and not the nearest allowed value, 4.
    /// </summary>
    public int HoldNumber(int number) => Math.Clamp(number == 0 ? NumberIfNone : number, Numbers.Least, Numbers.Most);
}
