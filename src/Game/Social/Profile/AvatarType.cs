namespace TessaSort.Social;

/// <summary>Whose face it may be when somebody plays against the player without being anybody.</summary>
public enum AvatarType
{
    Other,
    Male,
    Female,
}
