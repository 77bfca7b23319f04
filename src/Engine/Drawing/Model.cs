using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Engine.Drawing;

/// <summary>A solid thing in the world: a mesh in a colour.</summary>
public class Model : Node
{
    /// <summary>How far light reaches from the edge of what is built, up and down.</summary>
    public const float BuiltEdge = 0.12f;

    /// <summary>A height that no mesh reaches.</summary>
    public const float Whole = 1e6f;

    public Mesh? Mesh { get; set; }

    /// <summary>
    /// Colours the white parts of the mesh; its alpha makes the whole thing transparent. What is <see cref="Color.Clear"/> still answers the
    /// finger, and so gives a small thing a wider reach.
    /// </summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Light of its own, from 0 to 1.</summary>
    public float Glow { get; set; }

    /// <summary>How much of its colour is gone, from 0 to 1.</summary>
    public float Grey { get; set; }

    /// <summary>
    /// How high it is built, in units of the mesh. What is above stands there pale, and the edge shines as far as <see cref="BuiltEdge"/>.
    /// </summary>
    public float BuiltTo { get; set; } = Whole;

    internal Instance Instance => Seen(Color);

    internal Instance Seen(Color color) => Instance.Of(Transform, color, Glow, Grey, BuiltTo);
}
