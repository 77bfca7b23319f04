using System.Numerics;
using System.Runtime.InteropServices;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Engine.Drawing;

/// <summary>One appearance of a mesh: its place as three rows, its colour and its material values.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Instance(Vector4 X, Vector4 Y, Vector4 Z, Color Color, Vector4 Look)
{
    public static Instance Of(in Matrix4x4 place, Color color, float glow = 0, float grey = 0, float builtTo = Model.Whole) =>
        new(
            new(place.M11, place.M21, place.M31, place.M41),
            new(place.M12, place.M22, place.M32, place.M42),
            new(place.M13, place.M23, place.M33, place.M43),
            color,
            new(glow, grey, builtTo, 0)
        );
}

[StructLayout(LayoutKind.Sequential)]
public readonly record struct FlatVertex(Vector3 Point, Vector2 Texture, uint Color);

/// <summary>What is drawn in one go: instances of a mesh, or flat quads that share a picture.</summary>
public readonly record struct Step
{
    public Mesh? Mesh { get; init; }

    /// <summary>The shape that the mesh had.</summary>
    public int MeshVersion { get; init; }

    /// <summary>What the quads show when there is no mesh; without one, they show what was drawn apart.</summary>
    public Picture? Picture { get; init; }

    /// <summary>How many pixels the picture needs for a unit.</summary>
    public float Sharpness { get; init; }

    /// <summary>Solid things hide what lies behind them; others are blended over it.</summary>
    public bool IsSolid { get; init; }

    /// <summary>What is outside this box of the canvas is cut off.</summary>
    public Box? Clip { get; init; }

    /// <summary>The first instance, or the first of a quad's four vertices.</summary>
    public int First { get; init; }

    public int Count { get; init; }
}

/// <summary>What one view shows: steps in their order, with the matrix that takes their points to the window.</summary>
public readonly record struct Pass(Matrix4x4 ToWindow, bool HasDepth, int First, int Count)
{
    /// <summary>It is drawn into a picture of its own, together with its neighbours that are. A later step shows that picture.</summary>
    public bool IsApart { get; init; }
}

/// <summary>
/// Everything one frame shows, ready for the graphics card. It is filled anew each frame and keeps its memory.
/// </summary>
public sealed class DrawList
{
    // A popup that overshoots while it grows keeps the texture it has at rest.
    const float MostStretch = 1.2f;

    // Every graphics card takes textures of this length. What is longer is less sharp.
    const float MostPixels = 8192;

    // A part of the window that holds nothing yet.
    static readonly Box Nowhere = new(1, 1, -1, -1);

    readonly List<Pass> _passes = [];
    readonly List<Step> _steps = [];
    readonly List<Instance> _instances = [];
    readonly List<FlatVertex> _flats = [];
    readonly Action<IView> _show;
    Vector2 _pixels;
    Matrix4x4 _toWindow;
    bool _hasDepth;
    bool _isApart;
    int _firstStep;

    public DrawList() => _show = view => view.Draw(this);

    public ReadOnlySpan<Pass> Passes => CollectionsMarshal.AsSpan(_passes);

    public ReadOnlySpan<Step> Steps => CollectionsMarshal.AsSpan(_steps);

    public ReadOnlySpan<Instance> Instances => CollectionsMarshal.AsSpan(_instances);

    public ReadOnlySpan<FlatVertex> Flats => CollectionsMarshal.AsSpan(_flats);

    /// <summary>Collects what every view of a world shows, the lowest view first.</summary>
    public void Collect(World world)
    {
        Clear();
        _pixels = world.Screen.Pixels;
        float alpha = 1;
        var views = world.Of<Views>().FromBelow;
        int lowest = views.Length - 1;
        while (lowest > 0 && !(views[lowest].HidesAll && AlphaOf(views[lowest]) >= 1))
            lowest--;
        foreach (var view in views[Math.Max(0, lowest)..])
        {
            float next = AlphaOf(view);
            if (next != alpha)
                ShowApart(alpha);
            alpha = next;
            if (alpha <= 0)
                continue;
            _isApart = alpha < 1;
            world.Guard(view, _show);
            EndPass();
        }
        ShowApart(alpha);
        PartDepths();
    }

