/*
 * Asks the player once more before he leaves a piggy bank that he could still break. The caller
 * supplies the text, a finished buy button and what happens on leaving; the constructor only
 * arranges them. Leaving runs through Dismiss, which closes this view and then calls back, so that
 * PiggyBankView closes as well.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>Tells the player what he is about to lose.</summary>
sealed class PiggyBankQuestion : UIView
{
    readonly Action _left;

    public PiggyBankQuestion(LocalizationKeywords words, Button buy, Action left)
    {
        _left = left;
        UIName = "piggy_bank_quit_view";
        this.KeyWord = PiggyBankButtonLastChanceToBuyTxt;
        ShowActionType = GlobalViewActionType.InfoView;
        HasClose = true;
        Spacing = 44;
        Content =
        [
            new Showcase(Engine.Pictures.Niche.Evening(470), foot: 420)
            {
                Children =
                [
                    new Widget
                    {
                        Size = new(540),
                        Offset = new(0, -34),
                        Picture = PiggyPictures.Of(1),
                    },
                ],
            },
            new Label
            {
                KeyWord = words,
                Style = Palette.Current.Card.Text(50),
                MostWidth = 830,
            },
            buy,
        ];
    }

    protected override void Dismiss()
    {
        // This view goes first, as _left closes the one that opened it.
        Close();
        _left();
    }
}
