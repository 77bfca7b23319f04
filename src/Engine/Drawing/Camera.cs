using System.Numerics;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Drawing;

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Where the ray meets the plane through a point, if it does.</summary>
    public Vector3? Meets(Vector3 point, Vector3 normal)
    {
        float slope = Vector3.Dot(Direction, normal);
        if (MathF.Abs(slope) < 1e-6f)
            return null;
        float distance = Vector3.Dot(point - Origin, normal) / slope;
        return distance >= 0 ? At(distance) : null;
    }
}

/// <summary>Looks along its z axis at the solid world, without perspective.</summary>
public class Camera : Node, IView
{
    readonly List<long> _keys = [];
    readonly List<int> _items = [];

    /// <summary>Half the height of what the canvas shows, in world units.</summary>
    public float Size { get; set; } = 10;

    /// <summary>How far it sees.</summary>
    public float Depth { get; set; } = 100;

    /// <summary>The render layers it shows, a bit each.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    public int Order { get; set; }

    /// <summary>Canvas units in a world unit.</summary>
    public float Zoom => World.Screen.Canvas.Y / (2 * Size);

    public Vector2 ToCanvas(Vector3 point)
    {
        var seen = Vector3.Transform(point, FromWorldMatrix);
        return new Vector2(seen.X, seen.Y) * Zoom;
    }

    /// <summary>The line of everything that is seen at a point of the canvas.</summary>
    public Ray RayAt(Vector2 canvasPoint)
    {
        var seen = new Vector3(canvasPoint / Zoom, 0);
        return new(Vector3.Transform(seen, Transform), Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, Transform)));
    }

    public Node? Hit(Vector2 point) => null;

    public void Draw(DrawList list)
    {
        var scenery = World.Of<Scenery>();
        var fromWorld = FromWorldMatrix;
        var window = World.Screen.Window / Zoom;
        var projection = new Matrix4x4(2 / window.X, 0, 0, 0, 0, 2 / window.Y, 0, 0, 0, 0, 2 / Depth, 0, 0, 0, -1, 1);
        list.Look(fromWorld * projection, hasDepth: true);

        foreach (var model in scenery.Models)
            if (model.Mesh is { } mesh && (Layers >> model.Layer & 1) != 0)
                list.Add(mesh, model.Instance, isSolid: model.Color.A >= 1);
        foreach (var sprite in scenery.Sprites)
            if ((Layers >> sprite.Layer & 1) != 0 && sprite.Picture is { } picture)
                list.Add(picture, Box.Around(default, sprite.Size), sprite.Transform, sprite.Color, World.Screen.Sharpness * Zoom);
    }

    Matrix4x4 FromWorldMatrix => Matrix4x4.Invert(Transform, out var inverse) ? inverse : Matrix4x4.Identity;
}
