using TessaSort.App;

namespace TessaSort.Quests;

/// <summary>For whom there are weekly missions, and what they bring.</summary>
public sealed class QuestRemoteDataConfig : FirebaseJsonData
{
    public bool FeatureEnabled;

    /// <summary>Chests for the weeks of the catalog, one after the other. All further weeks have the usual ones.</summary>
    public List<QuestRemoteRewardData> RewardsData = [];

    /// <summary>Without it, new weeks come from the older catalog.</summary>
    public bool NewMissionsEnabled = true;
}
