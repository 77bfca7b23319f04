using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Store;

/// <summary>
/// Sells what costs coins, a film, or nothing. The player pays and gets his goods in the same frame; they are shown afterwards, and meanwhile
/// he may buy on.
/// </summary>
public sealed class NonIAPPurchaser(Node root, Coin coin, IRewardManager rewards)
{
    // Whatever a film is fetched or watched for now. Who presses for another one meanwhile wants that one instead.
    object? _purchase;

    /// <summary>Sells things for the stars of a card collection. It calls back in the frame in which they are spent.</summary>
    public Func<TessaIAPItem, Action, bool> SellForStars { get; set; } = static (_, _) => Unset.Answer(false);

    /// <summary>The player has too few coins.</summary>
    public Action? OutOfCoins { get; set; }

    /// <param name="placement">The screen on which it is sold.</param>
    /// <param name="itemName">Its name in the reports.</param>
    /// <returns>False when it was not bought, and cannot be at the moment.</returns>
    public bool Purcahse(
        TessaIAPItem item,
        IItemPurchase purchaseListener,
        string placement,
        string itemName,
        int itemAmount,
        string itemType = "collection"
    )
    {
        // A film that has yet to come, if it does, holds up nothing.
        bool isBusy = _purchase is not null && FullScreenAd.IsAnyShowing;
        if (isBusy || item.Rewards.Count == 0)
            return false;
        var options = purchaseListener.ShowOptions with { Feature = item.Feature, Rewards = item.Rewards, Placement = itemName };
        options = options with { Callback = options.Callback + (() => purchaseListener.PurchaseSeen(item)) };
        if (item.Chest is { } chest)
            options = options with { AnimationType = RewardAnimationType.Chest, ChestSetupConfig = new(chest) };
        // Who pays for it on two devices has it twice.
        if (item.CurrencyType == StoreCurrencyType.Free && item.Memo.Length > 0)
            options = options.For("free", item.Memo);
        object purchase = new();
        bool isSold = false;
        bool isUnderWay = item.CurrencyType switch
        {
            StoreCurrencyType.Coins => coin.Spend((int)item.Price, placement, new RewardAnalyticsData(itemName, itemAmount, itemType))
                && Give(),
            StoreCurrencyType.Free => Give(),
            StoreCurrencyType.RV => Connectivity.CheckInternet() && RewardedAd.Instance is { } ad && Watch(ad),
            StoreCurrencyType.Stars => SellForStars(item, () => Give()),
            _ => false,
        };
        if (!isUnderWay)
            Fail();
        return isUnderWay;

        bool Give()
        {
            var show = rewards.GiveRewardRoutine(options);
            Sold();
            root.Run(show);
            return true;
        }

        bool Watch(RewardedAd ad)
        {
            _purchase = purchase;
            _ = WatchFilm(ad);
            return true;
        }

        async Task WatchFilm(RewardedAd ad)
        {
            await ad.Load();
            // Who has left the shop meanwhile does not want it any more.
            if (_purchase == purchase && purchaseListener is not (Node { IsGone: true } or UIView { IsOpen: false }))
                await ad.Show(options with { Placement = placement }, earned: Sold);
            if (!isSold)
                Fail();
        }

        void Sold()
        {
            isSold = true;
            End();
            item.Purchased();
            Action<TessaIAPItem> listener = purchaseListener.PurchaseSuccess;
            listener.Tell(item);
        }

        void End()
        {
            if (_purchase == purchase)
                _purchase = null;
        }

        void Fail()
        {
            End();
            Action<TessaIAPItem> listener = purchaseListener.PurchaseFail;
            listener.Tell(item);
            if (item.CurrencyType == StoreCurrencyType.Coins)
                OutOfCoins.Tell();
        }
    }
}
