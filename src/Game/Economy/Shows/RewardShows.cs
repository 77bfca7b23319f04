/*
 * Registers one routine per animation type with the reward manager. The three that use a
 * RewardStage go through Stage, which shares _open so that they take turns on the screen; the
 * other two play at once.
 */
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Economy;

/// <summary>Every way in which given rewards are shown.</summary>
sealed class RewardShows
{
    RewardStage? _open;

    public void AddTo(RewardManager manager)
    {
        manager.Shows[RewardAnimationType.Economy] = static (rewards, _) => EconomyAnimationView.Play(rewards);
        manager.Shows[RewardAnimationType.Floater] = static (rewards, options) =>
            FloaterRewardAnimation.Play(rewards, options.FloaterStartPos);
        manager.Shows[RewardAnimationType.Chest] = (rewards, options) => Stage(() => new ChestView(rewards.SumByType(), options));
        manager.Shows[RewardAnimationType.Fan] = (rewards, options) =>
            Stage(() => new RewardFan(rewards.SumByType(), options.FloaterStartPos, options.CollectiveRewardsViewData));
        manager.Shows[RewardAnimationType.Collective] = (rewards, options) =>
            Stage(() => new CollectiveRewardsView(rewards.SumByType(), options.CollectiveRewardsViewData));
    }

    // Each has the screen for itself; another one waits.
    IEnumerator<Wait> Stage(Func<RewardStage> make)
    {
        yield return Wait.Until(() => !_open.IsThere());
        // No yield lies between the check and this step, so two routines that wait cannot both
        // open.
        var stage = _open = UIView.Open(make);
        // The local matters: _open may already hold the next stage by then, and this routine must
        // end with its own.
        yield return Wait.Until(() => !stage.IsThere());
    }
}
