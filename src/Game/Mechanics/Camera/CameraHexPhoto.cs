/*
 * Builds a photo of a tile in a given colour out of three layers: paper, sky and tile. A new photo
 * shows its finished picture; Develop darkens it at once and then fades the colours in.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Mechanics.Toybox;

namespace TessaSort.Mechanics;

/// <summary>A photo of a tile, dark until it has developed.</summary>
sealed class CameraHexPhoto : Node
{
    /// <summary>
    /// CameraHex also lifts the photo by this much, so a taller paper rises further.
    /// </summary>
    public const float Height = 0.98f;

    static readonly Color Dark = Color.Rgb(0x4D3F72);
    static readonly Color Sky = Color.Rgb(0x9AD4FF);

    static readonly Mesh Paper = Part(() => new MeshBuilder().Add(Shape.Box(0.88f, Height, 0.05f, 0), Color.White));

    static readonly Mesh Scene = Part(() => new MeshBuilder().Add(Shape.Box(0.7f, 0.66f, 0.03f, 0), Color.White));

    static readonly Mesh Tile = Part(() => new MeshBuilder().Add(Shape.HexTile(0.24f, 0.05f, 0.05f, 0.015f), Color.White));

    /// <summary>
    /// Kept because Develop overwrites the tile's colour and needs this one to fade back to.
    /// </summary>
    readonly Color _color;

    readonly Model _scene = new()
    {
        Mesh = Scene,
        Color = Sky,
        Position = new(0, 0.24f, -0.02f),
    };

    readonly Model _tile;

    public CameraHexPhoto(Color color)
    {
        _color = color;
        _tile = new()
        {
            Mesh = Tile,
            Color = color,
            Position = new(0, 0.57f, -0.02f),
            Angles = Shape.Upright,
        };
        Add(new Model { Mesh = Paper });
        Add(_scene);
        Add(_tile);
    }

    public void Develop(float delay, float time)
    {
        // Dark at once, not after the delay, so the finished picture does not show before it
        // develops.
        _scene.Color = _tile.Color = Dark;
        _scene.ColorTo(Sky, time).Delayed(delay);
        _tile.ColorTo(_color, time).Delayed(delay);
    }
}
