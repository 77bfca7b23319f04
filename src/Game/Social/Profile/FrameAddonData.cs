namespace TessaSort.Social;

/// <summary>A frame for all, or for some players.</summary>
public sealed class FrameAddonData
{
    /// <summary>The first frame of this type.</summary>
    public FrameType FrameType;
    public bool UnlockForAllUsers;
    public List<string> UserIds = [];
}
