using System.Numerics;

namespace TessaSort.Collections;

/// <summary>
/// A whole throw, worked out before anybody sees it. The dice go up from where they lie, fall, knock against each other, and each comes to rest on
/// one of its faces. No throw is like another.
/// </summary>
sealed class RollAndWinAnimationRecorder
{
    /// <summary>How far from the middle a die may reach.</summary>
    public const float Rim = 5.1f;

    /// <summary>Of a second.</summary>
    public const float FrameTime = 1 / 60f;

    const int StepsInFrame = 5;
    const int MostFrames = 190;
    const float Weight = 62;

    // A throw that would not look like one is thrown again.
    const int MostTries = 60;

    // Nor is one exciting in which all lie still long before the end. That is worth fewer tries: the player waits meanwhile.
    const int LivelyTries = 5;
    const float LastMoment = 0.6f;

    readonly List<RecordedFrame[]> _frames = [];
    readonly List<(int Frame, int Die, float Force)> _knocks = [];
    readonly float[] _landed;

    RollAndWinAnimationRecorder(int dice) => _landed = new float[dice];

    public float Duration => (_frames.Count - 1) * FrameTime;

    /// <summary>When something is to be heard, which die it is, and how hard it hits.</summary>
    public IReadOnlyList<(int Frame, int Die, float Force)> Knocks => _knocks;

    /// <summary>How often it was thrown until it was good.</summary>
    public int Tries { get; private set; }

    /// <param name="start">Where the dice lie now.</param>
    public static RollAndWinAnimationRecorder Record(IReadOnlyList<RecordedFrame> start, Random random)
    {
        for (int i = 1; ; i++)
        {
            var recorder = new RollAndWinAnimationRecorder(start.Count) { Tries = i };
            if (recorder.StartSimulation(start, random) && (i > LivelyTries || recorder.IsLively) || i == MostTries)
                return recorder;
        }
    }

    // Some die still falls over shortly before the end.
    bool IsLively =>
        _frames[Math.Max(0, _frames.Count - 1 - (int)(LastMoment / FrameTime))]
            .Zip(_frames[^1])
            .Any(static die => MathF.Abs(Quaternion.Dot(die.First.Rotation, die.Second.Rotation)) < 0.924f);

    /// <summary>The time at which a die first touches anything.</summary>
    public float GetLanding(int die) => _landed[die];

    public RecordedFrame GetFrame(int die, float time)
    {
        float at = Math.Clamp(time / FrameTime, 0, _frames.Count - 1);
        var (before, after) = (_frames[(int)at][die], _frames[Math.Min((int)at + 1, _frames.Count - 1)][die]);
        float share = at - (int)at;
        return new(Vector3.Lerp(before.Position, after.Position, share), Quaternion.Slerp(before.Rotation, after.Rotation, share));
    }

    static DiceBody Throw(RecordedFrame from, Random random)
    {
        // Towards the middle, and a little past it.
        var aim = new Vector3(Between(-1.7f, 1.7f), 0, Between(-1.5f, 1.7f)) - from.Position with { Y = 0 };
        float up = Between(17, 21.5f);
        float away = random.NextSingle() * MathF.Tau;
        return new()
        {
            Place = from.Position,
            Turn = from.Rotation,
            Speed = aim * (Weight / (2 * up)) + new Vector3(0, up, 0),
            Spin = Between(11, 18) * Vector3.Normalize(new(MathF.Cos(away), Between(-0.5f, 0.5f), MathF.Sin(away))),
        };

        float Between(float low, float high) => float.Lerp(low, high, random.NextSingle());
    }

    // False when a die leans against something, lies on another, or does not come to rest.
    bool StartSimulation(IReadOnlyList<RecordedFrame> start, Random random)
    {
        DiceBody[] dice = [.. start.Select(from => Throw(from, random))];
        Array.Fill(_landed, float.MaxValue);
        List<DiceContact> contacts = [];
        float time = FrameTime / StepsInFrame;
        int calm = 0;
        _frames.Add([.. start]);
        while (_frames.Count < MostFrames && calm < 3)
        {
            for (int step = 0; step < StepsInFrame; step++)
            {
                Step(dice, contacts, time);
                foreach (var contact in contacts)
                    Note(dice, contact);
            }
            _frames.Add([.. dice.Select(static die => new RecordedFrame(die.Place, die.Turn))]);
            calm = dice.All(static die => die.Unrest < 0.02f) ? calm + 1 : 0;
        }
        LeaveOutRest();
        return calm > 0 && dice.All(static die => die.Uprightness > 0.9995f && MathF.Abs(die.Place.Y - DiceBody.Half) < 0.05f);
    }

    // Nobody waits for what he cannot see.
    void LeaveOutRest()
    {
        var end = _frames[^1];
        int last = _frames.FindLastIndex(frame => frame.Zip(end).Any(static die => !IsAlmost(die.First, die.Second)));
        _frames.RemoveRange(last + 2, _frames.Count - last - 2);
    }

    // It may still slip a little, but neither hop nor lean.
    static bool IsAlmost(RecordedFrame one, RecordedFrame end) =>
        Vector3.Distance(one.Position, end.Position) < 0.15f
        && MathF.Abs(one.Position.Y - end.Position.Y) < 0.02f
        && MathF.Abs(Quaternion.Dot(one.Rotation, end.Rotation)) > 0.9997f;

    static void Step(DiceBody[] dice, List<DiceContact> contacts, float time)
    {
        contacts.Clear();
        foreach (var (index, die) in dice.Index())
        {
            die.Speed.Y -= Weight * time;
            die.Spin *= 1 - 0.6f * time;
            // Those that still lie there touch the ground only when they come back.
            die.Touch(Rim, contacts);
            for (int other = 0; other < dice.Length; other++)
                if (other != index)
                    die.Touch(dice[other], contacts);
        }
        contacts.ForEach(contact => contact.Begin(time));
        for (int i = 0; i < 8; i++)
            contacts.ForEach(static contact => contact.Solve());
        foreach (var die in dice)
        {
            // What lies on a face does not creep.
            if (die is { Unrest: < 1, Uprightness: > 0.99f })
                (die.Speed, die.Spin) = (0.9f * die.Speed, 0.9f * die.Spin);
            die.Move(time);
        }
    }

    void Note(DiceBody[] dice, DiceContact contact)
    {
        const float audible = 3;
        int die = Array.IndexOf(dice, contact.Die);
        int frame = _frames.Count;
        // On its way up it still scrapes along the ground.
        if (contact.Force < audible || frame < 6)
            return;
        _landed[die] = MathF.Min(_landed[die], frame * FrameTime);
        if (!_knocks.Exists(knock => knock.Die == die && frame - knock.Frame < 4))
            _knocks.Add((frame, die, contact.Force));
    }
}
