using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.Ads;

/// <summary>
/// Films that players watch for a reward. It is promised in the frame in which they have earned it, and paid when the screen is theirs again:
/// whoever closes the game in between finds it in the next main menu.
/// </summary>
public sealed class RewardedAd : FullScreenAd
{
    // Some networks say that the film is gone, and then that it was seen.
    static readonly TimeSpan LateReward = TimeSpan.FromSeconds(0.7);

    readonly IRewardManager _rewards;

    public RewardedAd(Device device, IAdvertisements advertisements, IRewardManager rewards)
        : base(device, AdFormat.Rewarded, advertisements)
    {
        _rewards = rewards;
        Instance = this;
    }

    /// <summary>That of the running game.</summary>
    public static RewardedAd? Instance { get; private set; }

    /// <summary>What the player sees the film for, or has seen the last one for.</summary>
    public IReadOnlyList<IAPReward> Rewards { get; private set; } = [];

    /// <summary>
    /// Is over when the reward has been shown too, and its callback has been told. Without the reward nobody is told but the player, and why.
    /// </summary>
    /// <param name="earned">What else changes in the frame in which the reward is promised.</param>
    public async Task Show(RewardOptions reward, Action? earned = null)
    {
        // Another button was quicker.
        if (AdShowing)
            return;
        Rewards = reward.Rewards;
        bool isEarned = false;
        var paid = new TaskCompletionSource();
        bool isShown = await Show(reward.Placement, Earn);
        if (isShown && !isEarned)
            await Task.WhenAny(paid.Task, Task.Delay(LateReward, Device.World.Clock.Source));
        if (isEarned)
            await paid.Task;
        else if (isShown)
            GenericFloaterView.Create(LocalizationKeywords.VideoNoReward);
        else if (Connectivity.CheckInternet())
            GenericFloaterView.Create(LocalizationKeywords.VideoNotReady);

        void Earn()
        {
            if (isEarned)
                return;
            isEarned = true;
            if (reward.Rewards.Count > 0)
                _rewards.AddPendingRewards(reward);
            earned.Tell();
            Device.World.Root.Run(Pay());
        }

        // However late the film came, or the word that it was seen.
        IEnumerator<Wait> Pay()
        {
            yield return Wait.Until(() => !IsAnyShowing);
            yield return Wait.For(_rewards.PayRoutine(reward with { Callback = reward.Callback + paid.SetResult }));
        }
    }
}
