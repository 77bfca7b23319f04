using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>Something that a won level has brought; the player has it already.</summary>
public sealed record LevelGain(Picture Icon, int Amount)
{
    /// <summary>Gives it once more, for a film. Without, the film leaves it as it is.</summary>
    public Action? Again { get; init; }
}
