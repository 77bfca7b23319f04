namespace TessaSort.Meta;

/// <summary>How fast the world eats. Who has saved up much does not want to hold the button for minutes.</summary>
public static class MetaAnimationConfig
{
    // What a level brings takes a second, and what was saved up for weeks a quarter of a minute.
    static readonly MetaAnimationInfo[] Infos =
    [
        new(Pieces: 150, MaxUpdatePieces: 4, UpdateDelay: 0.04f),
        new(Pieces: 500),
        new(Pieces: 2000, MaxUpdatePieces: 20),
        new(Pieces: 10_000, MaxUpdatePieces: 60),
        new(Pieces: int.MaxValue, MaxUpdatePieces: 200),
    ];

    /// <param name="pieceCount">What the player has.</param>
    public static MetaAnimationInfo GetAnimationInfo(int pieceCount) => Infos.First(info => info.Pieces > pieceCount || info == Infos[^1]);
}

/// <summary>A pace of building.</summary>
/// <param name="Pieces">For whoever has less than this.</param>
/// <param name="MaxUpdatePieces">The most that one step takes. Each takes one more than the step before.</param>
/// <param name="UpdateDelay">Seconds from one step to the next.</param>
public readonly record struct MetaAnimationInfo(int Pieces, int MaxUpdatePieces = 6, float UpdateDelay = 0.03f);
