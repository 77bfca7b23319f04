/*
 * Builds a completed island with sky and camera in its constructor, so that a caller has only to
 * add the node and turn Island.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Meta;

namespace TessaSort.Bench;

/// <summary>A finished island as it is seen behind the menu.</summary>
sealed class BusyIsland : Node
{
    readonly Camera _camera = new() { Angles = new(38, 0, 0), Size = 9 };

    public BusyIsland(string name)
    {
        var sky = Add(new MetaSky());
        Add(_camera);
        // 40 units back along its own tilted axis, which keeps the origin in the middle.
        _camera.Position = Vector3.Transform(new(0, 0, -40), _camera.Rotation);
        Island = Add(new MetaWorld(IslandRecipe.Find(name)!));
        Island.Init(sky, new(new(false)), isSpecialWorld: false);
        Island.ApplyBackground();
        Island.CompleteWorld();
    }

    public MetaWorld Island { get; }
}
