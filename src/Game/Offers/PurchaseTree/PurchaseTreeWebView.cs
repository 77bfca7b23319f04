using TessaSort.Economy;
using TessaSort.Engine.Interface;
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
    protected override OfferPageData StandIn =>
        new()
        {
            Layout = OfferPageLayout.Steps,
            Title = nameof(LocalizationKeywords.PurchaseTreeText),
            Text = nameof(LocalizationKeywords.PurchaseTreeDescription),
            Tone = nameof(Palette.Green),
            // What he has just pressed.
            Picture = (tree.Offer as ChainedOfferIAPOffer)?.ThemeIconName ?? "",
        };

    protected override IAPOffer? FindOffer()
    {
        tree.Init();
        return tree.Offer;
    }
}
