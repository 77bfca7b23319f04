using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Meta;

/// <summary>When and how players build. Without a switch they do it with a finger on the button, whenever they come to the menu.</summary>
public sealed class MetaFlowRemoteData : FirebaseJsonData
{
    /// <summary>A finished world pays the reward below in the place of its chest.</summary>
    public bool IsControlRewardMetaFlowEnabled;

    /// <summary>The world builds itself.</summary>
    public bool IsAutoFillMetaFlowEnabled;

    /// <summary>The world builds itself, and a finished one pays the reward below.</summary>
    public bool IsAutoFillRewardMetaFlowEnabled;

    /// <summary>The player builds when he likes: the menu has a button for it.</summary>
    public bool IsOptionalMetaFlowEnabled;

    /// <summary>The player builds when he likes, and a finished world pays the reward below.</summary>
    public bool IsOptionalRewardMetaFlowEnabled;

    public LiveOpsReward Reward = new();
}
