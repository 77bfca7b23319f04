using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>How missions, stars and chests belong together.</summary>
sealed class WeeklyQuestInfoView : UIView
{
    const float Width = 846;

    public WeeklyQuestInfoView()
    {
        UIName = "weekly_quest_info_screen";
        ShowActionType = GlobalViewActionType.None;
        this.KeyWord = WeeklyQuestTitle;
        HasClose = ClosesOutside = true;
        Spacing = 26;
        Content =
        [
            Step(MissionToys.Cup, WeeklyQuestCompleteTask),
            Step(Stars.Smiling, WeeklyQuestEarnStars),
            Step(WeeklyQuestChest.Seen(ChestType.Gold, 1), WeeklyQuestClaimRewards),
        ];
    }

    static Card Step(Picture picture, LocalizationKeywords text) =>
        new()
        {
            Size = new(Width, 300),
            Rounding = 64,
            Lip = 14,
            Shadow = 0,
            Tone = Palette.Current.Inlay,
            Children =
            [
                new Toy(picture, 230) { Anchor = Anchor.Left, Offset = new(40, 6) },
                new Widget
                {
                    Anchor = Anchor.Fill,
                    Insets = new(310, 0, 40, 0),
                    Children =
                    [
                        new Label
                        {
                            KeyWord = text,
                            Style = new(56, Palette.Current.Heading),
                            MostWidth = 490,
                        },
                    ],
                },
            ],
        };
}
