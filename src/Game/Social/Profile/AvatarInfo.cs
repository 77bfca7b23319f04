using TessaSort.Engine.Shapes;

namespace TessaSort.Social;

/// <summary>A face. <see cref="ProfileInfo.NotchColor"/> is the ground it stands out on.</summary>
public sealed class AvatarInfo : ProfileInfo
{
    public override InfoType ProfileInfoType => InfoType.Avatar;

    public AvatarType Type { get; init; }

    /// <summary>Makes the whole head, for who is seen from other sides. It lies on its back.</summary>
    public required Func<Mesh> Head { get; init; }
}
