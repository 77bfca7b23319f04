using System.Numerics;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Shapes;

/// <summary>Collects vertices and triangles. The order of a triangle's corners does not matter: its normals tell its outside.</summary>
public sealed class MeshBuilder
{
    readonly List<Vertex> _vertices = [];
    readonly List<ushort> _corners = [];
    readonly uint _color = Color.White.ToBytes();

    public int Count => _vertices.Count;

    public int Add(Vector3 point, Vector3 normal)
    {
        _vertices.Add(new(point, Vector3.Normalize(normal), _color));
        return _vertices.Count - 1;
    }

    /// <summary>Adds a finished part in its place and colour, so that a toy of many parts is still one mesh.</summary>
    public MeshBuilder Add(Mesh part, Color color, Matrix4x4 place)
    {
        int first = _vertices.Count;
        foreach (var vertex in part.Vertices)
            _vertices.Add(
                new(
                    Vector3.Transform(vertex.Point, place),
                    Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, place)),
                    color.ToBytes()
                )
            );
        for (int i = 0; i < part.Corners.Length; i += 3)
            Triangle(first + part.Corners[i], first + part.Corners[i + 1], first + part.Corners[i + 2]);
        return this;
    }

    public MeshBuilder Add(Mesh part, Color color, Vector3 place = default) => Add(part, color, Matrix4x4.CreateTranslation(place));

    public void Triangle(int a, int b, int c)
    {
        var (first, second, third) = (_vertices[a], _vertices[b], _vertices[c]);
        var facing = Vector3.Cross(second.Point - first.Point, third.Point - first.Point);
        if (facing.LengthSquared() < 1e-14f)
            return;
        bool isOutside = Vector3.Dot(facing, first.Normal + second.Normal + third.Normal) < 0;
        _corners.AddRange([(ushort)a, (ushort)(isOutside ? b : c), (ushort)(isOutside ? c : b)]);
    }

    /// <summary>Two triangles between two pairs of neighbours: a next to b, c next to d.</summary>
    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(c, b, d);
    }

    public Mesh Build() => new([.. _vertices], [.. _corners]);
}
