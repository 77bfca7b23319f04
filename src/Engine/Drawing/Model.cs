using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Engine.Drawing;

/// <summary>A solid thing in the world: a mesh in a colour.</summary>
public class Model : Node
{
    public Mesh? Mesh { get; set; }

    /// <summary>Colours the white parts of the mesh; its alpha makes the whole thing transparent.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Light of its own, from 0 to 1.</summary>
    public float Glow { get; set; }

    /// <summary>How much of its colour is gone, from 0 to 1.</summary>
    public float Grey { get; set; }

    internal Instance Instance
    {
        get
        {
            var place = Transform;
            return new(
                new(place.M11, place.M21, place.M31, place.M41),
                new(place.M12, place.M22, place.M32, place.M42),
                new(place.M13, place.M23, place.M33, place.M43),
                Color,
                new(Glow, Grey, 0, 0)
            );
        }
    }
}
