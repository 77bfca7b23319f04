namespace TessaSort.App;

/// <summary>What helps in a level. Documents and what is kept know the numbers.</summary>
public enum BoosterType
{
    Hammer = 0,
    Replace = 1,

    /// <summary>The shuffle.</summary>
    Refresh = 2,
    TimeFreeze = 3,
    Vacuum = 4,
}
