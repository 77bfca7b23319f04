/*
 * Shows a single product: its icon with a value tag on top, then a card with its rewards, the time
 * left and the price button. The constructor puts this together once from the offer. Goods builds
 * the card without any state of the view, so other code can use it for a product, too.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>One product with all that it brings, such as the starter pack, and anything else that has no look of its own.</summary>
public sealed class BundleView : OfferView
{
    const float Width = 846;

    public BundleView(IAPStore store, IAPOffer offer, string intent)
        : base(store, offer, intent)
    {
        // An offer without an item or product cannot be shown here; both have to be there before
        // this view is made.
        var item = offer.Item!.IAPItem!;
        UIName = IsStarterPack ? "StarterPackView" : "CSInGameOfferView";
        this.Name(NameOf(item));
        this.Crowned((item.Icon, 520)).Children[0].Add(new ValueTag(item, 190) { Anchor = Anchor.BottomRight, Offset = new(36, 150) });
        Content = [Goods(item, Palette.Current.Violet), Time, PriceOf(item)];
    }

    bool IsStarterPack => Offer.Item?.IAPItem?.OfferType == IAPOfferType.StarterPack;

    /// <summary>All that a product brings, on a card of its own.</summary>
    internal static Card Goods(TessaIAPItem item, Tone tone)
    {
        var rewards = CardRewards.Of(item, StoreOpenSource.Default);
        var things = new Column { Spacing = 30 };
        // The main reward gets the large line only if it has an amount to show. Otherwise the card
        // holds just the row of the others.
        if (rewards is { HasAmount: true, Main: { } main })
            things.Add(
                new Caption
                {
                    Icon = main.RewardType.Icon,
                    IconSize = 140,
                    Spacing = 24,
                    Text = CardRewards.TextOf(main),
                    Style = tone.Text(116),
                    Room = new(Width - 80, 160),
                }
            );
        int count = rewards.Others.Count;
        if (count > 0)
        {
            // The row has 766 to fill, less 20 between neighbours. Up to four rewards get the full
            // 176; five get (766 - 80) / 5, about 137. The check above keeps the count from being
            // 0.
            float size = MathF.Min(176, (Width - 80 - (count - 1) * 20) / count);
            things.Add(new Row { Spacing = 20, Children = [.. rewards.Others.Select(reward => new RewardElement(reward, size))] });
        }
        // The height depends on the second row: 430 with other rewards, 250 without.
        return new()
        {
            Size = new(Width, count > 0 ? 430 : 250),
            Rounding = 64,
            Lip = 18,
            Shadow = 0,
            Tone = tone,
            // Of some things there is only one, and its picture says it all.
            Visible = things.Children.Count > 0,
            Children =
            [
                new Widget
                {
                    Anchor = Anchor.Fill,
                    Insets = new(8),
                    Clips = true,
                    Children =
                    [
                        new Widget
                        {
                            // The rays are wider than the card, and the widget around them clips
                            // them 8 inside its edge.
                            Size = new(1200),
                            Picture = new Rays(9),
                            Color = Color.White.Fade(0.2f),
                        },
                    ],
                },
                things,
            ],
        };
    }
}
