/*
 * Builds a screen for one offer and leaves the selling to the base class. The constructor passes
 * the item's EndTime on as the expiry and fills the content from the item, while the type only
 * picks the name. Buy checks that expiry once more before it lets a purchase through.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Offers;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>An offer for who fills his album, on a screen of its own.</summary>
public sealed class CollectionsOfferFSPView : OfferView
{
    public CollectionsOfferFSPView(IAPStore store, TessaIAPItem item, FSPType type)
        : base(store, new() { ExpiryTime = item.EndTime }, NameOf(type))
    {
        UIName = NameOf(type);
        this.Name(NameOf(item));
        this.Crowned((item.Icon, 470));
        Content =
        [
            new PopupWords
            {
                // One card pack of another type hides this line; rewards with no card pack leave
                // it visible.
                KeyWord = CollectionsOneNewCardTxt,
                Visible = item.Rewards.All(static reward =>
                    !reward.RewardType.IsCardPack || reward.RewardType == RewardTypes.UniqueSixCardsPack
                ),
            },
            BundleView.Goods(item, Palette.Current.Violet),
            Time,
            PriceOf(item),
        ];
    }

    // The last second may be over before that is seen.
    protected override void Buy(TessaIAPItem item, string? placement = null)
    {
        // An expiry of 0 means no end, so such an offer can be bought at any time.
        if (Offer.ExpiryTime == 0 || ServerTime.NowEpoch < Offer.ExpiryTime)
            base.Buy(item, placement);
    }

    static string NameOf(FSPType type) =>
        type switch
        {
            FSPType.CollectorsGift => "collectors_gift_fsp_view",
            FSPType.CollectionsDeal => "collections_deal_fsp_view",
            _ => "collections_fsp_offer_view",
        };
}
