/*
 * Models a turtle that carries a pile of cells with a number on top. The stack of cells mirrors
 * the nodes on its back from bottom to top: Load brings it to a given count, and ThrowTop pops the
 * highest and returns its node. CountDown places the number by the current count, so it belongs
 * after Load. WindUp leads into ThrowTop, and SwimAway ends it all. Breathing, throws and the
 * somersault share Row for the paddling.
 */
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

/// <summary>A turtle that swims where the board has no cell yet, and carries the missing ones on its back.</summary>
sealed class WaitingCellStackHex : MechanicHex
{
    public const float WindupTime = 0.14f;

    const float CellSize = 0.52f;
    const float CellHeight = 0.25f;
    const float Back = 0.5f;

    static readonly Color Skin = Color.Rgb(0x8ADBA6);
    static readonly Color Shell = Color.Rgb(0x3F9C84);

    static readonly FeedbackPlayer Paddle = new(() => Effects.Goo("G4 D5"));

    static readonly Mesh Trunk = Standing(() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.4f), Shell, at: new(0, 0.06f, 0.1f), scale: new(1.85f, 0.62f, 1.85f))
            .Add(Shape.Ring(0.68f, 0.2f), Cream, at: new(0, 0.12f, 0.1f))
            .Add(Shape.Ball(0.14f), Skin, at: new(0, 0.08f, 0.94f), scale: new(0.8f, 0.6f, 1.4f))
    );

    static readonly Mesh Head = Part(() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.27f), Skin, at: new(0, -0.2f, 0), scale: new(1.08f, 0.9f, 1))
            .AddPair(Shape.Ball(0.06f), Coral, at: new(0.21f, -0.02f, -0.2f))
    );

    // From the shoulder outwards.
    static readonly Mesh Flipper = Part(() =>
        new MeshBuilder().Add(Shape.Ball(0.2f), Skin, at: new(0.3f, -0.06f, 0), scale: new(2, 0.4f, 1))
    );

    static readonly Spray Drops = new()
    {
        Mesh = Shape.Ball(0.1f),
        Colors = [Color.White, Color.Rgb(0xBFEFFF)],
        Size = (0.5f, 1.2f),
        Speed = (2.5f, 5),
        Life = (0.3f, 0.7f),
    };

    // Where they grow, how they are turned, and their size: the front ones row.
    static readonly (Vector3 Place, float Turn, float Size)[] Shoulders =
    [
        (new(0.5f, 0.16f, -0.3f), 28, 1),
        (new(-0.5f, 0.16f, -0.3f), 152, 1),
        (new(0.46f, 0.14f, 0.56f), -38, 0.7f),
        (new(-0.46f, 0.14f, 0.56f), 218, 0.7f),
    ];

    /// <summary>
    /// The last one pushed sits highest, so a pop gives the top of the pile.
    /// </summary>
    readonly Stack<Node> _cells = [];
    readonly List<Node> _flippers = [];
    readonly Node _head = new() { Position = new(0, 0.3f, -0.86f) };
    readonly Eyes _eyes = new(0.14f, 0.14f) { Position = new(0, 0.22f, -0.04f) };
    readonly Node _load = new() { Position = new(0, Back, 0.1f) };
    readonly Sprite _number = new() { Angles = new(90, 0, 0) };
    readonly Particles _drops = new(Drops);

    public WaitingCellStackHex()
    {
        Body.Add(new Model { Mesh = Trunk });
        // The outer node keeps place, turn and size, while Row swings only the model inside it,
        // around the shoulder. The turns mirror each other: 152 is 180 - 28, and 218 is 180 + 38.
        foreach (var (place, turn, size) in Shoulders)
            _flippers.Add(
                Body.Add(
                    new Node
                    {
                        Position = place,
                        Angles = new(0, turn, 0),
                        Scale = new(size),
                        Children = [new Model { Mesh = Flipper }],
                    }
                )
            );
        _head.Add(new Model { Mesh = Head });
        _head.Add(_eyes);
        Body.Add(_head);
        _load.Add(_number);
        Body.Add(_load);
        Body.Add(_drops);
    }

    public void Load(int cells)
    {
        // Somebody else has thrown them.
        while (_cells.Count > cells)
        {
            // Popped at once, so the count is right for CountDown while the node still shrinks; it
            // is destroyed when that ends.
            var gone = _cells.Pop();
            gone.ScaleTo(0, 0.25f).Eased(Ease.InBack).OnComplete(gone.Destroy);
        }
        // The count is read before the push, so the first cell sits at 0.25 and the third at 0.75.
        while (_cells.Count < cells)
            _cells.Push(
                _load.Add(
                    new Node
                    {
                        Position = new(0, (_cells.Count + 1) * CellHeight, 0),
                        Scale = new(CellSize),
                        Children = [Pieces.EmptyCell(default)],
                    }
                )
            );
    }

    /// <summary>So many tiles are left until the next one is thrown.</summary>
    public void CountDown(int number)
    {
        // From 100 on the lettering gets smaller, to make room for the third digit.
        _number.Picture = new Lettering($"{number}", new(number < 100 ? 58 : 46, Color.White) { Outline = Ink });
        // Just above the top cell: with three cells at 0.77, over a cell at 0.75. ThrowTop does
        // not lower it, so it takes another CountDown to follow the pile.
        _number.Position = new(0, _cells.Count * CellHeight + 0.02f, 0);
        _number.Visible = true;
        _number.PunchScale(new(0.3f), 0.3f, vibrato: 4);
    }

    /// <summary>
    /// Does not go back by itself; the stretch to 1.2 and then 1 in ThrowTop does that. The tween
    /// is returned so that the caller can tell when it ends.
    /// </summary>
    public Tween WindUp() => Stretch(0.76f, WindupTime).Eased(Ease.OutQuad);

    /// <summary>It bucks, and the top one flies off, spinning and as large as it will be.</summary>
    public Node ThrowTop(float time)
    {
        // Needs at least one cell, since popping an empty stack throws an exception.
        Paddle.Play();
        _drops.Burst(8);
        Stretch(1.2f, 0.12f).OnComplete(() => Stretch(1, 0.3f));
        Row();
        var cell = _cells.Pop();
        _number.Visible = _cells.Count > 0;
        // Grows from 0.52 to 1 during the flight. The node is still a child of the load when it is
        // returned.
        cell.ScaleTo(1, time);
        // Spins the model inside, which leaves the node's own position and angles to the caller.
        cell.Children[0].RotateBy(new(0, 360, 0), time);
        return cell;
    }

    /// <summary>It has nothing left to carry, and turns a somersault for joy.</summary>
    public void SwimAway()
    {
        // Set before the somersault starts, half a second ahead of the call to Leave.
        IsLeaving = true;
        _number.Visible = false;
        this.Run(Steps());

        IEnumerator<Wait> Steps()
        {
            Row();
            // The target is its own position, so it goes up and comes down on the spot, in the
            // same 0.5 seconds as the full turn. The splash therefore comes with the landing.
            Body.JumpTo(Body.Position, 1.6f, 1, 0.5f);
            yield return Wait.For(Body.RotateBy(new(360, 0, 0), 0.5f));
            _drops.Burst(14);
            Paddle.Play();
            Leave();
        }
    }

    public override void Notice(Vector3? way)
    {
        base.Notice(way);
        _eyes.Look(way);
        // With someone to look at, the head rises from 0.3 to 0.42 and shifts sideways by up to
        // 0.12 for a way of length 1; null brings it back to the middle.
        _head.MoveTo(new(0.12f * (way?.X ?? 0), way is null ? 0.3f : 0.42f, -0.86f), 0.2f).Eased(Ease.OutBack);
    }

    protected override void Breathe()
    {
        base.Breathe();
        _eyes.Blink();
        Row();
    }

    void Row()
    {
        foreach (var flipper in _flippers)
            flipper.Children[0].PunchAngles(new(0, 22, 26), 0.5f, vibrato: 4);
    }
}
