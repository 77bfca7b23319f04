using System.Numerics;
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Daily;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Events;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Meta;
using TessaSort.Social;

namespace TessaSort.Month;

/// <summary>
/// What a player does with a view that stands before him. He takes what is his; who is curious also accepts invitations. Nobody pays by
/// mistake.
/// </summary>
sealed class Answers(Player player, bool isCurious)
{
    // An answer may lead to something else in the same view. After so many he wants to leave, and then he is taken out of it.
    const int MostTaps = 4;
    const int MostAnswers = 12;

    static readonly string[] Thanks = ["Continue", "Collect", "Collect all", "Start"];

    readonly Dictionary<UIView, int> _counts = [];

    public void Give(UIView view)
    {
        int count = _counts[view] = _counts.GetValueOrDefault(view) + 1;
        var button = view.FindAll<Button>().Where(IsFree).MaxBy(static one => (Array.IndexOf(Thanks, one.Text), one.Size.X * one.Size.Y));
        bool isWanted = IsGift(view) && Thanks.Contains(button?.Text) || view is SpinWheelView || isCurious && IsInvitation(view);
        if (view is RewardStage or ITouchable)
            player.Tap(Vector2.Zero);
        else if (count > MostAnswers)
            view.Close();
        // Some can only be left by their button.
        else if (button is not null && count <= MostTaps && (isWanted || count > 2))
            player.Tap(button);
        else
            ((IView)view).GoBack();
    }

    static bool IsFree(Button button) =>
        button is { IsActive: true, IsTouchable: true, Price: null } and not RoundButton and not RVButton && !button.Text.Contains('$');

    static bool IsInvitation(UIView view) =>
        view is GameEventInviteView or RaceEventInviteView or CollectionStartedView or RollAndWinInviteView or SpecialMetaInviteView;

    static bool IsGift(UIView view) =>
        view
            is ArcheryEventRewardCollectView
                or ArcheryEventView
                or DailyRewardsView
                or GameEventEndView
                or LeagueTabView
                or LevelCompleteView
                or SpecialMetaCompletedView
                or SpecialMetaEndedView;
}
