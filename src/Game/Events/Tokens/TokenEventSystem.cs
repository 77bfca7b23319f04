using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Quests;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>
/// An event with a purse: won levels bring tokens, and with them the player gets from stage to stage. Who has some left when it is over may
/// still use them, and the rest becomes a booster.
/// </summary>
public abstract class TokenEventSystem<TRules, TRecord>(
    LiveOpsSystem events,
    LevelContent level,
    FirebaseJsonRemoteConfig<TRules> remoteConfig,
    DBString userStateJson,
    EventTokens tokens
) : AGameEventSystem<TRules, TRecord>(events, level.Economy, remoteConfig, userStateJson)
    where TRules : TokenEventRules, new()
    where TRecord : TokenEventRecord<TRules>, new()
{
    // What the event owes for tokens that were left. All else it owes for stages.
    readonly string _leftover = $"{tokens.Event}_chest";

    int _gain;

    public override IReadOnlyList<IAPReward> Prizes =>
        Rules is var rules ? Sum(Enumerable.Range(0, rules.StagesCount).Reverse().Select(stage => RewardOf(rules, stage))) : [];

    protected LevelContent Content { get; } = level;

    /// <summary>Stages that the player has finished and not been paid for.</summary>
    public IReadOnlyList<string> OwedStages => [.. GetOwedStages(UserData)];

    /// <inheritdoc cref="OwedStages"/>
    public IEnumerable<string> GetOwedStages(TRecord run) => run.Owed.Keys.Where(name => name != _leftover);

    /// <summary>What a stage of the player's run brings, from 0, as he gets it now.</summary>
    public IReadOnlyList<IAPReward> GetRewards(int stage) => GetRewards(UserData, stage);

    /// <summary>What says that he has no tokens left.</summary>
    public UIView MakeMissingView()
    {
        var run = UserData;
        // One step at a time, and only if there is a next one.
        bool hasFilm = run is { Rules: { IsRvMultiplierEnabled: true, Multipliers.Count: > 1 }, HighestMultiplier: 0 };
        return new TokensMissingView(tokens, Feature, hasFilm ? run.Rules.Multipliers[1] : 0, GiveMultiplier, Content.App.MainMenu);
    }

    /// <summary>Tokens that were left when he had finished all have become a booster, which he takes now.</summary>
    /// <returns>What shows it, or nothing when there is nothing to take.</returns>
    public UIView? TakeLeftover()
    {
        var run = UserData;
        // Who has finished it needs no way in any more.
        if (run.HasCompletedAllStages)
            Content.App.MainMenu.Refill();
        if (!run.Owed.ContainsKey(_leftover))
            return null;
        _ = Take(new RewardOptions(Feature), _leftover);
        return new GameEventFinalRewardConversionView(run.TokensConverted, tokens.Type.Icon, tokens.Name, tokens.Finished);
    }

    public override MainMenuButton? MakeButton(bool isLocked) =>
        UserData is { HasCompletedAllStages: true } run && StateOf(run) == GameEventState.Active && !OwedBy(run).Any()
            ? null
            : base.MakeButton(isLocked);

    /// <param name="link">What opens it from outside.</param>
    /// <param name="wins">How often he has finished it in his life, which is also an achievement.</param>
    protected void Connect(RemoteContent remote, string link, AchievementSystem achievements, AchievementKey achievement, DBInt wins)
    {
        Connect(remote);
        remote.DeeplinkOfferSystem.Add(link, () => State == GameEventState.Active ? MakeMainView() : null);
        Content.Economy.RewardHandler.Add(
            tokens.Type,
            GiveTokens,
            () => UserData.Tokens,
            () => UserData is { HasCompletedAllStages: false } run && StateOf(run) == GameEventState.Active
        );
        Content.Gains.Add(_ => GetGain());
        achievements.LifetimeCounts[achievement] = wins.GetValue;
    }

    /// <param name="isAvailable">What else its document must say.</param>
    protected void AddMission(
        WeeklyQuestSystem quests,
        WeeklyQuestMissionSubType what,
        LocalizationKeywords text,
        Func<TRules, bool>? isAvailable = null
    ) =>
        quests.Add(
            tokens.Mission,
            what,
            new(text, () => tokens.Type.Icon)
            {
                UnlockLevel = () => UnlockLevel,
                IsAvailable = () => RemoteConfig.Data is { FeatureEnabled: true } rules && isAvailable?.Invoke(rules) != false,
            }
        );

    protected void ReportMission(WeeklyQuestMissionSubType what, int count) => WeeklyQuestEvents.UpdateMission(tokens.Mission, what, count);

    protected void GiveTokens(int count) => Change(run => run.AddTokens(count));

    /// <summary>What a won level brings.</summary>
    protected virtual void Collect(int count) => GiveTokens(count);

    protected override void Won()
    {
        if (UserData.HasCompletedAllStages)
            return;
        int count = MultiplierValue;
        _gain = count;
        Collect(count);
    }

    /// <summary>Its ring fills with tokens, until there may be enough for the stage.</summary>
    protected override GameEventStanding StandingOf(TRecord run)
    {
        var (standing, state) = (base.StandingOf(run), StateOf(run));
        if (state is not (GameEventState.Active or GameEventState.RewardPending))
            return standing;
        bool hasRest = HasExpired(run) && HasRest(run) || run.Owed.ContainsKey(_leftover);
        return standing with
        {
            Collected = run.TokensCollected,
            Value = run.TokensLeft,
            Most = run.TokensNeeded,
            Next = GetRewards(run, run.Stage).FirstOrDefault(),
            // However many tokens he can use, they are no prizes yet.
            Waiting = Math.Max(run.Owed.Count, run.HasEnoughTokens ? 1 : 0),
            CanGoOn = state == GameEventState.Active && run is { HasCompletedAllStages: false, TokensLeft: > 0 },
            Reached = run.Stage,
            Steps = run.StagesCount,
            Rest = hasRest
                ? GameEventFinalRewardViewDescriptionText.With(
                    tokens.Name,
                    new BoosterLocalisationData().GetNameText(BoosterFor(run).RewardType.Name)
                )
                : null,
        };
    }

    protected override IEnumerable<LiveOpsReward> OwedBy(TRecord run) =>
        HasExpired(run) && HasRest(run) ? run.Owed.Values.Append(RewardOf(BoosterFor(run))) : run.Owed.Values;

    protected override UIView? MakeEndView()
    {
        if (UserData is not { HasHadFinalChance: false, CanGoOn: true, TokensCollected: > 0 })
            return base.MakeEndView();
        Change(static run => run.HasHadFinalChance = true);
        return MakeMainView();
    }

    protected override void Settle(TRecord run)
    {
        if (HasRest(run))
            Convert(run);
    }

    /// <summary>The player gets something for what he can use no more.</summary>
    protected void Convert(TRecord run)
    {
        run.TakeTokensBack();
        Owe(run, _leftover, RewardOf(BoosterFor(run)));
        (run.TokensConverted, run.Tokens) = (run.Tokens, 0);
    }

    /// <summary>What a stage wins, from 0.</summary>
    protected LiveOpsReward RewardOf(TRules rules, int stage)
    {
        var withCards = rules.CollectionRewards.Find(other => other.Index == stage);
        var rewards =
            withCards is not null && Content.Economy.RewardManager.CanGiveCardPacks(Feature) ? withCards.Rewards : rules.RewardsOf(stage);
        var reward = new LiveOpsReward { RewardsList = rewards ?? [] };
        if (reward.RewardsList.Count == 0)
            reward.SetFallbackValue();
        return reward;
    }

    IReadOnlyList<IAPReward> GetRewards(TRecord run, int stage) =>
        stage < run.StagesCount
            ? Content.Economy.RewardManager.GetGift(LiveOpsRewardData.GetRewardList(RewardOf(run.Rules, stage)), Feature)
            : [];

    static LiveOpsReward RewardOf(IAPReward booster) =>
        new() { RewardsList = [LiveOpsRewardData.GetLiveOpsRewardItemFromIAPReward(booster)] };

    static IAPReward BoosterFor(TRecord run) =>
        GameEventFinalRewardConversionView.RewardFor(run.TokensLeft > 0 ? run.TokensLeft : run.TokensConverted);

    // Who has never won anything in it has only what he was given to begin with.
    static bool HasRest(TRecord run) => run.TokensLeft > 0 && (run.TokensCollected > 0 || run.Owed.Count > 0);

    LevelGain? GetGain()
    {
        int gain = _gain;
        _gain = 0;
        bool isTwice = UserData.Rules.IsLevelCompleteMultiplierEnabled;
        return gain > 0 ? new(tokens.Type.Icon, gain) { More = isTwice ? gain : 0, Again = isTwice ? () => Collect(gain) : null } : null;
    }
}
