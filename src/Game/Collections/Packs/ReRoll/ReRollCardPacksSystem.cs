using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Collections;

/// <summary>Exchanges packs in which nothing was new. The player pays and gets his other cards in the same frame.</summary>
public sealed class ReRollCardPacksSystem(CollectionsSystem album, Coin coin, DBBool premiumUser)
{
    public const string ITEM_NAME = "card_pack_reroll";

    public ReRollCardPacksConfig ReRollCardPacksConfig { get; } = new();

    ReRollCardPacksInfo Data => ReRollCardPacksConfig.Data;

    bool EnabledForUser => Data.IsEnabled && (premiumUser ? Data.IsEnabledForPremiumUsers : Data.IsEnabledForFreemiumUsers);

    /// <returns>What it takes to exchange the pack; null when the player cannot.</returns>
    public ReRollCardPacksData? GetReRollCardPackData(OpenCardPackInfo pack)
    {
        if (
            !EnabledForUser
            // Nobody pays for other cards when none can be new.
            || album.IsCollectionCompleted
            || pack.Type == CardPackType.One
            || pack.IsJoined
            || pack.NewCards.Any()
            || pack.IsSwapped && Data.OncePerCardPack
        )
            return null;
        var price = Data.ReRollCardPacksData.Find(price => price.PackType == pack.Type);
        return price switch
        {
            { Currency: StoreCurrencyType.Coins } when coin.Balance < price.Price => Data.ShowRvOnLowBalance
                ? new(pack.Type, StoreCurrencyType.RV, 0)
                : null,
            // Those from this pack go with it.
            { Currency: StoreCurrencyType.Stars } when album.UserStarsCount - pack.StarsEarned < price.Price => null,
            { Price: < 0 } or { Currency: StoreCurrencyType.Hard } => null,
            _ => price,
        };
    }

    /// <param name="price">As the player saw it. Whoever has seen a film has paid.</param>
    /// <returns>What he gets in its place; null when nothing has changed.</returns>
    public OpenCardPackInfo? Purchase(OpenCardPackInfo pack, ReRollCardPacksData price)
    {
        bool isPaid = price.Currency switch
        {
            StoreCurrencyType.Coins => coin.Spend(price.Price, ITEM_NAME, new RewardAnalyticsData(ITEM_NAME, 1, "collection")),
            StoreCurrencyType.Stars => album.PurchaseWithStars(price.Price, ITEM_NAME, 1),
            _ => true,
        };
        return isPaid ? album.SwapPack(pack, ITEM_NAME) : null;
    }
}
