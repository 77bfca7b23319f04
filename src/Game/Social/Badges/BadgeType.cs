namespace TessaSort.Social;

/// <summary>For which time an album was full. Stored, and shown to others.</summary>
public enum BadgeType
{
    Silver,
    Gold,
}
