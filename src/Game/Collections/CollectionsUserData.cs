using TessaSort.Engine.Storage;

namespace TessaSort.Collections;

/// <summary>What a player has of an album, and how far he is with it.</summary>
public sealed class CollectionsUserData
{
    /// <summary>Of the album; empty before the first.</summary>
    public string Name = "";
    public CollectionEventMacroState State;

    /// <summary>How many albums he has been offered. One that comes again is another.</summary>
    public int Round;

    /// <summary>0 before he has begun, 2 when he fills the album for the second time.</summary>
    public int PlayCount;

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
    /// Cards and stars of two devices add up. But when one of them has begun a later album, or the same for the second time, only that counts.
    /// </summary>
    public static string Merge(string before, string here, string there)
    {
        if (here == before || !Json.TryRead<CollectionsUserData>(here, out var mine))
            return there;
        if (there == before || !Json.TryRead<CollectionsUserData>(there, out var others))
            return here;
        int later =
            mine.Name == others.Name
                ? (mine.Round, mine.PlayCount).CompareTo((others.Round, others.PlayCount))
                : mine.JoinDate.CompareTo(others.JoinDate);
        if (later != 0)
            return later > 0 ? here : there;
        bool isKnown = Json.TryRead<CollectionsUserData>(before, out var known) && known.IsSameRun(mine);
        var merged = Json.Read<CollectionsUserData>((string)Earnings.Merge(isKnown ? before : "", here, there)!);
        merged.State =
            mine.State == CollectionEventMacroState.Complete || others.State == CollectionEventMacroState.Complete
                ? CollectionEventMacroState.Complete
                : others.State;
        (merged.Round, merged.PlayCount) = (others.Round, others.PlayCount);
        (merged.JoinDate, merged.JoinLevel) = (others.JoinDate, others.JoinLevel);
        merged.Rules = others.Rules;
        return Json.Write(merged);
    }

    bool IsSameRun(CollectionsUserData other) => (Name, Round, PlayCount) == (other.Name, other.Round, other.PlayCount);
}
