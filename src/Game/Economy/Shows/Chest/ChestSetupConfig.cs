using System.Numerics;

namespace TessaSort.Economy;

/// <summary>Which chest it is, and where the player saw it before it opens.</summary>
public sealed record ChestSetupConfig(ChestType Type = ChestType.Default)
{
    /// <summary>On the canvas; without a place it falls from above.</summary>
    public Vector2? StartPosition { get; init; }

    /// <summary>As a share of its full size.</summary>
    public float StartScale { get; init; } = 1;
}
