using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Economy;

/// <summary>Shows rewards that were given, and is over when the player has seen them.</summary>
public delegate IEnumerator<Wait> RewardShow(IReadOnlyList<IAPReward> rewards, RewardOptions options);

/// <summary>Opens card packs. It calls back in the frame in which the player's cards are kept.</summary>
public delegate IEnumerator<Wait> CardPackOpener(IReadOnlyList<IAPReward> packs, RewardOptions options, Action kept);

/// <inheritdoc cref="IRewardManager"/>
public sealed class RewardManager(Node host, RewardHandler handler) : IRewardManager
{
    const string Tag = "RM";

    readonly DBString _pendingJson = new("PendingRewards", DBCollection.Local);
    readonly DBString _waitingJson = new("WaitingRewards", DBCollection.UserState) { Join = Join.Of<PendingRewards>(PendingRewards.Join) };
    readonly DBString _givenJson = new("GivenRewards", DBCollection.UserState)
    {
        Join = Join.Of<GivenRewards>(GivenRewards.Join, isGrowing: true),
    };
    readonly List<IRewardFilter> _filters = [];

    readonly List<Func<IReadOnlyList<RewardOptions>>> _earlierRuns = [];

    // Whose packs somebody opens just now.
    readonly List<Promise> _opening = [];

    /// <summary>Something is the player's from this frame on, and whose reward it was.</summary>
    public event Action<Feature, IReadOnlyList<IAPReward>>? Given;

    /// <summary>All that the player got at once, and at which placement.</summary>
    public event Action<string, IReadOnlyList<IAPReward>>? Collected;

    /// <summary>Each way to show rewards brings its own.</summary>
    public Dictionary<RewardAnimationType, RewardShow> Shows { get; } = [];

    /// <summary>As long as there is none, card packs stay promised.</summary>
    public CardPackOpener? OpenCardPacks { get; set; }

    /// <summary>The player can be shown something that he has not asked for.</summary>
    public Func<bool> CanShow { get; set; } = static () => Unset.Answer(true);

    PendingRewards Journal =>
        new() { Items = [.. _pendingJson.Read<PendingRewards>().Items, .. _waitingJson.Read<PendingRewards>().Items] };

    public void GiveReward(RewardOptions options) => host.Run(GiveRewardRoutine(options));

    // Promised first: what cannot be given now is not lost.
    public IEnumerator<Wait> GiveRewardRoutine(RewardOptions options)
    {
        Keep(options);
        return PayRoutine(options);
    }

    public void AddPendingRewards(RewardOptions options)
    {
        if (options.Rewards.Count == 0)
            Log.Error(Tag, "No rewards found in options to add as pending rewards.");
        else
            Keep(options);
    }

    public bool IsOwed(RewardOptions promise) => Find(promise).Exists(static found => found.Rewards.Count > 0);

    public long CountOwed(IAPRewardType type) =>
        Journal
            .Items.SelectMany(static entry => entry.Items)
            .Where(reward => RewardTypes.Find(reward.Type) == type)
            .Sum(static reward => (long)reward.Amount);

    public bool HasGiven(Feature feature, int run, string step) => _givenJson.Read<GivenRewards>().Has($"{feature}/{run}/{step}");

    /// <summary>For developers, who want to be in a run once more.</summary>
    public void DebugReset<TRun>(DBString record, Feature feature)
        where TRun : EventRun, new()
    {
        record.Write(new TRun());
        _givenJson.Change<GivenRewards>(given =>
            given.Items.RemoveAll(gift => gift.Name.StartsWith($"{feature}/", StringComparison.Ordinal))
        );
    }

    public IEnumerator<Wait> PayRoutine(RewardOptions options) => Show(Pay(Find(options), options.Placement), options);

    public void Pay(RewardOptions options) => host.Run(PayRoutine(options));

    public void AddRuns<TRun>(DBString record, Feature feature, Func<TRun, IEnumerable<OwedStep>?> settle)
        where TRun : EventRun, new() =>
        _earlierRuns.Add(() =>
            [
                .. record
                    .TakeEarlier(settle)
                    .Select(earlier => new RewardOptions(feature).For(earlier.Run.Run, this.ExchangeCards(earlier.Owed, feature))),
            ]
        );

