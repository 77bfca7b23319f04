namespace TessaSort.Social;

/// <summary>What a player can choose for his profile.</summary>
public enum InfoType
{
    None,
    Avatar,
    Frame,
    Badge,
}
