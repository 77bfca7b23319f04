using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>One page for all chains, of whichever kind the one is that runs.</summary>
public sealed class PurchaseTreeWebView(
    PurchaseTreeSystem tree,
    WebOffersConfig pages,
    GameOffersConfig offers,
    IAPStore store,
    EconomyContent economy
) : WebOfferWebView(GameOfferType.ChainOffer, pages, offers, store, economy)
{
    public override void SendOfferData()
    {
        CurrentOffer = tree.Offer;
        base.SendOfferData();
    }

    protected override IAPOffer? FindOffer()
    {
        tree.Init();
        return tree.Offer;
    }
}
