using System.Numerics;
using System.Runtime.CompilerServices;
using Raylib_cs;
using TessaSort.Engine.Drawing;
using Mesh = TessaSort.Engine.Shapes.Mesh;

namespace TessaSort.Desktop;

/// <summary>Puts a draw list on the window, or on whatever texture is being drawn into.</summary>
public sealed class Renderer : IDisposable
{
    // A corner's number has 16 bits, so longer lists of quads are drawn a page at a time.
    const int PageQuads = 16384;
    const int PageVertices = 4 * PageQuads;

    // Portraits are drawn this much larger and scaled down, for smooth edges. Without a graphics card, a large one would hold up the game.
    readonly int _oversize = Display.IsSoftware ? 2 : 4;

    // Smooth pictures are drawn with so many times the pixels in both directions, and scaled down. A shader counts on it.
    const int Fineness = 2;

    /// <summary>All of a target.</summary>
    public static readonly Box Whole = new(-1, -1, 1, 1);

    static readonly FlatVertex[] WholeQuad =
    [
        new(new(-1, 1, 0), new(0, 1), uint.MaxValue),
        new(new(-1, -1, 0), new(0, 0), uint.MaxValue),
        new(new(1, -1, 0), new(1, 0), uint.MaxValue),
        new(new(1, 1, 0), new(1, 1), uint.MaxValue),
    ];

    /// <summary>Tells the time in seconds. What nobody has seen for some of them is let go.</summary>
    public Func<double> Clock { get; init; } = Raylib.GetTime;

    readonly Solids _solids = new();
    readonly Textures _textures;
    readonly DrawList _portrait = new();
    readonly DrawList _changed = new();
    readonly List<uint> _pictures = [];
    readonly Shader _toyShader;
    readonly Shader _flatShader;
    readonly Shader _fineFlatShader;
    readonly int _toyToWindow;
    readonly int _flatToWindow;
    readonly int _fineFlatToWindow;
    readonly uint _flatLayout;
    Buffer _instances;
    Buffer _flats;
    RenderTexture2D _apart;
    RenderTexture2D _fine;
    Box _part = Whole;
    int _fineness = 1;
    int _page;