    /// <summary>Collects what a portrait shows.</summary>
    public void Collect(Portrait portrait)
    {
        Clear();
        portrait.Draw(this);
        EndPass();
    }

    /// <summary>Collects what another list shows, but for solid things outside a part of the window.</summary>
    public void Collect(DrawList other, in Box part)
    {
        Clear();
        _passes.AddRange(other._passes);
        _flats.AddRange(other._flats);
        foreach (ref readonly var pass in other.Passes)
        {
            foreach (ref readonly var step in other.Steps.Slice(pass.First, pass.Count))
            {
                if (step.Mesh is null)
                {
                    _steps.Add(step);
                    continue;
                }
                int first = _instances.Count;
                for (int item = 0; item < step.Count; item++)
                    if (other.Reach(Nowhere, step, item, pass.ToWindow).Within(part) is { Width: > 0, Height: > 0 })
                        _instances.Add(other._instances[step.First + item]);
                _steps.Add(step with { First = first, Count = _instances.Count - first });
            }
        }
    }

    /// <summary>Whether the other list would give the same picture, to the last pixel.</summary>
    public bool LooksLike(DrawList other) =>
        _pixels == other._pixels
        && MemoryMarshal.AsBytes(Instances).SequenceEqual(MemoryMarshal.AsBytes(other.Instances))
        && MemoryMarshal.AsBytes(Flats).SequenceEqual(MemoryMarshal.AsBytes(other.Flats))
        && Passes.SequenceEqual(other.Passes)
        && Steps.SequenceEqual(other.Steps);

    /// <summary>The part of the window where the other list would look different, from -1 to 1 in both directions.</summary>
    public Box ChangesFrom(DrawList other)
    {
        if (_pixels != other._pixels || !Passes.SequenceEqual(other.Passes))
            return new(-1, -1, 1, 1);
        var changes = Nowhere;
        foreach (ref readonly var pass in Passes)
        {
            for (int i = pass.First; i < pass.First + pass.Count; i++)
            {
                var (step, before) = (_steps[i], other._steps[i]);
                bool isAlike = step with { First = 0, Count = 0 } == before with { First = 0, Count = 0 };
                for (int item = 0; item < Math.Max(step.Count, before.Count); item++)
                {
                    var now = BytesOf(step, item);
                    var then = other.BytesOf(before, item);
                    if (isAlike && now.SequenceEqual(then))
                        continue;
                    if (!now.IsEmpty)
                        changes = Reach(changes, step, item, pass.ToWindow);
                    if (!then.IsEmpty)
                        changes = other.Reach(changes, before, item, pass.ToWindow);
                }
            }
        }
        return changes.Within(new(-1, -1, 1, 1));
    }

    /// <summary>Says how the points of what comes next get to the window: a view's first word.</summary>
    public void Look(in Matrix4x4 toWindow, bool hasDepth)
    {
        EndPass();
        (_toWindow, _hasDepth) = (toWindow, hasDepth);
    }

    /// <summary>Shows all that another list shows, but for what was fading there.</summary>
    public void Add(DrawList other)
    {
        foreach (ref readonly var pass in other.Passes)
        {
            var steps = other.Steps.Slice(pass.First, pass.Count);
            if (pass.IsApart || steps[0] is { Mesh: null, Picture: null })
                continue;
            Look(pass.ToWindow, pass.HasDepth);
            foreach (ref readonly var step in steps)
                _steps.Add(step with { First = step.First + (step.Mesh is null ? _flats.Count : _instances.Count) });
        }
        _instances.AddRange(other.Instances);
        _flats.AddRange(other.Flats);
    }

    public void Add(Mesh mesh, in Instance instance, bool isSolid)
    {
        if (_steps.Count > _firstStep && _steps[^1] is { } last && last.Mesh == mesh && last.IsSolid == isSolid)
            _steps[^1] = last with { Count = last.Count + 1 };
        else
            _steps.Add(
                new()
                {
                    Mesh = mesh,
                    MeshVersion = mesh.Version,
                    IsSolid = isSolid,
                    First = _instances.Count,
                    Count = 1,
                }
            );
        _instances.Add(instance);
    }

