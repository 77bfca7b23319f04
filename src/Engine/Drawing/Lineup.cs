/*
 * Sorts what a camera shows into solids and veils, swaps solid meshes for simpler ones where the
 * view allows it, and adds both to a draw list. Sorting moves whole-number keys together with
 * indices, while the things themselves stay where they were gathered. The lists are kept and
 * refilled by each call of Show, so one lineup serves one call at a time.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Shapes;

namespace TessaSort.Engine.Drawing;

/// <summary>
/// Brings what a camera sees into the order in which it is drawn: solid things mesh by mesh and from front to back, so that little is
/// painted twice, then all that lets something shine through, from back to front.
/// </summary>
sealed class Lineup
{
    // A thing of so few pixels shows no fine corners.
    const float SmallPixels = 100;

    // A camera that looks more level than this sees between stacked things.
    const float LeastFall = 0.4f;

    readonly Stacks _stacks = new();
    readonly Action<int> _leaveOutTop;
    readonly Dictionary<Mesh, int> _ranks = [];
    readonly List<(Mesh Mesh, Model Model)> _solids = [];
    readonly List<long> _solidKeys = [];
    readonly List<int> _solidOrder = [];
    readonly List<Node> _veils = [];
    readonly List<long> _veilKeys = [];
    readonly List<int> _veilOrder = [];

    /// <summary>
    /// The number is an index into _solids, as given to _stacks.Add. Only meshes with a Covered
    /// form are added there, so it is not null here.
    /// </summary>
    public Lineup() => _leaveOutTop = number => _solids[number] = (_solids[number].Mesh.Covered!, _solids[number].Model);

    public void Show(Scenery scenery, Camera camera, DrawList list)
    {
        _solids.Clear();
        _solidKeys.Clear();
        _solidOrder.Clear();
        _veils.Clear();
        _veilKeys.Clear();
        _veilOrder.Clear();
        _stacks.Clear();
        var toWindow = camera.ToWindow;
        float pixels = camera.World.Screen.Sharpness * camera.Zoom;
        foreach (var model in scenery.Models)
        {
            if (model.Mesh is not { } mesh || !camera.Shows(model) || model.Color.A <= 0)
                continue;
            float depth = Vector3.Transform((mesh.Low + mesh.High) / 2, model.Transform * toWindow).Z;
            if (model.Color.A < 1)
            {
                AddVeil(model, 0, depth);
                continue;
            }
            _solidOrder.Add(_solids.Count);
            _solidKeys.Add(Rising(depth));
            // Each swap starts from the mesh the one before left, so Small and Covered are those
            // of the lying form if it was taken.
            if (mesh.Lying is { } lying && HidesUnderside(model.Transform, camera.Transform))
                mesh = lying;
            if ((mesh.High.X - mesh.Low.X) * pixels < SmallPixels && mesh.Small is { } small)
                mesh = small;
            // Must come before the model joins _solids, while the count is still the index it will
            // get.
            if (mesh.Covered is not null)
                _stacks.Add(_solids.Count, mesh, model.Transform);
            _solids.Add((mesh, model));
        }
        foreach (var sprite in scenery.Sprites)
            if (sprite.Picture is not null && camera.Shows(sprite) && sprite.Seen.A > 0)
                AddVeil(sprite, sprite.Order, DepthOf(sprite, toWindow));
        foreach (var particles in scenery.Particles)
            if (camera.Shows(particles) && particles.Count > 0)
                AddVeil(particles, particles.Order, DepthOf(particles, toWindow));

        // Runs after all solids are gathered and before they are drawn, because it replaces meshes
        // that ShowSolids groups by.
        if (camera.Transform.M32 < -LeastFall)
            _stacks.Find(_leaveOutTop);
        ShowSolids(list, camera);
        ShowVeils(list, camera);
    }

    void ShowSolids(DrawList list, Camera camera)
    {
        var keys = CollectionsMarshal.AsSpan(_solidKeys);
        var order = CollectionsMarshal.AsSpan(_solidOrder);
        keys.Sort(order);
        _ranks.Clear();
        int count = 0;
        foreach (int index in order)
        {
            var mesh = _solids[index].Mesh;
            if (!_ranks.TryGetValue(mesh, out int rank))
                _ranks.Add(mesh, rank = _ranks.Count);
            // The nearest thing of a mesh decides the mesh's rank; the low half keeps front to
            // back within it. Depth order A, B, A gets ranks 0, 1, 0 and is drawn A, A, B, so
            // DrawList.Add can join both A into one step.
            keys[count] = (long)rank << 32 | (uint)count;
            order[count++] = index;
        }
        keys[..count].Sort(order[..count]);
        foreach (int index in order[..count])
        {
            var (mesh, model) = _solids[index];
            list.Add(mesh, model.Seen(camera.InLight(model, model.Color)), isSolid: true);
        }
    }

    void ShowVeils(DrawList list, Camera camera)
    {
        var (place, sharpness) = (camera.Transform, camera.Sharpness);
        CollectionsMarshal.AsSpan(_veilKeys).Sort(CollectionsMarshal.AsSpan(_veilOrder));
        foreach (int index in _veilOrder)
        {
            if (_veils[index] is Model model)
                list.Add(model.Mesh!, model.Seen(camera.InLight(model, model.Color)), isSolid: false);
            else if (_veils[index] is Sprite sprite)
                list.Add(
                    sprite.Picture!,
                    Box.Around(default, sprite.Size),
                    sprite.PlaceFor(place),
                    camera.InLight(sprite, sprite.Seen),
                    sharpness
                );
            else if (_veils[index] is Particles particles)
                particles.Show(list, place, sharpness, 1, null);
        }
    }

    void AddVeil(Node node, int order, float depth)
    {
        _veilOrder.Add(_veils.Count);
        // Order outweighs depth, and the farther thing gets the smaller key. Rising gives at most
        // 2,000,000,000, so the difference stays positive: 147,483,647 at the back, 2,147,483,647
        // in front.
        _veilKeys.Add((long)order << 32 | (uint)(int.MaxValue - Rising(depth)));
        _veils.Add(node);
    }

    /// <summary>
    /// Compares the thing's y axis with the camera's z axis, along which it looks. Seen from above,
    /// (0, 1, 0) and (0, -0.8, 0.6) give -0.8, so the underside is hidden; turned upside down, the
    /// thing gives 0.8.
    /// </summary>
    static bool HidesUnderside(in Matrix4x4 thing, in Matrix4x4 camera) =>
        thing.M21 * camera.M31 + thing.M22 * camera.M32 + thing.M23 * camera.M33 <= 0;

    static float DepthOf(Node node, in Matrix4x4 toWindow) => Vector3.Transform(node.WorldPosition, toWindow).Z;

    // A depth of the window, from -1 in front to 1 at the back, as a whole number.
    static int Rising(float depth) => (int)((Math.Clamp(depth, -1, 1) + 1) * 1_000_000_000);
}
