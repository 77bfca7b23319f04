using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Tweens;

/// <summary>
/// A change that takes time. Made by the extension methods of nodes (<c>card.ScaleTo(1, 0.3f).Eased(Ease.OutBack)</c>), it starts
/// by itself and ends with its node. Where it starts from is read when its delay is over.
/// </summary>
public class Tween(float duration) : Activity
{
    Func<float, float> _ease = Ease.OutQuad;
    float _delay;
    int _rounds = 1;
    int _round;
    bool _turnsBack;
    bool _usesRealTime;
    bool _hasStarted;
    double _elapsed;
    Action? _started;
    Action? _updated;
    Action? _completed;
    Action? _killed;

    /// <summary>Seconds of one round, without the delay.</summary>
    public virtual float Duration => duration;

    /// <summary>Seconds from the start to the end, delay and rounds included; infinite for an endless one.</summary>
    public float FullDuration => _delay + (_rounds < 0 ? float.PositiveInfinity : Duration * _rounds);

    /// <summary>How fast it runs.</summary>
    public float Speed { get; set; } = 1;

    internal bool IsComplete { get; private set; }

    protected internal override Turn Turn => Turn.Tweens;

    /// <summary>How it gathers and loses speed: one of <see cref="Ease"/> or a curve's <c>At</c>. OutQuad if nothing is said.</summary>
    public Tween Eased(Func<float, float> ease)
    {
        _ease = ease;
        return this;
    }

    public Tween Delayed(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>Runs it several times, or for ever with -1; turning back, every second round runs the other way.</summary>
    public Tween Repeated(int rounds, bool turningBack = false)
    {
        (_rounds, _turnsBack) = (rounds, turningBack);
        return this;
    }

    /// <summary>Runs on real time: also while engine time stands still.</summary>
    public Tween InRealTime()
    {
        _usesRealTime = true;
        return this;
    }

    /// <summary>Calls back when the delay is over.</summary>
    public Tween OnStart(Action action)
    {
        _started += action;
        return this;
    }

    public Tween OnUpdate(Action action)
    {
        _updated += action;
        return this;
    }

    /// <summary>Calls back when it has run to its end, not when it was stopped.</summary>
    public Tween OnComplete(Action action)
    {
        _completed += action;
        return this;
    }

    /// <summary>Calls back once it is over, completed or stopped.</summary>
    public Tween OnKill(Action action)
    {
        _killed += action;
        return this;
    }

    /// <summary>Jumps to the end and completes; an endless one just stops.</summary>
    public void Complete()
    {
        if (!IsOver && _rounds >= 0)
            Seek(double.PositiveInfinity);
        Stop();
    }

    protected internal override void Step(Clock clock)
    {
        Seek(_elapsed + (_usesRealTime ? clock.RealDelta : clock.Delta) * Speed);
        if (IsComplete)
            Stop();
    }

    /// <summary>Reads where the change starts from.</summary>
    protected virtual void Started() { }

    /// <summary>Shows the change at a share of its way; the ease may take it outside 0 to 1.</summary>
    protected virtual void Show(float share) { }

    /// <summary>A further round begins where the first one did.</summary>
    protected virtual void StartedAgain() { }

    protected override void Ended() => _killed?.Invoke();

    /// <summary>Shows the state after so many seconds, and calls back what lies on the way there.</summary>
    internal void Seek(double elapsed)
    {
        _elapsed = elapsed;
        double played = elapsed - _delay;
        if (played < 0)
        {
            // Only a sequence that runs backwards comes here after the start.
            if (_hasStarted)
                ShowRound(0, 0);
            return;
        }
        if (!_hasStarted)
        {
            _hasStarted = true;
            Started();
            _started?.Invoke();
        }

        double rounds = Duration > 0 ? played / Duration : Math.Abs(_rounds);
        bool isAtEnd = _rounds >= 0 && rounds >= _rounds;
        int round = isAtEnd ? Math.Max(0, _rounds - 1) : (int)rounds;
        // A long frame still shows each round to its end, so that a sequence passes over nothing.
        while (_round < round && !IsOver)
        {
            ShowRound(_round++, 1);
            if (!_turnsBack || _round % 2 == 0)
                StartedAgain();
        }
        _round = round;
        if (!IsOver)
            ShowRound(round, isAtEnd ? 1 : (float)(rounds - round));
        if (!IsOver)
            _updated?.Invoke();
        if (IsOver || !isAtEnd || IsComplete)
            return;
        IsComplete = true;
        _completed?.Invoke();
    }

    /// <summary>Makes it ready to run once more, for the next round of its sequence.</summary>
    internal virtual void Reset()
    {
        _hasStarted = IsComplete = false;
        _round = 0;
    }

    void ShowRound(int round, float share) => Show(_ease(_turnsBack && round % 2 == 1 ? 1 - share : share));
}
