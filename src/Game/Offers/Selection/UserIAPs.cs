namespace TessaSort.Offers;

/// <summary>What a player must have bought before.</summary>
public sealed class UserIAPs
{
    public bool RemoveAds;
    public bool BattlePass;
    public bool PiggyBank;
}
