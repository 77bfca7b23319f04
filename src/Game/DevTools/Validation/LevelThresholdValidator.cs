using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>The tray always knows how hard it is to be, however long the level takes.</summary>
sealed class LevelThresholdValidator(DifficultyThreshold?[] thresholds) : LevelValidator
{
    const int Always = 1_000_000;

    public override bool Validate()
    {
        if (thresholds.Contains(null))
            return Fail("[VALIDATOR][REQUIRED] Difficulty Threshold data is null");
        return thresholds is [.., { HexCount: Always }] || Fail("[VALIDATOR][REQUIRED] Difficulty Threshold not enough");
    }
}