    public unsafe Renderer()
    {
        _textures = new(Take);
        _toyShader = Raylib.LoadShaderFromMemory(Shaders.ToyVertex, Shaders.ToyFragment);
        _flatShader = Raylib.LoadShaderFromMemory(Shaders.FlatVertex, Shaders.FlatFragment);
        _toyToWindow = Raylib.GetShaderLocation(_toyShader, "toWindow");
        _flatToWindow = Raylib.GetShaderLocation(_flatShader, "toWindow");
        _fineFlatShader = Raylib.LoadShaderFromMemory(Shaders.FlatVertex, Shaders.FineFlatFragment);
        _fineFlatToWindow = Raylib.GetShaderLocation(_fineFlatShader, "toWindow");
        _flatLayout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_flatLayout);
        fixed (ushort* corners = QuadCorners())
            Rlgl.LoadVertexBufferElement(corners, PageQuads * 6 * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Draws everything, the lowest view first, into a target of a size in pixels.</summary>
    public void Draw(DrawList list, Vector2 targetSize)
    {
        uint target = Prepare(list);
        PrepareApart(list, targetSize);
        Aim(target, targetSize);
        Paint(list, targetSize, target);
    }

    /// <summary>
    /// Draws the same picture with smooth edges, which takes the work of four. So only a part of the window is drawn anew, from -1 to 1 in
    /// both directions; around it stays what was last drawn smoothly.
    /// </summary>
    public void DrawSmooth(DrawList list, Vector2 targetSize, Box part)
    {
        uint target = Prepare(list);
        var size = targetSize * Fineness;
        PrepareApart(list, size);
        if (PrepareFine(size))
            part = Whole;
        var pixel = 2 * Vector2.One / targetSize;
        _part = new Box(part.Left - pixel.X, part.Bottom - pixel.Y, part.Right + pixel.X, part.Top + pixel.Y).Within(Whole);
        _fineness = Fineness;
        Aim(_fine.Id, size);
        Cut(_part, size);
        Clear();
        _changed.Collect(list, _part);
        Paint(_changed, size, _fine.Id);
        (_part, _fineness) = (Whole, 1);

        // Each pixel lies in the middle of those that were drawn for it, and so gets their mean.
        Aim(target, targetSize);
        _flats.Fill<FlatVertex>(WholeQuad);
        _page = -1;
        DrawFlat(new() { Count = 1, IsSolid = true }, _fine.Texture.Id, Matrix4x4.Identity, targetSize);
        Rest();
    }

    /// <summary>Waits until all is drawn: whoever wants to see a pixel gets it only then.</summary>
    public static unsafe void Finish() => Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));

    public void Dispose()
    {
        _textures.Dispose();
        _solids.Dispose();
        Raylib.UnloadRenderTexture(_apart);
        Raylib.UnloadRenderTexture(_fine);
        Raylib.UnloadShader(_toyShader);
        Raylib.UnloadShader(_flatShader);
        Raylib.UnloadShader(_fineFlatShader);
    }

    internal static void Attribute(uint index, int parts, int type, bool normalized, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(index, parts, type, normalized, stride, offset);
        Rlgl.EnableVertexAttribute(index);
    }

    // Gets ready all that is seen, also where it stays as it was, and tells what is drawn into: found before anything is drawn, because a
    // portrait is taken on the way.
    uint Prepare(DrawList list)
    {
        Rlgl.DrawRenderBatchActive();
        double now = Clock();
        _solids.Begin(now);
        _textures.Begin(now);
        uint target = Rlgl.GetActiveFramebuffer();
        _pictures.Clear();
        foreach (ref readonly var step in list.Steps)
        {
            _pictures.Add(step.Picture is { } picture ? _textures.Get((picture, step.Sharpness)).Id : 0);
            if (step.Mesh is { } mesh)
                _solids.Get(mesh);
        }
        return target;
    }

    // Tells whether it is new, and so empty.
    bool PrepareFine(Vector2 size)
    {
        var (width, height) = ((int)size.X, (int)size.Y);
        if (_fine.Texture.Width == width && _fine.Texture.Height == height)
            return false;
        Raylib.UnloadRenderTexture(_fine);
        _fine = Raylib.LoadRenderTexture(width, height);
        Raylib.SetTextureFilter(_fine.Texture, TextureFilter.Bilinear);
        return true;
    }

    // Large, and needed only while something fades, so it does not stay.
    void PrepareApart(DrawList list, Vector2 size)
    {
        bool isNeeded = false;
        foreach (ref readonly var pass in list.Passes)
            isNeeded |= pass.IsApart;
        var (width, height) = isNeeded ? ((int)size.X, (int)size.Y) : (0, 0);
        if (_apart.Texture.Width == width && _apart.Texture.Height == height)
            return;
        Raylib.UnloadRenderTexture(_apart);
        _apart = isNeeded ? Raylib.LoadRenderTexture(width, height) : default;
    }

    void Paint(DrawList list, Vector2 targetSize, uint target)
    {
        bool isApart = false;
        Cut(_part, targetSize);
        _instances.Fill(list.Instances);
        _flats.Fill(list.Flats);
        _page = -1;
        foreach (var pass in list.Passes)
        {
            if (isApart != pass.IsApart)
            {
                isApart = pass.IsApart;
                Rlgl.EnableFramebuffer(isApart ? _apart.Id : target);
                if (isApart)
                    Clear();
            }
            if (pass.HasDepth)
                Rlgl.EnableDepthTest();
            else
                Rlgl.DisableDepthTest();
            for (int i = pass.First; i < pass.First + pass.Count; i++)
            {
                ref readonly var step = ref list.Steps[i];
                if (step.Count == 0)
                    continue;
                if (step.Mesh is { } mesh)
                    DrawSolid(mesh, step, pass);
                else
                    DrawFlat(step, step.Picture is null ? _apart.Texture.Id : _pictures[i], pass.ToWindow, targetSize);
            }
        }
        Rest();
    }

    // Leaves everything as the library expects it.
    static void Rest()
    {
        Rlgl.DisableScissorTest();
        Rlgl.DisableShader();
        Rlgl.DisableVertexArray();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    void DrawSolid(Mesh mesh, in Step step, in Pass pass)
    {
        var solid = _solids.Current(mesh);
        Blend(step.IsSolid);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableShader(_toyShader.Id);
        Rlgl.SetUniformMatrix(_toyToWindow, Matrix4x4.Transpose(pass.ToWindow));
        Rlgl.EnableVertexArray(solid.Layout);
        Rlgl.EnableVertexBuffer(_instances.Id);
        int size = Unsafe.SizeOf<Instance>();
        for (uint row = 0; row < 5; row++)
        {
            Attribute(3 + row, 4, Rlgl.FLOAT, false, size, step.First * size + (int)row * 16);
            Rlgl.SetVertexAttributeDivisor(3 + row, 1);
        }
        if (!step.IsSolid && pass.HasDepth)
        {
            // Its depth first: through a ghostly thing one sees what lies behind it, not its own far parts.
            Rlgl.ColorMask(false, false, false, false);
            Rlgl.EnableDepthMask();
            DrawInstances(solid, step.Count);
            Rlgl.ColorMask(true, true, true, true);
            Rlgl.DisableDepthMask();
        }
        DrawInstances(solid, step.Count);
    }

    void DrawFlat(in Step step, uint picture, in Matrix4x4 toWindow, Vector2 targetSize)
    {
        Blend(step.IsSolid);
        Rlgl.DisableBackfaceCulling();
        // What was drawn apart is already as fine as the rest.
        bool isFine = _fineness > 1 && step.Picture is not null;
        Rlgl.EnableShader(isFine ? _fineFlatShader.Id : _flatShader.Id);
        Rlgl.SetUniformMatrix(isFine ? _fineFlatToWindow : _flatToWindow, Matrix4x4.Transpose(toWindow));
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(picture);
        if (step.Clip is { } clip)
        {
            var low = Vector2.Transform(new(clip.Left, clip.Bottom), toWindow);
            var high = Vector2.Transform(new(clip.Right, clip.Top), toWindow);
            Cut(new Box(low.X, low.Y, high.X, high.Y).Within(_part), targetSize);
        }
        Rlgl.EnableVertexArray(_flatLayout);
        int first = step.First / 4;
        for (int left = step.Count; left > 0; )
        {
            int place = first % PageQuads;
            int count = Math.Min(left, PageQuads - place);
            TurnTo(first / PageQuads);
            DrawQuads(place, count);
            first += count;
            left -= count;
        }
        if (step.Clip is not null)
            Cut(_part, targetSize);
    }

    // Nothing outside the box is drawn. It ends where pixels of the window do, however fine they are.
    void Cut(in Box box, Vector2 targetSize)
    {
        var pixels = targetSize / 2 / _fineness;
        var low = Vector2.Round((new Vector2(box.Left, box.Bottom) + Vector2.One) * pixels) * _fineness;
        var high = Vector2.Round((new Vector2(box.Right, box.Top) + Vector2.One) * pixels) * _fineness;
        Rlgl.EnableScissorTest();
        Rlgl.Scissor((int)low.X, (int)low.Y, (int)(high.X - low.X), (int)(high.Y - low.Y));
    }

    void TurnTo(int page)
    {
        if (_page == page)
            return;
        _page = page;
        int size = Unsafe.SizeOf<FlatVertex>();
        int start = page * PageVertices * size;
        Rlgl.EnableVertexBuffer(_flats.Id);
        Attribute(0, 3, Rlgl.FLOAT, false, size, start);
        Attribute(1, 2, Rlgl.FLOAT, false, size, start + 12);
        Attribute(2, 4, Rlgl.UNSIGNED_BYTE, true, size, start + 20);
    }

    Texture2D Take(Portrait portrait, int width, int height)
    {
        _portrait.Collect(portrait);
        var large = Raylib.LoadRenderTexture(width * _oversize, height * _oversize);
        Raylib.BeginTextureMode(large);
        Raylib.ClearBackground(Color.Blank);
        Paint(_portrait, new(large.Texture.Width, large.Texture.Height), large.Id);
        Raylib.EndTextureMode();
        // At twice the size, four pixels have their mean without further ado.
        if (_oversize > 2)
            Raylib.GenTextureMipmaps(ref large.Texture);
        Raylib.SetTextureFilter(large.Texture, _oversize > 2 ? TextureFilter.Trilinear : TextureFilter.Bilinear);

        var small = new RenderTexture2D { Id = Rlgl.LoadFramebuffer(), Texture = EmptyTexture(width, height) };
        Rlgl.FramebufferAttach(small.Id, small.Texture.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Raylib.BeginTextureMode(small);
        Raylib.ClearBackground(Color.Blank);
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        var whole = new Rectangle(0, 0, width * _oversize, height * _oversize);
        Raylib.DrawTexturePro(large.Texture, whole, new(0, 0, width, height), Vector2.Zero, 0, Color.White);
        Raylib.EndBlendMode();
        Raylib.EndTextureMode();
        Rlgl.UnloadFramebuffer(small.Id);
        Raylib.UnloadRenderTexture(large);
        return small.Texture;
    }

    static unsafe Texture2D EmptyTexture(int width, int height) =>
        new()
        {
            Id = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1),
            Width = width,
            Height = height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };

    static void Aim(uint target, Vector2 size)
    {
        Rlgl.EnableFramebuffer(target);
        Rlgl.Viewport(0, 0, (int)size.X, (int)size.Y);
    }

    static void Clear()
    {
        Rlgl.EnableDepthMask();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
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

    static unsafe void DrawInstances(Solid solid, int count) => Rlgl.DrawVertexArrayElementsInstanced(0, solid.Count, null, count);

    static unsafe void DrawQuads(int first, int count) => Rlgl.DrawVertexArrayElements(first * 6, count * 6, null);

    static ushort[] QuadCorners()
    {
        var corners = new ushort[PageQuads * 6];
        ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < corners.Length; i++)
            corners[i] = (ushort)(i / 6 * 4 + order[i % 6]);
        return corners;
    }

    /// <summary>Memory on the graphics card that is filled anew each frame and grows when a frame needs more.</summary>
    struct Buffer
    {
        int _size;

        public uint Id { get; private set; }

        public unsafe void Fill<T>(ReadOnlySpan<T> items)
            where T : unmanaged
        {
            int size = Math.Max(items.Length, 1) * sizeof(T);
            if (size > _size)
            {
                if (_size > 0)
                    Rlgl.UnloadVertexBuffer(Id);
                _size = (int)BitOperations.RoundUpToPowerOf2((uint)size);
                Id = Rlgl.LoadVertexBuffer(null, _size, true);
            }
            fixed (T* first = items)
                Rlgl.UpdateVertexBuffer(Id, first, items.Length * sizeof(T), 0);
        }
    }
}
