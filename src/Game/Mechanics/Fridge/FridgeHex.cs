/*
 * Shows the box, its lid and one model for each can. Its owner runs Open once, then LiftCan and
 * TakeCan in turn for each can. Both work on the end of the same list, so a TakeCan must follow
 * each LiftCan before the next one starts.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Mechanics;

/// <summary>A cool box full of cans. The first clear beside it opens the lid, each further one takes a can.</summary>
sealed class FridgeHex : MechanicHex
{
    /// <summary>
    /// The places form three columns and two rows; a seventh can (i = 6) would stand exactly where
    /// the fourth (i = 3) does.
    /// </summary>
    public const int MostCans = 6;

    static readonly Mesh Box = new MeshBuilder()
        .Add(Shape.Box(1.44f, 0.62f, 1.12f, 0.16f), Color.Rgb(0x27A7B8))
        .Add(Shape.Box(1.5f, 0.14f, 1.18f, 0.07f), Color.Rgb(0xF2FBFF), at: new(0, 0.5f, 0))
        .Add(Shape.Box(1.22f, 0.02f, 0.9f, 0.01f), Color.Rgb(0x14586B), at: new(0, 0.635f, 0))
        .Add(Shape.Box(0.5f, 0.16f, 0.06f, 0.03f), Color.Rgb(0xF2FBFF), at: new(0, 0.22f, -0.56f))
        .Build();

    // Its origin lies on its far edge, where it turns.
    static readonly Mesh Lid = new MeshBuilder()
        .Add(Shape.Box(1.52f, 0.2f, 1.2f, 0.1f), Color.Rgb(0x3BC6D6), at: new(0, 0, -0.6f))
        .Add(Shape.Box(1.1f, 0.08f, 0.78f, 0.04f), Color.Rgb(0x7BE6EE), at: new(0, 0.16f, -0.6f))
        .Add(Shape.Tube(0.05f, (-0.24f, 0.2f, -0.6f), (-0.2f, 0.4f, -0.6f), (0.2f, 0.4f, -0.6f), (0.24f, 0.2f, -0.6f)), Color.White)
        .Build();

    public static readonly Mesh Can = new MeshBuilder()
        .Add(Shape.Cylinder(0.17f, 0.42f, 0.05f), Color.Rgb(0xF4485E))
        .Add(Shape.Cylinder(0.175f, 0.14f, 0.02f), Color.White, at: new(0, 0.13f, 0))
        .Add(Shape.Cylinder(0.14f, 0.05f, 0.02f), Color.Rgb(0xDDE6F0), at: new(0, 0.4f, 0))
        .Add(Shape.Box(0.05f, 0.03f, 0.12f, 0.01f), Color.Rgb(0x93A4BC), at: new(0, 0.44f, -0.02f))
        .Build();

    readonly List<Model> _cans = [];
    readonly Model _lid = new() { Mesh = Lid, Position = new(0, 0.58f, 0.6f) };

    public FridgeHex(int cans, bool isOpen)
        : base(shadow: 2)
    {
        Body.Add(new Model { Mesh = Box });
        Body.Add(_lid);
        _lid.Visible = !isOpen;
        for (int i = 0; i < cans; i++)
        {
            // The remainder picks the column, the comparison the row: i = 0 gives x -0.39 and z
            // -0.22, i = 4 gives x 0 and z 0.2.
            var place = new Vector3((i % 3 - 1) * 0.39f, 0.33f, i < 3 ? -0.22f : 0.2f);
            _cans.Add(Body.Add(new Model { Mesh = Can, Position = place }));
        }
    }

    public IEnumerator<Wait> Open()
    {
        // The lid swings back first and shrinks only then; hidden at the end, it matches a box
        // that was built open.
        yield return Wait.For(_lid.RotateTo(new(-118, 0, 0), 0.3f).Eased(Ease.OutBack));
        yield return Wait.For(_lid.ScaleTo(0, 0.2f).Eased(Ease.InBack));
        _lid.Visible = false;
    }

    /// <summary>A can comes up out of the box.</summary>
    public IEnumerator<Wait> LiftCan()
    {
        // The can stays in the list while it rises, so that TakeCan finds the same one. It needs
        // at least one can left.
        var can = _cans[^1];
        Body.PunchScale(new(0.06f, -0.1f, 0.06f), 0.35f, 5);
        can.RotateBy(new(0, 0, 200), 0.35f);
        yield return Wait.For(can.MoveTo(can.Position + new Vector3(0, 1.1f, 0), 0.35f).Eased(Ease.OutCubic));
    }

    /// <summary>
    /// Takes the can out of the list but not out of the scene; the caller gets the node and sends
    /// it on.
    /// </summary>
    public Node TakeCan()
    {
        var can = _cans[^1];
        _cans.RemoveAt(_cans.Count - 1);
        return can;
    }
}
