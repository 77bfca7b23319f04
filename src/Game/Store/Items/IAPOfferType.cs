/*
 * Tells kinds of goods apart; after a purchase, IntentIAPSystem restarts the time only for
 * SafetyNetOffer.
 */
namespace TessaSort.Store;

public enum IAPOfferType
{
    ShopBundle = 0,
    BattlePass = 1,
    NoAds = 2,
    NoAdsBundle = 3,
    CoinPack = 4,
    StarterPack = 5,
    IntentBundle = 6,
    OfferCard = 7,
    OneOnOneOffer = 8,
    OnePlusTwoOffer = 9,
    ChainOffer = 10,
    ChooseOne = 11,
    CollectionsOffer = 12,
    SafetyNetOffer = 13,
}
