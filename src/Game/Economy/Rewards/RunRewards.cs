namespace TessaSort.Economy;

/// <summary>The one way in which the player takes what he has won in a run of an event.</summary>
public static class RunRewards
{
    /// <summary>
    /// In this frame it is not owed any more, the run remembers that he has it, and it is promised: whatever happens from here on, he gets it,
    /// and on all his devices once. What comes afterwards only shows it.
    /// </summary>
    /// <param name="record">Keeps the run.</param>
    /// <returns>What is to be paid.</returns>
    public static RewardOptions Take<TRun>(
        this IRewardManager rewards,
        DBString record,
        TRun run,
        RewardOptions look,
        IReadOnlyCollection<OwedStep> steps
    )
        where TRun : EventRun
    {
        foreach (var step in steps)
            run.Take(step.Name);
        record.Write(run);
        var gift = look.For(
            run.Run,
            rewards.ExchangeCards(steps.Where(step => !rewards.HasGiven(look.Feature, run.Run, step.Name)), look.Feature)
        );
        if (gift.Rewards.Count > 0)
            rewards.AddPendingRewards(gift);
        return gift;
    }

    /// <summary>Some of what a run owes, as far as it does.</summary>
    public static IReadOnlyList<OwedStep> StepsOf(this OwingRun<LiveOpsReward> run, IEnumerable<string> names) =>
        [.. names.Where(run.Owed.ContainsKey).Select(name => new OwedStep(name, LiveOpsRewardData.GetRewardList(run.Owed[name])))];
}
