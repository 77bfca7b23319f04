namespace TessaSort.App;

/// <summary>Moves a sound along a scale while it is played again and again; after a pause it begins at the first step.</summary>
public sealed class FeedbackPitchController(params int[] semitones)
{
    double _t = double.NegativeInfinity;
    int _step;

    public float TimeOut { get; init; } = 0.5f;

    /// <summary>How many steps it falls back when it has passed the last.</summary>
    public int Back { get; init; } = 1;

    public void BeginAnew() => _step = 0;

    /// <summary>The pitch for a sound that is played now.</summary>
    public float Pitch(double now)
    {
        if (now > _t + TimeOut)
            _step = 0;
        _t = now;
        float pitch = MathF.Pow(2, semitones[_step] / 12f);
        _step = _step + 1 < semitones.Length ? _step + 1 : semitones.Length - Back;
        return pitch;
    }
}
