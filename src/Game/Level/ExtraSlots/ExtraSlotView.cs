/*
 * Offers one closed slot of the board for coins or, where the rules allow it, for a film. Both
 * buttons only pass the purchase on to the RvCellState and do not close the view themselves. Frame
 * watches the slot instead and closes the view as soon as it is no longer wanted, whichever way
 * that came about. Offer cards of the store follow below the buttons if the economy supplies them.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>One more cell, for coins or for a film. It goes when the player has it, or when his level is won without it.</summary>
sealed class ExtraSlotView : UIView, IFrame
{
    // Reports count by it.
    const string Placement = "slot_unlock_refill_view";

    static readonly Picture Slot = new Portrait(RvHex.Toy(), 42);

    readonly RvCellState _slot;
    readonly Widget _toy = new()
    {
        Size = new(560),
        Offset = new(0, -60),
        Picture = Slot,
    };

    public ExtraSlotView(LevelContent level, RvCellState slot)
    {
        _slot = slot;
        var rules = level.ExtraSlotConfig;
        PurchaseIntent = "extraslot_refill_offer_card";
        ShowActionType = GlobalViewActionType.BoosterRefill;
        this.KeyWord = ExtraSlotPopupHeader;
        TitleTone = Palette.Current.Blue;
        HasClose = true;
        Spacing = 44;
        var coins = new BuyButton { KeyWord = BoosterRefillBuy };
        var quote = new Quote<int>(this, () => rules.CoinCost, price => coins.Price = price);
        quote.Show();
        coins.Clicked = () =>
        {
            LogPress(Placement);
            // The price depends on how many slots have been opened for coins, so the press goes on
            // only while the quote holds; otherwise nothing is bought and the view stays open.
            if (!quote.Holds())
                return;
            // The balance is compared at the press and not when the view opens, so coins won or
            // bought in between count. With too few, Buy is handed to the shop instead of being
            // run here.
            if (rules.HasLowBalance)
                slot.OpenShop(Placement, Buy);
            else
                Buy();

            void Buy() => slot.BuySlotWithCoin(quote, Placement);
        };
        var film = new RVButton
        {
            KeyWord = GenericFree,
            Reward = new(Feature.None) { Placement = Placement },
            Earned = slot.BuySlotWithRV,
            Visible = rules.IsRVAvailable,
        };
        // IsRVAvailable and IsRvOnLeft are read once, here in the constructor; a later change does
        // not show in an open view.
        Content =
        [
            new Showcase(Niche.Day(520), foot: 380) { Children = [_toy] },
            new Label { KeyWord = ExtraSlotPopupDescription, Style = Palette.Current.Card.Text(54) },
            .. rules.IsRvOnLeft ? new Button[] { film, coins } : [coins, film],
            // With coins from there he still has to buy it.
            .. level.Economy.MakeOfferCards?.Invoke(StoreOpenSource.ExtraSlot, static () => { }, PurchaseIntent) is { } cards
                ? new[] { cards }
                : [],
        ];
    }

    protected override void Started() => _toy.Breathe(0.05f);

    void IFrame.Frame()
    {
        if (!_slot.IsWanted)
            Close();
    }
}
