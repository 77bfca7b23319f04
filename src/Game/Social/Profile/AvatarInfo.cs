namespace TessaSort.Social;

/// <summary>A face. <see cref="ProfileInfo.NotchColor"/> is the ground it stands out on.</summary>
public sealed class AvatarInfo : ProfileInfo
{
    public override InfoType ProfileInfoType => InfoType.Avatar;

    public AvatarType Type { get; init; }
}
