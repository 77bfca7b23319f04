using System.Numerics;
using System.Runtime.InteropServices;

namespace TessaSort.Engine.Shapes;

[StructLayout(LayoutKind.Sequential)]
public readonly record struct Vertex(Vector3 Point, Vector3 Normal, uint Color);

/// <summary>A solid surface, made once and shown in many places. <see cref="MeshBuilder"/> makes it, a <see cref="Morph{T}"/> moves it.</summary>
public sealed class Mesh
{
    /// <summary>The share of its height that may stay open between a thing and another one that covers it.</summary>
    internal const float MostGap = 0.1f;

    public Mesh(Vertex[] vertices, ushort[] corners)
    {
        (Vertices, Corners) = (vertices, corners);
        Measure();
    }

    public Vertex[] Vertices { get; }

    /// <summary>Three to a triangle, counter-clockwise as seen from outside.</summary>
    public ushort[] Corners { get; }

    /// <summary>The corner of its bounds with the smallest numbers.</summary>
    public Vector3 Low { get; private set; }

    public Vector3 High { get; private set; }

    /// <summary>The bounds of all shapes that it has had.</summary>
    internal (Vector3 Low, Vector3 High) Reach { get; private set; } = (new(float.MaxValue), new(float.MinValue));

    /// <summary>The same without an underside, shown instead while nobody can see that. Its simpler meshes count then.</summary>
    public Mesh? Lying { get; init; }

    /// <summary>A simpler mesh of the same shape, shown instead where it is small on the screen.</summary>
    public Mesh? Small { get; init; }

    /// <summary>The same without its top, shown instead where another one lies on it.</summary>
    public Mesh? Covered { get; init; }

    /// <summary>Grows with each change of the vertices: what was made from an older version is out of date.</summary>
    public int Version { get; private set; }

    /// <summary>Says that the vertices were written to.</summary>
    internal void Changed()
    {
        Measure();
        Version++;
    }

    void Measure()
    {
        (Low, High) = (new(float.MaxValue), new(float.MinValue));
        foreach (ref readonly var vertex in Vertices.AsSpan())
        {
            Low = Vector3.Min(Low, vertex.Point);
            High = Vector3.Max(High, vertex.Point);
        }
        Reach = (Vector3.Min(Reach.Low, Low), Vector3.Max(Reach.High, High));
    }
}
