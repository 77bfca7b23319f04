using TessaSort.Board;

namespace TessaSort.Mechanics;

enum RainbowState
{
    Old = 0,
    Finite = 1,
    Infinite = 2,
}

sealed class RainbowLauncherStateData : IOwing
{
    /// <summary>Of a new launcher; 0 is without end.</summary>
    [RangeRestriction(0, 100)]
    public int MaxRainbowShots;

    /// <summary>1 for one that belongs to the event.</summary>
    [RangeRestriction(0, 1)]
    public int IsNewRainbow;

    /// <summary>How often a new launcher has shot.</summary>
    public int CurrentRainbowShots;

    public bool SingleShotStartCompleted;

    /// <summary>It has flown in; it does so once in a level.</summary>
    public bool AnimationCompleted;

    /// <summary>Clears and hits that it has not answered yet.</summary>
    public int MergeCounts;

    ref int IOwing.Owed => ref MergeCounts;

    public RainbowState GetRainbowState() =>
        !HasNewRainbow() ? RainbowState.Old
        : MaxRainbowShots == 0 ? RainbowState.Infinite
        : RainbowState.Finite;

    public int GetRemainingHits() => MaxRainbowShots - CurrentRainbowShots;

    public bool HasNewRainbow() => IsNewRainbow == 1;
}
