/*
 * Turns the player's record into the numbers that the analytics tracker reads, or into theme and
 * multiplier alone while he is not in the event.
 */
using TessaSort.Analytics;

namespace TessaSort.LiveOps;

/// <summary>What the reports say of the event.</summary>
sealed class PinataValuesReader(PinataSystem pinata)
{
    public PinataValues Read()
    {
        var values = new PinataValues { Theme = pinata.GetPinataThemesInfo.EventName, RemoteMultiplier = pinata.Config.PinataMultiplier };
        if (!pinata.IsActive)
            return values;
        var run = pinata.UserData;
        // When all are filled, the index is one past the end, and the last piñata stands in.
        var filling = run.PinataCheckPoints.ElementAtOrDefault(run.CheckPointIndex) ?? run.PinataCheckPoints[^1];
        // Whole percents: 7 of 20 gives 700 / 20 = 35. Dividing first would give 0.
        return new()
        {
            IsActive = true,
            OverallProgressPct = 100 * run.Progress / run.GetCombinedLevelCount(int.MaxValue),
            CheckpointProgressPct = 100 * run.CheckPointLevelCount / filling.LevelsRequired,
            Checkpoint = run.CheckPointIndex,
            Theme = values.Theme,
            RemoteMultiplier = values.RemoteMultiplier,
            CurrentMultiplier = run.MultiplierValue,
        };
    }
}
