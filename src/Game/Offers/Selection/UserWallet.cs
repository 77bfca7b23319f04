namespace TessaSort.Offers;

/// <summary>The least that a player must have now.</summary>
public sealed class UserWallet
{
    public int MinCoins;
    public int MinHammer;
    public int MinRefresh;
    public int MinReplace;
    public int MinLives;
}
