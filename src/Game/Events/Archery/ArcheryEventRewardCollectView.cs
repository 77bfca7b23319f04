/*
 * Lists the gifts of the checkpoints reached during a running day and pays them out on one tap.
 * ArcheryEventSystem.MakeCollectView creates it only while the day is active and something is
 * owed.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>The gifts that the player has reached with his points. He takes all of them with one tap.</summary>
public sealed class ArcheryEventRewardCollectView : UIView
{
    public ArcheryEventRewardCollectView(ArcheryEventSystem system)
    {
        UIName = "arrow_hunt_reward_collect";
        this.KeyWord = ArrowHuntRewards;
        ShowActionType = GlobalViewActionType.None;
        HasRays = true;
        Spacing = 44;
        var stage = new GameEventStage(Niche.Day(600), Gift.Icon, 430, new(0, 84));
        stage.Strew(Bullseye.Icon, (-330, 90, 130, -16), (336, 120, 150, 14));
        Content =
        [
            stage,
            new GameEventPrizes(system.OwedRewards),
            new GreatButton
            {
                KeyWord = GenericClaim,
                Clicked = () =>
                {
                    LogPress("arrow_hunt_collect");
                    // Paying comes before closing, and the system works out again what is owed at
                    // the tap; the list above was filled when the view was built.
                    system.CollectRewards();
                    Close();
                },
            },
        ];
    }
}
