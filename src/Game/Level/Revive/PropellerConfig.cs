using System.Numerics;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>How a propeller comes for its stack, in seconds and units of the world.</summary>
sealed record PropellerConfig
{
    /// <summary>How much later each one starts than the one before.</summary>
    public float SpawnDelay { get; init; } = 0.06f;

    public float SpawnScale { get; init; } = 0.9f;

    public float SpawnDuration { get; init; } = 0.25f;

    public Func<float, float> SpawnEase { get; init; } = Ease.OutBack;

    public Vector3 SpawnPosition { get; init; } = new(0, 9, -4);

    /// <summary>Units a second.</summary>
    public float Speed { get; init; } = 12;

    public Func<float, float> MoveEase { get; init; } = Ease.InOutSine;

    public float FinalScale { get; init; } = 0.85f;

    public Func<float, float> ScaleEase { get; init; } = Ease.OutQuart;

    /// <summary>Where it leaves with its stack, from there.</summary>
    public Vector3 Exit { get; init; } = new(0, 16, 6);

    public float ExitDuration { get; init; } = 0.7f;
}
