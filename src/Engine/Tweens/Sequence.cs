namespace TessaSort.Engine.Tweens;

/// <summary>
/// Tweens and calls on one line of time. A tween that is put into it no longer runs by itself but at the pace of the sequence, also
/// while its own node is hidden. Every call is made once a round; rounds that run backwards call nobody.
/// </summary>
public sealed class Sequence : Tween
{
    // In the order of their starts.
    readonly List<(float Start, float End, Tween Tween)> _parts = [];
    float _duration;
    float _lastStart;
    float _time = float.NegativeInfinity;

    internal Sequence()
        : base(0) => Eased(Ease.Linear);

    public override float Duration => _duration;

    /// <summary>Adds a tween at the end.</summary>
    public Sequence Append(Tween tween) => Insert(_duration, tween);

    /// <summary>Adds a tween that starts together with the one added last; its own delay still counts.</summary>
    public Sequence Join(Tween tween) => Insert(_lastStart, tween);

    /// <summary>Adds a tween that starts at a time of the sequence.</summary>
    public Sequence Insert(float time, Tween tween)
    {
        float end = time + tween.FullDuration;
        if (float.IsInfinity(end))
            throw new ArgumentException("An endless tween has no place in a sequence.", nameof(tween));
        tween.Owner?.Forget(tween);
        int index = _parts.Count;
        while (index > 0 && _parts[index - 1].Start > time)
            index--;
        _parts.Insert(index, (time, end, tween));
        _lastStart = time;
        _duration = MathF.Max(_duration, end);
        return this;
    }

    /// <summary>Lets some time pass at the end.</summary>
    public Sequence Wait(float seconds)
    {
        _lastStart = _duration;
        _duration += seconds;
        return this;
    }

    /// <summary>Calls back when everything added so far is over.</summary>
    public Sequence Call(Action action) => Call(_duration, action);

    /// <summary>Calls back at a time of the sequence.</summary>
    public Sequence Call(float time, Action action) => Insert(time, new Tween(0).OnComplete(action));

    protected override void Show(float share)
    {
        float time = Math.Clamp(share, 0, 1) * _duration;
        if (time < _time)
            GoBack(time);
        else
            // A long frame halts wherever something begins or ends, so that all is called in order and finds things as they are then.
            do GoOn(NextMoment(time));
            while (_time < time && !IsOver);
    }

    protected override void StartedAgain()
    {
        Show(0);
        ResetParts();
    }

    protected override void Ended()
    {
        foreach (var part in _parts)
            part.Tween.Stop();
        base.Ended();
    }

    internal override void Reset()
    {
        base.Reset();
        ResetParts();
    }

    float NextMoment(float latest)
    {
        foreach (var (start, end, _) in _parts)
        {
            if (start > _time && start < latest)
                latest = start;
            if (end > _time && end < latest)
                latest = end;
        }
        return latest;
    }

    void GoOn(float time)
    {
        float before = _time;
        _time = time;
        for (int i = 0; i < _parts.Count && _parts[i].Start <= time; i++)
            if (_parts[i].End > before || !_parts[i].Tween.IsComplete)
                Play(_parts[i]);
    }

    void GoBack(float time)
    {
        float before = _time;
        _time = time;
        for (int i = _parts.Count - 1; i >= 0; i--)
            if (_parts[i].Start < before && _parts[i].End > time)
                Play(_parts[i]);
    }

    void ResetParts()
    {
        _time = float.NegativeInfinity;
        foreach (var part in _parts)
            part.Tween.Reset();
    }

    void Play((float Start, float End, Tween Tween) part)
    {
        if (part.Tween.Owner is { IsGone: true })
            part.Tween.Stop();
        if (!part.Tween.IsOver)
            part.Tween.Seek(_time >= part.End ? double.PositiveInfinity : _time - part.Start);
    }
}