    /// <summary>
    /// Shows a picture in a box of the xy plane of <paramref name="place"/>. What the picture keeps unstretched stays so; one that is
    /// stretched as a whole is baked for the size it gets.
    /// </summary>
    public void Add(Picture picture, in Box box, in Matrix4x4 place, Color color, float sharpness, Box? clip = null)
    {
        if (box.Width <= 0 || box.Height <= 0)
            return;
        Span<float> xs = stackalloc float[4];
        Span<float> ys = stackalloc float[4];
        Span<float> us = stackalloc float[4];
        Span<float> vs = stackalloc float[4];
        var slices = picture.Slices;
        if (slices == default)
            sharpness *= MathF.Max(box.Width / picture.Size.X, box.Height / picture.Size.Y);
        float scale = MathF.Max(
            new Vector3(place.M11, place.M12, place.M13).Length(),
            new Vector3(place.M21, place.M22, place.M23).Length()
        );
        if (scale > MostStretch)
            sharpness *= StepUp(scale / MostStretch);
        float bleed = picture.Bleed;
        float longest = MathF.Max(picture.Size.X, picture.Size.Y) + 2 * bleed;
        sharpness = MathF.Min(sharpness, MathF.Min(picture.MostSharpness, MostPixels / longest));
        var (width, height) = picture.PixelsAt(sharpness);
        int columns = Cut(xs, us, box.Left, box.Right, 1, slices.Left, slices.Right, bleed, picture.Size.X, width / sharpness);
        int rows = Cut(ys, vs, box.Top, box.Bottom, -1, slices.Top, slices.Bottom, bleed, picture.Size.Y, height / sharpness);

        int quads = (columns - 1) * (rows - 1);
        if (
            _steps.Count > _firstStep
            && _steps[^1] is { Mesh: null } last
            && last.Clip == clip
            && last.Sharpness == sharpness
            && picture.Equals(last.Picture)
        )
            _steps[^1] = last with { Count = last.Count + quads };
        else
            _steps.Add(
                new()
                {
                    Picture = picture,
                    Sharpness = sharpness,
                    Clip = clip,
                    First = _flats.Count,
                    Count = quads,
                }
            );

        uint bytes = color.Premultiplied().ToBytes();
        for (int row = 0; row < rows - 1; row++)
        {
            for (int column = 0; column < columns - 1; column++)
            {
                AddCorner(xs[column], ys[row], us[column], vs[row], place, bytes);
                AddCorner(xs[column], ys[row + 1], us[column], vs[row + 1], place, bytes);
                AddCorner(xs[column + 1], ys[row + 1], us[column + 1], vs[row + 1], place, bytes);
                AddCorner(xs[column + 1], ys[row], us[column + 1], vs[row], place, bytes);
            }
        }
    }

    /// <summary>The next of a few steps of sharpness, so that what grows is baked seldom.</summary>
    internal static float StepUp(float sharpness) => MathF.Pow(2, MathF.Ceiling(2 * MathF.Log2(sharpness)) / 2);

    static float AlphaOf(IView view) => Math.Clamp((view as Node)?.FindAbove<FadeGroup>()?.Alpha ?? 1, 0, 1);

    void Clear()
    {
        _passes.Clear();
        _steps.Clear();
        _instances.Clear();
        _flats.Clear();
        _isApart = false;
        _firstStep = 0;
    }

    void EndPass()
    {
        if (_steps.Count > _firstStep)
            _passes.Add(new(_toWindow, _hasDepth, _firstStep, _steps.Count - _firstStep) { IsApart = _isApart });
        _firstStep = _steps.Count;
    }

