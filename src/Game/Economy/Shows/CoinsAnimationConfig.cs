namespace TessaSort.Economy;

/// <summary>How rewards fly, in seconds and canvas units.</summary>
public sealed record CoinsAnimationConfig
{
    /// <summary>However many there are, as many fly as the eye can follow.</summary>
    public int LeastCoins { get; init; } = 8;

    public int MostCoins { get; init; } = 12;

    /// <summary>How far they jump apart.</summary>
    public float Scatter { get; init; } = 210;

    public float CoinInitialScale { get; init; } = 1.5f;

    public float CoinFinalScale { get; init; } = 1.1f;

    public float CoinMoveDuration { get; init; } = 0.6f;

    /// <summary>From one to the next, when they leave.</summary>
    public float CoinFinalDelay { get; init; } = 0.06f;

    public float CoinFlightDuration { get; init; } = 0.5f;

    /// <summary>The arc on which boosters spread, and the degrees between neighbours.</summary>
    public float Radius { get; init; } = 250;

    public float AngleDelta { get; init; } = 60;

    public float BoosterInitialDelay { get; init; } = 0.1f;

    public float InitialPosDuration { get; init; } = 0.5f;

    /// <summary>How long they can be looked at.</summary>
    public float DelayBeforeDisappear { get; init; } = 1.2f;

    public float FinalOutDuration { get; init; } = 0.8f;

    /// <summary>From one to the next, when they leave.</summary>
    public float BoosterFinalDelay { get; init; } = 0.12f;
}
