using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Routines;

namespace TessaSort.Ads;

/// <summary>
/// Whoever comes back to a game that was out of sight for a while may see an advertisement. It is announced, together with the coins that he
/// gets for it; these are his from that moment on, whatever becomes of the advertisement or of the game.
/// </summary>
public sealed class AppOpenAd
{
    readonly Device _device;
    readonly AppContent _app;
    readonly IRewardManager _rewards;
    readonly AdsControlPanel _adsConfig;
    readonly InterstitialSystem _interstitials;
    readonly InterstitialAd _appOpenInterAd;
    DateTimeOffset? _leftAt;
    Routine? _sequence;

    public AppOpenAd(
        Device device,
        EconomyContent economy,
        AdsControlPanel adsConfig,
        InterstitialSystem interstitials,
        InterstitialAd appOpenInterAd
    )
    {
        (_device, _app, _rewards) = (device, economy.App, economy.RewardManager);
        (_adsConfig, _interstitials, _appOpenInterAd) = (adsConfig, interstitials, appOpenInterAd);
        device.PauseChanged += PauseChanged;
    }

    /// <summary>It begins.</summary>
    public static event Action? AppOpenAdShowing;

    /// <summary>The player is busy with something that took him away, or that waits for him: a payment, or another advertisement.</summary>
    public required Func<bool> IsBusy { get; init; }

    public Func<bool> IsInLevel { get; set; } = static () => Unset.Answer(false);

    /// <summary>What the player sees in the place of the announcement, if anything. He takes his time with it, and may buy his peace there.</summary>
    public Func<UIView?> InsteadOfBreak { get; set; } = static () => Unset.Answer<UIView?>(null);

    string Placement => IsInLevel() ? InterstitialSystem.P_APPOPEN_GAME : InterstitialSystem.P_APPOPEN_MAINMENU;

    /// <param name="isAnyway">Whatever the rules say of it, for developers.</param>
    public void Start(bool isAnyway = false)
    {
        if (_sequence is { IsOver: false })
            return;
        _sequence = _device.World.Root.Run(Steps(Placement, isAnyway));
        AppOpenAdShowing.Tell();
    }

    void PauseChanged(bool isPaused)
    {
        if (isPaused)
        {
            _leftAt = IsBusy() ? null : _device.World.Clock.Calendar;
            return;
        }
        bool wasAway = _leftAt is { } leftAt && (_device.World.Clock.Calendar - leftAt).TotalSeconds >= _adsConfig.Data.AppOpenAdMinDelay;
        _leftAt = null;
        // Nobody is greeted while the game still loads.
        if (!wasAway || _app.GlobalViewListener is null || !_interstitials.CanShowAppOpenAd(Placement))
            return;
        if (_appOpenInterAd.IsAdReady)
            Start();
        else
            _ = _appOpenInterAd.Load();
    }

    IEnumerator<Wait> Steps(string placement, bool isAnyway)
    {
        int coins = _adsConfig.Data.AppOpenAdCoinReward;
        var reward = new RewardOptions(Feature.None, new IAPReward(coins, RewardTypes.Coins))
        {
            AnimationType = RewardAnimationType.Economy,
            Placement = "app_open_inter",
        };
        var instead = UIView.Open(InsteadOfBreak);
        if (instead is not null)
        {
            yield return Wait.Until(() => instead.IsGone);
            if (_interstitials.HasRemoveAds)
                yield break;
        }
        if (coins > 0)
            _rewards.AddPendingRewards(reward);
        if (instead is null)
            yield return Wait.For(AdBreakView.Play(coins));
        // A film that he had asked for before may have come meanwhile.
        yield return Wait.Until(() => !FullScreenAd.IsAnyShowing);
        yield return Wait.For(isAnyway ? _appOpenInterAd.Show(placement) : _interstitials.Show(placement));
        if (coins > 0)
            yield return Wait.For(_rewards.PayRoutine(reward));
    }
}
