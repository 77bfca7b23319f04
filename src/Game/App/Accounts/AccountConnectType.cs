namespace TessaSort.App;

/// <summary>With whom a player has an account.</summary>
public enum AccountConnectType
{
    None = 0,
    Facebook = 1,
    Google = 2,
    Apple = 3,
}
