namespace TessaSort.Economy;

/// <summary>Whom a preset is for.</summary>
public enum EconomyType
{
    FreeUsers = 0,

    /// <summary>Who has bought something.</summary>
    PremiumUsers = 1,
    All = 2,
}
