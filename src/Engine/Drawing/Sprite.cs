using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Drawing;

/// <summary>A picture in the world: a symbol on a tile, a number over a stack, a contact shadow on the ground.</summary>
public class Sprite : Node
{
    public Picture? Picture { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Its size in the world; the picture is stretched to it.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>It turns towards the camera; otherwise it lies in its own xy plane.</summary>
    public bool FacesCamera { get; set; }

    /// <summary>Lower ones are drawn first, so that a shadow never covers a number; of equals, the farther one.</summary>
    public int Order { get; set; }
}
