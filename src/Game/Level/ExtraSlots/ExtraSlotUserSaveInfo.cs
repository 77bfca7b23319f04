namespace TessaSort.Level;

/// <summary>What a player has opened, and what he was shown.</summary>
public sealed class ExtraSlotUserSaveInfo
{
    /// <summary>Films that are left until <see cref="RefillTime"/>.</summary>
    public int AvailableRV = 3;

    /// <summary>In seconds since 1970; 0 or less when he has all films.</summary>
    public int RefillTime = -1;

    /// <summary>How many slots he has opened for coins in this level.</summary>
    public int SlotsUnlocked;
    public bool IsCoinOnly;

    /// <summary>The last level that had slots.</summary>
    public int LastLevel;

    /// <summary>There were films when the level began, and so there are until it ends.</summary>
    public bool RVAvailable;

    /// <summary>What the slots of <see cref="LastLevel"/> took.</summary>
    public ExtraSlotKind PreviousCellState = ExtraSlotKind.None;

    /// <summary>From there on he only pays with coins; -1 as long as nobody has decided it.</summary>
    public int LevelForConversion = -1;

    /// <summary>What each slot of this level takes, where they differ.</summary>
    public List<ExtraSlotIndexInfo> IndexInfos = [];
}

/// <summary>A cell, by its row and its column.</summary>
public sealed record ExtraSlotIndexInfo(int Item1, int Item2, ExtraSlotKind CellState);
