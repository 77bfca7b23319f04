/*
 * Sells a section's cards inside a popup and tells the popup when the player has got what he
 * needs. SpawnCards gives null where the configuration has no section for the source. A card's
 * button comes in through PurchaseItem, which sets the popup's intent and hands the order to the
 * system; success and failure both end the purchase and bring back the previous intent. While the
 * strip is active, a success that completes the intent calls the purchased action, and any other
 * one refreshes the cards.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;

namespace TessaSort.Store;

/// <summary>A strip of cards inside a popup in which the player needs something.</summary>
public sealed class OfferCardsSpawner : Column, IStoreItem, IItemPurchase
{
    readonly StoreSystem _system;
    readonly StoreOpenSource _source;
    readonly Action _purchased;
    readonly Action? _seen;
    readonly string _intent;
    readonly StoreSection _section;
    readonly SectionView _view;
    TessaIAPItem? _bought;
    bool _isBuying;

    OfferCardsSpawner(StoreSystem system, StoreSection section, StoreOpenSource source, Action purchased, string intent, Action? seen)
    {
        (_system, _section, _source, _purchased, _intent, _seen) = (system, section, source, purchased, intent, seen);
        _view = Add(new SectionView(system, section, this, source, shape: ItemShape.Strip));
        if (!system.IntentViewOffersConfig.IsAutoScrollEnabled)
            _view.Pages?.Rest = 0;
    }

    /// <inheritdoc cref="OfferCardsMaker"/>
    public static OfferCardsSpawner? SpawnCards(
        StoreSystem system,
        AppContent app,
        StoreOpenSource source,
        Action purchased,
        string intent,
        Action? seen = null
    ) =>
        system.IntentViewOffersConfig.GetSectionData(app.PremiumUser, source) is { } section
            ? new(system, section, source, purchased, intent, seen)
            : null;

    public void Refresh(TessaIAPItem? bought = null) =>
        _view.Refresh(_system.IntentViewOffersConfig.GetSectionData(_section.Data, _source), bought);

    public void PurchaseItem(TessaIAPItem item, string itemName, int itemAmount)
    {
        if (!Connectivity.CheckInternet())
            return;
        // Reports the cards as they lie there now, since Refresh may have changed them after the
        // section was made.
        _system.StoreAnalyticsTracker.TrackOfferCardsOrder(_section with { Items = [.. _view.Cards.Select(card => card.Item)] });
        // One intent for one purchase: a second order before the first has ended must not set it
        // again, as EndPurchase goes back only once.
        if (!_isBuying)
            _system.IAPIntent.SetIntent(_intent);
        _isBuying = true;
        if (!_system.PurchaseItem(item, this, _intent, itemName, itemAmount))
            EndPurchase();
    }

    public void PurchaseSuccess(TessaIAPItem item)
    {
        EndPurchase();
        // Whoever has left the popup does not go on from there.
        if (!IsActive)
            return;
        if (!_system.IsPurchaseIntentCompleted(_source, item))
        {
            Refresh();
            return;
        }
        _bought = item;
        _purchased();
    }

    public void PurchaseSeen(TessaIAPItem item)
    {
        // Only a purchase that completed the intent is kept in _bought, so others do not reach the
        // popup here.
        if (item == _bought)
            _seen?.Invoke();
    }

    public void PurchaseFail(TessaIAPItem item) => EndPurchase();

    protected override void Disabled() => _system.StoreAnalyticsTracker.ClearOfferCardsOrderTrackers();

    // A popup leaves no room for what is not there any more.
    protected override void ChildrenChanged()
    {
        base.ChildrenChanged();
        if (Children.Count == 0)
            Visible = false;
    }

    void EndPurchase()
    {
        // The flag makes a repeated call harmless: with no purchase under way, no intent is taken
        // back.
        if (_isBuying)
            _system.IAPIntent.SetPreviousIntent();
        _isBuying = false;
    }
}
