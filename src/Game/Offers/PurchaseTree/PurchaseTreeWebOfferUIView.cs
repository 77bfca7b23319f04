/*
 * Takes the player along a chain on one open page. A press either has the tree give a free step or
 * goes to the base's purchase, and both ways end in StepTaken. The tree keeps the position, and
 * StepTaken copies it into Offer, from which the next press reads its step.
 */
using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>An open chain: gives the player its free steps, sells him the others, and stays open for the next one.</summary>
public sealed class PurchaseTreeWebOfferUIView : WebOffersUIView
{
    readonly PurchaseTreeSystem _tree;

    public PurchaseTreeWebOfferUIView(PurchaseTreeSystem tree, WebOffersConfig pages, IAPStore store, IAPOffer offer, string intent)
        : base(pages, store, tree.Open(offer), intent) => _tree = tree;

    /// <summary>A step was taken: where, and what was in it.</summary>
    public static event Action<string, IReadOnlyList<IAPReward>>? FirebaseItemCollected;

    protected override void OnPurchaseItem()
    {
        if (Offer.Item is not { } step)
            return;
        if (!ChainedOffersConfig.IsFree(step))
            base.OnPurchaseItem();
        else if (_tree.TakeFreeStep(ShowOptions))
            StepTaken(step.GetRewards());
        else
            Close();
    }

    protected override void OnPurchaseSuccess(TessaIAPItem item) => StepTaken(item.Rewards);

    protected override void OnPurchaseFail(TessaIAPItem item)
    {
        Page?.OnPurchaseCompleted(new("PurchaseTree", "Failed"));
        base.OnPurchaseFail(item);
    }

    void StepTaken(IReadOnlyList<IAPReward> rewards)
    {
        // The tree moves first, because the report and the check for the end below read the new
        // position. Where it counts on by itself, the step at index 0 is reported as "_card1".
        _tree.GoOn();
        Offer = _tree.Offer ?? Offer;
        FirebaseItemCollected.Tell(listener => listener($"{GetUIName()}_card{Offer.CurrentIndex}", rewards));
        Page?.OnPurchaseCompleted(new("PurchaseTree", "Success"));
        if (Offer.Item is null)
            LogUIInteraction($"{GetUIName()}_completed", UIViewAction.open, GetUIName(), "view");
    }
}
