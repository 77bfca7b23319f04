/*
 * Puts meshes into graphics memory for Renderer, which asks for them with Get while it prepares a
 * list and with Current when it draws. Load builds a vertex layout with its two buffers, Current
 * sends the vertices again when the mesh's version has moved on, and Unload frees all three.
 */
using Raylib_cs;
using Mesh = TessaSort.Engine.Shapes.Mesh;
using Vertex = TessaSort.Engine.Shapes.Vertex;

namespace TessaSort.Desktop;

/// <summary>A mesh on the graphics card.</summary>
sealed record Solid(uint Layout, uint Vertices, uint Corners, int Count, int Bytes)
{
    /// <summary>
    /// The mesh version whose vertices the card now holds.
    /// </summary>
    public int Version { get; set; }
}

/// <summary>The meshes on the graphics card. One that changes its shape is sent again.</summary>
sealed class Solids : CardMemory<Mesh, Solid>
{
    public unsafe Solid Current(Mesh mesh)
    {
        var solid = Get(mesh);
        if (solid.Version == mesh.Version)
            return solid;
        solid.Version = mesh.Version;
        // Overwrites the buffer from its start without resizing it, and leaves the corners alone:
        // a changed mesh must keep its vertex count and its corners.
        fixed (Vertex* first = mesh.Vertices)
            Rlgl.UpdateVertexBuffer(solid.Vertices, first, mesh.Vertices.Length * sizeof(Vertex), 0);
        return solid;
    }

    protected override unsafe Solid Load(Mesh mesh)
    {
        int size = mesh.Vertices.Length * sizeof(Vertex);
        uint layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(layout);
        uint vertices;
        uint corners;
        fixed (Vertex* first = mesh.Vertices)
            vertices = Rlgl.LoadVertexBuffer(first, size, false);
        // These calls bind to the layout and vertex buffer enabled just before. Point and
        // direction take 12 bytes each, so the paint starts at 24.
        Renderer.Attribute(0, 3, Rlgl.FLOAT, false, sizeof(Vertex), 0);
        Renderer.Attribute(1, 3, Rlgl.FLOAT, false, sizeof(Vertex), 12);
        Renderer.Attribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Vertex), 24);
        fixed (ushort* first = mesh.Corners)
            corners = Rlgl.LoadVertexBufferElement(first, mesh.Corners.Length * sizeof(ushort), false);
        return new(layout, vertices, corners, mesh.Corners.Length, size) { Version = mesh.Version };
    }

    protected override void Unload(Solid solid)
    {
        Rlgl.UnloadVertexArray(solid.Layout);
        Rlgl.UnloadVertexBuffer(solid.Vertices);
        Rlgl.UnloadVertexBuffer(solid.Corners);
    }

    protected override long SizeOf(Solid solid) => solid.Bytes;
}
