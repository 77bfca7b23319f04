/*
 * Sets the cards of the player and some others before the treasure, lists what he is owed, and
 * pays it when he presses the button. All of it is read from his record when the view is built,
 * before the claim, since nothing is owed afterwards.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>The player stands before the treasure with those who have come as far, and takes his share.</summary>
public sealed class CloudQuestEventRewardView : UIView
{
    // Beside the player, those in front last.
    static readonly (float X, float Y, float Size)[] Places =
    [
        (-214, -28, 124),
        (214, -28, 124),
        (-330, -112, 138),
        (330, -112, 138),
        (-190, -170, 150),
        (190, -170, 150),
    ];

    public CloudQuestEventRewardView(CloudQuestEventSystem system)
    {
        var run = system.UserData;
        UIName = "treasure_quest_reward_view";
        this.KeyWord = TreasureQuestRewardViewTxt1;
        ShowActionType = GlobalViewActionType.None;
        HasRays = true;
        Spacing = 40;
        var stage = new GameEventStage(Niche.Day(760), CloudQuestPictures.Treasure, 420, new(0, 300));
        // Zip ends with the shorter list, so at most six others are shown, and two would take the
        // places right beside the player.
        foreach (var (other, place) in run.Entities.Zip(Places))
            Stand(stage, system.CardOf(other), place.X, place.Y, place.Size);
        // Added last, so that he stands in front.
        Stand(stage, system.CardOf(null), 0, -190, 210);
        // The words speak of the others, so he is taken off the count: 12 players give 11.
        Content =
        [
            stage,
            new PopupWords { KeyWord = TreasureQuestRewardViewTxt2.With(run.UserCount - 1) },
            new GameEventPrizes(system.OwedRewards),
            new GreatButton
            {
                KeyWord = GenericClaim,
                Clicked = () =>
                {
                    LogPress("treasure_quest_claim");
                    // Pays only if a share is still owed, and otherwise returns at once.
                    system.EvenEnded();
                    Close();
                },
            },
        ];
    }

    static void Stand(Widget stage, Widget card, float x, float y, float size)
    {
        (card.Offset, card.Size) = (new(x, y), new(size));
        stage.Add(card);
    }
}
