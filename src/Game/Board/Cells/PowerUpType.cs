namespace TessaSort.Board;

/// <summary>What hits a cell.</summary>
public enum PowerUpType
{
    Default = 0,
    Hammer = 1,
    Propeller = 2,
    FireCracker = 3,
    BoxingGloves = 4,
    Drill = 5,
}
