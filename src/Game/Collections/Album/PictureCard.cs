/*
 * Draws one card at whatever width is asked for. The constructor lays it out once, in measures
 * made for the full Width and multiplied by a scale, and nothing here redraws it later. A card
 * narrower than LeastWithName is also lower in proportion, and the constructor returns before it
 * adds the plate and the stars.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;

namespace TessaSort.Collections;

/// <summary>
/// A card: a toy that looks out of its view, its name, and as many stars as it is rare. Where it is small, it does without words.
/// </summary>
public sealed class PictureCard : Card
{
    public const float Width = 340;
    public const float Height = 452;

    // A smaller name could not be read.
    const float LeastWithName = 220;

    /// <summary>
    /// Read once for all cards: if another palette becomes Current later, they keep this one.
    /// </summary>
    static readonly Palette Colors = Palette.Current;

    public PictureCard(CardData card, float width = Width)
    {
        CardData = card;
        // At a width of 170 the scale is 0.5 and there is no name, so the size is 170 by 204. At
        // 680 it is 2, and the card is 680 by 904.
        float scale = width / Width;
        bool hasName = width >= LeastWithName;
        float height = hasName ? Height : 408;
        Size = scale * new System.Numerics.Vector2(Width, height);
        Rounding = 52 * scale;
        Lip = 12 * scale;
        // The card goes by its stars alone, the plate first by IsGolden: five stars without gold
        // give a yellow card with a red plate.
        Tone = card.Stars == 5 ? Colors.Yellow : Colors.Card;
        // A copy, so the height set here does not change the view that the card data holds.
        var view = card.View with { Height = hasName ? 310 : 356 };
        Add(
            new Widget
            {
                Anchor = Anchor.Top,
                Offset = new(0, -20 * scale),
                Size = scale * view.Size,
                Picture = view,
            }
        );
        Add(new Toy(card.Image, 270 * scale) { Anchor = Anchor.Top, Offset = new(0, (hasName ? -34 : -50) * scale) });
        if (!hasName)
            return;
        Add(
            new Pill
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 36 * scale),
                Size = scale * new System.Numerics.Vector2(Width - 24, 84),
                Rounding = 30 * scale,
                Lip = 8 * scale,
                Shadow = 0.2f,
                Tone = PlateOf(card),
                KeyWord = card.NameKeyword,
                TextSize = 46 * scale,
            }
        );
        var stars = Add(
            new Row
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f),
                Offset = new(0, 14 * scale),
                Spacing = -6 * scale,
            }
        );
        for (int i = 0; i < card.Stars; i++)
            stars.Add(new Widget { Size = new(62 * scale), Picture = Stars.Plain });
    }

    public CardData CardData { get; }

    // The rarer, the warmer.
    static Tone PlateOf(CardData card) =>
        card.IsGolden
            ? Colors.Yellow
            : card.Stars switch
            {
                1 => Colors.Blue,
                2 => Colors.Green,
                3 => Colors.Violet,
                _ => Colors.Red,
            };
}
