using TessaSort.App;
using TessaSort.Store;

namespace TessaSort.Collections;

/// <summary>Sees to it that no offer opens by itself again and again.</summary>
public sealed class CollectionsOffersFSPSystem(CollectionsOffersSystem offers)
{
    const int GiftCooldown = 300;

    bool _wasDealShown;
    int _giftShownAt;

    /// <summary>What is to be shown now, which then counts as shown.</summary>
    public TessaIAPItem? GetFSPOfferItem(FSPType type)
    {
        if (
            !CanShowFSP(type)
            || offers.GetAvailableFSPOfferItems().FirstOrDefault(item => item.SKU.Contains(GetOfferKeyword(type))) is not { } item
        )
            return null;
        if (type == FSPType.CollectionsDeal)
            _wasDealShown = true;
        else
            _giftShownAt = ServerTime.NowEpoch;
        return item;
    }

    bool CanShowFSP(FSPType type) =>
        type == FSPType.CollectionsDeal ? !_wasDealShown : Math.Abs((long)ServerTime.NowEpoch - _giftShownAt) > GiftCooldown;

    static string GetOfferKeyword(FSPType type) =>
        type == FSPType.CollectionsDeal ? CollectionsOffersSystem.CollectionsDeal : CollectionsOffersSystem.CollectorsGift;
}
