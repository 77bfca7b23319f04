using System.Numerics;
using System.Runtime.CompilerServices;
using Raylib_cs;
using TessaSort.Engine.Drawing;
using Mesh = TessaSort.Engine.Shapes.Mesh;
using Vertex = TessaSort.Engine.Shapes.Vertex;

namespace TessaSort.Desktop;

/// <summary>Puts a draw list on the window, or on whatever texture is being drawn into.</summary>
public sealed class Renderer : IDisposable
{
    const int InstanceSlots = 4096;
    const int FlatSlots = 4 * 4096;

    readonly Dictionary<Mesh, Solid> _solids = [];
    readonly Textures _textures = new();
    readonly Shader _toyShader;
    readonly Shader _flatShader;
    readonly int _toyToWindow;
    readonly int _flatToWindow;
    readonly uint _instances;
    readonly uint _flats;
    readonly uint _flatLayout;

    public unsafe Renderer()
    {
        _toyShader = Raylib.LoadShaderFromMemory(Shaders.ToyVertex, Shaders.ToyFragment);
        _flatShader = Raylib.LoadShaderFromMemory(Shaders.FlatVertex, Shaders.FlatFragment);
        _toyToWindow = Raylib.GetShaderLocation(_toyShader, "toWindow");
        _flatToWindow = Raylib.GetShaderLocation(_flatShader, "toWindow");
        _instances = Rlgl.LoadVertexBuffer(null, InstanceSlots * Unsafe.SizeOf<Instance>(), true);
        _flatLayout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_flatLayout);
        _flats = Rlgl.LoadVertexBuffer(null, FlatSlots * Unsafe.SizeOf<FlatVertex>(), true);
        Attribute(0, 3, Rlgl.FLOAT, false, Unsafe.SizeOf<FlatVertex>(), 0);
        Attribute(1, 2, Rlgl.FLOAT, false, Unsafe.SizeOf<FlatVertex>(), 12);
        Attribute(2, 4, Rlgl.UNSIGNED_BYTE, true, Unsafe.SizeOf<FlatVertex>(), 20);
        fixed (ushort* corners = QuadCorners())
            Rlgl.LoadVertexBufferElement(corners, FlatSlots / 4 * 6 * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Draws everything, the lowest view first; the height in pixels is that of the target.</summary>
    public void Draw(DrawList list, Vector2 targetSize)
    {
        Rlgl.DrawRenderBatchActive();
        Upload(_instances, list.Instances, InstanceSlots);
        Upload(_flats, list.Flats, FlatSlots);
        foreach (var pass in list.Passes)
        {
            if (pass.HasDepth)
                Rlgl.EnableDepthTest();
            else
                Rlgl.DisableDepthTest();
            foreach (ref readonly var step in list.Steps.Slice(pass.First, pass.Count))
            {
                if (step.Mesh is { } mesh)
                    DrawSolid(mesh, step, pass.ToWindow);
                else
                    DrawFlat(step, pass.ToWindow, targetSize);
            }
        }
        Rlgl.DisableShader();
        Rlgl.DisableVertexArray();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    public void Dispose()
    {
        _textures.Dispose();
        Raylib.UnloadShader(_toyShader);
        Raylib.UnloadShader(_flatShader);
    }

    void DrawSolid(Mesh mesh, in Step step, in Matrix4x4 toWindow)
    {
        if (!_solids.TryGetValue(mesh, out var solid))
            _solids.Add(mesh, solid = Load(mesh));
        if (solid.Version != mesh.Version)
        {
            Upload<Vertex>(solid.Vertices, mesh.Vertices, mesh.Vertices.Length);
            _solids[mesh] = solid with { Version = mesh.Version };
        }
        Blend(step.IsSolid);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableShader(_toyShader.Id);
        Rlgl.SetUniformMatrix(_toyToWindow, Matrix4x4.Transpose(toWindow));
        Rlgl.EnableVertexArray(solid.Layout);
        Rlgl.EnableVertexBuffer(_instances);
        int size = Unsafe.SizeOf<Instance>();
        for (uint row = 0; row < 5; row++)
        {
            Attribute(3 + row, 4, Rlgl.FLOAT, false, size, step.First * size + (int)row * 16);
            Rlgl.SetVertexAttributeDivisor(3 + row, 1);
        }
        unsafe
        {
            Rlgl.DrawVertexArrayElementsInstanced(0, solid.Corners, null, step.Count);
        }
    }

    void DrawFlat(in Step step, in Matrix4x4 toWindow, Vector2 targetSize)
    {
        Blend(false);
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableShader(_flatShader.Id);
        Rlgl.SetUniformMatrix(_flatToWindow, Matrix4x4.Transpose(toWindow));
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(_textures.Get(step.Picture!, step.Sharpness));
        if (step.Clip is { } clip)
        {
            var low = (Vector2.Transform(new(clip.Left, clip.Bottom), toWindow) + Vector2.One) / 2 * targetSize;
            var high = (Vector2.Transform(new(clip.Right, clip.Top), toWindow) + Vector2.One) / 2 * targetSize;
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(
                (int)MathF.Round(low.X),
                (int)MathF.Round(low.Y),
                (int)MathF.Round(high.X - low.X),
                (int)MathF.Round(high.Y - low.Y)
            );
        }
        Rlgl.EnableVertexArray(_flatLayout);
        unsafe
        {
            Rlgl.DrawVertexArrayElements(step.First / 4 * 6, step.Count * 6, null);
        }
        if (step.Clip is not null)
            Rlgl.DisableScissorTest();
    }

    // Comes before the shader is chosen: a change of the blend mode flushes the library's own batch, which resets the rest.
    static void Blend(bool isSolid)
    {
        if (isSolid)
        {
            Rlgl.DisableColorBlend();
            Rlgl.EnableDepthMask();
            return;
        }
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableDepthMask();
    }

    static unsafe Solid Load(Mesh mesh)
    {
        uint layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(layout);
        int size = Unsafe.SizeOf<Vertex>();
        uint buffer;
        fixed (Vertex* vertices = mesh.Vertices)
            buffer = Rlgl.LoadVertexBuffer(vertices, mesh.Vertices.Length * size, false);
        Attribute(0, 3, Rlgl.FLOAT, false, size, 0);
        Attribute(1, 3, Rlgl.FLOAT, false, size, 12);
        Attribute(2, 4, Rlgl.UNSIGNED_BYTE, true, size, 24);
        fixed (ushort* corners = mesh.Corners)
            Rlgl.LoadVertexBufferElement(corners, mesh.Corners.Length * sizeof(ushort), false);
        return new(layout, buffer, mesh.Corners.Length, mesh.Version);
    }

    static unsafe void Attribute(uint index, int parts, int type, bool normalized, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(index, parts, type, normalized, stride, offset);
        Rlgl.EnableVertexAttribute(index);
    }

    static unsafe void Upload<T>(uint buffer, ReadOnlySpan<T> items, int slots)
        where T : unmanaged
    {
        fixed (T* first = items)
            Rlgl.UpdateVertexBuffer(buffer, first, Math.Min(items.Length, slots) * sizeof(T), 0);
    }

    static ushort[] QuadCorners()
    {
        var corners = new ushort[FlatSlots / 4 * 6];
        for (int quad = 0; quad < FlatSlots / 4; quad++)
        {
            int corner = quad * 4;
            ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
            for (int i = 0; i < 6; i++)
                corners[quad * 6 + i] = (ushort)(corner + order[i]);
        }
        return corners;
    }

    readonly record struct Solid(uint Layout, uint Vertices, int Corners, int Version);
}
