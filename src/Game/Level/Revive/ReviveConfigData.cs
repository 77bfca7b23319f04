using TessaSort.App;

namespace TessaSort.Level;

/// <summary>How much room a full board gets, and how the game goes on afterwards.</summary>
public sealed class ReviveConfigData : FirebaseJsonData
{
    /// <summary>Looks for stacks that keep others from their colour, and takes more of them each time.</summary>
    public bool IsNewAlgoEnabled = true;

    /// <summary>Who has paid gets new stacks, too.</summary>
    public bool ShouldRefreshTrayBeforeAlgo;

    public int CellsToRemoveOnRV = 2;
    public int CellsToRemoveOnCoins = 4;

    /// <summary>Never less than the first time.</summary>
    public int MaxCellsToRemoveOnCoins = 6;
    public bool EasyModeAfterPlayon;
    public bool EasyModeTemporary;
    public int EasyModeTemporaryCount;

    /// <summary>In seconds, for levels that are lost for want of time.</summary>
    public int ExtraTimeOnCoins = 40;
    public int ExtraTimeOnRV = 20;
    public int PlayOnCoinCost = 200;
    public int PlayOnCoinMinMultiplier = 1;
    public int PlayOnCoinMaxMultiplier = 4;
}
