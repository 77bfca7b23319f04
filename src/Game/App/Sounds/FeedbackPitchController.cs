namespace TessaSort.App;

/// <summary>Lets a sound climb while it is played again and again; after a pause it begins below.</summary>
public sealed class FeedbackPitchController
{
    double _t = double.NegativeInfinity;
    int _step;

    public float TimeOut { get; init; } = 0.5f;

    public int MaxStep { get; init; } = 5;

    public float IncreaseValue { get; init; } = 0.15f;

    /// <summary>The pitch for a sound that is played now.</summary>
    public float Pitch(double now)
    {
        if (now > _t + TimeOut)
            _step = 0;
        _t = now;
        float pitch = 1 + IncreaseValue * _step;
        _step = Math.Min(_step + 1, MaxStep);
        return pitch;
    }
}
