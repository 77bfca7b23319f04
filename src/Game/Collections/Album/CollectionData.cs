using TessaSort.Social;

namespace TessaSort.Collections;

/// <summary>An album. Whoever has filled it may do so once more, and it has another name then.</summary>
public sealed class CollectionData
{
    /// <param name="names">For the first time and the second.</param>
    public CollectionData(CollectionType type, IReadOnlyList<LocalizationKeywords> names, params IReadOnlyList<SetData> sets)
    {
        (Type, NamesKeyword, Sets) = (type, names, sets);
        Cards = [.. sets.SelectMany(static set => set.Cards)];
        foreach (var (index, set) in sets.Index())
        {
            set.Id = index + 1;
            foreach (var (place, card) in set.Cards.Index())
                card.View = Vista.Of(5 * index + place);
        }
    }

    public CollectionType Type { get; }

    /// <summary>By which the player's record knows it.</summary>
    public string DisplayName => $"{Type}";

    public IReadOnlyList<LocalizationKeywords> NamesKeyword { get; }

    public IReadOnlyList<SetData> Sets { get; }

    /// <summary>Of all sets, in the order of the album.</summary>
    public IReadOnlyList<CardData> Cards { get; }

    public int TotalCards => Cards.Count;

    public bool IsCollectionComplete(CollectionsUserData user) => Sets.All(set => set.IsSetComplete(user));

    public SetData? SetOf(CardData card) => Sets.FirstOrDefault(set => set.Cards.Contains(card));
}
