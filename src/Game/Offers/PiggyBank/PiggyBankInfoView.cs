using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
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
        Content =
        [
            Step(PiggyPictures.Of(0.25f), PiggyBankInfoViewCollectCoinsTxt),
            .. hasTiers ? [Step(PiggyPictures.Of(0.8f), PiggyBankInfoViewBiggerDiscountsTxt)] : Array.Empty<Card>(),
            Step(PiggyPictures.Of(1), PiggyBankInfoViewSmashPiggyTxt),
        ];
    }

    static Card Step(Picture picture, LocalizationKeywords words) =>
        new()
        {
            Size = new(846, 290),
            Rounding = 56,
            Lip = 10,
            Shadow = 0,
            Tone = Palette.Current.Inlay,
            Children =
            [
                new Widget
                {
                    Anchor = Anchor.Left,
                    Offset = new(24, 4),
                    Size = new(250),
                    Picture = picture,
                },
                new Label
                {
                    Anchor = Anchor.Left,
                    Offset = new(304, 0),
                    Style = Palette.Current.Inlay.Text(48) with { Align = Align.Left },
                    MostWidth = 506,
                    MostHeight = 250,
                    KeyWord = words,
                },
            ],
        };
}
