/*
 * Lets the player type a code, or confirm one that came with a link, and passes it on once the
 * view has closed. The field and the button both run Send, which sets _isRedeemed and closes;
 * Closed then calls Redeem with the text. Closing without Send leaves the flag false, and the code
 * goes nowhere.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>Asks for a code: one of ours, or that of somebody whom the player likes to watch.</summary>
public sealed class PromoCodeView : UIView
{
    readonly Widget _ticket = Ticket.Picture();
    readonly TextField _code = new() { Hint = { KeyWord = PromoOfferPromoCodeTxt } };
    bool _isRedeemed;

    public PromoCodeView(PromoCodeOpenedView openedView, string code)
    {
        bool isOffer = openedView == PromoCodeOpenedView.PromoOffer;
        UIName = isOffer ? nameof(PromoCodeView) : "SupportContentCreatorView";
        this.KeyWord = isOffer ? PromoOfferHeaderTxt : ContentCreatorBoost;
        TitleTone = isOffer ? Palette.Current.Blue : Palette.Current.Violet;
        HasClose = ClosesOutside = true;
        Spacing = 40;
        _code.Text = code;
        _code.Entered = Send;
        Content =
        [
            new Showcase(isOffer ? Niche.Day(470) : Niche.Night(470), 420) { Children = [_ticket] },
            new Label { KeyWord = isOffer ? PromoOfferDescriptionTxt1 : PromoOfferDescriptionTxt2, Style = Palette.Current.Card.Text(50) },
            _code,
            new Button { KeyWord = PromoOfferRedeemTxt, Clicked = Send },
        ];
        // Redeem waits for the closing because it may open a view with the answer, which then does
        // not have to share the screen with this one.
        Closed = () =>
        {
            if (_isRedeemed)
                Redeem?.Invoke(_code.Text);
        };
    }

    public string PromoCode => _code.Text;

    public Action<string>? Redeem { get; init; }

    protected override void Started()
    {
        _ticket.Breathe(0.04f);
        _code.Focus();
    }

    void Send()
    {
        // Must be set before Close, as Closed reads it.
        _isRedeemed = IsTouchable;
        LogUIInteraction(GetUIName(), UIViewAction.button_press, GetUIName(), "popup");
        Close();
    }
}
