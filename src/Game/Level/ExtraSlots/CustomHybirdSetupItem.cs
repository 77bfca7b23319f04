namespace TessaSort.Level;

/// <summary>How the extra slots of a level are paid for, if it has as many as these are together.</summary>
public sealed class CustomHybirdSetupItem
{
    public int RvSlotCount;
    public int CoinSlotCount;
}