    // Lays what was drawn apart over the whole window.
    void ShowApart(float alpha)
    {
        if (alpha is <= 0 or >= 1)
            return;
        _isApart = false;
        uint color = Color.White.Fade(alpha).Premultiplied().ToBytes();
        Look(Matrix4x4.Identity, hasDepth: false);
        _steps.Add(new() { First = _flats.Count, Count = 1 });
        AddCorner(-1, 1, 0, 1, Matrix4x4.Identity, color);
        AddCorner(-1, -1, 0, 0, Matrix4x4.Identity, color);
        AddCorner(1, -1, 1, 0, Matrix4x4.Identity, color);
        AddCorner(1, 1, 1, 1, Matrix4x4.Identity, color);
        EndPass();
    }

    // Gives each camera a part of the depth for itself, the lowest the farthest, so that nothing it shows is hidden by what lies below it.
    void PartDepths()
    {
        int cameras = 0;
        foreach (var pass in _passes)
            cameras += pass.HasDepth ? 1 : 0;
        float middle = 1;
        for (int i = 0; i < _passes.Count && cameras > 1; i++)
        {
            if (!_passes[i].HasDepth)
                continue;
            middle -= 1f / cameras;
            var part = Matrix4x4.CreateScale(1, 1, 1f / cameras) * Matrix4x4.CreateTranslation(0, 0, middle);
            middle -= 1f / cameras;
            _passes[i] = _passes[i] with { ToWindow = _passes[i].ToWindow * part };
        }
    }

    // One instance or one quad; nothing where the step has fewer.
    ReadOnlySpan<byte> BytesOf(in Step step, int item)
    {
        if (item >= step.Count)
            return [];
        return step.Mesh is null
            ? MemoryMarshal.AsBytes(Flats.Slice(step.First + 4 * item, 4))
            : MemoryMarshal.AsBytes(Instances.Slice(step.First + item, 1));
    }

    Box Reach(Box box, in Step step, int item, in Matrix4x4 toWindow)
    {
        if (step.Mesh is not { } mesh)
        {
            foreach (ref readonly var corner in Flats.Slice(step.First + 4 * item, 4))
                box = box.With(Vector3.Transform(corner.Point, toWindow));
            return box;
        }
        var instance = _instances[step.First + item];
        for (int corner = 0; corner < 8; corner++)
        {
            var (low, high) = mesh.Reach;
            var point = new Vector4(
                (corner & 1) == 0 ? low.X : high.X,
                (corner & 2) == 0 ? low.Y : high.Y,
                (corner & 4) == 0 ? low.Z : high.Z,
                1
            );
            var place = new Vector3(Vector4.Dot(instance.X, point), Vector4.Dot(instance.Y, point), Vector4.Dot(instance.Z, point));
            box = box.With(Vector3.Transform(place, toWindow));
        }
        return box;
    }

    void AddCorner(float x, float y, float u, float v, in Matrix4x4 place, uint color) =>
        _flats.Add(new(Vector3.Transform(new Vector3(x, y, 0), place), new(u, v), color));

    // Lays the lines of one axis: the outer edges with their bleed, and between them those where stretching begins and ends.
    // A texture is a whole number of pixels and so a little larger than the picture; the lines count in its real size.
    static int Cut(
        Span<float> places,
        Span<float> texture,
        float start,
        float end,
        int direction,
        float keepStart,
        float keepEnd,
        float bleed,
        float size,
        float textureSize
    )
    {
        float length = (end - start) * direction;
        if (keepStart + keepEnd <= 0)
        {
            float stretch = size > 0 ? length / size : 1;
            (places[0], texture[0]) = (start - bleed * stretch * direction, 0);
            (places[1], texture[1]) = (places[0] + textureSize * stretch * direction, 1);
            return 2;
        }
        float squeeze = MathF.Min(1, length / (keepStart + keepEnd));
        (places[0], texture[0]) = (start - bleed * direction, 0);
        (places[1], texture[1]) = (start + keepStart * squeeze * direction, (bleed + keepStart) / textureSize);
        (places[2], texture[2]) = (end - keepEnd * squeeze * direction, (bleed + size - keepEnd) / textureSize);
        (places[3], texture[3]) = (end + (textureSize - size - bleed) * direction, 1);
        return 4;
    }
}
