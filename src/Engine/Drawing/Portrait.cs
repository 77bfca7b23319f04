using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Engine.Drawing;

/// <summary>
/// A solid thing as a flat picture: the icon of a goal, a reward or a mechanic. The renderer takes it once for each size; portraits of
/// things that look alike share it. It is square, and the thing fills it, unless it shows what lies within a reach of the thing's origin:
/// pictures with the same reach fit together.
/// </summary>
public sealed record Portrait : Picture
{
    const float Edge = 0.97f;

    readonly Matrix4x4 _toWindow;
    (Mesh Mesh, Instance Instance)[] _parts;

    /// <summary>Takes a thing as its constructor built it; it needs no world. The angles turn the viewer, not the light.</summary>
    public Portrait(Node thing, float tilt = 50, float turn = 0, float reach = 0)
    {
        // Through glass one sees only what was drawn before it.
        _parts = [.. ShownIn(thing).OrderBy(model => model.Color.A < 1).Select(model => (model.Mesh!, model.Instance))];
        _toWindow = Frame(Matrix4x4.Transpose(Matrix4x4.CreateFromQuaternion(Space.Turned(tilt, turn, 0))), reach);
    }

    public Portrait(Mesh mesh, Color color, float tilt = 50, float turn = 0)
        : this(new Model { Mesh = mesh, Color = color }, tilt, turn) { }

    public override Vector2 Size => new(200);

    /// <summary>The same in pale colours, for what somebody cannot have yet, or not any more.</summary>
    public Portrait Pale
    {
        get
        {
            if (field is not null)
                return field;
            var pale = this with { };
            var look = new Vector4(0.75f, 0.8f, Model.Whole, 0);
            pale._parts = [.. _parts.Select(part => (part.Mesh, part.Instance with { Color = Color.Rgb(0xE8E4FF), Look = look }))];
            return field = pale;
        }
    }

    /// <summary>The thing as it is seen here, but flat as on a coin. It lies on its back, which is left out, two units wide.</summary>
    /// <param name="height">What is left of its thickness.</param>
    public Mesh ToRelief(float height)
    {
        var lying = _toWindow * new Matrix4x4(1, 0, 0, 0, 0, 0, 1, 0, 0, -height, 0, 0, 0, height / 2, 0, 1);
        var relief = new MeshBuilder();
        foreach (var (mesh, (x, y, z, color, _)) in _parts)
            relief.Add(mesh, color, new Matrix4x4(x.X, y.X, z.X, 0, x.Y, y.Y, z.Y, 0, x.Z, y.Z, z.Z, 0, x.W, y.W, z.W, 1) * lying);
        var whole = relief.Build();
        var seen = whole.Corners.Chunk(3).Where(corners => corners.Average(corner => whole.Vertices[corner].Normal.Y) > -0.7f);
        return new(whole.Vertices, [.. seen.SelectMany(static corners => corners)]);
    }

    /// <summary>Only the renderer can draw it: solid things need the graphics card.</summary>
    public override void Draw(SKCanvas canvas) { }

    public bool Equals(Portrait? other) => other is not null && _toWindow == other._toWindow && _parts.AsSpan().SequenceEqual(other._parts);

    // In words it would go on for ever: the pale one has a pale one.
    public override string ToString() => nameof(Portrait);

    public override int GetHashCode() => HashCode.Combine(_toWindow, _parts is [var first, ..] ? first : default);

    internal void Draw(DrawList list)
    {
        list.Look(_toWindow, hasDepth: true);
        foreach (var (mesh, instance) in _parts)
            list.Add(mesh, instance, isSolid: instance.Color.A >= 1);
    }

    static IEnumerable<Model> ShownIn(Node thing)
    {
        if (!thing.Visible)
            return [];
        var below = thing.Children.SelectMany(ShownIn);
        return thing is Model { Mesh: not null, Color.A: > 0 } model ? below.Prepend(model) : below;
    }

    // Looks from the given side at the middle of the thing, from so near that it fills the window, or at its origin.
    Matrix4x4 Frame(in Matrix4x4 view, float reach)
    {
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        foreach (var (mesh, instance) in _parts)
        {
            foreach (var vertex in mesh.Vertices)
            {
                var point = new Vector4(vertex.Point, 1);
                var place = new Vector3(Vector4.Dot(instance.X, point), Vector4.Dot(instance.Y, point), Vector4.Dot(instance.Z, point));
                var seen = Vector3.Transform(place, view);
                low = Vector3.Min(low, seen);
                high = Vector3.Max(high, seen);
            }
        }
        if (reach > 0)
            (low, high) = (new(-reach, -reach, low.Z), new(reach, reach, high.Z));
        var size = high - low;
        float zoom = 2 * (reach > 0 ? 1 : Edge) / MathF.Max(size.X, size.Y);
        return view * Matrix4x4.CreateTranslation(-(low + high) / 2) * Matrix4x4.CreateScale(zoom, zoom, 1 / MathF.Max(size.Z, 1e-6f));
    }
}
