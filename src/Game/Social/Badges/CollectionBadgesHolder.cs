namespace TessaSort.Social;

/// <summary>The badges of every album, in the order in which they are won.</summary>
public sealed class CollectionBadgesHolder
{
    readonly Dictionary<CollectionType, IReadOnlyList<BadgeInfo>> _badges = [];

    public void Add(CollectionType collection, params IReadOnlyList<BadgeInfo> badges) => _badges[collection] = badges;

    public IReadOnlyList<BadgeInfo>? GetCollectionBadges(CollectionType collection) => _badges.GetValueOrDefault(collection);

    public BadgeInfo? GetBadgeInfo(CollectionType collection, BadgeType type) =>
        GetCollectionBadges(collection)?.FirstOrDefault(badge => badge.Type == type);
}
