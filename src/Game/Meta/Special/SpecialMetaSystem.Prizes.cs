using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Meta;

// What the player spends on the island, and what its objects win.
public sealed partial class SpecialMetaSystem
{
    public IReadOnlyList<IAPReward> Prizes => GetIAPRewards(Run.Rules.GrandPrize);

    public IReadOnlyList<IAPReward> OwedRewards => GetIAPRewards(Owed.Select(static owed => owed.Value));

    public bool IsOwing => Owed.Any();

    /// <summary>What its objects cost this player.</summary>
    public IReadOnlyList<int> MetaCompletionCost => SpecialWorlds.Unlocked.GetValueOrDefault(Run.Data.MetaWorldName)?.ObjectCosts ?? [];

    public int MetaTotalObjectsCount => MetaCompletionCost.Count;

    public int MetaCompletedObjectsCount
    {
        get
        {
            int left = _currencyConsumed;
            return MetaCompletionCost.TakeWhile(cost => (left -= cost) >= 0).Count();
        }
    }

    public int GetMetaCurrencyConsumed => _currencyConsumed;

    public float GetMetaCompletionProgress =>
        Run.State switch
        {
            SpecialMetaMacroState.Completed => 1,
            SpecialMetaMacroState.Active => World?.GetProgress(_currencyConsumed) ?? 0,
            _ => 0,
        };

    /// <summary>The numbers of the objects that win something, counted from 1.</summary>
    public IEnumerable<int> RewardedObjects =>
        Enumerable.Range(1, MetaTotalObjectsCount).Where(number => Run.Rules.GetReward(number, MetaTotalObjectsCount) is not null);

    IEnumerable<KeyValuePair<string, LiveOpsReward>> Owed => OwedBy(Run.Data);

    static IEnumerable<KeyValuePair<string, LiveOpsReward>> OwedBy(SpecialMetaUserData run) =>
        run.Owed.Where(owed => !run.Paid.Contains(owed.Key));

    public void UpdateCurrencyConsumed(int consumed)
    {
        _currencyConsumed.ApplyChange(consumed);
        Settle();
    }

    public IEnumerator<Wait> OnObjectComplete(Action onStart, Action onComplete)
    {
        // The last one has a moment of its own.
        if (!IsOwing || !IsActive)
            yield break;
        yield return Wait.Seconds(ObjectDelay);
        onStart();
        yield return Wait.For(Pay());
        onComplete();
    }

    public IEnumerator<Wait> OnMetaCompleted()
    {
        yield return Wait.Seconds(GrandPrizeDelay);
        yield return Wait.For(Pay());
        _meta.Universe?.ShowNight();
        var view = UIView.Open(() => new SpecialMetaCompletedView(this));
        yield return Wait.Until(() => !view.IsThere());
    }

    /// <summary>What an object wins.</summary>
    /// <param name="objectNumber">Counted from 1.</param>
    public IReadOnlyList<IAPReward> GetRewardsForObjectCompletion(int objectNumber) =>
        GetIAPRewards(Run.Rules.GetReward(objectNumber, MetaTotalObjectsCount));

    IReadOnlyList<IAPReward> GetIAPRewards(SpecialMetaReward? entry) => GetIAPRewards(entry is null ? [] : [entry.Rewards]);

    IReadOnlyList<IAPReward> GetIAPRewards(IEnumerable<LiveOpsReward> rewards) =>
        RewardManager.GetGift(rewards.SelectMany(LiveOpsRewardData.GetRewardList).SumByType(), Feature.SpecialMeta);

    // What follows from what was spent, here or on another device: each object wins something once, and the last one ends the run.
    void Settle()
    {
        if (!Run.HasJoined)
            // It was finished elsewhere. What went into it here comes back.
            Return(_currencyConsumed);
        if (!IsActive)
            return;
        int built = MetaCompletedObjectsCount;
        var run = Run.Data;
        var won = Enumerable
            .Range(1, IsEligibleForReward ? built : 0)
            .Where(number => !run.Owed.ContainsKey($"{number}") && !run.Paid.Contains($"{number}"))
            .Select(number => (Name: $"{number}", Entry: run.Rules.GetReward(number, MetaTotalObjectsCount)))
            .Where(static won => won.Entry is not null)
            .ToArray();
        if (won.Length > 0)
            Run.Change(run => Array.ForEach(won, won => run.Owed[won.Name] = won.Entry!.Rewards));
        if (built > 0 && built == MetaTotalObjectsCount)
            EventCompleted();
    }

    // All in one frame: the island is one of his finished ones, its prize takes the place of their chest, and he goes on where he was.
    void EventCompleted()
    {
        bool isInTime = IsEligibleForReward;
        int cost = MetaCompletionCost.Sum();
        Run.Change(static run => (run.CurrentStateId, run.Progress) = (SpecialMetaMacroState.Completed, AtEnd));
        Return(_currencyConsumed - cost);
        _currencyConsumed.SetValue(0);
        Worlds.AddFinished(cost);
        if (!isInTime)
            return;
        LifetimeSpecialMetaCompleted.ApplyChange(1);
        _meta.MetaWorldRewardsSystem.ResetPendingRewards();
    }

    void Return(int currency)
    {
        if (currency <= 0)
            return;
        _currencyConsumed.ApplyChange(-currency);
        _meta.MetaCurrencyUnConsumed.ApplyChange(currency);
    }

    IEnumerator<Wait> Pay()
    {
        var run = Run.Record.Read<SpecialMetaUserData>();
        var steps = StepsOf(run);
        var gift = RewardManager.Take(
            Run.Record,
            run,
            new(Feature.SpecialMeta) { Placement = $"special_meta_reward_{steps.LastOrDefault()?.Name}" },
            steps
        );
        return RewardManager.PayRoutine(
            gift with
            {
                AnimationType = gift.Rewards.Count < 2 ? RewardAnimationType.Economy : RewardAnimationType.Chest,
            }
        );
    }

    static IReadOnlyList<OwedStep> StepsOf(SpecialMetaUserData run) =>
        run.StepsOf(OwedBy(run).Select(static owed => owed.Key).OrderBy(int.Parse));

    void DebugCompleteMeta()
    {
        if (IsActive)
            UpdateCurrencyConsumed(Math.Max(0, MetaCompletionCost.Sum() - 100 - _currencyConsumed));
    }
}