    public void PayEarlierRuns()
    {
        List<RewardOptions> gifts = [];
        foreach (var take in _earlierRuns)
            take.Tell(take => gifts.AddRange(take()));
        if (gifts.Count == 0)
            return;
        // What is promised here is on its way to him.
        var had = _givenJson.Read<GivenRewards>().Items.Select(static gift => gift.Name).Concat(Journal.Items.Select(NameOf)).ToHashSet();
        gifts =
        [
            .. gifts
                .Select(gift => gift with { Steps = gift.Steps.Where(step => !had.Contains($"{gift.Feature}/{step.Key}")).ToDictionary() })
                .Where(static gift => gift.Steps.Count > 0),
        ];
        gifts.ForEach(Keep);
        var given = Pay([.. gifts.SelectMany(Find)], placement: "");
        if (given.Count > 0)
            host.Run(ShowLater());

        IEnumerator<Wait> ShowLater()
        {
            yield return Wait.Until(CanShow);
            var look = new CollectiveRewardsViewData { Description = LocalizationKeywords.BattlePassToolTipUnclaimedRewards };
            yield return Wait.For(
                Show(given, new(Feature.None) { AnimationType = RewardAnimationType.Collective, CollectiveRewardsViewData = look })
            );
        }
    }

    public IEnumerator<Wait> GivePendingRewards() =>
        Show(PayAll(static promise => promise.Rewards.Count == 0), new(Feature.None) { AnimationType = RewardAnimationType.Collective });

    public void PayBeforeLeaving() => PayAll(static _ => true);

