using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Offers;

namespace TessaSort.Screens;

/// <summary>
/// Codes that bring something, each of them once: the player types them, or comes with one from a link. Which there are says a document.
/// </summary>
public sealed class PromoCodeSystem(EconomyContent economy, CommunityOffersSystem communityOffers) : DeeplinkListener
{
    const string Tag = "PROMO";
    const string ChestPlacement = "promocode_chest";

    // Codes that were good in this run stay good in it.
    readonly Dictionary<string, PromoOfferRewardData> _promoOffers = [];
    PromoCodeView? _currentlyOpenedView;
    string _promoCode = "";

    public DBBool PromoOffersEnabled { get; } = new("PromoOffersEnabled", DBCollection.RemoteConfig);

    public DBBool SupportContentCreatorEnabled { get; } = new("SupportContentCreatorEnabled", DBCollection.RemoteConfig);

    /// <summary>The settings lead to the codes of creators, too.</summary>
    public DBBool SettingsPromoCodeEnabled { get; } = new("SettingsPromoCodeEnabled", DBCollection.RemoteConfig);

    /// <summary>What each code brings.</summary>
    public DBString PromoOffersAvailable { get; } = new("PromoOffersAvailable", DBCollection.RemoteConfig);

    /// <summary>The codes that the player has used, each followed by a comma.</summary>
    public DBString PromoOffersClaimed { get; } = new("PromoOffersClaimed", DBCollection.UserState) { Join = Join.Union };

    /// <summary>Gives the player a card by its name, if he can have it now. Handed in by the album.</summary>
    public Func<string, Action?> FindSingleCard { get; set; } = static _ => Unset.Answer<Action?>(null);

    public bool IsPromoOffersEnabled => PromoOffersEnabled;

    public bool IsSupportContentCreatorEnabled => SupportContentCreatorEnabled;

    public bool IsContentCreatorBoostActive => SupportContentCreatorEnabled && SettingsPromoCodeEnabled;

    MainMenuFeatures Menu => economy.App.MainMenu;

    public void Connect(RemoteContent remote)
    {
        remote.FirebaseRemoteData.Add(PromoOffersEnabled.Key, PromoOffersEnabled);
        remote.FirebaseRemoteData.Add(SupportContentCreatorEnabled.Key, SupportContentCreatorEnabled);
        remote.FirebaseRemoteData.Add(SettingsPromoCodeEnabled.Key, SettingsPromoCodeEnabled);
        remote.FirebaseRemoteData.Add<Dictionary<string, PromoOfferRewardData>>(PromoOffersAvailable);
        remote.DeepLinkSystem.DeepLinkListeners.Add(this);
        Menu.Add(MainMenuPlace.PromoCodes, _ => ShowOffers());
    }

    public override string GetHost() => "promocode";

    /// <summary>The player has followed a link with a code, which he need not type now.</summary>
    public override void DeeplinkOpened(Uri uri)
    {
        Log.Info(Tag, $"uri {uri.AbsoluteUri}");
        if (uri.OriginalString.Split('?') is [_, var code, ..])
            ShowOfferView(code);
    }

    /// <summary>The player has used a code, however it is written.</summary>
    public bool IsClaimed(string code) => PromoOffersClaimed.Value.Split(',').Contains(Plain(code));

    /// <summary>From the settings.</summary>
    public void ShowPromo()
    {
        if (PromoOffersEnabled)
            UIView.Open(() => Ask(PromoCodeOpenedView.PromoOffer, ""));
    }

    public void ShowContentCreatorBoost()
    {
        if (!Connectivity.CheckInternet() || !SupportContentCreatorEnabled)
            return;
        Menu.View?.OnTabButtonPressed(MainMenuTabType.Home);
        UIView.Open(() => Ask(PromoCodeOpenedView.ContentCreatorBoost, ""));
    }

    /// <summary>With a code that the player need not type. Where he cannot be asked now, it waits for the next main menu.</summary>
    public void ShowOfferView(string code)
    {
        _promoCode = code;
        Menu.Queue.OpenNow(() => AskAbout(code));
    }

