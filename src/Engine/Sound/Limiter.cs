namespace TessaSort.Engine.Sound;

/// <summary>Turns the whole stream down while it would be too loud, and lets it come back slowly, instead of cutting its tops off.</summary>
struct Limiter
{
    // Below this nothing is touched.
    const float Knee = 0.6f;
    const float Ceiling = 0.98f;

    // Comes back within a fifth of a second.
    const float Fall = 0.9999f;

    float _peak;

    public void Limit(Span<float> sound)
    {
        for (int i = 0; i < sound.Length; i += 2)
        {
            _peak = MathF.Max(_peak * Fall, MathF.Max(MathF.Abs(sound[i]), MathF.Abs(sound[i + 1])));
            if (_peak <= Knee)
                continue;
            float height = Knee + (Ceiling - Knee) * MathF.Tanh((_peak - Knee) / (Ceiling - Knee));
            sound[i] *= height / _peak;
            sound[i + 1] *= height / _peak;
        }
    }
}
