using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A little stage whose velvet curtain is drawn. The number hangs on a plate in the colour that it wants.</summary>
sealed class CurtainHex : MechanicHex
{
    const float Lean = 48;
    const float Edge = 0.8f;
    const float Height = 1.36f;
    const int Folds = 5;

    static readonly Color Velvet = Color.Rgb(0xB23A63);
    static readonly Color Shade = Color.Rgb(0x8F2A52);

    static readonly Mesh Stage = Standing(
        () =>
            new MeshBuilder()
                .Add(Shape.Box(1.86f, 0.16f, 0.5f, 0.07f), Wood, at: new(0, 0, 0))
                .Add(Shape.Box(1.6f, Height, 0.08f, 0.03f), Iron, at: new(0, 0.1f, 0.14f))
                .AddPair(Shape.Cylinder(0.09f, Height + 0.1f, 0.04f), Gold, at: new(0.86f, 0.08f, 0))
                .AddPair(Shape.Ball(0.13f), Gold, at: new(0.86f, Height + 0.14f, 0)),
        Lean
    );

    // Its origin is the outer edge, where it is gathered when it opens.
    static readonly Mesh Half = Part(() =>
    {
        var folds = new MeshBuilder();
        for (int i = 0; i < Folds; i++)
        {
            float x = (i + 0.5f) * Edge / Folds;
            folds.Add(Shape.Tube(0.115f, 0.09f, (x, 0.14f, 0), (x, Height, 0)), i % 2 == 0 ? Velvet : Shade);
        }
        return folds;
    });

    static readonly Mesh Pelmet = Part(() =>
    {
        var scallops = new MeshBuilder().Add(Shape.Box(1.84f, 0.2f, 0.24f, 0.08f), Gold);
        for (int i = -2; i <= 2; i++)
            scallops.Add(Shape.Ball(0.2f), Velvet, at: new(0.35f * i, -0.24f, -0.02f), scale: new(0.95f, 0.9f, 0.5f));
        return scallops;
    });

    readonly Node _front = new() { Angles = new(Lean, 0, 0) };
    readonly Node _left = new() { Position = new(-Edge, 0, -0.1f) };
    readonly Node _right = new() { Position = new(Edge, 0, -0.1f), Scale = new(-1, 1, 1) };
    readonly Node _plate = new() { Visible = false };
    readonly Tally _tally = new(0);
    Func<Vector3>? _place;

    public CurtainHex(Color? wanted)
    {
        Body.Position = new(0, 0, -0.5f);
        Body.Add(new Model { Mesh = Stage });
        Body.Add(_front);
        _left.Add(new Model { Mesh = Half });
        _right.Add(new Model { Mesh = Half });
        _front.Add(_left);
        _front.Add(_right);
        _front.Add(new Model { Mesh = Pelmet, Position = new(0, Height, -0.16f) });
        _plate.Add(
            new Model
            {
                Mesh = Pieces.Tile,
                Color = wanted ?? Gold,
                Scale = new(0.58f),
                Angles = new(-24, 0, 0),
            }
        );
        _tally.Position = new(0, 0.16f, -0.06f);
        _plate.Add(_tally);
        Add(_plate);
    }

    public int Number
    {
        set => _tally.Value = value;
    }

    public Vector3 NumberPlace => _plate.WorldPosition;

    /// <summary>Over its own cell, or in the middle of several.</summary>
    public void ShowNumber(int number, Func<Vector3> place)
    {
        (Number, _place, _plate.Visible) = (number, place, true);
        StayUpright();
    }

    public void CountDown()
    {
        _tally.Value--;
        _tally.Bump();
    }

    /// <summary>The curtain flies open, and the stage sinks away.</summary>
    public Tween Reveal()
    {
        IsLeaving = true;
        _plate.ScaleTo(0, 0.2f).Eased(Ease.InBack);
        _left.ScaleTo(new Vector3(0.16f, 1, 1), 0.3f).Eased(Ease.OutCubic);
        return _right.ScaleTo(new Vector3(-0.16f, 1, 1), 0.3f).Eased(Ease.OutCubic).OnComplete(() => Leave());
    }

    public override void StayUpright()
    {
        base.StayUpright();
        if (_place is not null)
            _plate.WorldPosition = _place() + new Vector3(0, 1.5f, -0.75f);
    }

    /// <summary>Somebody peeps out.</summary>
    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        float gap = way is null || IsLeaving ? 1 : 0.86f;
        _left.ScaleTo(new Vector3(gap, 1, 1), 0.2f).Eased(Ease.OutBack);
        _right.ScaleTo(new Vector3(-gap, 1, 1), 0.2f).Eased(Ease.OutBack);
    }

    protected override void Breathe()
    {
        _left.PunchAngles(new(0, 0, 3), 0.5f, vibrato: 4);
        _right.PunchAngles(new(0, 0, -3), 0.5f, vibrato: 4);
    }
}
