using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>Decides what the store shows, and when the player has found there what he came for.</summary>
public sealed class StoreSystem(IAPStore store)
{
    /// <inheritdoc cref="StoreOpener"/>
    public StoreView? ShowStore(StoreOpenSource source, Action? purchaseSuccessCallback = null, Action? viewCloseCallback = null) =>
        UIView.Open(() =>
            new StoreView(store, IAPItems.CoinPacks)
            {
                Closed = viewCloseCallback,
                Bought = item =>
                {
                    bool isCompleted = purchaseSuccessCallback is not null && IsPurchaseIntentCompleted(source, item);
                    if (isCompleted)
                        purchaseSuccessCallback.Tell();
                    return isCompleted;
                },
            }
        );

    public static bool IsPurchaseIntentCompleted(StoreOpenSource openSource, TessaIAPItem item)
    {
        bool isPass = item.OfferType == IAPOfferType.BattlePass;
        return openSource switch
        {
            StoreOpenSource.Hammer => Brings(type => type == RewardTypes.Hammer),
            StoreOpenSource.Shuffle => Brings(type => type == RewardTypes.Shuffle),
            StoreOpenSource.Replace => Brings(type => type == RewardTypes.Replace),
            StoreOpenSource.PlayOn => isPass || Brings(type => type.IsPlayOn),
            StoreOpenSource.Lives => isPass || Brings(type => type.IsLives),
            StoreOpenSource.Coins => Brings(type => type.IsCoins),
            _ => false,
        };

        bool Brings(Func<IAPRewardType, bool> isMeant) => item.Rewards.Any(reward => isMeant(reward.RewardType));
    }
}
