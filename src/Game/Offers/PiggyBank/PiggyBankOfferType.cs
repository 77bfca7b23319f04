namespace TessaSort.Offers;

/// <summary>What becomes of a piggy bank when it fills, and when it breaks. Documents know it by its name.</summary>
public enum PiggyBankOfferType
{
    /// <summary>The next one is like it.</summary>
    Default = 0,

    /// <summary>A time-limited event: it is there for a few days.</summary>
    TLE = 1,

    /// <summary>It can be broken at each of its tiers, and a full one brings a super piggy for the rest of the week if it breaks at a weekend.</summary>
    UnlockedTiers = 2,

    /// <summary>The next one is larger.</summary>
    LockedTiers = 3,
}
