/*
 * Builds a playable level from text rows, which DrawnLevel.Of takes, and strikes all its unlocked
 * cells once a second. The caller must call HitNowAndThen on every frame; the world's clock
 * decides when a hit is due.
 */
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;

namespace TessaSort.Bench;

/// <summary>A level in play with every special cell of the game at once, and stacks between them.</summary>
sealed class SpecialBoard : Node
{
    /// <summary>
    /// Nine entries in each row, parted by spaces, so the settings in braces have none.
    /// </summary>
    static readonly string[] Rows =
    [
        "- . Pearl/1 Honey3 RainbowLauncher1 Kettle GemBox4 . -",
        ". SnakeBody2/1 SnakeTail4/1 0112 Drone2/1 DronePad1/1 DroneHandler1/1 Camera .",
        "Toaster1 GeneratorNuts3 CupboardPrimary4{'CupboardId':1} CupboardSecondary4{'CupboardId':1} 33300 Playpen5/1:000 BirdNest4 Doll3 Safe3",
        "FireCracker6 BoxingGlove1 Ice3:0022 CandyMachine2{'Id':1} Candy3{'Id':1} Jelly{'Segments':3} Bloom1#1 SeedBox4 Dice",
        "TeslaTower1 TeslaBulb1 TeslaBulb2 Mole{'MoleID':1,'MoleStatus':1} Mole{'MoleID':1} SoilBomb5{'Id':1} SoilBomb4{'Id':1} Drill1 PopcornMaker300",
        "Rabbit2{'ID':1,'SequenceID':1} Rabbit2{'ID':1,'SequenceID':2} Wood3 Grass3:1122 Steam1 Popcorn1 Gem1 LockHighRise400 Curtain400",
        "- WaitingCellStack WaitingCell400 8 CarParking5 FridgeCan6 HoneyTrap1:0033 Cost400 -",
    ];

    readonly SoloLevel _level;
    double _next;

    public SpecialBoard(Device device) => _level = Add(new SoloLevel(device, DrawnLevel.Of(Rows, ["0011", "2233", "1122"])));

    /// <summary>
    /// Counts the states as they are now, so read it before the hits.
    /// </summary>
    public int Count => Cells.Select(cell => cell.State).Distinct().Count();

    IEnumerable<Cell> Cells => _level.Level.Board.GridSystem.Cells.Values;

    /// <summary>Everything that can be hit is hit at once, every second.</summary>
    public void HitNowAndThen()
    {
        if (World.Clock.Now < _next)
            return;
        // From now, not from the last due time, so a long frame brings no second hit to catch up.
        _next = World.Clock.Now + 1;
        // A copy, since a hit may change the cells.
        foreach (var cell in Cells.ToArray())
            if (!cell.IsGlobalLocked)
                cell.DamageCell(updateGoal: true);
    }
}
