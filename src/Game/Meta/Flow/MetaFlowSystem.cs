using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Meta;

/// <summary>What every part of building asks about the way in which players build.</summary>
public sealed class MetaFlowSystem() : FirebaseJsonRemoteConfig<MetaFlowRemoteData>(new("MetaFlowConfig", DBCollection.RemoteConfig))
{
    public bool IsOptionalMetaFlowEnabled => Data.IsOptionalMetaFlowEnabled || IsOptionalRewardMetaFlowEnabled;

    public bool IsOptionalRewardMetaFlowEnabled => Data.IsOptionalRewardMetaFlowEnabled;

    public bool IsAutoFillMetaFlowEnabled => Data.IsAutoFillMetaFlowEnabled || Data.IsAutoFillRewardMetaFlowEnabled;

    /// <summary>Nobody has to hold anything.</summary>
    public bool CanSkipMetaHoldToFill => IsOptionalMetaFlowEnabled || IsAutoFillMetaFlowEnabled;

    /// <summary>A finished world pays the reward of the flow.</summary>
    public bool CanGiveReward =>
        Data.IsControlRewardMetaFlowEnabled || Data.IsAutoFillRewardMetaFlowEnabled || Data.IsOptionalRewardMetaFlowEnabled;

    public IReadOnlyList<IAPReward> GetRewards() => LiveOpsRewardData.GetRewardList(Data.Reward);
}
