using TessaSort.Engine.Pictures;

namespace TessaSort.Collections;

/// <summary>A page of the album. Its best card stands in the middle, and for the whole set.</summary>
public sealed class SetData(LocalizationKeywords name, params IReadOnlyList<CardData> cards)
{
    public string DisplayName { get; } = $"{name}";

    public LocalizationKeywords NameKeyword => name;

    /// <summary>In the order of the page.</summary>
    public IReadOnlyList<CardData> Cards => cards;

    /// <summary>Its place in the album, from 1 on.</summary>
    public int Id { get; internal set; }

    public CardData Best => cards[cards.Count / 2];

    public Picture Image => Best.Image;

    public bool IsSetComplete(CollectionsUserData user) => cards.All(user.Has);

    public bool IsSetClaimed(CollectionsUserData user) => user.SetsClaimed.Contains(Id);
}
