namespace TessaSort.Store;

/// <summary>What the player was offered when he needed something.</summary>
public sealed class IntentIAPUserData
{
    public List<IntentIAPData> IAPs = [];
}
