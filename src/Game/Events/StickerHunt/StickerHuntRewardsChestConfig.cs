/*
 * Maps a chest state to one fixed, shared description of its look, found by searching a small
 * table.
 */
namespace TessaSort.Events;

/// <summary>The looks of a page's chest, by its state.</summary>
public static class StickerHuntRewardsChestConfig
{
    static readonly StickerHuntChestStateData[] ChestStates =
    [
        new(RewardChestStateType.Active) { ShowActiveState = true },
        new(RewardChestStateType.Inactive),
        new(RewardChestStateType.Pending) { ShowActiveState = true, Openness = 0.3f },
        new(RewardChestStateType.Completed)
        {
            ShowRewardIcon = false,
            ShowCompletedIcon = true,
            Openness = 1,
        },
    ];

    /// <summary>
    /// Array.Find gives null for a state without an entry, and the exclamation mark only quiets the
    /// compiler, so a new state needs its own entry above.
    /// </summary>
    public static StickerHuntChestStateData GetChestStyleData(RewardChestStateType state) =>
        Array.Find(ChestStates, style => style.RewardChestState == state)!;
}
