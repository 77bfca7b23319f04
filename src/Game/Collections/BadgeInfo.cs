using TessaSort.Social;

namespace TessaSort.Collections;

/// <summary>A badge for a full album, worn beside the player's face.</summary>
public sealed class BadgeInfo : ProfileInfo
{
    public override InfoType ProfileInfoType => InfoType.Badge;

    public BadgeType Type { get; init; }
}