    /// <summary>Another device of the player's has given him something: nothing of it is owed here any more, and he keeps it once.</summary>
    public void Joined()
    {
        var given = _givenJson.Read<GivenRewards>();
        if (given.Elsewhere.Count > 0)
        {
            Change(journal =>
                journal.Items.RemoveAll(entry =>
                {
                    if (entry.Name.Length == 0 || !given.Elsewhere.Contains(NameOf(entry)))
                        return false;
                    // What waits for all devices is what that one could not give yet, such as a closed pack.
                    return !entry.Waits || entry.Items.TrueForAll(given.RewardsOf(NameOf(entry)).Contains);
                })
            );
            foreach (var reward in given.Twice.Select(RewardOf).OfType<IAPReward>())
                handler.TakeBack(reward);
            (given.Elsewhere, given.Twice) = ([], []);
            _givenJson.Write(given);
        }
        PayEarlierRuns();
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

    static string NameOf(FeatureRewards entry) => $"{entry.Feature}/{entry.Name}";

    void Keep(RewardOptions options) =>
        Change(journal =>
        {
            foreach (var (name, rewards) in options.Steps)
                journal.Add(options.Feature, rewards.Select(DataOf), name);
            if (options.Steps.Count == 0)
                journal.Add(options.Feature, options.Rewards.Select(DataOf));
        });

    IEnumerable<Promise> PromisesOf(FeatureRewards entry) => entry.Items.Select(reward => PromiseOf(entry.Feature, reward, entry.Name));

    Promise PromiseOf(Feature feature, RewardData reward, string name) =>
        new(feature, reward, name, RewardOf(reward) is { } promised ? Payable(feature, promised) : []);

    // Of two that are alike one is as good as the other.
    List<Promise> Find(RewardOptions options)
    {
        var journal = Journal;
        if (options.Steps.Count > 0)
            return
            [
                .. journal
                    .Items.Where(entry => entry.Feature == options.Feature && options.Steps.ContainsKey(entry.Name))
                    .SelectMany(PromisesOf),
            ];
        List<Promise> found = [];
        foreach (var reward in options.Rewards.Select(DataOf))
            if (journal.Take(options.Feature, reward) is { } name)
                found.Add(PromiseOf(options.Feature, reward, name));
        return found;
    }

    // What stays promised on this device, and may travel, waits for all of them.
    List<Promise> PayAll(Func<Promise, bool> canWait)
    {
        var given = Pay([.. Journal.Items.SelectMany(PromisesOf)], placement: "");
        Change(journal =>
        {
            foreach (var entry in journal.Items.Where(entry => PromisesOf(entry).All(canWait)))
                (entry.Waits, entry.Name) = (true, entry.Name.Length > 0 ? entry.Name : $"{Guid.NewGuid():N}");
        });
        return given;
    }

    // What brings nothing now stays promised, and so do card packs until they are opened.
    List<Promise> Pay(List<Promise> owed, string placement)
    {
        var paid = Settle(owed.FindAll(static promise => promise is { Rewards.Count: > 0, HasPacks: false }));
        var given = owed.FindAll(promise => promise.HasPacks || paid.Contains(promise));
        var all = given.SelectMany(static promise => promise.Rewards).SumByType();
        if (all.Count > 0 && !string.IsNullOrWhiteSpace(placement))
            Collected.Tell(listener => listener(placement, all));
        return given;
    }

    // The player gets what they bring, and they are gone. Those that fail stay, but for packs, which have been opened.
    List<Promise> Settle(List<Promise> promises)
    {
        List<Promise> paid = [];
        foreach (var together in promises.GroupBy(static promise => promise.IsCoins ? null : promise))
            if (handler.GiveRewards(together.SelectMany(static promise => promise.Rewards)) || together.Key is { HasPacks: true })
                paid.AddRange(together);
        Change(journal => paid.ForEach(promise => promise.RemoveFrom(journal)));
        if (paid.Exists(static promise => promise.Name.Length > 0))
            _givenJson.Change<GivenRewards>(given =>
                paid.FindAll(static promise => promise.Name.Length > 0)
                    .ForEach(promise => given.Add($"{promise.Feature}/{promise.Name}", promise.Rewards.Select(DataOf)))
            );
        paid.ForEach(promise => Given.Tell(listener => listener(promise.Feature, promise.Rewards)));
        return paid;
    }

    // What the player gets for a promise now; nothing if it must wait.
    IReadOnlyList<IAPReward> Payable(Feature feature, IAPReward reward)
    {
        var given = GetFilteredRewards([reward], feature);
        return given.All(CanGive) ? given : [];
    }

    bool CanGive(IAPReward reward) => reward.RewardType.IsCardPack ? OpenCardPacks is not null : handler.Takes(reward.RewardType);

    IEnumerator<Wait> Show(List<Promise> given, RewardOptions options)
    {
        IReadOnlyList<IAPReward> rewards = [.. given.SelectMany(static promise => promise.Rewards)];
        if (options.Steps.Count > 1)
            rewards = rewards.SumByType();
        if (rewards.Count > 0 && Shows.TryGetValue(options.AnimationType, out var show))
            yield return Wait.Guarded(() => show(rewards, options));
        // Those that are sure to bring a new card come first, while there are some.
        var packs = given.Where(static promise => promise.HasPacks).GroupBy(static promise => promise.Feature);
        foreach (var own in packs.OrderByDescending(static own => own.Any(static promise => promise.HasNewCard)))
            if (OpenCardPacks is { } open)
                yield return Wait.For(Open(open, own, options with { Feature = own.Key }));
        options.Callback.Tell();
    }

    IEnumerator<Wait> Open(CardPackOpener open, IEnumerable<Promise> promises, RewardOptions options)
    {
        // A promise may have been paid in two places. Whoever comes first opens the pack.
        var closed = Journal;
        _opening.ForEach(promise => promise.RemoveFrom(closed));
        List<Promise> mine = [.. promises.Where(promise => promise.RemoveFrom(closed))];
        if (mine.Count == 0)
            yield break;
        _opening.AddRange(mine);
        try
        {
            var packs = mine.SelectMany(static promise => promise.Rewards).Where(static reward => reward.RewardType.IsCardPack);
            yield return Wait.Guarded(() => open([.. packs], options, Keep));
        }
        finally
        {
            _opening.RemoveAll(mine.Contains);
        }

        void Keep()
        {
            // Once. Somebody else may have opened them since.
            var journal = Journal;
            var opened = mine.FindAll(promise => promise.RemoveFrom(journal));
            _opening.RemoveAll(mine.Contains);
            mine.Clear();
            Settle(opened);
        }
    }

    void Change(Action<PendingRewards> change)
    {
        var journal = Journal;
        change(journal);
        _pendingJson.Write(new PendingRewards { Items = journal.Items.FindAll(static entry => !entry.Waits) });
        var waiting = new PendingRewards { Items = journal.Items.FindAll(static entry => entry.Waits) };
        if (waiting.Items.Count > 0 || _waitingJson.Value.Length > 0)
            _waitingJson.Write(waiting);
    }

    /// <summary>One thing that was promised, as it is kept, and what the player gets for it now: nothing if it has to wait.</summary>
    sealed class Promise(Feature feature, RewardData promised, string name, IReadOnlyList<IAPReward> rewards)
    {
        public Feature Feature => feature;

        public string Name => name;

        public IReadOnlyList<IAPReward> Rewards => rewards;

        public bool IsCoins { get; } = rewards.All(static reward => reward.RewardType.IsCoins);

        public bool HasPacks { get; } = rewards.Any(static reward => reward.RewardType.IsCardPack);

        public bool HasNewCard { get; } = rewards.Any(static reward => reward.RewardType == RewardTypes.UniqueSixCardsPack);

        /// <returns>False when it is not owed any more.</returns>
        public bool RemoveFrom(PendingRewards journal) => journal.Take(feature, promised, name) is not null;
    }
}
