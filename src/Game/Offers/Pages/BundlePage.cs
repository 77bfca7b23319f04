/*
 * Lays out the page for the current step of an offer: words, goods, time left and one button to
 * buy. OfferPage.Open creates it and sets Post, through which a press goes back to the game.
 */
using System.Globalization;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>All that an offer brings, for one price.</summary>
sealed class BundlePage : OfferPageView
{
    public BundlePage(OfferPageData page, IAPOfferPayload offer)
        : base(page)
    {
        // OfferPage.Open has turned away an index past the last step, so there is an item here.
        var item = offer.OfferItems[offer.CurrentIndex];
        var rewards = RewardsOf(item);
        // Post is set only after this constructor has run, so it may be read at the press but not
        // before.
        var buy = OfferPieces.Price(item.Price, () => Post!(OfferPage.Buy));
        // Money has the sign of its currency.
        if (int.TryParse(item.Price, NumberStyles.None, CultureInfo.InvariantCulture, out int coins))
        {
            // A price of digits alone, such as 500, is in coins; $4.99 does not parse and keeps
            // its text.
            buy.Text = CustomUtilities.FormatNumberWithSpaces(coins);
            buy.Icon = RewardTypes.Coins.Icon;
            buy.IconSize = 120;
        }
        var time = OfferPieces.TimeUntil(offer.ExpiryTime);
        if (time.Visible)
            time.Ended = () => buy.IsEnabled = false;
        if (offer.DiscountPct is > 0 and < 100)
            Toys.Children[0]
                .Add(
                    new ValueTag(190)
                    {
                        Text = $"−{GenericPercent.With(offer.DiscountPct)}",
                        Anchor = Anchor.BottomRight,
                        Offset = new(36, 150),
                    }
                );
        Widget goods =
            page.Cards > 1 && rewards.Count > 1
                ? OnePlusOneView.Gifts(rewards, page.Cards)
                : BundleView.Goods(new("", 0) { Rewards = rewards }, Accent);
        Content = [Words, goods, time, buy];
    }
}
