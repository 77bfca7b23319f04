using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;

namespace TessaSort.Level;

/// <summary>
/// Times in which a booster is free, once in each level. They come as rewards, each after what is left; where there are none, something else
/// is given in their place.
/// </summary>
public sealed class TimedBoosterSystem : IRewardFilter, ITimedBoosterButton
{
    /// <summary>Nobody is told of a time that is over so soon, nor at once.</summary>
    const int NotificationActiveThreshold = 120;

    /// <summary>So long before the last one is over.</summary>
    const int NotificationEndingThreshold = 240;

    /// <summary>Clocks drift, and are set right again: nobody loses his times for so many seconds.</summary>
    const int Tolerance = 300;

    readonly MainMenuFeatures _menu;

    public TimedBoosterSystem(BoosterSystem boosters, EconomyContent economy)
    {
        _menu = economy.App.MainMenu;
        InfoList =
        [
            new(boosters.HammerBooster, RewardTypes.TimedHammer, coins: 35),
            new(boosters.ReplaceBooster, RewardTypes.TimedReplace, coins: 35),
            new(boosters.RefreshBooster, RewardTypes.TimedShuffle, coins: 15),
        ];
        economy.RewardManager.AddRewardFilter(this);
        _menu.Tray = () => new MainMenuTickerAnimation(this, OnInfoButtonPressed);
        _menu.Add(MainMenuPlace.BoosterUnlock, _ => _menu.Show(Explain));
        var options = economy.App.DebuggerOptions;
        foreach (var status in InfoList)
        {
            economy.RewardHandler.Add(status.TimedReward, seconds => GiveReward(status.Type, seconds));
            options.CreateAction($"{status.Type} free for 5 minutes", () => GiveReward(status.Type, 300), isCheating: true, "Boosters");
            options.CreateAction($"{status.Type} not free", status.Reset, isCheating: true, "Boosters");
        }
    }

    public TimedBoosterConfig Config { get; } = new();

    public IReadOnlyList<TimedBoosterStatus> InfoList { get; }

    /// <summary>The latest moment at which the player has left the game, by a time that can be relied on.</summary>
    public DBInt LastApplicationPauseTime { get; } = new("LastApplicationPauseTime", DBCollection.Local);

    public DBBool TimedBoosterFtueSeen { get; } = new("TimedBoosterFtueSeen", DBCollection.UserState);

    public bool IsEnabled => Config.IsFeatureEnabled;

    /// <summary>
    /// It is earlier than it was. Who has set back the clock that counts loses his times, once. As long as the server has not said what time
    /// it is, a clock that is slow proves nothing, and they only rest.
    /// </summary>
    public bool HasCheated
    {
        get
        {
            if (ServerTime.NowEpoch >= LastApplicationPauseTime - Tolerance)
                return false;
            if (ServerTime.IsAvailable)
                ResetData();
            return true;
        }
    }

    int LastExpiryTime => InfoList.Max(status => status.ExpiryTime.Value);

    public void Connect(RemoteContent remote, Device device)
    {
        remote.FirebaseRemoteData.Add(Config);
        GameState.LevelStarted += LevelStarted;
        device.Quitting += UpdateApplicationPauseTime;
        device.FocusChanged += hasFocus =>
        {
            if (!hasFocus)
                UpdateApplicationPauseTime();
        };
    }

    public bool CanUseBoosterOfType(BoosterType boosterType) =>
        IsEnabled && !HasCheated && Find(boosterType)?.IsFree(ServerTime.NowEpoch) == true;

    public void BoosterUsedOfType(BoosterType boosterType) => Find(boosterType)?.Used();

    public int GetRemainingTime(BoosterType boosterType) =>
        IsEnabled && !HasCheated && Find(boosterType) is { } status ? Math.Max(0, status.ExpiryTime - ServerTime.NowEpoch) : 0;

    public void GiveReward(BoosterType boosterType, int seconds)
    {
        if (!IsEnabled || Find(boosterType) is not { } status)
            return;
        // What comes while the clock is slow begins when it has caught up.
        int start = HasCheated ? LastApplicationPauseTime : ServerTime.NowEpoch;
        status.ExpiryTime.SetValue((int)Math.Min(int.MaxValue, (long)Math.Max(start, status.ExpiryTime) + seconds));
        if (_menu.View is not null)
            _menu.Queue.Add(Explain);
    }

    /// <summary>
    /// Where there are no such times, the player gets boosters for them, or coins in a daily gift. So he does for a booster that he has yet to
    /// unlock: its time would be over before.
    /// </summary>
    public IReadOnlyList<IAPReward> GetFilteredRewards(IReadOnlyList<IAPReward> rewards, Feature feature)
    {
        bool hasTimes = CanGiveBoosterReward(feature);
        List<IAPReward> kept = [];
        List<IAPReward> converted = [];
        foreach (var reward in rewards)
            if (
                InfoList.FirstOrDefault(status => status.TimedReward == reward.RewardType) is not { } status
                || hasTimes && status.IsUnlocked
            )
                kept.Add(reward);
            else if (feature == Feature.DailyReward)
                converted.Add(new(status.Coins, RewardTypes.Coins));
            else if (Config.ConvertRewardAmount(reward.Amount) is > 0 and var amount)
                converted.Add(new(amount, status.Reward));
        return [.. kept, .. converted];
    }

    public bool CanGiveBoosterReward(Feature feature) => IsEnabled && Config.RewardEnabledForFeature(feature);

    /// <summary>Seconds until the player may be told that boosters are free.</summary>
    public int GetActivatedNotificationTime() =>
        IsEnabled && LastExpiryTime > ServerTime.NowEpoch + NotificationActiveThreshold
            ? NotificationActiveThreshold
            : LifeSystem.NOTIFICATION_HIDE_TIME;

    /// <summary>Seconds until he may be told that they soon are no longer.</summary>
    public int GetEndingNotificationTime() =>
        IsEnabled && LastExpiryTime - NotificationEndingThreshold - ServerTime.NowEpoch is > 0 and var time
            ? time
            : LifeSystem.NOTIFICATION_HIDE_TIME;

    // Asked in every frame.
    TimedBoosterStatus? Find(BoosterType type)
    {
        for (int i = 0; i < InfoList.Count; i++)
            if (InfoList[i].Type == type)
                return InfoList[i];
        return null;
    }

    void UpdateApplicationPauseTime()
    {
        if (ServerTime.IsAvailable && !HasCheated)
            LastApplicationPauseTime.SetValue(Math.Max(LastApplicationPauseTime, ServerTime.NowEpoch));
    }

    void LevelStarted(bool isResume)
    {
        if (isResume)
            return;
        foreach (var status in InfoList)
            status.LevelStarted();
    }

    void ResetData()
    {
        foreach (var status in InfoList)
            status.Reset();
        LastApplicationPauseTime.SetValue(ServerTime.NowEpoch);
    }

    void OnInfoButtonPressed()
    {
        HapticsSystem.PlayLightHaptic();
        UIView.Open(() => new TimedBoosterInfoView(this, autoClose: false));
    }

    // The first time that a booster is free.
    TimedBoosterInfoView? Explain()
    {
        if (TimedBoosterFtueSeen || InfoList.All(status => GetRemainingTime(status.Type) == 0))
            return null;
        TimedBoosterFtueSeen.SetValue(true);
        return new TimedBoosterInfoView(this, autoClose: true);
    }
}
