namespace TessaSort.LiveOps;

/// <summary>What may happen to a level, for those who wait for its end.</summary>
public enum LevelEnd
{
    Complete,
    FailStart,
    Revive,
    Fail,
}
