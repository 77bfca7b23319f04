using TessaSort.App;
using TessaSort.Store;

namespace TessaSort.Collections;

/// <summary>Sees to it that no offer opens by itself again and again, and none soon after another.</summary>
public sealed class CollectionsOffersFSPSystem(CollectionsOffersSystem offers)
{
    const int Cooldown = 300;

    bool _wasDealShown;
    int _shownAt;

    /// <summary>What is to be shown now, which then counts as shown.</summary>
    public TessaIAPItem? GetFSPOfferItem(FSPType type)
    {
        if (
            !CanShowFSP(type)
            || offers.GetAvailableFSPOfferItems().FirstOrDefault(item => item.SKU.Contains(GetOfferKeyword(type))) is not { } item
        )
            return null;
        _wasDealShown |= type == FSPType.CollectionsDeal;
        _shownAt = ServerTime.NowEpoch;
        return item;
    }

    bool CanShowFSP(FSPType type) =>
        Math.Abs((long)ServerTime.NowEpoch - _shownAt) > Cooldown && !(type == FSPType.CollectionsDeal && _wasDealShown);

    static string GetOfferKeyword(FSPType type) =>
        type == FSPType.CollectionsDeal ? CollectionsOffersSystem.CollectionsDeal : CollectionsOffersSystem.CollectorsGift;
}
