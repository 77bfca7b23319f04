namespace TessaSort.Economy;

/// <summary>Has a word in what a feature gives before it is given: takes out, exchanges, adds. It answers with a list of its own.</summary>
public interface IRewardFilter
{
    IReadOnlyList<IAPReward> GetFilteredRewards(IReadOnlyList<IAPReward> rewards, Feature feature);
}
