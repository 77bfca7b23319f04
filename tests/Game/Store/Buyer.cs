using TessaSort.Store;

namespace TessaSort.Tests.Store;

/// <summary>Remembers what he was told.</summary>
sealed class Buyer : IItemPurchase
{
    public List<string> Told { get; } = [];

    public void PurchaseSuccess(TessaIAPItem item) => Told.Add("success");

    public void PurchaseFail(TessaIAPItem item) => Told.Add("fail");
}
