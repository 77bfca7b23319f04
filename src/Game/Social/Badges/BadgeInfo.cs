using TessaSort.Engine.Drawing;
using TessaSort.Engine.Shapes;

namespace TessaSort.Social;

/// <summary>A badge for a full album, worn beside the player's face.</summary>
public sealed class BadgeInfo : ProfileInfo
{
    public override InfoType ProfileInfoType => InfoType.Badge;

    public BadgeType Type { get; init; }

    /// <summary>Makes the solid one, which can be turned.</summary>
    public Func<Mesh>? Medal
    {
        get;
        init
        {
            field = value;
            if (value is not null)
                Drawing = () => Seen(value());
        }
    }

    public static Portrait Seen(Mesh medal) => new(new Model { Mesh = medal, Glow = 0.1f }, 8);
}
