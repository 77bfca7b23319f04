using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Shapes;

/// <summary>
/// Puts parts together, each in its place and colour, so that a toy of many parts is one mesh. A part that was put together before
/// keeps its own colours under <see cref="Color.White"/>.
/// </summary>
public sealed class MeshBuilder
{
    const int MostVertices = ushort.MaxValue + 1;

    readonly List<Vertex> _vertices = [];
    readonly List<ushort> _corners = [];

    public int Count => _vertices.Count;

    /// <summary>Adds a part: scaled, then turned by angles in degrees, then moved.</summary>
    public MeshBuilder Add(Mesh part, Color color, Vector3 at = default, Vector3 turn = default, Vector3? scale = null)
    {
        Add(part, color, Space.Place(at, Space.Turned(turn), scale ?? Vector3.One));
        return this;
    }

    /// <summary>Adds a part on the right and its mirror image on the left: eyes, wheels, ears.</summary>
    public MeshBuilder AddPair(Mesh part, Color color, Vector3 at = default, Vector3 turn = default, Vector3? scale = null)
    {
        var place = Space.Place(at, Space.Turned(turn), scale ?? Vector3.One);
        Add(part, color, place);
        Add(part, color, place * Matrix4x4.CreateScale(-1, 1, 1));
        return this;
    }

    /// <summary>Adds a part several times, spread evenly round the upright axis.</summary>
    public MeshBuilder AddAround(int times, Mesh part, Color color, Vector3 at = default, Vector3 turn = default, Vector3? scale = null)
    {
        var place = Space.Place(at, Space.Turned(turn), scale ?? Vector3.One);
        for (int i = 0; i < times; i++)
            Add(part, color, place * Matrix4x4.CreateRotationY(MathF.Tau * i / times));
        return this;
    }

    public Mesh Build() => new([.. _vertices], [.. _corners]);

    /// <summary>Adds a vertex and gives its number.</summary>
    public int Add(Vector3 point, Vector3 normal)
    {
        Add(new Vertex(point, Vector3.Normalize(normal), uint.MaxValue));
        return _vertices.Count - 1;
    }

    /// <summary>Adds a triangle of vertices. Their order does not matter: the normals tell the outside. One without area is left out.</summary>
    public void Triangle(int a, int b, int c)
    {
        var (first, second, third) = (_vertices[a], _vertices[b], _vertices[c]);
        var facing = Vector3.Cross(second.Point - first.Point, third.Point - first.Point);
        if (facing.LengthSquared() < 1e-14f)
            return;
        bool isOutside = Vector3.Dot(facing, first.Normal + second.Normal + third.Normal) < 0;
        _corners.AddRange([(ushort)a, (ushort)(isOutside ? b : c), (ushort)(isOutside ? c : b)]);
    }

    /// <summary>Joins two closed rings of neighbouring vertices, given by their first one and their count; a ring of one is a tip.</summary>
    internal void Join((int First, int Count) low, (int First, int Count) high)
    {
        int around = Math.Max(low.Count, high.Count);
        for (int i = 0; i < around; i++)
        {
            int next = (i + 1) % around;
            if (low.Count > 1)
                Triangle(low.First + i, low.First + next, high.First + i % high.Count);
            if (high.Count > 1)
                Triangle(high.First + i, high.First + next, low.First + next % low.Count);
        }
    }

    internal void Add(Mesh part, Color color, in Matrix4x4 place)
    {
        // Normals stay upright on a surface that is stretched when they are stretched the other way.
        Matrix4x4.Invert(place, out var inverse);
        var upright = Matrix4x4.Transpose(inverse);
        bool isMirrored = place.GetDeterminant() < 0;
        int first = _vertices.Count;
        foreach (var vertex in part.Vertices)
            Add(
                new Vertex(
                    Vector3.Transform(vertex.Point, place),
                    Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, upright)),
                    (Color.FromBytes(vertex.Color) * color).ToBytes()
                )
            );
        for (int i = 0; i < part.Corners.Length; i += 3)
        {
            var (a, b, c) = (part.Corners[i], part.Corners[i + 1], part.Corners[i + 2]);
            _corners.AddRange([(ushort)(first + a), (ushort)(first + (isMirrored ? c : b)), (ushort)(first + (isMirrored ? b : c))]);
        }
    }

    void Add(Vertex vertex)
    {
        if (_vertices.Count == MostVertices)
            throw new InvalidOperationException($"A mesh holds at most {MostVertices:N0} vertices. Show this thing as several models.");
        _vertices.Add(vertex);
    }
}
