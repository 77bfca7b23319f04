using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Drawing;

/// <summary>A picture in the world: a symbol on a tile, a number over a stack.</summary>
public class Sprite : Node
{
    const float PictureUnits = 100;

    Vector2? _size;

    public Picture? Picture { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Its size in the world, to which the picture is stretched. If none is given, 100 units of the picture are one there.</summary>
    public Vector2 Size
    {
        get => _size ?? (Picture?.Size ?? default) / PictureUnits;
        set => _size = value;
    }

    /// <summary>It turns towards the camera; otherwise it lies in its own xy plane.</summary>
    public bool FacesCamera { get; set; }

    /// <summary>So far before its place it is, towards the viewer: on something round, its whole face is seen.</summary>
    public float Ahead { get; set; }

    /// <summary>Lower ones are drawn first, so that a shadow never covers a number; of equals, the farther one.</summary>
    public int Order { get; set; }

    /// <summary>The colour it has now.</summary>
    internal virtual Color Seen => Color;

    /// <summary>Where a camera sees it.</summary>
    internal Matrix4x4 PlaceFor(in Matrix4x4 camera)
    {
        var place = Transform;
        float depth = 0.01f;
        if (FacesCamera)
        {
            float scale = new Vector3(place.M11, place.M12, place.M13).Length();
            var facing = Matrix4x4.CreateScale(scale) * camera;
            facing.Translation = place.Translation;
            place = facing;
            depth = Size.Y * scale / 2;
        }
        // Without perspective, a step towards the viewer changes only what hides it: not the thing it is stuck to.
        place.Translation -= new Vector3(camera.M31, camera.M32, camera.M33) * (depth + Ahead);
        return place;
    }
}
