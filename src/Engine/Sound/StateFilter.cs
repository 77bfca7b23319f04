/*
 * Filters a sound sample by sample, or hands each one through if there is no filter. Tune works
 * out the factors for Next and has to come first: until then _scale is 0, and a filter gives only
 * silence. Tune leaves _first and _second alone, so the sound runs on while the edge moves.
 */
using System.Runtime.CompilerServices;

namespace TessaSort.Engine.Sound;

/// <summary>A state-variable filter of 12 decibels an octave: it stays calm while its edge moves.</summary>
struct StateFilter(Filter? filter)
{
    float _edge;
    float _damping;
    float _scale;
    float _first;
    float _second;

    public void Tune(float pitch, int rate)
    {
        if (filter is null)
            return;
        // The tangent grows without bound towards 0.5, half the rate, and is negative beyond it.
        _edge = MathF.Tan(MathF.PI * MathF.Min(pitch * filter.At / rate, 0.45f));
        _damping = 1 / filter.Sharpness;
        _scale = 1 / (1 + _edge * (_edge + _damping));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next(float input)
    {
        if (filter is null)
            return input;
        float high = (input - (_edge + _damping) * _first - _second) * _scale;
        float band = _edge * high + _first;
        float low = _edge * band + _second;
        _first = _edge * high + band;
        _second = _edge * band + low;
        return filter.Kind switch
        {
            FilterKind.Low => low,
            FilterKind.High => high,
            _ => band * _damping,
        };
    }
}
