namespace TessaSort.Collections;

/// <summary>What a roll is paid with.</summary>
public enum RollType
{
    Wallet = 0,
    Coin = 1,
    Rv = 2,
}
