/*
 * Lays a ticket, a label and a button on a card as wide as ItemCard.Width. The card has no action
 * of its own: the required Clicked goes on to the button.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Store;

/// <summary>The way to where the player says a code.</summary>
sealed class PromoCodeCard : Card
{
    readonly Button _open = new()
    {
        Anchor = Anchor.Right,
        Offset = new(-36, 0),
        Size = new(320, 132),
        Lip = 14,
        TextSize = 54,
        Tone = Palette.Current.Blue,
        KeyWord = PromoOfferRedeemTxt,
    };

    public PromoCodeCard()
    {
        Size = new(ItemCard.Width, 200);
        Rounding = 60;
        Lip = 14;
        var ticket = Ticket.Picture(210);
        (ticket.Anchor, ticket.Offset) = (Anchor.Left, new(30, 0));
        Add(ticket);
        // The label starts at 276 and may be 480 wide, so it ends by 756 at the latest; a longer
        // text must not reach the button.
        Add(
            new Label
            {
                Anchor = Anchor.Left,
                Offset = new(276, 0),
                KeyWord = ContentCreatorBoost,
                Style = new(56, Palette.Current.Heading),
                MostWidth = 480,
                MostHeight = 150,
            }
        );
        Add(_open);
    }

    public required Action Clicked
    {
        init => _open.Clicked = value;
    }
}
