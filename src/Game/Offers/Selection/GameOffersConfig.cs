using TessaSort.App;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>
/// Which offers the player has now. Features hand in their kinds; the document says in which order they come, and for whom. Asking changes
/// nothing: offers begin, and go on, only with <see cref="StartOffers"/>.
/// </summary>
public sealed class GameOffersConfig(UserPurchaseData userPurchaseData)
    : FirebaseJsonRemoteConfig<GameOffers>(new("GameOffersConfig", DBCollection.RemoteConfig))
{
    readonly Dictionary<GameOfferType, IOfferKind> _kinds = [];

    /// <summary>How many events stand at the side of the main menu where the offers stand.</summary>
    public Func<int> CountEventsBeside { get; set; } = static () => Unset.Answer(0);

    public UserPurchaseData UserPurchaseData => userPurchaseData;

    public void Add(IOfferKind kind, params ReadOnlySpan<GameOfferType> types)
    {
        foreach (var type in types)
            _kinds.Add(type, kind);
    }

    /// <summary>Lets begin what may begin now. The main menu does this when it opens, and so does a won level.</summary>
    public void StartOffers()
    {
        foreach (var kind in _kinds.Values.Distinct())
            kind.Update();
        Find(canStart: true);
    }

    /// <summary>All that run, in the order of the document, as many as there is room for.</summary>
    public IReadOnlyList<IAPOffer> GetAvailableOffers() => Find(canStart: false);

    public IReadOnlyList<IAPOffer> GetOffersForMainMenu() => [.. GetAvailableOffers().Where(IsInMainMenu)];

    /// <summary>For the reports: the kinds of those in the main menu.</summary>
    public string[] GetActiveIcons() => [.. GetOffersForMainMenu().Select(offer => $"{offer.Type}")];

    public IAPOffer? GetOfferForMainMenu(GameOfferType type) => GetOffersForMainMenu().FirstOrDefault(offer => offer.Type == type);

    public IReadOnlyList<IAPOffer> GetOffersForShop() =>
        [.. GetAvailableOffers().Where(offer => offer.Item is { ShowInShop: true, IAPItem: not null })];

    /// <summary>An entry brings an offer of a kind.</summary>
    public bool Has(IOfferKind kind, string id) =>
        Data.Offers.Exists(entry => entry.What.IsEnabled && entry.What.Id == id && _kinds.GetValueOrDefault(entry.What.Type) == kind);

    /// <summary>What runs now for an entry.</summary>
    public IAPOffer? GetOfferFromGameOffer(GameOfferData gOffer)
    {
        if (!gOffer.What.IsEnabled || !_kinds.TryGetValue(gOffer.What.Type, out var kind))
            return null;
        if (kind.IsOnlyForWhoIsMeant && !IsValid(gOffer))
            return null;
        return kind.GetCurrentOffer(gOffer) is { } offer ? offer with { GameOfferData = gOffer, Type = gOffer.What.Type } : null;
    }

    /// <summary>What the store sells in the place of its own card, however many offers there are.</summary>
    public TessaIAPItem? GetIAPItemForOfferType(IAPOfferType offerType)
    {
        GameOfferType? type = offerType switch
        {
            IAPOfferType.NoAds => GameOfferType.NoAds,
            IAPOfferType.NoAdsBundle => GameOfferType.NoAdsBundle,
            IAPOfferType.StarterPack => GameOfferType.Ladder,
            _ => null,
        };
        return type is { } known ? FindOffer(known)?.Item?.IAPItem : null;
    }

    /// <summary>The first offer of a kind that runs, however many others there are.</summary>
    public IAPOffer? FindOffer(GameOfferType type) =>
        Data.Offers.Where(entry => entry.What.Type == type).Select(GetOfferFromGameOffer).FirstOrDefault(offer => offer?.Item is not null);

    /// <summary>From which level on a player can get one of a kind; -1 when nobody does.</summary>
    public int GetUnlockLevelForOffer(GameOfferType type) =>
        Data.Offers.Find(entry => entry.What.IsEnabled && entry.What.Type == type)?.Who.MinLevel ?? -1;

    /// <summary>For developers: every offer that any document has.</summary>
    public IReadOnlyList<GameOfferDataWhat> GetKnownOffers() =>
        [.. _kinds.SelectMany(kind => kind.Value.Ids.Select(id => new GameOfferDataWhat { Id = id, Type = kind.Key }))];

    /// <summary>For developers: the player gets an offer in the next main menu, whoever is meant. That holds until the next documents come.</summary>
    public void DebugForceRunOffer(GameOfferType type, string id)
    {
        var entry = new GameOfferData
        {
            What = { Id = id, Type = type },
            Who = { PremiumUser = true, FreemiumUser = true },
            Where = { RelativeLevelCompleteFrequency = [1], LifeTimeShowCount = -1 },
        };
        int place = Data.Offers.FindIndex(other => other.What.Type == type);
        if (place < 0)
            Data.Offers.Add(entry);
        else
            Data.Offers[place] = entry;
        Data.MaxAllowedConsecutiveEventsCount = 10;
        _kinds[type].Forget();
        SaveData();
    }

    /// <inheritdoc cref="DebugForceRunOffer"/>
    public void DebugForceRemoveOffer(GameOfferType type, string id)
    {
        Data.Offers.RemoveAll(entry => entry.What.Type == type && entry.What.Id == id);
        SaveData();
    }

    static bool IsInMainMenu(IAPOffer offer) => offer.Item is { ShowOnMainMenu: true };

    bool IsValid(GameOfferData gOffer) => gOffer.IsValid(userPurchaseData.Level, ServerTime.NowEpoch, userPurchaseData);

    List<IAPOffer> Find(bool canStart)
    {
        List<IAPOffer> offers = [];
        int events = CountEventsBeside();
        foreach (var entry in Data.Offers)
        {
            if (
                events + offers.Count(offer => IsInMainMenu(offer) && !_kinds[offer.Type].TakesNoPlace)
                >= Data.MaxAllowedConsecutiveEventsCount
            )
                break;
            if (canStart && entry.What.IsEnabled && _kinds.TryGetValue(entry.What.Type, out var kind) && IsValid(entry))
                kind.Start(entry);
            // Of most kinds one runs at a time, whatever entry brought it.
            if (
                GetOfferFromGameOffer(entry) is { } offer
                && !offers.Exists(other => other.Listener == offer.Listener && other.Id == offer.Id)
            )
                offers.Add(offer);
        }
        return offers;
    }
}
