using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Collections;

/// <summary>A die on the podium. It lies in its place, with a face up that can be read, until it is thrown.</summary>
sealed class RollAndWinDice : Node
{
    // Where it lies it is nearer to the player than in the air.
    const float RestingHalf = 1.5f;
    const float ShrinkTime = 0.22f;

    /// <summary>How long it is in the air when it has won.</summary>
    public const float TwirlTime = 0.52f;

    // All ways in which a cube fills the same place.
    static readonly Quaternion[] Turns =
    [
        .. Enumerable
            .Range(0, 24)
            .Select(static i => Quaternion.Concatenate(RollAndWinToys.Showing(i / 4), Space.Turned(0, 90 * (i % 4), 0))),
    ];

    readonly Model _model = new() { Position = -RollAndWinToys.Lift };
    readonly Node _body = new();
    readonly Sprite _shadow = new()
    {
        Picture = new Spot(0.3f),
        Angles = new(90, 0, 0),
        Order = int.MinValue,
    };
    Vector3 _place;
    Quaternion _turn;
    float _half;

    public RollAndWinDice()
    {
        Add(_shadow);
        Add(_body);
        _body.Add(_model);
    }

    /// <summary>It touches the ground, or almost.</summary>
    public bool IsLow => _place.Y < 1.9f * _half;

    /// <summary>The ground below it.</summary>
    public Vector3 Foot => _shadow.WorldPosition;

    public Mesh? Mesh
    {
        set => _model.Mesh = value;
    }

    /// <summary>Where its body is when it is thrown.</summary>
    public RecordedFrame Start => new(_place with { Y = DiceBody.Half }, _turn);

    /// <summary>Lies in its place with a face up.</summary>
    public void PrepareDice((Vector3 Place, float Turn) home, int side) => Put(HomeOf(home), Showing(home, side), RestingHalf);

    /// <summary>
    /// Follows its body, and ends with a face up of which its body knows nothing. A cube looks the same from all sides: it only turns a little
    /// more while it is in the air.
    /// </summary>
    public Tween Throw(RollAndWinAnimationRecorder recorder, int index, int side)
    {
        var end = recorder.GetFrame(index, recorder.Duration).Rotation;
        var face = Vector3.Transform(Vector3.UnitY, Quaternion.Conjugate(RollAndWinToys.Showing(side)));
        var extra = Turns.Where(turn => Vector3.Transform(face, end * turn).Y > 0.9f).MaxBy(static turn => MathF.Abs(turn.W));
        float airborne = MathF.Min(recorder.GetLanding(index), 0.6f);
        float before = _half;
        return this.Count(
                0,
                recorder.Duration,
                recorder.Duration,
                time =>
                {
                    var (place, turn) = recorder.GetFrame(index, time);
                    float half = float.Lerp(before, DiceBody.Half, MathF.Min(1, time / ShrinkTime));
                    float share = MathF.Min(1, time / airborne);
                    Put(
                        place + (half - DiceBody.Half) * Vector3.UnitY,
                        turn * Quaternion.Slerp(Quaternion.Identity, extra, share * share * (3 - 2 * share)),
                        half
                    );
                }
            )
            .Eased(Ease.Linear);
    }

    /// <summary>Hops to a place where it can be read.</summary>
    public Tween RevealDice((Vector3 Place, float Turn) home, int side, float seconds)
    {
        var (place, turn, half) = (_place, _turn, _half);
        var (end, last) = (HomeOf(home), Showing(home, side));
        return this.Count(
            0,
            1,
            seconds,
            way =>
                Put(
                    Vector3.Lerp(place, end, way) + 4 * 1.1f * way * (1 - way) * Vector3.UnitY,
                    Quaternion.Slerp(turn, last, way),
                    float.Lerp(half, RestingHalf, way)
                )
        );
    }

    /// <summary>It is like another one.</summary>
    public Tween Hop() => Dance(0.36f, 0.8f, static _ => 0);

    /// <summary>It is like both others.</summary>
    public Tween Twirl() => Dance(TwirlTime, 2.1f, static way => 360 * Ease.InOutSine(way));

    /// <summary>It brings nothing.</summary>
    public Tween ShakeDice() => Dance(0.5f, 0, static way => 16 * (1 - way) * MathF.Sin(way * 6 * MathF.PI));

    static Vector3 HomeOf((Vector3 Place, float Turn) home) => home.Place + RestingHalf * Vector3.UnitY;

    static Quaternion Showing((Vector3 Place, float Turn) home, int side) => Space.Turned(0, home.Turn, 0) * RollAndWinToys.Showing(side);

    // Stays in its place, at some height above it and turned by some degrees at each share of the time.
    Tween Dance(float seconds, float height, Func<float, float> turned)
    {
        var (place, turn, half) = (_place, _turn, _half);
        return this.Count(
                0,
                1,
                seconds,
                way => Put(place + 4 * height * way * (1 - way) * Vector3.UnitY, Space.Turned(0, turned(way), 0) * turn, half)
            )
            .Eased(Ease.Linear);
    }

    void Put(Vector3 place, Quaternion turn, float half)
    {
        (_place, _turn, _half) = (place, turn, half);
        (_body.Position, _body.Rotation, _body.Scale) = (place, turn, new(half));
        float height = MathF.Max(0, place.Y - half);
        _shadow.Position = new(place.X + 0.24f + 0.2f * height, 0.02f, place.Z - 0.1f - 0.16f * height);
        _shadow.Size = new((2.9f + 0.3f * height) * half);
        _shadow.Color = Color.Rgb(0x2A1050, 0.55f / (1 + 0.5f * height));
    }
}
