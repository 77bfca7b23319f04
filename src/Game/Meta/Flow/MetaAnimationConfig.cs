namespace TessaSort.Meta;

/// <summary>How fast the world eats. Who has saved up much does not want to hold the button for minutes.</summary>
public static class MetaAnimationConfig
{
    static readonly MetaAnimationInfo[] Infos =
    [
        new(Pieces: 500),
        new(Pieces: 2000, MaxUpdatePieces: 4),
        new(Pieces: 10_000, MaxUpdatePieces: 12),
        new(Pieces: int.MaxValue, MaxUpdatePieces: 40),
    ];

    /// <param name="pieceCount">What the player has.</param>
    public static MetaAnimationInfo GetAnimationInfo(int pieceCount) =>
        Array.Find(Infos, info => info.Pieces > pieceCount) is { Pieces: > 0 } found ? found : Infos[^1];
}

/// <summary>A pace of building.</summary>
/// <param name="Pieces">For whoever has less than this.</param>
/// <param name="MaxUpdatePieces">The most that one step takes. Each takes one more than the step before.</param>
/// <param name="UpdateDelay">Seconds from one step to the next.</param>
public readonly record struct MetaAnimationInfo(int Pieces = 100, int MaxUpdatePieces = 2, float UpdateDelay = 0.05f);
