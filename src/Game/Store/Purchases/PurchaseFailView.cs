/*
 * Tells the player why a purchase failed, with a picture of an empty purse, one text for the
 * reason and a button that closes the view. Create opens it from a PaymentFailure and gives null
 * when Open does. The view only informs: it neither tries the payment again nor reports anything
 * back.
 */
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using TessaSort.Services;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Store;

/// <summary>The player has not got what he wanted to buy; why, and what becomes of his money.</summary>
public sealed class PurchaseFailView : UIView
{
    readonly Widget _purse = new()
    {
        Size = new(430),
        Offset = new(0, -64),
        Picture = new Portrait(Hoards.EmptyPurse(), 34),
    };

    public PurchaseFailView(PaymentFailure reason)
    {
        Order = 960;
        // Only NoAnswer has a title of its own; the other reasons share one and differ in the text
        // below.
        this.KeyWord = reason == PaymentFailure.NoAnswer ? PurchaseNoAnswerTitle : PurchaseFailTitle;
        HasClose = ClosesOutside = true;
        Spacing = 44;
        Content =
        [
            new Showcase(Niche.Evening(500), 380) { Children = [_purse] },
            new Label { KeyWord = TextOf(reason), Style = Palette.Current.Card.Text(50) },
            new Button { KeyWord = GenericOkay, Clicked = Close },
        ];
    }

    public static PurchaseFailView? Create(PaymentFailure reason) => Open(() => new PurchaseFailView(reason));

    protected override void Started() => _purse.Breathe(() => _purse.PunchAngles(new(0, 0, 7), 0.5f));

    /// <summary>
    /// A reason without a case here, such as one added to the enum later, gets the text for
    /// unavailable.
    /// </summary>
    static LocalizationKeywords TextOf(PaymentFailure reason) =>
        reason switch
        {
            PaymentFailure.Cancelled => PurchaseFailCanceled,
            PaymentFailure.Refused => PurchaseFailRefused,
            PaymentFailure.AlreadyBought => PurchaseFailAlreadyBought,
            PaymentFailure.NoAnswer => PurchaseFailNoAnswer,
            _ => PurchaseFailUnavailable,
        };
}
