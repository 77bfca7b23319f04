/*
 * Builds one island from a named recipe, with its sky, bubble and camera, all set up once in the
 * constructor. While enabled, the page refits the camera on each screen resize.
 */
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
        Island = Add(new MetaWorld(recipe));
        Island.Init(sky, new(new(true)), false);
        Island.SetState(built);
        Island.ApplyBackground();
        Island.StartIdleAnimation();
        Island.Activate(false);
        Island.ShowSpeechBubble(Bubble);
    }

    public MetaWorld Island { get; }

    public MetaProgressBubble Bubble { get; } = new();

    protected override void Enabled()
    {
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void Disabled() => World.Screen.Resized -= Fit;

    void Fit()
    {
        var canvas = World.Screen.Canvas;
        // Size is half the visible height, so screens narrower than 9:16 show 5.1 units either
        // side of the middle. Wider ones keep it at 5.1 * 16 / 9, about 9.07.
        _camera.Size = HalfWidth * canvas.Y / MathF.Min(canvas.X, canvas.Y * 9 / 16);
        _camera.Position = Vector3.Transform(new(0, 0, -40), _camera.Rotation) + new Vector3(0, 0.5f, 0);
    }
}
