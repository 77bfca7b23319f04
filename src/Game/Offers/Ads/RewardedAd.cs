using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.Offers;

/// <summary>
/// Films that players watch for a reward. It is promised in the frame in which they have earned it, and paid when the screen is theirs again:
/// whoever closes the game in between finds it in the next main menu.
/// </summary>
public sealed class RewardedAd : FullScreenAd
{
    readonly IRewardManager _rewards;

    public RewardedAd(Device device, IAdvertisements advertisements, IRewardManager rewards)
        : base(device, advertisements)
    {
        _rewards = rewards;
        Instance = this;
    }

    /// <summary>That of the running game.</summary>
    public static RewardedAd? Instance { get; private set; }

    /// <summary>Is over when the reward has been shown too, and its callback has been told; without the reward, nobody is told.</summary>
    /// <param name="earned">What else changes in the frame in which the reward is promised.</param>
    /// <returns>False when there was nothing to be seen.</returns>
    public async Task<bool> Show(RewardOptions reward, Action? earned = null)
    {
        bool isEarned = false;
        bool isShown = await Show(reward.Placement, Earn);
        if (isEarned)
        {
            var paid = new TaskCompletionSource();
            Device.World.Root.Run(_rewards.PayRoutine(reward with { Callback = reward.Callback + paid.SetResult }));
            await paid.Task;
        }
        return isShown;

        void Earn()
        {
            if (isEarned)
                return;
            isEarned = true;
            if (reward.Rewards.Count > 0)
                _rewards.AddPendingRewards(reward);
            earned.Tell();
        }
    }
}
