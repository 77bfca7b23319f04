using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>
/// A piggy bank, with a step for each of its sizes or tiers. One that the player has knows what is in it; its <see cref="IAPOffer.ExpiryTime"/> is
/// when he loses something of what it offers now, be it a discount or the whole piggy.
/// </summary>
public sealed record PiggyBankIAPOffer : IAPOffer
{
    public PiggyBankOfferType PiggyBankType;

    /// <summary>How long it is there, in seconds; 0 without end, or as long as its days last.</summary>
    public int Duration;

    /// <summary>It opens by itself only while the player has at least so many coins.</summary>
    public int MinCoinsToShowsFSP;

    /// <summary>It opens by itself only while he has no more coins than these; below 1 there is no such limit.</summary>
    public int MaxCoinsToShowFSP;

    /// <summary>It also opens once before there is anything to be had, to introduce itself.</summary>
    public bool ShowIntroPopup;

    /// <summary>A full one costs less for a while: as much as another product.</summary>
    public bool ShowDiscountOnFull;

    /// <summary>In seconds.</summary>
    public int DiscountOnFullDuration;

    /// <summary>How much less it is, as the player reads it.</summary>
    public int DiscountPctValue;
    public string DiscountIAPSku = "";

    /// <summary>The film after a won level fills it once more.</summary>
    public bool IsLevelCompleteMultiplierEnabled;

    /// <summary>What is in it.</summary>
    public int Coins { get; init; }

    /// <summary>What was in it when the player last looked.</summary>
    public int SeenCoins { get; init; }

    /// <summary>Its time is up, or that of its discount; it stays as it is until the player leaves the main menu.</summary>
    public bool IsLastChance { get; init; }

    /// <summary>What he pays for while there is a discount.</summary>
    public TessaIAPItem? DiscountIAPItem { get; init; }

    /// <summary>What the player pays for when he breaks it.</summary>
    public TessaIAPItem? IAPItem => DiscountIAPItem ?? Item?.IAPItem;

    /// <summary>What fits into it; 0 when nobody knows.</summary>
    public int MaxAmount => CapacityOf(HasTiers ? Items.FindLast(IsTier) : Item);

    /// <summary>From 0 to 1.</summary>
    public float Fullness => (float)Coins / Math.Max(1, MaxAmount);

    public bool IsFull => MaxAmount > 0 && Coins >= MaxAmount;

    /// <summary>It is full, or has reached one of its tiers.</summary>
    public bool CanBreakPiggy => CapacityOf(Item) is > 0 and var capacity && Coins >= capacity;

    /// <summary>It is the larger one that a full one has brought.</summary>
    public bool IsSuperPiggyActive => IsSuper(Item);

    /// <summary>It can be broken before it is full.</summary>
    public bool HasTiers => PiggyBankType == PiggyBankOfferType.UnlockedTiers && !IsSuperPiggyActive;

    /// <summary>The step of the larger one that it may bring, or -1.</summary>
    public int SuperStep =>
        PiggyBankType == PiggyBankOfferType.UnlockedTiers ? Items.FindIndex(step => IsSuper(step) && CapacityOf(step) > 0) : -1;

    /// <summary>How many of its tiers it has reached.</summary>
    public int Tier => CanBreakPiggy ? CurrentIndex + 1 : 0;

    /// <summary>For the reports.</summary>
    public string PiggyName =>
        PiggyBankType switch
        {
            PiggyBankOfferType.UnlockedTiers => $"piggy_bank_tier{Tier}",
            PiggyBankOfferType.TLE => "piggy_bank_tle",
            _ => DiscountIAPItem is null ? "piggy_bank" : "piggy_bank_discount",
        };

    /// <summary>How many coins it takes to reach a step; 0 when nobody knows.</summary>
    public static int CapacityOf(IAPOfferData? step) => step?.IAPItem?.Rewards.FirstOrDefault()?.Amount ?? 0;

    /// <summary>A step that is no tier, but a piggy of its own.</summary>
    public static bool IsSuper(IAPOfferData? step) => step?.Title.Contains("Super") == true;

    public static bool IsTier(IAPOfferData step) => !IsSuper(step) && CapacityOf(step) > 0;
}
