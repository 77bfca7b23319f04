/*
 * Builds the popup that opens when the player lacks a card or stars, with a picture, a text and a
 * button that sends him off to play. The constructor is private, so a popup comes from ForCard or
 * ForStars, which choose the name, the words and the picture. What the button leads to is up to
 * the caller, who passes it in as play.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>Where there is what the player lacks for his album, and the way there.</summary>
sealed class CollectionsPlayLevelView : UIView
{
    CollectionsPlayLevelView(string name, LocalizedText title, LocalizedText text, Picture? toy, Action play)
    {
        UIName = name;
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = title;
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
                        Picture = toy,
                    },
                ],
            },
            new PopupWords { KeyWord = text },
            new GreatButton
            {
                KeyWord = GenericPlay,
                Clicked = () =>
                {
                    // The popup closes before play runs, since play may close more: from a page of
                    // the album it closes that page too, and then goes on to the level.
                    LogPress(GetUIName());
                    Close();
                    play();
                },
            },
        ];
    }

    /// <summary>
    /// A mystery card must have at least one allowed feature, as the text names the first and
    /// leaves out the rest. With Leagues first it names MainMenuTabLeagues, whatever follows.
    /// </summary>
    public static CollectionsPlayLevelView ForCard(CardData card, Action play) =>
        card.IsMysteryCard
            ? new(
                "mystery_card_view",
                CollectionsPlayLevelTitle,
                FindMysteryCard.With(NameOf(card.AllowedFeatures[0])),
                RewardTypes.MysterySixCardsPack.Icon,
                play
            )
            : new(
                "find_this_card_view",
                CollectionsPlayLevelTitle,
                CollectionsPlayLevelTxt.With(card.NameKeyword),
                RewardTypes.SixCardsPack.Icon,
                play
            );

    public static CollectionsPlayLevelView ForStars(Action play) =>
        new("get_more_stars_view", CollectionsOutOfStarsTitle, CollectionsOutOfStarsTxt, Stars.Smiling, play);

    /// <summary>
    /// Both wheels share one title. A feature without a line of its own does not fail but is called
    /// MainMenuOffers, so a new one needs its line here.
    /// </summary>
    static LocalizationKeywords NameOf(Feature feature) =>
        feature switch
        {
            Feature.RaceEvent => RaceEventTitle,
            Feature.StackStreak => StackStreakEventTitle,
            Feature.Leagues => MainMenuTabLeagues,
            Feature.DonutCraze => donutcraze,
            Feature.FreeSpinWheel or Feature.IapSpinWheel => SpinWheelTitle,
            Feature.DailyReward => DailyRewardsTitle,
            Feature.WeeklyQuest => WeeklyQuestTitle,
            Feature.Pinata => PinataTitleTxt,
            Feature.BattlePass => seasonpass,
            Feature.TreasureQuest => TreasureQuestEventViewTxt1,
            Feature.DartDash => DartDashEventViewTxt1,
            Feature.StickerHunt => StickerHuntTitle,
            _ => MainMenuOffers,
        };
}
