using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>Where a card can be found that the player lacks, and the way there.</summary>
sealed class CollectionsPlayLevelView : UIView
{
    public CollectionsPlayLevelView(CardData card, Action play)
    {
        UIName = card.IsMysteryCard ? "mystery_card_view" : "find_this_card_view";
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = CollectionsPlayLevelTitle;
        TitleTone = Palette.Current.Violet;
        HasClose = ClosesOutside = true;
        Spacing = 44;
        Content =
        [
            new Showcase(Niche.Day(600), 360)
            {
                Children =
                [
                    new Widget
                    {
                        Size = new(470),
                        Offset = new(0, -30),
                        Picture = (card.IsMysteryCard ? RewardTypes.MysterySixCardsPack : RewardTypes.SixCardsPack).Icon,
                    },
                ],
            },
            new Label
            {
                KeyWord = card.IsMysteryCard
                    ? FindMysteryCard.With(card.AllowedFeatures[0].ToSpacedString())
                    : CollectionsPlayLevelTxt.With(card.NameKeyword),
                Style = new(54, Palette.Current.Card.Ink) { IsHeavy = false },
            },
            new Button
            {
                Size = new(700, 196),
                Rounding = 98,
                Lip = 20,
                KeyWord = GenericPlay,
                TextSize = 92,
                Clicked = () =>
                {
                    LogPress(GetUIName());
                    Close();
                    play();
                },
            },
        ];
    }
}
