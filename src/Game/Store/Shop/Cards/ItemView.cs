using TessaSort.Analytics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Store;

/// <summary>
/// Something that can be bought, in its place in the store. It slides in by itself, and out again when it cannot be had any more.
/// </summary>
public sealed class ItemView : Widget
{
    const float SlideInDuration = 0.3f;
    const float DelayBetweenItems = 0.02f;
    const float SlideOutDuration = 0.6f;
    const float GridDuration = 0.4f;

    // Coming from so far away, a usual one would push its neighbour aside.
    const float Overshoot = 0.7f;

    readonly ItemShape _shape;
    readonly StoreOpenSource _source;
    ItemCard _card;
    string _price = "";
    double _changedAt = double.MinValue;

    /// <param name="price">As in "$4.99", for what costs money.</param>
    public ItemView(TessaIAPItem item, ItemShape shape, StoreOpenSource source, string price)
    {
        (Item, _shape, _source) = (item, shape, source);
        _card = Make(price);
        Size = _card.Size;
    }

    /// <summary>Who sells it.</summary>
    public required IStoreItem Host { get; init; }

    /// <summary>It cannot be seen any more, and its place can be given away.</summary>
    public required Action<ItemView> Removed { get; init; }

    /// <summary>How many cards come before it.</summary>
    public int Index { get; init; }

    public TessaIAPItem Item { get; private set; }

    /// <summary>The player has to wait for the film that he sees for it.</summary>
    public bool IsWaiting
    {
        set => _card.Price.IsWaiting = value;
    }

    /// <summary>It is on its way out.</summary>
    public bool IsLeaving { get; private set; }

    public bool IsClaimed => _card.Price.IsClaimed;

    /// <summary>It is what this card shows, or what has taken its place in a deal.</summary>
    public bool IsPlaceOf(TessaIAPItem item) => Item.Deal is { } deal ? item.Deal?.Index == deal.Index : item.SKU == Item.SKU;

    /// <summary>The player has it, and there is no second one.</summary>
    public void Claim() => _card.Price.Claim();

    /// <summary>It may be sold for something else by now, or with more in it.</summary>
    public void Refresh(TessaIAPItem item, string price)
    {
        bool isSame =
            price == _price
            && (item.Price, item.EndTime, item.Title, item.DealType, item.ExtraValuePct)
                == (Item.Price, Item.EndTime, Item.Title, Item.DealType, Item.ExtraValuePct)
            && (item.CurrencyType, item.Deal, item.IsOutOfReach) == (Item.CurrencyType, Item.Deal, Item.IsOutOfReach)
            && item.Rewards.SequenceEqual(Item.Rewards);
        Item = item;
        if (IsLeaving || isSame)
            return;
        _card.Destroy();
        _card = Make(price);
        _changedAt = World.Clock.Real;
    }

    public void Remove()
    {
        if (IsLeaving)
            return;
        IsLeaving = true;
        IsTouchable = false;
        float away = World.Screen.Window.X + Size.X;
        _card.StopAll();
        // Also when it is hidden on its way out.
        _card.MoveTo(new(-away, 0, 0), SlideOutDuration).Eased(Ease.InBack).OnKill(() => Removed(this));
    }

    protected override void Started()
    {
        _card.Offset = new(World.Screen.Window.X, 0);
        if (_shape == ItemShape.Small)
            _card.MoveTo(default, GridDuration * (Index + 1)).Eased(OutBack);
        else
            _card.MoveTo(default, SlideInDuration).Eased(Ease.OutCubic).Delayed(DelayBetweenItems * Index);
    }

    static float OutBack(float t)
    {
        float left = 1 - t;
        return 1 - left * left * ((Overshoot + 1) * left - Overshoot);
    }

    ItemCard Make(string price)
    {
        _price = price;
        var card = Add(new ItemCard(Item, _shape, _source, price));
        card.Price.Clicked = OnClick;
        card.Time?.Ended = Remove;
        if (Item.Deal is { Left: 0 })
            card.Price.Claim();
        return card;
    }

    void OnClick()
    {
        AnalyticsEvents.LogUIInteraction(Item.SKU, "button_press", $"{_source}", "store_card");
        // What was seen is what is sold.
        Host.Refresh();
        if (IsLeaving || World.Clock.Real - _changedAt < Quote.DoubleTap)
            return;
        Host.PurchaseItem(Item, Item.ReportName, 1);
    }
}
