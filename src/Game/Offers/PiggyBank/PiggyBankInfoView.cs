/*
 * Builds a popup that explains the piggy bank with pictures of ever fuller piggies.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>What a piggy bank is for, in two or three steps.</summary>
sealed class PiggyBankInfoView : UIView
{
    public PiggyBankInfoView(bool hasTiers)
    {
        this.KeyWord = PiggyBankTitle;
        TitleTone = Palette.Current.Violet;
        ShowActionType = GlobalViewActionType.InfoView;
        HasClose = true;
        ClosesOutside = true;
        Spacing = 30;
        // With tiers the steps show piggies filled to 0.25, 0.8 and 1; without them an empty array
        // is spread in and the middle one drops out.
        Content =
        [
            new InfoStep(PiggyPictures.Of(0.25f), PiggyBankInfoViewCollectCoinsTxt),
            .. hasTiers ? [new InfoStep(PiggyPictures.Of(0.8f), PiggyBankInfoViewBiggerDiscountsTxt)] : Array.Empty<InfoStep>(),
            new InfoStep(PiggyPictures.Of(1), PiggyBankInfoViewSmashPiggyTxt),
        ];
    }
}
