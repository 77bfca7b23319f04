using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Clips;

/// <summary>Plays the clips of a thing, one for each of its states, the first one from the beginning.</summary>
/// <example>
/// <code>
/// _clips = Add(new ClipPlayer
/// {
///     ["idle"] = new(0.5f, time => _lid.Angles = new(Rattle.At(time), 0, 0)) { Breathes = true },
///     ["open"] = new Clip(0.5f, time => _lid.Angles = new(90 * Ease.OutBack(time / 0.5f), 0, 0)).At(0.3f, LetGo),
///     Transitions = [new("idle", "open") { Trigger = "hit" }],
/// });
/// </code>
/// </example>
public sealed class ClipPlayer : Node, IFrame
{
    readonly Dictionary<string, Clip> _clips = [];
    readonly Dictionary<string, float> _numbers = [];
    Clip? _clip;
    float _passed;
    int _plays;

    /// <summary>The clip of a state.</summary>
    public Clip this[string state]
    {
        get => _clips.TryGetValue(state, out var clip) ? clip : throw new KeyNotFoundException($"{this} has no state \"{state}\".");
        set
        {
            _clips[state] = value;
            if (_clip is null)
                Play(state);
        }
    }

    /// <summary>The first that may happen does.</summary>
    public Transition[] Transitions { get; init; } = [];

    public string State { get; private set; } = "";

    /// <summary>Seconds since the start of the clip.</summary>
    public float Time { get; private set; }

    /// <summary>How fast it plays; backwards below 0.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The clip has come to its end, or to its start if it plays backwards. One that loops never does.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Plays a state from its start, or backwards from its end if the speed is below 0.</summary>
    public void Play(string state, float speed = 1) => Stand(state, speed, speed < 0 ? this[state].Length : 0);

    /// <summary>Stands at the end of a state at once and without its calls, as when a level is restored.</summary>
    public void PlayEnd(string state)
    {
        Stand(state, 1, this[state].Length);
        _passed = Time;
        IsDone = !_clip!.Loops;
    }

    /// <summary>Asks for a transition; if none takes the trigger now, it waits for one that does.</summary>
    public void Trigger(string name) => Set(name, true);

    public void Set(string name, float number) => _numbers[name] = number;

    public void Set(string name, bool flag) => _numbers[name] = flag ? 1 : 0;

    public float Number(string name) => _numbers.GetValueOrDefault(name);

    public bool Flag(string name) => Number(name) != 0;

    public void Frame()
    {
        if (_clip is null)
            return;
        if (_clip.Breathes && IsDone && World.Clock.IsBreath)
            Play(State, Speed);
        Advance(_clip, World.Clock.Delta * Speed);
        foreach (var transition in Transitions)
        {
            if (!MayHappen(transition))
                continue;
            if (transition.Trigger is { } trigger)
                Set(trigger, false);
            Play(transition.To);
            return;
        }
    }

    protected override void Enabled() => _clip?.Pose(Time);

    void Stand(string state, float speed, float time)
    {
        (_clip, State, Speed, Time) = (this[state], state, speed, time);
        _passed = speed < 0 ? float.PositiveInfinity : float.NegativeInfinity;
        IsDone = false;
        _plays++;
        if (IsActive)
            _clip.Pose(time);
    }

    void Advance(Clip clip, float seconds)
    {
        bool isForward = seconds >= 0;
        float time = Time + seconds;
        while (clip is { Loops: true, Length: > 0 } && (time > clip.Length || time < 0))
        {
            if (!Pass(clip, isForward ? clip.Length : 0, isForward))
                return;
            _passed = isForward ? float.NegativeInfinity : float.PositiveInfinity;
            time -= isForward ? clip.Length : -clip.Length;
        }
        time = Math.Clamp(time, 0, clip.Length);
        // A clip that is done leaves its things to others, such as a tween that takes them away.
        if (IsDone && time == Time)
            return;
        Time = time;
        IsDone = !clip.Loops && (isForward ? time >= clip.Length : time <= 0);
        clip.Pose(Time);
        Pass(clip, Time, isForward);
    }

    // Makes the calls up to a time, and tells whether none of them played something else.
    bool Pass(Clip clip, float to, bool isForward)
    {
        int plays = _plays;
        for (int i = 0; i < clip.Calls.Count; i++)
        {
            var (time, call) = clip.Calls[isForward ? i : clip.Calls.Count - 1 - i];
            if (isForward ? time <= _passed || time > to : time >= _passed || time < to)
                continue;
            call();
            if (_plays != plays)
                return false;
        }
        _passed = to;
        return true;
    }

    bool MayHappen(Transition transition)
    {
        if (transition.From is { } from && from != State)
            return false;
        if (transition.Trigger is null && transition.When is null)
            return IsDone;
        // A flag that stays up would start its own state anew each frame; a trigger means to.
        if (transition.Trigger is { } trigger ? !Flag(trigger) : transition.To == State)
            return false;
        return transition.When?.Invoke(this) ?? true;
    }
}
