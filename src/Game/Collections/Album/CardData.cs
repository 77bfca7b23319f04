using TessaSort.Economy;
using TessaSort.Engine.Pictures;

namespace TessaSort.Collections;

/// <summary>A card to collect. The player's record knows it by the key of its name.</summary>
/// <param name="stars">The more, the rarer: up to five.</param>
/// <param name="toy">Makes the picture of what is on it, when somebody first looks.</param>
public sealed class CardData(LocalizationKeywords name, int stars, Func<Picture> toy, CardQuality quality = CardQuality.Normal)
{
    public string DisplayName { get; } = $"{name}";

    public LocalizationKeywords NameKeyword => name;

    public int Stars => stars;

    public CardQuality Quality => quality;

    /// <summary>Looks for one that did not come with the game, by the key of the card's name.</summary>
    public static Func<string, Picture?>? FindSent { get; set; }

    public Picture Image => FindSent?.Invoke(DisplayName) ?? (field ??= toy());

    /// <summary>What lies behind the toy.</summary>
    public Vista View { get; internal set; } = Vista.Of(0);

    /// <summary>Who brings a mystery card.</summary>
    public IReadOnlyList<Feature> AllowedFeatures { get; init; } = [];

    public bool IsGolden => quality != CardQuality.Normal;

    public bool IsMysteryCard => quality == CardQuality.MysteryGolden && AllowedFeatures.Count > 0;

    /// <summary>How rare it is among all: golden cards are a step rarer than their stars say.</summary>
    public int ProbStars => IsGolden ? stars + 1 : stars;

    /// <summary>What it is worth to a player who has it already.</summary>
    public int StarsForChest => IsGolden ? 2 * stars : stars;
}
