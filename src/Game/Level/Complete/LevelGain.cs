using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>Something that a won level has brought; the player has it already.</summary>
public sealed record LevelGain(Picture Icon, int Amount)
{
    /// <summary>Gives it once more, for a film. Without, the film leaves it as it is.</summary>
    public Action? Again { get; init; }

    /// <summary>How many fit into what they go into, or 0 where nothing fills.</summary>
    public int Room { get; init; }

    /// <summary>How many were in it.</summary>
    public int Before { get; init; }
}
