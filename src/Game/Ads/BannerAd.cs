using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Services;

namespace TessaSort.Ads;

/// <summary>A banner below the level in play. It leaves as soon as something else opens, or the player has bought his peace.</summary>
public sealed class BannerAd(AppContent app, IBanners banners, AdsControlPanel adsConfig, NoAdsBoosterSystem noAds, Bool isForced)
    : Node,
        IFrame
{
    bool _isInLevel;
    int _openViews;

    public event Action<AdInfo>? RevenuePaid;

    /// <summary>Who has bought peace from advertisements only for a while still sees it.</summary>
    public DBBool ShowBannerOnRemoveAdsSubscription { get; } = new("ShowBannerOnRemoveAdsSubscription", DBCollection.RemoteConfig);

    public bool IsVisible { get; private set; }

    /// <summary>Screens leave room for it.</summary>
    public bool CanShowBanner =>
        isForced
        && app.Level >= adsConfig.Data.MinimumLevelForBanner
        && !noAds.RemoveAds
        && (ShowBannerOnRemoveAdsSubscription || !noAds.IsNoAdsBoosterActive);

    protected override void Enabled()
    {
        app.GlobalViewStateUpdate.Handler += ScreenChanged;
        UIView.OnViewStateUpdated += ViewStateUpdated;
    }

    protected override void Disabled()
    {
        app.GlobalViewStateUpdate.Handler -= ScreenChanged;
        UIView.OnViewStateUpdated -= ViewStateUpdated;
    }

    void IFrame.Frame()
    {
        bool isWanted = _isInLevel && _openViews == 0 && CanShowBanner;
        if (isWanted == IsVisible)
            return;
        IsVisible = isWanted;
        if (isWanted)
            banners.Show("gameplay", ad => RevenuePaid.Tell(ad));
        else
            banners.Hide();
    }

    void ScreenChanged(GlobalViewActionType screen)
    {
        if (screen is GlobalViewActionType.Gameplay or GlobalViewActionType.MainMenu or GlobalViewActionType.HideCoinAndLife)
            _isInLevel = screen == GlobalViewActionType.Gameplay;
    }

    void ViewStateUpdated(UIView view, bool shown) => _openViews += shown ? 1 : -1;
}
