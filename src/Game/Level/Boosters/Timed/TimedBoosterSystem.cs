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

    /// <summary>So many seconds before the last of his times is over, the player may be told.</summary>
    const int NotificationEndingThreshold = 240;

    /// <summary>Servers differ by some seconds, too.</summary>
    const int Tolerance = 300;

    readonly MainMenuFeatures _menu;

    // The time at which the player last left came from a server.
    readonly DBBool _isPauseProven = new("IsLastApplicationPauseProven", DBCollection.Local);

    // By how many seconds the device's clock is slower than when the player last left the game.
    int _delay;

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
        _menu.Tray.Add(() => new MainMenuTickerAnimation(this, OnInfoButtonPressed));
        _menu.Add(MainMenuPlace.BoosterUnlock, _ => _menu.Show(Explain));
        var options = economy.App.DebuggerOptions;
        foreach (var status in InfoList)
        {
            economy.RewardHandler.Add(status.TimedReward, seconds => GiveReward(status.Type, seconds), purse: status.ExpiryTime);
            options.CreateAction($"Add 20 sec {status.Name}", () => GiveReward(status.Type, 20), isCheating: true, "TimedBoosters");
            options.CreateAction($"Remove{status.Type}Time", status.Reset, isCheating: true, "TimedBoosters");
        }
    }

    public TimedBoosterConfig Config { get; } = new();

    public IReadOnlyList<TimedBoosterStatus> InfoList { get; }

    /// <summary>When the player last left the game.</summary>
    public DBInt LastApplicationPauseTime { get; } = new("LastApplicationPauseTime", DBCollection.Local);

    public DBBool TimedBoosterFtueSeen { get; } = new("TimedBoosterFtueSeen", DBCollection.UserState) { Join = Join.Record };

    public bool IsEnabled => Config.IsFeatureEnabled;

    // The device's clock may be wrong, and be set right again. When it is suddenly earlier, as much is left as there was when the player last
    // left. Only a server proves that somebody has cheated, and then he loses his times, once.
    int Now
    {
        get
        {
            int now = ServerTime.NowEpoch;
            if (!ServerTime.IsProven)
            {
                _delay = now < LastApplicationPauseTime ? Math.Max(_delay, LastApplicationPauseTime - now) : 0;
                return (int)Math.Min(int.MaxValue, (long)now + _delay);
            }
            if (_isPauseProven && now < LastApplicationPauseTime - Tolerance)
                ResetData();
            return now;
        }
    }

    int LastExpiryTime => InfoList.Max(status => status.ExpiryTime.Value);

    public void Connect(RemoteContent remote, Device device)
    {
        remote.FirebaseRemoteData.Add(Config);
        remote.ServerTimeSystem.Timekeeper.AddMoment(LastApplicationPauseTime);
        GameState.LevelStarted += LevelStarted;
        device.Quitting += UpdateApplicationPauseTime;
        device.FocusChanged += hasFocus =>
        {
            if (!hasFocus)
                UpdateApplicationPauseTime();
        };
    }

    public bool CanUseBoosterOfType(BoosterType boosterType) => IsEnabled && Find(boosterType)?.IsFree(Now) == true;

    public void BoosterUsedOfType(BoosterType boosterType) => Find(boosterType)?.Used();

    public int GetRemainingTime(BoosterType boosterType)
    {
        int now = Now;
        return IsEnabled && Find(boosterType) is { } status ? Math.Max(0, status.ExpiryTime - now) : 0;
    }

    public void GiveReward(BoosterType boosterType, int seconds)
    {
        if (!IsEnabled || Find(boosterType) is not { } status)
            return;
        status.ExpiryTime.SetValue((int)Math.Min(int.MaxValue, (long)Math.Max(Now, status.ExpiryTime) + seconds));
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
        IsEnabled && LastExpiryTime > Now + NotificationActiveThreshold ? NotificationActiveThreshold : LifeSystem.NOTIFICATION_HIDE_TIME;

    /// <summary>Seconds until he may be told that they soon are no longer.</summary>
    public int GetEndingNotificationTime() =>
        IsEnabled && LastExpiryTime - NotificationEndingThreshold - Now is > 0 and var time ? time : LifeSystem.NOTIFICATION_HIDE_TIME;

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
        LastApplicationPauseTime.SetValue(Now);
        _isPauseProven.SetValue(ServerTime.IsProven);
        _delay = 0;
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
