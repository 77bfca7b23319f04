using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>
/// Sells peace from advertisements, and only where there are any. An offer that has run out makes room for the one on which it is based.
/// </summary>
public sealed class RemoveAdsOffersConfig(Int level, StoreSystem store, NoAdsBoosterSystem noAds, AdsContent ads)
    : FirebaseJsonRemoteConfig<RemoveAdsOffersData>(new("RemoveAdsOffersConfig", DBCollection.RemoteConfig)),
        IOfferKind,
        IIAPOffer
{
    readonly DBString _userDataJson = new("RemoveAdsOffersUserData", DBCollection.UserState);
    bool _fspShownInSession;

    bool IOfferKind.IsOnlyForWhoIsMeant => true;

    public IEnumerable<string> Ids => Data.Offers.Select(offer => offer.Id);

    public bool CanShowDualOffersFSP => Data is { IsEnabled: true, DualOffersFSPEnabled: true };

    public bool PopupFSPEnabled => Data.PopupFSPEnabled && !CanShowDualOffersFSP;

    public bool AdBreakFSPEnabled => Data is { IsEnabled: true, AdBreakFSPEnabled: true };

    public bool FSPInShopEnabled => Data.FSPInShopEnabled;

    /// <summary>The player has his peace, or nothing disturbs it anyway: there is nothing to sell to him.</summary>
    public bool IsPointless => !noAds.CanShowRemoveAdsOffers || !ads.IsForced;

    static int Now => ServerTime.NowEpoch;

    int InterAdMinLevel => ads.AdsControlPanel.Data.InterAdMinLevel;

    public IAPOffer? GetCurrentOffer(GameOfferData gOffer)
    {
        var records = _userDataJson.Read<RemoveAdsOffersUserData>().Offers;
        foreach (var offer in WithBases(gOffer.What.Id))
        {
            // What has no end needs no beginning.
            var record = records.Find(record => record.Id == offer.Id);
            if (record is null && offer.Duration >= 0)
                continue;
            // The document may have changed its time.
            var now = new RemoveAdsOfferData { StartTimeEpoch = record?.StartTimeEpoch ?? 0, Duration = offer.Duration };
            if (!now.IsExpired(Now))
                return Describe(offer, now.EndTimeEpoch);
        }
        return null;
    }

    public void Start(GameOfferData gOffer)
    {
        var offers = WithBases(gOffer.What.Id);
        if (offers.Count > 0)
            _userDataJson.Change<RemoveAdsOffersUserData>(data => offers.Find(offer => !Begin(data.Offers, offer).IsExpired(Now)));
    }

    /// <inheritdoc cref="OffersConfig{TOffer}.KeepTime"/>
    public void KeepTime(Action<string, IDBVariable> keep) => keep(_userDataJson.Key, _userDataJson);

    public void Forget() => _userDataJson.SetValue("");

    /// <summary>The screen may open by itself now.</summary>
    public bool CanShowMainMenuPopup(IAPOffer offer, bool isLevelComplete)
    {
        var shown = _userDataJson.Read<RemoveAdsOffersUserData>();
        if (Data.MaxAutoFSPShowCount >= 0 && shown.AutoFSPShowCount >= Data.MaxAutoFSPShowCount)
            return false;
        bool isLate = !Data.FSPOnInterUnlockLevelEnabled || level >= InterAdMinLevel;
        if (Data.FSPOncePerDayEnabled)
            return isLate && DayOf(shown.LastShownFSPTimeEpoch) != DayOf(Now);
        if (Data.FSPPerSessionEnabled)
            return isLate && !_fspShownInSession;
        return Data.FSPOnInterUnlockLevelEnabled && level == InterAdMinLevel;
    }

    public void MainMenuPopupShown(IAPOffer offer)
    {
        _fspShownInSession = true;
        _userDataJson.Change<RemoveAdsOffersUserData>(data =>
        {
            data.AutoFSPShowCount++;
            (data.LasShownFSPLevel, data.LastShownFSPTimeEpoch) = (level, Now);
        });
    }

    public void MainMenuPopupOpened(IAPOffer offer) { }

    public bool CanShowNotification(IAPOffer offer) => false;

    static int DayOf(int epoch) => epoch / (24 * 60 * 60);

    static RemoveAdsOfferData Begin(List<RemoveAdsOfferData> records, RemoveAdsIAPOffer offer)
    {
        if (records.Find(record => record.Id == offer.Id) is not { } record)
            records.Add(
                record = new()
                {
                    Id = offer.Id,
                    StartTimeEpoch = Now,
                    Duration = offer.Duration,
                }
            );
        else if (record.Duration != offer.Duration)
        {
            record.Duration = offer.Duration;
            // It comes after this one once more, with all of its time.
            records.RemoveAll(other => other.Id == offer.BaseId && other != record);
        }
        // A clock that was ahead gives it no more time.
        record.StartTimeEpoch = Math.Min(record.StartTimeEpoch, Now);
        return record;
    }

    // The offer, the one that it falls back on, and so on. Some documents lead in a circle.
    List<RemoveAdsIAPOffer> WithBases(string id)
    {
        List<RemoveAdsIAPOffer> offers = [];
        while (GetAvailableOffer(id) is { } offer && !offers.Contains(offer))
        {
            offers.Add(offer);
            id = offer.BaseId;
        }
        return offers;
    }

    RemoveAdsIAPOffer? GetAvailableOffer(string id) =>
        Data.IsEnabled && !IsPointless && !string.IsNullOrWhiteSpace(id) ? Data.Offers.Find(offer => offer.Id == id) : null;

    IAPOffer? Describe(RemoveAdsIAPOffer offer, int endTime) =>
        offer.Item is { } step && store.GetIAPItem(step) is { } item && item.Rewards.Any(NoAdsBoosterSystem.IsPeace)
            ? offer with
            {
                Listener = this,
                ExpiryTime = endTime,
                Items = [step with { IAPItem = item with { EndTime = endTime } }],
            }
            : null;
}
