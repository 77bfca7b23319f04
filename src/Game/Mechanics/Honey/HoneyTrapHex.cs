using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>Honey on top of a stack and down its sides, or a puddle of it. It leaves enough of the tile free to know its colour.</summary>
sealed class HoneyTrapHex : MechanicHex
{
    // The light darkens what is low in its mesh.
    const float Raised = 0.71f;
    const float LongestDrip = 0.6f;
    const float Puddle = 1.25f;
    const float Greed = 9;

    // Darker than a yellow tile.
    static readonly Color Amber = Color.Rgb(0xFA9A0E);

    static readonly FeedbackPlayer Splat = new(() => Effects.Goo("E4 C3"));
    static readonly FeedbackPlayer Smack = new(() => Effects.Goo("C3 C4"));

    static readonly Mesh Blob = Part(() =>
        new MeshBuilder()
            .Add(
                Poured.Over(
                    0.13f,
                    0.5f,
                    turn => 0.16f + 0.09f * MathF.Cos(6 * turn) + 0.03f * MathF.Cos(2 * turn + 1),
                    (0, Raised),
                    (1, Raised)
                ),
                Amber
            )
            .Add(Shine(0.28f), Color.Rgb(0xFFF3C4), at: new(-0.2f, Raised + 0.14f, 0.14f))
    );

    static readonly Mesh Runs = Part(() =>
    {
        return new MeshBuilder()
            .Add(Run(0.14f), Amber)
            .Add(Run(0.4f), Amber, turn: new(0, 60, 0))
            .Add(Run(0.28f), Amber, turn: new(0, -60, 0));

        static Mesh Run(float end) => Shape.Tube(0.14f, 0.13f, (0, Raised - 0.03f, -0.6f), (0, Raised - 0.03f, -0.85f), (0, end, -0.85f));
    });

    static readonly Spray Drops = new()
    {
        Mesh = Shape.Ball(0.1f),
        Colors = [Amber, Color.Rgb(0xFFC94F)],
        Size = (0.5f, 1.4f),
        Speed = (2, 4),
        Life = (0.35f, 0.7f),
    };

    public static readonly Picture Icon = new Portrait(new HoneyTrapHex(3));

    readonly Node _blob = new() { Children = [new Model { Mesh = Blob, Position = new(0, -Raised, 0) }] };
    readonly Node _runs = new() { Children = [new Model { Mesh = Runs, Position = new(0, -Raised, 0) }] };
    readonly Particles _drops = new(Drops);
    Vector3 _place;
    Vector3 _blobSize;
    Vector3 _runsSize;
    Activity? _coming;
    Sequence? _tug;

    public HoneyTrapHex(int tiles)
        : base(shadow: 0)
    {
        Body.Add(_blob);
        Body.Add(_runs);
        Add(_drops);
        LieOn(tiles);
        (_blob.Scale, _runs.Scale) = (_blobSize, _runsSize);
    }

    /// <summary>The top of what lies on a cell.</summary>
    public static Vector3 TopOf(Cell cell) => Top(cell.Blocks.Count);

    /// <summary>It falls on what lies there after a while, spreads and runs down.</summary>
    public void Splash(int tiles, float delay)
    {
        _coming?.Stop();
        Body.Visible = false;
        LieOn(tiles);
        _coming = this.After(delay, Spread);
    }

    /// <summary>The stack pulls, and it holds.</summary>
    public void Tug(float height, float time)
    {
        Smack.Play();
        _tug?.Stop();
        var pulled = _runsSize * new Vector3(1, 1 + height / LongestDrip, 1);
        _tug = this.Sequence();
        _tug.Insert(0, this.MoveTo(_place + new Vector3(0, height, 0), time)).Join(_runs.ScaleTo(pulled, time));
        _tug.Insert(time, this.MoveTo(_place, time).Eased(Ease.OutBounce)).Join(_runs.ScaleTo(_runsSize, time).Eased(Ease.OutBounce));
    }

    /// <summary>It turns with the stack that it hangs on, but its near side remains the near one.</summary>
    public override void StayUpright()
    {
        if (Parent is { } cell)
            Angles = new(0, -60 * MathF.Round(cell.WorldRotation.ToAngles().Y / 60), 0);
    }

    /// <summary>It would like to have that stack as well.</summary>
    public override void Notice(Vector3? way)
    {
        _blob.ScaleTo(way is null ? _blobSize : _blobSize * new Vector3(0.95f, 2, 0.95f), 0.25f).Eased(Ease.OutBack);
        _blob.RotateTo(Greed * new Vector3(-way?.Z ?? 0, 0, way?.X ?? 0), 0.25f).Eased(Ease.OutBack);
    }

    /// <summary>It has to let go of its stack.</summary>
    public void LetGo()
    {
        Smack.Play();
        _drops.Burst(10);
        Leave();
    }

    protected override void Breathe()
    {
        _blob.PunchScale(new(0.02f, 0.25f, 0.02f), 0.5f, vibrato: 4);
        _runs.PunchScale(new(0, 0.12f * _runsSize.Y, 0), 0.5f, vibrato: 4);
    }

    static Vector3 Top(int tiles) => new(0, (tiles + 1) * Block.YDelta, 0);

    void LieOn(int tiles)
    {
        _tug?.Stop();
        Position = _place = Top(tiles);
        _blobSize = tiles > 0 ? Vector3.One : new(Puddle, 1, Puddle);
        _runs.Visible = tiles > 0;
        _runsSize = new(1, MathF.Min(1, tiles * Block.YDelta / LongestDrip), 1);
    }

    void Spread()
    {
        Splat.Play();
        _drops.Burst(12);
        Body.Visible = true;
        (_blob.Scale, _runs.Scale) = (new(0.3f, 2.5f, 0.3f), new(0.3f, 0.01f, 0.3f));
        _blob.ScaleTo(_blobSize, 0.35f).Eased(Ease.OutBack);
        _runs.ScaleTo(_runsSize, 0.7f).Eased(Ease.InOutSine);
    }
}
