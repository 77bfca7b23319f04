/*
 * Lays out one chest per entry of StagesData and lets all of them share a single bubble. Each
 * chest's state is worked out from the run on construction and kept in its click handler, so later
 * progress shows only in a newly built grid. The rewards, in contrast, are asked for at each tap.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>The prizes of all pages, each in a chest that tells when it is tapped.</summary>
sealed class StickerHuntChests : Grid
{
    const int MostInRow = 5;

    readonly StickerHuntSystem _system;
    readonly StickerHuntSpeechBubble _bubble = new();

    public StickerHuntChests(StickerHuntSystem system)
    {
        _system = system;
        int count = system.UserData.StagesData.Count;
        // Many pages have two rows of the same length.
        Spacing = 20;
        // Up to five chests stay in one row; seven give (7 + 1) / 2 = 4 columns, so rows of four
        // and three. No pages still give one column.
        Columns = count > MostInRow ? (count + 1) / 2 : Math.Max(1, count);
        for (int i = 0; i < count; i++)
            Add(MakeChest(i));
        Add(_bubble);
    }

    /// <summary>
    /// Owed is asked first, because a page with an unclaimed reward may already lie before
    /// StageIndex and would otherwise count as Completed.
    /// </summary>
    static RewardChestStateType StateOf(StickerHuntSaveData run, int index) =>
        run.Owed.ContainsKey($"sticker_hunt_stage_reward_{index}") ? RewardChestStateType.Pending
        : index < run.StageIndex ? RewardChestStateType.Completed
        : index == run.StageIndex ? RewardChestStateType.Active
        : RewardChestStateType.Inactive;

    StickerHuntViewChest MakeChest(int index)
    {
        var style = StickerHuntRewardsChestConfig.GetChestStyleData(StateOf(_system.UserData, index));
        var chest = new StickerHuntViewChest(index, style);
        chest.Clicked = () => _bubble.ToggleBubble(chest, Explain(index, style, chest));
        return chest;
    }

    // Above it, with its tail on it wherever in the row that is.
    Widget Explain(int index, StickerHuntChestStateData style, Widget chest)
    {
        var rewards = _system.GetRewards(index);
        // A chest in the middle gives 0.5, one a quarter of the width to the right 0.75; the clamp
        // keeps the tail off the bubble's ends.
        float tail = Math.Clamp(0.5f + (chest.Middle.X - Middle.X) / ActualSize.X, 0.14f, 0.86f);
        Bubble bubble = style.ShowRewardIcon
            ? new RewardBubble(rewards, tail: tail)
            : new Bubble(
                new Label
                {
                    KeyWord = GenericRewardCollected,
                    MostWidth = 560,
                    Style = Palette.Current.Card.Text(50),
                },
                tail
            );
        (bubble.Anchor, bubble.Offset) = (Anchor.Top, new(0, -20));
        return bubble;
    }
}
