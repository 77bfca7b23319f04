/*
 * Builds three of the records that go into reports, each from state kept elsewhere. The status of
 * the try starts from a block that a feature hands in through Blocks, and the tracker's own
 * counters are written over it. The lifetime status is put together afresh from stored totals, and
 * asking for it also moves the stored play time on. The account record depends only on which
 * provider is signed in.
 */
using TessaSort.App;

namespace TessaSort.Analytics;

/// <summary>What features hand in together with what is counted here.</summary>
public sealed partial class AnalyticsTracker
{
    /// <summary>None outside a level.</summary>
    public AnalyticsCurrentGameStatus? GetCurrentGameStatus()
    {
        // Find gives null when no feature has added this block, when it has nothing to say, or
        // when reading it threw. Inside a build from ReportBlocks.AsOfNow the block was read
        // earlier, but the counters below are read now.
        if (Blocks.Find<AnalyticsCurrentGameStatus>() is not { } status)
            return null;
        status.current_stacks_placed = CurrentStacksPlaced;
        status.current_dead_moves = CurrentDeadMoves;
        status.stacks_merged_count = CurrentStacksCompleted;
        status.current_tiles_placed = CurrentTotalTilesPlaced;
        // Seconds per stack, so a higher number means slower play: 90 seconds and 12 stacks give
        // 7.5, and no stacks give 0.
        status.current_stacks_velocity = GetStacksVelocity();
        status.current_extra_slots_coin_availed = CoinCellsUnlocked;
        status.current_extra_slots_rv_availed = RVCellsUnlocked;
        status.current_highest_stack_size = StackSizeTracker.CurrentHighestStackSize;
        return status;
    }

    /// <inheritdoc cref="GetLifetimeStacksVelocity"/>
    public AnalyticsLifetimeGameStatus GetLifetimeGameStatus()
    {
        // Unlike Find, Get falls back to a new record, so the booster counts below need no null
        // check.
        var (meta, used) = (Meta, Blocks.Get<BoosterUseValues>());
        // Not a plain read: the velocity call adds this try's seconds to the stored total, so two
        // calls at 60 seconds add 120.
        return new()
        {
            remove_ads = Ads.RemoveAds,
            meta_completed = Math.Round((double)meta.Progress, 2),
            meta_available_count = meta.AvailableCount,
            lifetime_attempts = LifetimePlays,
            lifetime_level_completed = userStats.LifetimeLevelsCompleted,
            lifetime_level_failed = userStats.LifetimeLevelsFailed,
            lifetime_revive_used = LifetimeReviveUsed,
            lifetime_hammer_used = used.Hammer,
            lifetime_replace_used = used.Replace,
            lifetime_refresh_used = used.Refresh,
            lifetime_rv_watched = TotalRVWatched,
            lifetime_inter_watched = TotalInterWatched,
            lifetime_stacks_placed = userStats.LifetimeStacksPlaced,
            lifetime_iap_count = Store.PurchaseCount,
            lifetime_stack_velocity = GetLifetimeStacksVelocity(),
            lifetime_first_attempt_level_complete = userStats.LifetimeFirstAttemptLevelComplete,
            lifetime_highest_stack_size = StackSizeTracker.LifetimeHighestStackSize,
            lifetime_timed_hammer_used = used.TimedHammer,
            lifetime_timed_replace_used = used.TimedReplace,
            lifetime_timed_refresh_used = used.TimedRefresh,
            lifetime_vacuum_used = used.Vacuum,
        };
    }

    public AccountConnectAnalyticObject GetAccountConnectAnalyticStats()
    {
        var account = remote.AccountConnectAuthStatus.GetActiveConnectSystem()?.AccountConnectType;
        // At most one login flag is true. With Google active, facebook_profile_used stays false
        // even if the profile has a social picture.
        return account is null
            ? new()
            : new()
            {
                facebook_login = account == AccountConnectType.Facebook,
                google_login = account == AccountConnectType.Google,
                apple_login = account == AccountConnectType.Apple,
                facebook_profile_used = account == AccountConnectType.Facebook && Profile.HasSocialPicture,
                current_connected_devices = remote.UserProgress.AllowedDevices.Read<List<ConnectedDevices>>(),
            };
    }
}
