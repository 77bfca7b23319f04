using System.Runtime.CompilerServices;
using Raylib_cs;
using Mesh = TessaSort.Engine.Shapes.Mesh;
using Vertex = TessaSort.Engine.Shapes.Vertex;

namespace TessaSort.Desktop;

/// <summary>The meshes on the graphics card, as long as they are seen. One that changes its shape is sent again.</summary>
sealed class Solids : IDisposable
{
    const double SecondsKept = 5;

    readonly Dictionary<Mesh, Solid> _solids = [];
    double _now;
    double _nextCleaning;

    /// <summary>Begins a frame at a time in seconds.</summary>
    public void Begin(double now)
    {
        _now = now;
        if (now < _nextCleaning)
            return;
        _nextCleaning = now + 1;
        foreach (var (mesh, solid) in _solids)
            if (solid.LastSeen < now - SecondsKept)
                Drop(mesh, solid);
    }

    public Solid Get(Mesh mesh)
    {
        if (!_solids.TryGetValue(mesh, out var solid))
            _solids.Add(mesh, solid = Load(mesh));
        if (solid.Version != mesh.Version)
            Update(mesh, solid);
        solid.LastSeen = _now;
        return solid;
    }

    public void Dispose()
    {
        foreach (var (mesh, solid) in _solids)
            Drop(mesh, solid);
    }

    void Drop(Mesh mesh, Solid solid)
    {
        Rlgl.UnloadVertexArray(solid.Layout);
        Rlgl.UnloadVertexBuffer(solid.Vertices);
        Rlgl.UnloadVertexBuffer(solid.Corners);
        _solids.Remove(mesh);
    }

    static unsafe void Update(Mesh mesh, Solid solid)
    {
        fixed (Vertex* first = mesh.Vertices)
            Rlgl.UpdateVertexBuffer(solid.Vertices, first, mesh.Vertices.Length * sizeof(Vertex), 0);
        solid.Version = mesh.Version;
    }

    static unsafe Solid Load(Mesh mesh)
    {
        int size = Unsafe.SizeOf<Vertex>();
        uint layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(layout);
        uint vertices;
        uint corners;
        fixed (Vertex* first = mesh.Vertices)
            vertices = Rlgl.LoadVertexBuffer(first, mesh.Vertices.Length * size, false);
        Renderer.Attribute(0, 3, Rlgl.FLOAT, false, size, 0);
        Renderer.Attribute(1, 3, Rlgl.FLOAT, false, size, 12);
        Renderer.Attribute(2, 4, Rlgl.UNSIGNED_BYTE, true, size, 24);
        fixed (ushort* first = mesh.Corners)
            corners = Rlgl.LoadVertexBufferElement(first, mesh.Corners.Length * sizeof(ushort), false);
        return new(layout, vertices, corners, mesh.Corners.Length) { Version = mesh.Version };
    }

    public sealed record Solid(uint Layout, uint Vertices, uint Corners, int Count)
    {
        public int Version { get; set; }

        public double LastSeen { get; set; }
    }
}
