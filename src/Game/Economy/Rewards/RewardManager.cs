using TessaSort.Analytics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Economy;

/// <summary>Shows rewards that were given, and is over when the player has seen them.</summary>
public delegate IEnumerator<Wait> RewardShow(IReadOnlyList<IAPReward> rewards, RewardOptions options);

/// <summary>Opens card packs. It calls back in the frame in which the player's cards are kept.</summary>
public delegate IEnumerator<Wait> CardPackOpener(IReadOnlyList<IAPReward> packs, RewardOptions options, Action kept);

/// <inheritdoc cref="IRewardManager"/>
public sealed class RewardManager(Node host, DBString pendingRewardsJson, RewardHandler handler) : IRewardManager
{
    const string Tag = "RM";

    readonly List<IRewardFilter> _filters = [];
    readonly List<Given> _opening = [];

    /// <summary>Each way to show rewards brings its own.</summary>
    public Dictionary<RewardAnimationType, RewardShow> Shows { get; } = [];

    /// <summary>As long as there is none, card packs stay promised.</summary>
    public CardPackOpener? OpenCardPacks { get; set; }

    PendingRewards Journal => pendingRewardsJson.Read<PendingRewards>();

    public void GiveReward(RewardOptions options) => host.Run(GiveRewardRoutine(options));

    // Promised first: what cannot be given now is not lost.
    public IEnumerator<Wait> GiveRewardRoutine(RewardOptions options)
    {
        Change(journal => journal.Add(options.Feature, options.Rewards.Select(DataOf)));
        return PayRoutine(options);
    }

    public void AddPendingRewards(RewardOptions options)
    {
        if (options.Rewards.Count == 0)
            Log.Error(Tag, "No rewards found in options to add as pending rewards.");
        else
            Change(journal => journal.Add(options.Feature, options.Rewards.Select(DataOf)));
    }

    public bool IsOwed(Feature feature) =>
        Journal.Items.Exists(entry =>
            entry.Feature == feature && entry.Items.Select(RewardOf).OfType<IAPReward>().Any(reward => Payable(feature, reward).Count > 0)
        );

    public IEnumerator<Wait> PayRoutine(RewardOptions options)
    {
        var journal = Journal;
        List<IAPReward> owed = [.. options.Rewards.Where(reward => journal.Remove(options.Feature, DataOf(reward)))];
        return Show([new(options.Feature, Pay(options.Feature, owed, options.Placement))], options);
    }

    public IEnumerator<Wait> GivePendingRewards()
    {
        List<Given> all = [];
        foreach (var entry in Journal.Items)
        {
            var owed = entry.Items.Select(RewardOf).OfType<IAPReward>();
            all.Add(new(entry.Feature, Pay(entry.Feature, [.. owed], placement: "")));
        }
        return Show(all, new(Feature.None) { AnimationType = RewardAnimationType.Collective });
    }

    public bool CanGive(IAPReward reward, Feature feature) => Payable(feature, reward).Count > 0;

    public bool CanGiveCardPacks(Feature feature) => CanGive(new(1, RewardTypes.TwoCardsPack), feature);

    public void AddRewardFilter(IRewardFilter filter)
    {
        if (!_filters.Contains(filter))
            _filters.Add(filter);
    }

    public IReadOnlyList<IAPReward> GetFilteredRewards(IReadOnlyList<IAPReward> rewards, Feature feature)
    {
        foreach (var filter in _filters)
        {
            if (rewards.Count == 0)
                break;
            Func<IReadOnlyList<IAPReward>, Feature, IReadOnlyList<IAPReward>> change = filter.GetFilteredRewards;
            // A filter that fails has no say.
            change.Tell(change => rewards = change(rewards, feature));
        }
        return rewards;
    }

    public IReadOnlyList<IAPReward> GetIAPRewards(IReadOnlyList<RewardData> rewards, Feature feature) =>
        GetFilteredRewards([.. rewards.Select(RewardOf).OfType<IAPReward>()], feature);

    static RewardData DataOf(IAPReward reward) => new(reward.Amount, reward.RewardType.Name);

    static IAPReward? RewardOf(RewardData data) => RewardTypes.Find(data.Type) is { } type ? new(data.Amount, type) : null;

    // Each by itself, so that what the filters hold back stays promised. Card packs are until there are cards in their place.
    List<IAPReward> Pay(Feature feature, IReadOnlyList<IAPReward> owed, string placement)
    {
        List<IAPReward> given = [];
        Change(journal =>
        {
            foreach (var reward in owed)
            {
                var payable = Payable(feature, reward);
                if (payable.Count == 0)
                    continue;
                journal.Remove(feature, DataOf(reward));
                journal.Add(feature, payable.Where(reward => reward.RewardType.IsCardPack).Select(DataOf));
                given.AddRange(payable);
            }
        });
        handler.GiveRewards(given);
        if (!string.IsNullOrWhiteSpace(placement))
            Report(given, placement);
        return given;
    }

    static void Report(List<IAPReward> given, string placement)
    {
        if (given is [var only])
            AnalyticsEvents.OnLogItemCollected(placement, only.RewardType.Name.ToLowerInvariant(), only.Amount);
        else if (given.Count > 0)
            AnalyticsEvents.OnLogMultipleItemsCollected(placement, given);
    }

    // What the player gets for a promise now; nothing if it must wait.
    IReadOnlyList<IAPReward> Payable(Feature feature, IAPReward reward)
    {
        var given = GetFilteredRewards([reward], feature);
        return given.All(CanGive) ? given : [];
    }

    bool CanGive(IAPReward reward) => reward.RewardType.IsCardPack ? OpenCardPacks is not null : handler.Takes(reward.RewardType);

    IEnumerator<Wait> Show(IReadOnlyList<Given> given, RewardOptions options)
    {
        List<IAPReward> rewards = [.. given.SelectMany(part => part.Rewards)];
        if (rewards.Count > 0 && Shows.TryGetValue(options.AnimationType, out var show))
            yield return Wait.Guarded(() => show(rewards, options));
        foreach (var (feature, own) in given)
        {
            List<IAPReward> packs = [.. own.Where(reward => reward.RewardType.IsCardPack)];
            if (packs.Count > 0 && OpenCardPacks is { } open)
                yield return Wait.For(Open(open, packs, options with { Feature = feature }));
        }
        options.Callback.Tell();
    }

    IEnumerator<Wait> Open(CardPackOpener open, List<IAPReward> packs, RewardOptions options)
    {
        // A promise may have been paid in two places. Whoever comes first opens the pack.
        var closed = Journal;
        foreach (var (feature, others) in _opening)
        foreach (var pack in others)
            closed.Remove(feature, DataOf(pack));
        var mine = new Given(options.Feature, [.. packs.Where(pack => closed.Remove(options.Feature, DataOf(pack)))]);
        if (mine.Rewards.Count == 0)
            yield break;
        _opening.Add(mine);
        bool isKept = false;
        try
        {
            yield return Wait.Guarded(() => open(mine.Rewards, options, Keep));
        }
        finally
        {
            _opening.Remove(mine);
        }

        void Keep()
        {
            if (isKept)
                return;
            isKept = true;
            _opening.Remove(mine);
            Change(journal =>
            {
                foreach (var pack in mine.Rewards)
                    journal.Remove(mine.Feature, DataOf(pack));
            });
        }
    }

    void Change(Action<PendingRewards> change) => pendingRewardsJson.Change(change);

    readonly record struct Given(Feature Feature, IReadOnlyList<IAPReward> Rewards);
}
