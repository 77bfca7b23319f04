using System.Numerics;
using TessaSort.Analytics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Services;

namespace TessaSort.Store;

/// <summary>A part of the store: its name, and its cards as a row of pages, a grid or a list.</summary>
public sealed class SectionView : Column
{
    const float SecondsPerPage = 4;
    const float RibbonHeight = 32;
    const float TagHeight = 50;
    const float PriceHeight = 170;

    readonly StoreSystem _system;
    readonly StoreSection _section;
    readonly Arrangement _cards;

    /// <param name="index">How many cards come before its own.</param>
    /// <param name="shape">Where there is less room than in the store.</param>
    public SectionView(
        StoreSystem system,
        StoreSection section,
        IStoreItem host,
        StoreOpenSource source,
        int index = 0,
        ItemShape? shape = null
    )
    {
        (_system, _section) = (system, section);
        var time = section.EndTime > 0 ? new Countdown { EndTime = section.EndTime } : null;
        time?.Ended = () => TimeOver(time);
        if (section.Data.ShowTitle)
            Add(new SectionViewHeader(Data.Title, time, section.Aside?.Invoke()));
        else if (time is not null)
            Add(time);
        var kind = shape ?? ShapeOfCards;
        // Its ribbon stands out above it, and so do tags.
        if (kind is ItemShape.Large or ItemShape.Offer)
            Add(new Widget { Size = new(0, RibbonHeight) });
        else if (kind == ItemShape.Small && section.Data.ShowTitle)
            Add(new Widget { Size = new(0, TagHeight) });
        Add(_cards = MakeList(kind));
        Pages?.Turned = page => AnalyticsEvents.LogUIInteraction("shop_card_scroll", "button_press", $"shop_card_{page}", "shop_card");
        if (section.Data.Type == SectionType.PromoCode)
            _cards.Add(new PromoCodeCard { Clicked = () => system.PromoCode()?.Invoke() });
        foreach (var item in section.Items)
        {
            var card = _cards.Add(
                new ItemView(item, kind, source, system.GetLocalizePrice(item))
                {
                    Host = host,
                    Index = kind == ItemShape.Small ? _cards.Children.Count : index++,
                    Removed = ItemRemoved,
                }
            );
            if (section.Asked is { } asked)
                card.Add(
                    new Tappable(() => asked(card, card.Item)) { Anchor = Anchor.Top, Size = card.Size - new Vector2(0, PriceHeight) }
                );
        }
    }

    public SectionData Data => _section.Data;

    public IEnumerable<ItemView> Cards => _cards.Children.OfType<ItemView>();

    /// <summary>Its pages, if it has such.</summary>
    public PagedList? Pages => _cards as PagedList;

    /// <summary>Keeps what can still be bought; all else leaves.</summary>
    /// <param name="bought">What the player has just got.</param>
    public void Refresh(StoreSection? section, TessaIAPItem? bought = null)
    {
        foreach (var card in Cards.ToList())
        {
            // One product may lie there twice, with other things in it.
            var alike = section?.Items.Where(card.IsPlaceOf).ToList() ?? [];
            if ((alike.Find(item => item.Title == card.Item.Title) ?? alike.FirstOrDefault()) is { } item)
                card.Refresh(item, _system.GetLocalizePrice(item));
            else if (section is not null && card.Item.OfferType == IAPOfferType.CoinPack)
                continue;
            else if (_section.Data.Type == SectionType.DailyDeals && card.Item.SKU == bought?.SKU)
                card.Claim();
            else if (!card.IsClaimed || section is null)
                card.Remove();
        }
    }

    protected override void Enabled()
    {
        IAPStore.PurchaseStarted += Pause;
        IAPStore.PurchaseSucceed += GoOn;
        IAPStore.PurchaseFailed += GoOn;
    }

    protected override void Disabled()
    {
        IAPStore.PurchaseStarted -= Pause;
        IAPStore.PurchaseSucceed -= GoOn;
        IAPStore.PurchaseFailed -= GoOn;
    }

    bool IsForCoins => _section.Items.All(item => item.CurrencyType is StoreCurrencyType.Coins or StoreCurrencyType.Stars);

    ItemShape ShapeOfCards =>
        _section.Data.Type switch
        {
            SectionType.SmallGrid when IsForCoins => _section.Items.Count > 1 ? ItemShape.Flat : ItemShape.Line,
            SectionType.SmallGrid or SectionType.DailyDeals => ItemShape.Small,
            SectionType.CollectionsStarChests or SectionType.CollectionsDailyDeals => ItemShape.Small,
            SectionType.HorizontalCardPaging or SectionType.LockedHorizontalList or SectionType.Offers => ItemShape.Offer,
            _ => ItemShape.Large,
        };

    Arrangement MakeList(ItemShape shape) =>
        _section.Data.Type switch
        {
            _ when shape is ItemShape.Small or ItemShape.Flat => new Grid { Columns = 3, Spacing = ItemCard.Gap },
            SectionType.HorizontalCardPaging => new PagedList { Rest = SecondsPerPage, Clips = shape == ItemShape.Strip },
            SectionType.LockedHorizontalList or SectionType.Offers => new PagedList(),
            // Their ribbons stand out above them.
            _ => new Column { Spacing = 72 },
        };

    // Where a new day brings other things, they take the place of the old ones.
    void TimeOver(Countdown time)
    {
        var next = _system.Shelves.ContainsKey(Data.Type)
            ? _system.GetCurrentShopSections().FirstOrDefault(section => section.Data == Data)
            : null;
        if (next is not null)
            time.EndTime = next.EndTime;
        Refresh(next);
    }

    // What the player pays for does not turn away under his eyes.
    void Pause() => Pages?.IsPaused = true;

    void GoOn() => Pages?.IsPaused = false;

    void GoOn(PaymentFailure reason) => GoOn();

    void ItemRemoved(ItemView view)
    {
        if (IsGone || view.IsGone)
            return;
        if (Cards.Count() == 1 && Parent is Column store)
            store.Collapse(this);
        else if (_cards is Column list)
            list.Collapse(view);
        else
            view.Destroy();
    }
}
