/*
 * Stacks sample items in one column, from a large offer down to a strip, to show the card shapes
 * together. The page is itself the host of its cards, and since its Refresh and PurchaseItem do
 * nothing, a pressed card buys nothing.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Store;

namespace TessaSort.Shots;

/// <summary>Everything that lies in the store, beside each other.</summary>
sealed class StoreCardsPage : Node, IStoreItem
{
    /// <summary>
    /// The same price text goes to every card, whatever the item costs, so one page can try a short
    /// text and another a long one.
    /// </summary>
    public StoreCardsPage(string price)
    {
        var column = new Column { Spacing = 60 };
        // The with expression makes a copy, so the shared bundle keeps its own deal type.
        column.Add(View(IAPItems.ShopBundles[1] with { DealType = StoreItemDealValueType.BestValue }, ItemShape.Offer));
        column.Add(View(IAPItems.NoAdsBundle, ItemShape.Large));
        column.Add(
            new Row { Spacing = 28, Children = [.. IAPItems.CoinPacks.Skip(1).Take(3).Select(pack => View(pack, ItemShape.Small))] }
        );
        column.Add(
            new Row
            {
                Spacing = 28,
                Children =
                [
                    View(Other(StoreCurrencyType.Coins, 1200, new(1, RewardTypes.Hammer)), ItemShape.Flat),
                    View(Other(StoreCurrencyType.Coins, 2500, new(3, RewardTypes.Replace)), ItemShape.Flat),
                    View(Other(StoreCurrencyType.Coins, 250, new(600, RewardTypes.InfiniteLives)), ItemShape.Flat),
                ],
            }
        );
        // The end lies ahead of now, so the offer is still running when the card is drawn.
        column.Add(View(IAPItems.StarterPacks[1] with { EndTime = ServerTime.NowEpoch + 200_000 }, ItemShape.Strip));
        Add(new Canvas { Children = [column] });

        ItemView View(TessaIAPItem item, ItemShape shape) =>
            new(item, shape, StoreOpenSource.MainMenu, price) { Host = this, Removed = view => view.Destroy() };
    }

    /// <summary>
    /// The currency's name serves as the item's identifier; these items exist only on this page.
    /// </summary>
    static TessaIAPItem Other(StoreCurrencyType currency, float price, IAPReward reward) =>
        new($"{currency}", price) { CurrencyType = currency, Rewards = [reward] };

    void IStoreItem.Refresh(TessaIAPItem? bought) { }

    void IStoreItem.PurchaseItem(TessaIAPItem item, string itemName, int itemAmount) { }
}
