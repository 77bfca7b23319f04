/*
 * Writes the failed moves of the current stage and of the whole run into a label, each part only
 * when its flag is set.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Events;

/// <summary>How well the player guesses, for developers, and so in English alone.</summary>
sealed class StickerHuntFailedMoves : Label
{
    public StickerHuntFailedMoves()
    {
        Anchor = Anchor.BottomLeft;
        Offset = new(20, 20);
        Style = new(36, Color.White);
    }

    public void Show(StickerHuntSaveData run, bool ofLevel, bool ofEvent)
    {
        int all = run.LevelFailedMoves.Sum();
        int moves = run.TotalMovesCount;
        // Whole percent, rounded down: 5 failures in 20 moves give 75. Before the first move it is
        // 0, which avoids dividing by zero.
        int accuracy = moves > 0 ? (moves - all) * 100 / moves : 0;
        string level = $"Level : {run.LevelFailedMoves.ElementAtOrDefault(run.StageIndex)}\nAggregate Accuracy: {accuracy}";
        Text = (ofLevel ? level : "") + (ofEvent ? $"\nEvent : {all}" : "");
    }
}
