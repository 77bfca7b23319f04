using System.Runtime.CompilerServices;

namespace TessaSort.Engine.Sound;

/// <summary>
/// Makes the raw wave of a tone. All but noise are bent from one turning sine and have no overtone above the fifth: nothing buzzes,
/// and nothing comes back from beyond the sampling rate as a false low tone.
/// </summary>
struct Oscillator(Wave wave, int seed)
{
    uint _noise = (uint)seed | 1;
    float _step;
    float _turnX;
    float _turnY;
    float _x = 1;
    float _y;

    /// <summary>Sets how far it turns with each sample: 1 is a whole wave.</summary>
    public void Tune(float step)
    {
        if (step == _step)
            return;
        _step = step;
        (_turnY, _turnX) = MathF.SinCos(MathF.Min(step, 0.5f) * MathF.Tau);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next()
    {
        if (wave == Wave.Noise)
        {
            _noise ^= _noise << 13;
            _noise ^= _noise >> 17;
            _noise ^= _noise << 5;
            return (int)_noise / 2147483648f;
        }
        float y = _y;
        (_x, _y) = (_x * _turnX - y * _turnY, _x * _turnY + y * _turnX);
        float square = y * y;
        return wave switch
        {
            Wave.Triangle => y * (0.867f + square * (0.64f * square - 0.356f)),
            Wave.SoftSquare => y * (2.4f + square * (1.6f * square - 3.2f)),
            _ => y,
        };
    }
}
