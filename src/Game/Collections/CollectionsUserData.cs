namespace TessaSort.Collections;

/// <summary>What a player has of an album, and how far he is with it. An <see cref="EventRun"/> only for what earlier albums owe him.</summary>
public sealed class CollectionsUserData : EventRun
{
    /// <summary>Of the album; empty before the first.</summary>
    public string Name = "";
    public CollectionEventMacroState State;

    /// <summary>How many albums he has been offered. One that comes again is another.</summary>
    public int Round;

    /// <summary>0 before he has begun, 2 when he fills the album for the second time.</summary>
    public int PlayCount;

    /// <summary>His album is full, and he does not want to begin it anew. Nobody asks him again.</summary>
    public bool IsKept;

    /// <summary>What this album brings, whatever a newer document says.</summary>
    public CollectionTierData? Rules;

    /// <summary>By the game's clock.</summary>
    public int JoinDate;
    public int JoinLevel;

    /// <summary>What he has got for cards that he had already, and not spent.</summary>
    public int Stars;
    public int TotalEarnedStars;

    /// <summary>How many large packs without a new card he has opened since he was last helped.</summary>
    public int BadLuck;
    public int LevelsCompleted;

    /// <summary>In the order in which he got them.</summary>
    public List<CardUserData> Cards = [];

    /// <summary>By their places in the album.</summary>
    public List<int> SetsCompletedOrder = [];
    public List<int> SetsClaimed = [];

    /// <summary>The same on all devices: each album that he is offered he may fill twice.</summary>
    public int Play => 10 * Round + PlayCount;

    public CardUserData? Find(CardData card) => Cards.Find(own => own.CardName == card.DisplayName);

    public bool Has(CardData card) => Find(card) is { Count: > 0 };

    /// <returns>He did not have it.</returns>
    public bool Add(CardData card)
    {
        if (Find(card) is not { } own)
            Cards.Add(own = new() { CardName = card.DisplayName });
        return ++own.Count == 1;
    }

    /// <summary>
    /// Cards and stars of two devices add up. But when one of them has begun a later album, or the same for the second time, only its cards
    /// count. Stars go on from one album into the next.
    /// </summary>
    public static CollectionsUserData Join(CollectionsUserData before, CollectionsUserData here, CollectionsUserData there)
    {
        var (merged, other) = here.CompareTo(there) > 0 ? (here, there) : (there, here);
        merged.Earlier.AddRange(other.Earlier);
        merged.Stars = Math.Max(0, here.Stars + there.Stars - before.Stars);
        merged.TotalEarnedStars = Math.Max(0, here.TotalEarnedStars + there.TotalEarnedStars - before.TotalEarnedStars);
        if (here.CompareTo(there) != 0)
        {
            (other.Run, other.Earlier) = (other.Play, []);
            if (other.SetsCompletedOrder.Except(other.SetsClaimed).Any())
                merged.Earlier.Add(other);
            return merged;
        }
        if (!before.IsSameRun(here))
            before = new();
        if (here.State == CollectionEventMacroState.Complete)
            merged.State = CollectionEventMacroState.Complete;
        merged.IsKept |= here.IsKept;
        merged.BadLuck = Math.Min(here.BadLuck, there.BadLuck);
        merged.LevelsCompleted += here.LevelsCompleted - before.LevelsCompleted;
        merged.SetsCompletedOrder = [.. there.SetsCompletedOrder.Union(here.SetsCompletedOrder)];
        merged.SetsClaimed = [.. there.SetsClaimed.Union(here.SetsClaimed)];
        foreach (var card in here.Cards)
            if (merged.Cards.Find(own => own.CardName == card.CardName) is { } own)
                own.Count += card.Count - (before.Cards.Find(known => known.CardName == card.CardName)?.Count ?? 0);
            else
                merged.Cards.Add(card);
        return merged;
    }

    // The later album is the greater one.
    int CompareTo(CollectionsUserData other) =>
        Name == other.Name ? (Round, PlayCount).CompareTo((other.Round, other.PlayCount)) : JoinDate.CompareTo(other.JoinDate);

    bool IsSameRun(CollectionsUserData other) => (Name, Round, PlayCount) == (other.Name, other.Round, other.PlayCount);
}
