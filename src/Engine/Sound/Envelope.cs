using System.Runtime.CompilerServices;

namespace TessaSort.Engine.Sound;

/// <summary>How the volume of a tone rises and falls, sample by sample. It starts and ends in silence.</summary>
struct Envelope(SoundLayer layer, float held, int rate)
{
    // The share at which a dying tone counts as silent: 60 decibels down.
    const float Silence = 0.001f;

    readonly float _attack = MathF.Max(1, layer.Attack * rate);
    readonly float _fall = MathF.Pow(Silence, 1 / MathF.Max(1, layer.Decay * rate));
    readonly float _end = layer.LengthOf(held) * rate;
    readonly float _release = layer.Sustain > 0 ? MathF.Max(1, layer.Release * rate) : 0;
    float _struck = 1;
    int _at;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next()
    {
        float level;
        if (_at < _attack)
        {
            float share = _at / _attack;
            level = share * share * (3 - 2 * share);
        }
        else
        {
            _struck *= _fall;
            level = layer.Sustain + (1 - layer.Sustain) * MathF.Max(0, _struck - Silence) / (1 - Silence);
        }
        float left = _end - _at++;
        if (left < _release)
            level *= left * left / (_release * _release);
        return level;
    }
}
