using System.Numerics;
using System.Runtime.InteropServices;

namespace TessaSort.Engine.Shapes;

[StructLayout(LayoutKind.Sequential)]
public readonly record struct Vertex(Vector3 Point, Vector3 Normal, uint Color);

/// <summary>A solid surface, made once and shown in many places. <see cref="MeshBuilder"/> makes it.</summary>
public sealed class Mesh
{
    static int _made;

    public Mesh(Vertex[] vertices, ushort[] corners)
    {
        (Vertices, Corners) = (vertices, corners);
        foreach (var vertex in vertices)
        {
            Low = Vector3.Min(Low, vertex.Point);
            High = Vector3.Max(High, vertex.Point);
        }
    }

    public Vertex[] Vertices { get; }

    /// <summary>Three to a triangle, counter-clockwise as seen from outside.</summary>
    public ushort[] Corners { get; }

    /// <summary>The corner of its bounds with the smallest numbers.</summary>
    public Vector3 Low { get; } = new(float.MaxValue);

    public Vector3 High { get; } = new(float.MinValue);

    /// <summary>Tells meshes apart in a sort key.</summary>
    public int Number { get; } = Interlocked.Increment(ref _made);
}
