/*
 * Tells the player why a code was refused. The static methods share one layout through the private
 * constructor and supply the name, title and text; PromoCodeSystem.Redeem picks among them after
 * its checks. The code arrives trimmed and in lower case, so the player sees what was compared,
 * not quite what he typed. The view keeps nothing and calls nobody back when it closes.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>Why a code brings nothing.</summary>
public sealed class PromoCodeFailView : UIView
{
    readonly Widget _ticket = Ticket.Picture(500);

    PromoCodeFailView(string name, string code, LocalizationKeywords title, LocalizedText text)
    {
        UIName = name;
        this.KeyWord = title;
        HasClose = ClosesOutside = true;
        Spacing = 40;
        // An empty code, as when the player sends the field blank, hides the pill, so that no
        // empty box stands above the text.
        Content =
        [
            new Showcase(Niche.Evening(440), 380) { Children = [_ticket] },
            new Pill
            {
                Size = new(846, 130),
                Visible = code.Length > 0,
                Children =
                [
                    new Label
                    {
                        Text = code,
                        IsLiteral = true,
                        Style = Palette.Current.Inlay.Text(60),
                        MostWidth = 766,
                    },
                ],
            },
            new Label { KeyWord = text, Style = Palette.Current.Card.Text(50) },
            new Button { KeyWord = GenericOkay, Clicked = Close },
        ];
    }

    public static PromoCodeFailView Invalid(string code, PromoCodeOpenedView openedView) =>
        new("PromoCodeInvalidOfferView", code, PromoCodeInvalidViewTxt2, PromoCodeInvalidViewTxt1.With(KindOf(openedView)));

    public static PromoCodeFailView AlreadyClaimed(string code, PromoCodeOpenedView openedView) =>
        new("PromoCodeAlreadyClaimedView", code, PromoCodeClaimedViewTxt2, PromoCodeClaimedViewTxt1.With(KindOf(openedView)));

    /// <summary>It can be used later.</summary>
    public static PromoCodeFailView InactiveEvent(string code) =>
        new("PromoCodeInactiveEventView", code, PromoCodeTooEarlyTitle, PromoCodeTooEarlyText);

    protected override void Started() => _ticket.Breathe(() => _ticket.PunchAngles(new(0, 0, 6), 0.5f));

    /// <summary>
    /// Anything but PromoOffer is worded as a creator's code, so None would be, too.
    /// </summary>
    static LocalizationKeywords KindOf(PromoCodeOpenedView openedView) =>
        openedView == PromoCodeOpenedView.PromoOffer ? PromoCodeTxt : CreatorCodeTxt;
}
