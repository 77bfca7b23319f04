namespace TessaSort.Engine.Clips;

/// <summary>
/// A small animation written as code: <paramref name="pose"/> is given the seconds since its start and puts everything as it stands
/// then, be it places, colours or the weights of a shape.
/// </summary>
public sealed class Clip(float length, Action<float> pose)
{
    readonly List<(float Time, Action Call)> _calls = [];

    public float Length => length;

    /// <summary>It begins anew at its end.</summary>
    public bool Loops { get; init; }

    /// <summary>It is played again whenever all idle things breathe. One of half a second lets the picture rest in between.</summary>
    public bool Breathes { get; init; }

    /// <summary>In the order of their times.</summary>
    internal IReadOnlyList<(float Time, Action Call)> Calls => _calls;

    /// <summary>How much of the stretch between two moments is over, from 0 to 1: a part of the clip, ready for an ease.</summary>
    public static float Share(float time, float from, float to) => Math.Clamp((time - from) / (to - from), 0, 1);

    /// <summary>Makes a call whenever this moment is passed, in either direction.</summary>
    public Clip At(float seconds, Action call)
    {
        int index = _calls.Count;
        while (index > 0 && _calls[index - 1].Time > seconds)
            index--;
        _calls.Insert(index, (seconds, call));
        return this;
    }

    internal void Pose(float time) => pose(time);
}
