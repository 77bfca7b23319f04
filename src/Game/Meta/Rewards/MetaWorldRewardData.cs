using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Meta;

/// <summary>What the chests of finished worlds have in them, by their numbers.</summary>
public sealed class MetaWorldRewardData : FirebaseJsonData
{
    public List<LiveOpsReward> MetaWorldReward = [];
}
