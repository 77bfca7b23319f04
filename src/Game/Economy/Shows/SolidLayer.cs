using System.Numerics;
using TessaSort.Engine.Drawing;

namespace TessaSort.Economy;

/// <summary>
/// Solid things above the interface. Their places are those of the canvas, with a hundred units of it in one of theirs, and the depth at which
/// they hang.
/// </summary>
sealed class SolidLayer : Camera
{
    public const float Unit = 100;

    // Where no camera looks that shows all layers.
    static readonly Vector3 Aside = new(0, -1000, 0);

    /// <param name="layer">The render layer that only it shows.</param>
    /// <param name="tilt">From how high it looks down on things that stand upright.</param>
    public SolidLayer(int layer, float tilt)
    {
        Layers = 1u << layer;
        Layer = layer;
        Position = Aside;
        Angles = new(tilt, 0, 0);
        Upright = new(-tilt, 0, 0);
    }

    /// <summary>The angles of a thing that stands as in the world.</summary>
    public Vector3 Upright { get; }

    /// <summary>How much larger it shows things. Their places are so many times nearer to the middle then.</summary>
    public float Nearness { get; init; } = 1;

    public static Vector3 Place(Vector2 point, float depth) => new(point / Unit, depth);

    protected override void Enabled()
    {
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void Disabled() => World.Screen.Resized -= Fit;

    void Fit() => Size = World.Screen.Canvas.Y / Unit / 2 / Nearness;
}
