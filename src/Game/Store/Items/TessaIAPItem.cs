using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Services;

namespace TessaSort.Store;

/// <summary>
/// Something that can be bought, as whoever sells it describes it. A value: who gives more for it, or puts another title on it, makes another
/// one. Two descriptions are of the same product when their SKUs are the same.
/// </summary>
/// <param name="Price">In dollars or coins, as <see cref="CurrencyType"/> says.</param>
public sealed record TessaIAPItem(string SKU, float Price)
{
    /// <summary>Something was bought, with whatever it was paid.</summary>
    public static event Action<TessaIAPItem>? ItemPurchased;

    /// <summary>In lower case and without its blanks the key of its text.</summary>
    public string Title { get; init; } = "";

    /// <summary>What the reports call it. Where its seller says nothing else, that is its title.</summary>
    public string ReportName
    {
        get => field ?? Title.ToLowerInvariant().Replace(' ', '_');
        init;
    }

    public ProductType ProductType { get; init; }

    public IReadOnlyList<IAPReward> Rewards { get; init; } = [];

    /// <summary>For which the player gets them. Not every feature may give everything, and so he sees them as they come.</summary>
    public Feature Feature { get; init; }

    public StoreCurrencyType CurrencyType { get; init; }

    public IAPOfferType OfferType { get; init; }

    public StoreItemDealValueType DealType { get; init; }

    /// <summary>How much more the player gets for his money than usual, in percent.</summary>
    public int ExtraValuePct { get; init; }

    /// <summary>When it is not sold any more, in seconds since 1970; 0 for never.</summary>
    public int EndTime { get; init; }

    /// <summary>It is one of several things that are sold in the same place, one after the other.</summary>
    public DealStep? Deal { get; init; }

    /// <summary>The player has too little for it. Who taps it all the same hears where there is more.</summary>
    public bool IsOutOfReach { get; init; }

    /// <summary>It comes out of a chest.</summary>
    public ChestType? Chest { get; init; }

    public ITessaIAPItem? Listener { get; init; }

    /// <summary>
    /// What its seller has to know again when it is paid for, in words of his own: which sale it was, or what he promised besides. It is kept
    /// with the order, however late the payment comes.
    /// </summary>
    public string Memo { get; init; } = "";

    /// <summary>Makes its picture. Without one it looks like the first thing that it brings.</summary>
    public Func<Picture>? Look { get; init; }

    public Picture? Icon => Look?.Invoke() ?? Rewards.FirstOrDefault()?.RewardType.Icon;

    /// <summary>Tells everybody that the player has got it.</summary>
    public void Purchased()
    {
        Action<string, string>? seller = Listener is null ? null : Listener.Purchased;
        seller.Tell(seller => seller(SKU, Memo));
        ItemPurchased.Tell(this);
    }
}
