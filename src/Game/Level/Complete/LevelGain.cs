using TessaSort.Economy;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>Something that a won level has brought; the player has it already. Where something fills, it may have been full before.</summary>
public sealed record LevelGain(Picture Icon, int Amount)
{
    /// <summary>How much more of it a film brings; 0 leaves it as it is.</summary>
    public int More { get; init; }

    /// <summary>Gives that, in the frame in which the player has earned it. Coins come with the film itself.</summary>
    public Action? Again { get; init; }

    /// <summary>How many fit into what they go into, or 0 where nothing fills.</summary>
    public int Room { get; init; }

    /// <summary>How many were in it.</summary>
    public int Before { get; init; }

    /// <summary>Coins first, then what is full now, and last what has got nothing.</summary>
    public int Rank =>
        Icon == RewardTypes.Coins.Icon ? 0
        : Amount == 0 ? 3
        : Room > 0 && Before + Amount >= Room ? 1
        : 2;
}
