using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Level;

/// <summary>A big button with a plus, which wants to be pressed.</summary>
sealed class RvHex : MechanicHex
{
    static readonly Mesh Button = new MeshBuilder()
        .Add(Shape.Cylinder(0.7f, 0.14f, 0.05f), Color.Rgb(0x23893F))
        .Add(Shape.Cylinder(0.66f, 0.2f, 0.1f), Color.Rgb(0x5FD27E), at: new(0, 0.08f, 0))
        .Add(Shape.Box(0.76f, 0.1f, 0.22f, 0.05f), Color.White, at: new(0, 0.24f, 0))
        .Add(Shape.Box(0.22f, 0.1f, 0.76f, 0.05f), Color.White, at: new(0, 0.24f, 0))
        .Build();

    public RvHex() => Body.Add(new Model { Mesh = Button });
}
