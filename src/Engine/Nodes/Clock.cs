namespace TessaSort.Engine.Nodes;

/// <summary>
/// The three clocks of a game, never mixed: engine time (scaled, one step a frame), real time (monotonic, runs on while the
/// game stands still) and the device's calendar (what the player may set as he likes).
/// </summary>
public sealed class Clock(TimeProvider source)
{
    /// <summary>A frame never counts for more than this, so that a hitch slows the game instead of making it jump.</summary>
    public const float LongestFrame = 0.1f;

    public const float FixedDelta = 0.02f;

    const int StepsPerSecond = 10;
    const int StepsWithCard = 30;

    /// <summary>Idle things all breathe together, once in so many engine seconds, and rest in between.</summary>
    public const float BreathEvery = 9;

    /// <summary>The same on this machine: where the processor draws, it rests longer.</summary>
    public float BreathPause { get; set; } = BreathEvery;

    /// <summary>A graphics card draws. What lives slowly need not rest then.</summary>
    public bool IsTireless { get; set; }

    readonly long _start = source.GetTimestamp();
    double _lastReal;

    /// <summary>Engine seconds since the start.</summary>
    public double Now { get; private set; }

    /// <summary>Engine seconds of this frame.</summary>
    public float Delta { get; private set; }

    /// <summary>Real seconds of this frame, as long as it really took.</summary>
    public float RealDelta { get; private set; }

    /// <summary>How fast engine time runs; 0 stops it.</summary>
    public float Scale { get; set; } = 1;

    public long Frame { get; private set; }

    /// <summary>In this frame idle things begin to breathe.</summary>
    public bool IsBreath { get; private set; }

    /// <summary>Real seconds since the start, read afresh at each call.</summary>
    public double Real => source.GetElapsedTime(_start).TotalSeconds;

    public DateTimeOffset Calendar => TimeZoneInfo.ConvertTime(source.GetUtcNow() + CalendarOffset, source.LocalTimeZone);

    /// <summary>How far a developer has put the calendar ahead.</summary>
    public TimeSpan CalendarOffset { get; set; }

    /// <summary>The device's own time, for delays and time-outs of awaited work.</summary>
    public TimeProvider Source => source;

    internal void NextFrame()
    {
        double real = Real;
        RealDelta = (float)(real - _lastReal);
        _lastReal = real;
        Delta = Math.Min(RealDelta, LongestFrame) * Scale;
        IsBreath = (Now + Delta) % BreathPause < Now % BreathPause;
        int steps = IsTireless ? StepsWithCard : StepsPerSecond;
        IsStep = (long)((Now + Delta) * steps) != (long)(Now * steps);
        Now += Delta;
        Frame++;
    }

    /// <summary>
    /// What lives slowly moves in this frame. Nobody misses it in the others, and where nothing else moves they need not be drawn.
    /// </summary>
    public bool IsStep { get; private set; }

    /// <summary>Routines may take a step, and no time passes for the game.</summary>
    internal void NextStep() => Frame++;
}
