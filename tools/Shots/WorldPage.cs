using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Meta;

namespace TessaSort.Shots;

/// <summary>An island as large as behind the menu, with so much built on it.</summary>
sealed class WorldPage : Node
{
    const float HalfWidth = 5.1f;

    readonly Camera _camera = new() { Angles = new(38, 0, 0) };

    public WorldPage(string name, int built = int.MaxValue)
    {
        var recipe = IslandRecipe.Find(name)!;
        var sky = Add(new MetaSky());
        Add(_camera);
        World = Add(new MetaWorld(recipe));
        World.Init(sky, false);
        World.SetState(built);
        World.ApplyBackground();
    }

    public new MetaWorld World { get; }

    protected override void Enabled()
    {
        base.World.Screen.Resized += Fit;
        Fit();
    }

    protected override void Disabled() => base.World.Screen.Resized -= Fit;

    void Fit()
    {
        var canvas = base.World.Screen.Canvas;
        _camera.Size = HalfWidth * canvas.Y / MathF.Min(canvas.X, canvas.Y * 9 / 16);
        _camera.Position = Vector3.Transform(new(0, 0, -40), _camera.Rotation) + new Vector3(0, 0.5f, 0);
    }
}
