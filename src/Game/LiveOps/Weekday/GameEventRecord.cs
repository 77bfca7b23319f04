using TessaSort.Economy;

namespace TessaSort.LiveOps;

/// <summary>A player's run through a weekday event. It keeps the rules with which it began.</summary>
public abstract class GameEventRecord<TRules> : OwingRun<LiveOpsReward>
    where TRules : GameEventRemoteData, new()
{
    /// <summary>A <see cref="GameEventState"/>.</summary>
    public int StateId;

    /// <summary>The last second of the run, by the game's clock.</summary>
    public int ExpirationTime;

    /// <summary>The step of <see cref="GameEventRemoteData.Multipliers"/> at which the player is.</summary>
    public int MultiplierIndex;

    /// <summary>Where he was when he lost a level with which he may still go on.</summary>
    public int PreviousMultiplier;

    /// <summary>Levels that he has won when the next run was on, and he had yet to take leave of this one. They count there.</summary>
    public int WinsBeyond;

    public TRules Rules = new();

    /// <summary>The step that he has, or gets back when he goes on.</summary>
    public int HighestMultiplier => Math.Max(MultiplierIndex, PreviousMultiplier);
}
