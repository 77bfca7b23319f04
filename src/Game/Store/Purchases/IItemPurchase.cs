using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>Whoever asks the player for money.</summary>
public interface IItemPurchase
{
    /// <summary>How the player is shown what he has bought. The store gives it to him.</summary>
    RewardOptions ShowOptions => new(Feature.None) { AnimationType = RewardAnimationType.Economy };

    /// <summary>He has it.</summary>
    void PurchaseSuccess(TessaIAPItem item);

    /// <summary>He has also seen it, and is back where he was.</summary>
    void PurchaseSeen(TessaIAPItem item) { }

    /// <summary>He has been told why not.</summary>
    void PurchaseFail(TessaIAPItem item);
}
