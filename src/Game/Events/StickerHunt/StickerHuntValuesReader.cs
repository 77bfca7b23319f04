/*
 * Gathers the figures of the current run, the player's lifetime and his wins into one record for
 * analytics. Each call reads them anew, and changes nothing.
 */
using TessaSort.Analytics;
using TessaSort.LiveOps;

namespace TessaSort.Events;

/// <summary>What the reports say of the event.</summary>
sealed class StickerHuntValuesReader(StickerHuntSystem hunt, UserStats stats)
{
    public StickerHuntAnalyticsData Read()
    {
        var (run, life) = (hunt.UserData, hunt.Lifetime);
        // After the last stage StageIndex is one past the list, so Math.Min falls back to that
        // stage's count. An empty list gives index -1, and so 0.
        return new()
        {
            token_count = run.CardsCount,
            ttl_sticker_count = life.LifetimeStickersFound,
            curr_stage = run.StageIndex,
            sts = hunt.State == GameEventState.Inactive ? "Not Joined" : "Joined",
            mult_sts = run.MultiplierIndex > 0,
            highest_stg_com = life.LifetimeHighestStageCount,
            j_lvl = run.EventJoinLevel,
            current_stage_fail_moves = run.LevelFailedMoves.ElementAtOrDefault(Math.Min(run.StageIndex, run.LevelFailedMoves.Count - 1)),
            lifetime_wins = stats.LifetimeStickerHuntWins,
            unq_sticker_count = life.LifetimeUniqueStickersFound.Count,
            lifetime_hints_used = life.TotalHintsUsedCount,
        };
    }
}
