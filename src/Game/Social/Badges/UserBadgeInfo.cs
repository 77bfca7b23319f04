namespace TessaSort.Social;

/// <summary>A badge that somebody owns.</summary>
public sealed record UserBadgeInfo
{
    public CollectionType CollectionType;
    public BadgeType BadgeType;
}