    IEnumerator<Wait> ShowOffers()
    {
        if (!string.IsNullOrWhiteSpace(_promoCode))
            yield return Wait.For(Menu.Show(() => AskAbout(_promoCode)));
    }

    PromoCodeView? AskAbout(string code) =>
        string.IsNullOrWhiteSpace(code) ? null
        : PromoOffersEnabled ? Ask(PromoCodeOpenedView.PromoOffer, code)
        : SupportContentCreatorEnabled ? Ask(PromoCodeOpenedView.ContentCreatorBoost, code)
        : null;

    PromoCodeView? Ask(PromoCodeOpenedView openedView, string code)
    {
        if (_currentlyOpenedView is { IsGone: false, IsTouchable: true } || Menu.View is null)
            return null;
        _promoCode = "";
        return _currentlyOpenedView = new(openedView, code.Split('&')[0]) { Redeem = code => Redeem(code, openedView) };
    }

    void Redeem(string typed, PromoCodeOpenedView openedView)
    {
        string code = Plain(typed);
        Log.Info(Tag, $"promo code {code}");
        var rewards = RewardsOf(code);
        var giveCard =
            rewards.Count == 0 && _promoOffers.TryGetValue(code, out var offer) ? FindSingleCard(offer.CardPackReward ?? "") : null;
        if (rewards.Count == 0 && giveCard is null)
            UIView.Open(() => PromoCodeFailView.Invalid(code, openedView));
        else if (IsClaimed(code))
            UIView.Open(() => PromoCodeFailView.AlreadyClaimed(code, openedView));
        else if (giveCard is not null)
        {
            SetClaimed(code);
            giveCard();
        }
        else if (!CanBeUsed(rewards[0].RewardType))
            UIView.Open(() => PromoCodeFailView.InactiveEvent(code));
        else if (_promoOffers[code].OfferType == PromoOfferType.CommunityOffer)
            communityOffers.ShowOfferView(code, () => SetClaimed(code));
        else
            UIView.Open(() => new PromoCodeRewardView(code, openedView, rewards) { Claimed = () => Claim(code, rewards) });
    }

    static string Plain(string code) => code.Trim().Narrow().ToLowerInvariant();

    // Nobody keeps the tokens of an event that is not running.
    bool CanBeUsed(IAPRewardType type) => type.IsCardPack || economy.RewardHandler.Takes(type);

    IReadOnlyList<IAPReward> RewardsOf(string code)
    {
        if (Json.TryRead<Dictionary<string, PromoOfferRewardData>>(PromoOffersAvailable, out var offers))
            foreach (var (key, offer) in offers)
                if (IsAvailable(offer))
                    _promoOffers.TryAdd(Plain(key), offer);
        // A comma ends a code among those that were used.
        if (code.Length == 0 || code.Contains(',') || !_promoOffers.TryGetValue(code, out var found))
            return [];
        return found.OfferType == PromoOfferType.CommunityOffer
            ? communityOffers.GetRewards(code)
            : economy.RewardManager.GetIAPRewards([.. found.Rewards.Where(reward => reward.Amount > 0)], Feature.PromoCode);
    }

    static bool IsAvailable(PromoOfferRewardData offer) =>
        !offer.HasAppVersionCheck || Version.TryParse(offer.MinAppVersion, out var least) && GameVersion.Current >= least;

    void SetClaimed(string code) => PromoOffersClaimed.SetValue($"{PromoOffersClaimed}{code},");

    // Used and promised in the same frame.
    void Claim(string code, IReadOnlyList<IAPReward> rewards)
    {
        if (IsClaimed(code))
            return;
        SetClaimed(code);
        bool isChest = rewards.Count > PromoCodeRewardView.MAX_REWARD_COUNT;
        economy.RewardManager.GiveReward(
            new RewardOptions(Feature.PromoCode, rewards)
            {
                Placement = isChest ? ChestPlacement : "",
                AnimationType = isChest ? RewardAnimationType.Chest : RewardAnimationType.Economy,
            }.For("code", code)
        );
    }
}
