using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Store;
using static TessaSort.Offers.GameOfferType;

namespace TessaSort.Offers;

/// <summary>What players are offered for a while, advertisements, and peace from them.</summary>
public sealed class OffersContent
{
    readonly EconomyContent _economy;
    readonly IAPStore _store;
    readonly Dictionary<GameOfferType, OfferLook> _looks = [];
    IReadOnlyList<IAPOfferButton> _buttons = [];

    public OffersContent(Device device, RemoteContent remote, EconomyContent economy, StoreContent store)
    {
        (_economy, _store) = (economy, store.IAPStore);
        NoAdsBoosterSystem = new(economy.RewardHandler, App.Level);
        Ads = new(device, remote, economy, store.IAPStore, NoAdsBoosterSystem);
        RevenueTests = new(device, economy, Ads.MonetizationSdks);
        GameOffersConfig = new(new(economy, store.IAPStore.IAPRecordBook));
        OnePlusOneOffersConfig = new(GameOffersConfig, store.StoreSystem);
        store.DynamicShopState.GetOffersForShop = () => GameOffersConfig.GetOffersForShop().Select(offer => offer.Item!.IAPItem!);

        const string category = "Ads";
        var noAds = new RewardOptions(Feature.None, new IAPReward(120, RewardTypes.NoAdsBooster));
        App.DebuggerOptions.CreateAction("NoAdsFor2Minutes", () => economy.RewardManager.GiveReward(noAds), isCheating: true, category);
        App.DebuggerOptions.CreateTextOption(
            "NoAdsLeft",
            () => CustomUtilities.TimeFromSecondsDoubleLetter(NoAdsBoosterSystem.RemainingTime),
            category
        );
    }

    public NoAdsBoosterSystem NoAdsBoosterSystem { get; }

    public AdsContent Ads { get; }

    public RevenueTests RevenueTests { get; }

    public GameOffersConfig GameOffersConfig { get; }

    public OnePlusOneOffersConfig OnePlusOneOffersConfig { get; }

    /// <summary>Those that stand in the main menu now.</summary>
    public IReadOnlyList<IAPOfferButton> Buttons => [.. _buttons.Where(button => button is { IsGone: false, IsTouchable: true })];

    AppContent App => _economy.App;

    public void Connect(RemoteContent remote, BoardContent board)
    {
        remote.FirebaseRemoteData.Add(NoAdsBoosterSystem.RemoveAdsOnIAPConfig);
        TessaIAPItem.ItemPurchased += _ => NoAdsBoosterSystem.IAPPurchased();
        Ads.Connect(remote, board);
        RevenueTests.Connect(remote, board);

        remote.FirebaseRemoteData.Add(GameOffersConfig);
        App.MainMenu.Add(MainMenuSide.Left, MakeButtons);
        App.MainMenu.Add(MainMenuPlace.Offers, AutoOpenViews);
        Add(
            remote,
            OnePlusOneOffersConfig,
            new("one_plus_one", Gift, (offer, intent) => new OnePlusOneView(_store, offer, intent)),
            OnePlusOne
        );
    }

    /// <summary>Brings offers of a kind to the player: their rules with their document, and their look.</summary>
    void Add<TOffer>(RemoteContent remote, OffersConfig<TOffer> kind, OfferLook look, params ReadOnlySpan<GameOfferType> types)
        where TOffer : IAPOffer
    {
        remote.FirebaseRemoteData.Add(kind);
        _store.Goods.AddSeller(kind);
        GameOffersConfig.Add(kind, types);
        foreach (var type in types)
            _looks.Add(type, look);
    }

    static Picture? Gift(IAPOffer offer) => offer.Item?.IAPItem?.Icon;

    IEnumerable<MainMenuButton> MakeButtons()
    {
        GameOffersConfig.StartOffers();
        _buttons =
        [
            .. GameOffersConfig
                .GetOffersForMainMenu()
                .Where(offer => _looks.ContainsKey(offer.Type))
                .Select(offer => new IAPOfferButton(GameOffersConfig, offer, _looks[offer.Type])),
        ];
        return _buttons;
    }

    // One is enough, however many would like to.
    IEnumerator<Wait> AutoOpenViews(bool isLevelComplete)
    {
        if (Buttons.FirstOrDefault(button => button.CanShowView(isLevelComplete)) is { } button)
            yield return Wait.For(App.MainMenu.Show(() => button.IsThere() ? button.OpenByItself() : null));
    }
}
