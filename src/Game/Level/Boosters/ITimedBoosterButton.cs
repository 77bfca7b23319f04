using TessaSort.App;

namespace TessaSort.Level;

/// <summary>Whoever lets the player use a booster for nothing.</summary>
public interface ITimedBoosterButton
{
    bool CanUseBoosterOfType(BoosterType boosterType);

    /// <summary>It was used for nothing, and is no longer free in this level.</summary>
    void BoosterUsedOfType(BoosterType boosterType);

    /// <summary>Seconds for which it is free.</summary>
    int GetRemainingTime(BoosterType boosterType);
}
