using TessaSort.App;

namespace TessaSort.Social;

/// <summary>Frames that are given from afar.</summary>
public sealed class ProfileAddonData : FirebaseJsonData
{
    public List<FrameAddonData> FrameAddonData = [];
}
