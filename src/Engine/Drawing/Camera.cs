using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Drawing;

/// <summary>Looks along its z axis at the solid world, without perspective.</summary>
public class Camera : Node, IView
{
    readonly Lineup _lineup = new();

    /// <summary>Half the height of what the canvas shows, in world units.</summary>
    public float Size { get; set; } = 10;

    /// <summary>How far it sees.</summary>
    public float Depth { get; set; } = 100;

    /// <summary>The render layers it shows, a bit each. What has a layer of its own is seen by the camera made for that.</summary>
    public uint Layers { get; set; } = 1;

    /// <summary>Those of them that lie in the shade, and its colour.</summary>
    public (uint Layers, Color Color) Shade { get; set; }

    public int Order { get; set; }

    /// <summary>Canvas units in a world unit.</summary>
    public float Zoom => World.Screen.Canvas.Y / (2 * Size);

    /// <summary>The pixels that pictures in the world need for a unit, in steps, so that a moving camera bakes few of them anew.</summary>
    internal float Sharpness => DrawList.StepUp(World.Screen.Sharpness * Zoom);

    internal Matrix4x4 ToWindow
    {
        get
        {
            var half = World.Screen.Window / Zoom / 2;
            return FromWorldMatrix * new Matrix4x4(1 / half.X, 0, 0, 0, 0, 1 / half.Y, 0, 0, 0, 0, 2 / Depth, 0, 0, 0, -1, 1);
        }
    }

    public Vector2 ToCanvas(Vector3 point)
    {
        var seen = Vector3.Transform(point, FromWorldMatrix);
        return new Vector2(seen.X, seen.Y) * Zoom;
    }

    /// <summary>The point at a height of the world that is seen at a point of the canvas: where a dragged thing goes.</summary>
    public Vector3 ToGround(Vector2 canvasPoint, float height = 0) =>
        RayAt(canvasPoint).Meets(new(0, height, 0), Vector3.UnitY)
        ?? throw new InvalidOperationException($"{this} does not look down at the height {height}.");

    /// <summary>The line of everything that is seen at a point of the canvas.</summary>
    public Ray RayAt(Vector2 canvasPoint)
    {
        var seen = new Vector3(canvasPoint / Zoom, 0);
        return new(Vector3.Transform(seen, Transform), Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, Transform)));
    }

    /// <summary>The nearest thing under the point that answers the finger, itself or as a part of something that does.</summary>
    public Node? Hit(Vector2 point)
    {
        var scenery = World.Of<Scenery>();
        var ray = RayAt(point);
        float nearest = Depth;
        ITouchable? found = null;
        foreach (var model in scenery.Models)
            if (Shows(model) && model.Mesh?.Meets(ray, model.Transform) is { } distance && distance < nearest)
                Find(model, distance);
        foreach (var sprite in scenery.Sprites)
            if (Shows(sprite) && sprite is not Shadow && sprite.Meets(ray, Transform) is { } distance && distance < nearest)
                Find(sprite, distance);
        return (Node?)found;

        void Find(Node node, float distance)
        {
            if (node.FindAbove<ITouchable>() is { } touched)
                (nearest, found) = (distance, touched);
        }
    }

    public void Draw(DrawList list)
    {
        list.Look(ToWindow, hasDepth: true);
        _lineup.Show(World.Of<Scenery>(), this, list);
    }

    internal bool Shows(Node node) => (Layers >> node.Layer & 1) != 0;

    internal Color InLight(Node node, Color color) => (Shade.Layers >> node.Layer & 1) != 0 ? color * Shade.Color : color;

    Matrix4x4 FromWorldMatrix => Matrix4x4.Invert(Transform, out var inverse) ? inverse : Matrix4x4.Identity;
}
