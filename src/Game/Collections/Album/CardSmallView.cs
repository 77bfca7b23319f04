/*
 * Shows one card's place as a sunken pocket, and decides in the constructor what lies in it.
 * Without a record of the player's, Guess puts a dark shape and a hint at the packs there; with
 * one, a PictureCard covers the pocket and may carry a tag. A tap hands the view itself to the
 * callback in both cases. Nothing here follows later changes of the record, so a new state needs a
 * new view.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>A card's place on the page of its set. Of a card that the player lacks he sees the shape, and where to find it.</summary>
sealed class CardSmallView : Widget, ITouchable
{
    static readonly Tone Sunk = new(Color.Rgb(0xC3B4F5), Color.Rgb(0xCFC3F8), Color.Rgb(0x9C8BE0), Color.White);

    readonly Action<CardSmallView> _tapped;
    /// <summary>
    /// Stays null for a card that the player lacks; IsLifted relies on that.
    /// </summary>
    readonly PictureCard? _card;

    public CardSmallView(CardData card, CardUserData? own, Action<CardSmallView> tapped)
    {
        (CardData, CardUserData, _tapped) = (card, own, tapped);
        Size = new(PictureCard.Width, PictureCard.Height);
        var pocket = Add(
            new Field
            {
                Anchor = Anchor.Fill,
                Rounding = 52,
                Tone = Sunk,
            }
        );
        // Guess reads CardData, so the properties have to be set before this point.
        if (own is null)
        {
            Guess(pocket);
            return;
        }
        // The card takes no touches, so that a tap on it reaches this view. Of the two tags the
        // one for a new card goes first: three copies not yet looked at show it, three that he has
        // seen show +2, and a single seen one shows no tag.
        _card = Add(new PictureCard(card) { IsTouchable = false });
        if (!own.HasSeen)
            _card.Add(Tag(Palette.Current.Red, new Label { KeyWord = CardSmallNewText }));
        else if (own.Count > 1)
            _card.Add(Tag(Palette.Current.Dark, new Label { Text = $"+{own.Count - 1}" }));
    }

    public CardData CardData { get; }

    /// <summary>Null when the player does not have it.</summary>
    public CardUserData? CardUserData { get; }

    /// <summary>The card has been taken out of it for a moment.</summary>
    public bool IsLifted
    {
        // Hides only the card, so the pocket stays as an empty place. For a card that the player
        // lacks it does nothing.
        set => _card?.Visible = !value;
    }

    void ITouchable.Tapped(Touch touch) => _tapped(this);

    /// <summary>
    /// Uses the card's own picture under a dark colour, so only its outline tells what is missing.
    /// </summary>
    void Guess(Field pocket)
    {
        pocket.Add(
            new Widget
            {
                Anchor = Anchor.Top,
                Offset = new(0, -34),
                Size = new(250),
                Picture = CardData.Image,
                // So dark that it has no face.
                Color = Color.Rgb(0x160A44, 0.26f),
            }
        );
        // 32 narrower than the card, which leaves 16 on either side.
        pocket.Add(
            new Card
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 20),
                Size = new(PictureCard.Width - 32, 128),
                Rounding = 44,
                Lip = 10,
                Shadow = 0.2f,
                IsTouchable = false,
                Children =
                [
                    new Widget
                    {
                        Anchor = Anchor.Left,
                        Offset = new(12, 4),
                        Size = new(100),
                        Picture = CardData.IsMysteryCard ? RewardTypes.MysterySixCardsPack.Icon : RewardTypes.SixCardsPack.Icon,
                    },
                    new Label
                    {
                        Anchor = Anchor.Left,
                        Offset = new(114, 0),
                        KeyWord = CollectionsCardPack,
                        Style = new(40, Palette.Current.Heading) { Align = Align.Left, LineHeight = 1.05f },
                        MostWidth = 186,
                        MostHeight = 106,
                    },
                ],
            }
        );
    }

    /// <summary>
    /// The pivot is halfway up the tag's right edge, so the tag straddles the upper edge of the
    /// card instead of hanging below it.
    /// </summary>
    static Card Tag(Tone tone, Label text)
    {
        // The text takes its style from the tone here, so callers give only the words.
        text.Style = tone.Text(44);
        return new()
        {
            Anchor = Anchor.TopRight,
            Pivot = new(1, 0.5f),
            Offset = new(18, -8),
            Angles = new(0, 0, -6),
            Rounding = 42,
            Lip = 8,
            Tone = tone,
            Padding = new(26, 8, 26, 8),
            Children = [text],
        };
    }
}
