/*
 * Shows the game's real texts in the widgets that carry them, to see whether they fit. The
 * constructor stacks four sheets on one canvas: titles, orders, sentences and languages. Sheet
 * turns a list into a grid at half size, with a function that makes the widget for each entry. The
 * tops of the sheets are fixed numbers, so the length of a list decides whether it still ends
 * before the next sheet.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Shots;

/// <summary>Texts where they must fit: titles on ribbons, orders on buttons, sentences in popups. All are half their size.</summary>
sealed class TextsPage : Node
{
    /// <summary>
    /// Twelve titles in two columns make six rows: 6 * 200 + 5 * 40 = 1400, halved 700. The sheet
    /// runs from 20 to 720, and the orders begin at 760. A thirteenth title would start a seventh
    /// row and reach into them.
    /// </summary>
    static readonly LocalizationKeywords[] Titles =
    [
        PiggyBankTitle,
        SettingsTitleText,
        LevelFailConfirmation,
        LevelReviveSpaceOut,
        LevelReviveTimeOut,
        AreYouSureTxt,
        GameQuitTxt,
        AccountDeletionTitle,
        UpdateAppTitle,
        NoInternetTitle,
        SettingsSelectLanguage,
        DailyRewardsTitle,
    ];

    static readonly LocalizationKeywords[] Orders =
    [
        GenericPlay,
        GenericContinue,
        GenericClaim,
        GameResetRestart,
        GenericOkay,
        LevelFailReset,
        LevelRevivePlayOn,
        LevelCompleteCollect,
        SettingsMainMenuText,
        QuitTxt,
        AccountDeletionClose,
        UpdateAppBtnText,
    ];

    /// <summary>
    /// Six rows of cards take 6 * 250 + 5 * 40 = 1700, halved 850, so this sheet ends at 2020,
    /// before the languages at 2060.
    /// </summary>
    static readonly LocalizationKeywords[] Sentences =
    [
        LevelReviveSpaceKeepPlayingTxt,
        LevelReviveTimeKeepPlayingTxt,
        GameResetTxtBoardReset,
        GameQuitDescriptionTxt,
        AccountDeletionDescription,
        AccountDeleteFailTxt,
        PiggyBankViewLevels,
        UpdateAppViewDescText,
        NoInternetDescription,
        NoInternetConnectionViewDescription,
        GameHudGoalWoodDescription,
        MultiGoalsLockedSlotDescription,
    ];

    /// <summary>
    /// Only the list is kept; the system that supplies it is made once for the type and not stored.
    /// </summary>
    static readonly IReadOnlyList<LanguageData> Languages = new LocalizationSystem(new Int(), "").LanguageList;

    public TextsPage()
    {
        Add(new Ground());
        Add(
            new Canvas
            {
                Children =
                [
                    Sheet(20, 2, Titles, word => new Widget { Size = new(1130, 200), Children = [new Banner { KeyWord = word }] }),
                    Sheet(760, 3, Orders, word => new Button { KeyWord = word }),
                    Sheet(1170, 2, Sentences, Sentence),
                    Sheet(
                        2060,
                        4,
                        Languages,
                        language => new Pill
                        {
                            KeyWord = language.Name,
                            Icon = language.Flag,
                            IconSize = 84,
                            Size = new(540, 140),
                            TextSize = 64,
                        }
                    ),
                ],
            }
        );
    }

    static Grid Sheet<T>(float top, int columns, IReadOnlyList<T> things, Func<T, Widget> show)
    {
        // The top is in units of the canvas and is not halved, while the spacing of 40 shows as
        // 20.
        var sheet = new Grid
        {
            Columns = columns,
            Spacing = 40,
            Scale = new(0.5f),
            Anchor = Anchor.Top,
            Offset = new(0, -top),
        };
        foreach (var thing in things)
            sheet.Add(show(thing));
        return sheet;
    }

    /// <summary>
    /// The card has the same size for each sentence. The label may be 846 wide in a card of 966,
    /// which leaves 120 across for the margins.
    /// </summary>
    static Card Sentence(LocalizationKeywords word) =>
        new()
        {
            Size = new(966, 250),
            Children =
            [
                new Label
                {
                    KeyWord = word,
                    Style = Palette.Current.Card.Text(50) with { IsHeavy = false },
                    MostWidth = 846,
                },
            ],
        };
}
