/*
 * Lays out the named islands in a grid, four to a row, with three layers that must line up: sky
 * panels on a canvas behind, islands in the world, titles on a canvas in front. The constructor
 * places everything once for a 1242 by 2208 sheet. After that only the camera's size follows the
 * screen.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Meta;

namespace TessaSort.Shots;

/// <summary>All islands on one sheet, each in a sky of its own.</summary>
sealed class WorldsPage : Node
{
    const int Columns = 4;
    const float Gap = 20;

    // Canvas units in a unit of the world.
    const float Zoom = 32;

    readonly Camera _camera = new() { Angles = new(38, 0, 0), Depth = 200 };

    public WorldsPage(IReadOnlyList<string> names)
    {
        Add(_camera);
        _camera.Position = Vector3.Transform(new(0, 0, -100), _camera.Rotation);
        var skies = Add(new Canvas { Order = -1 });
        var titles = Add(new Canvas { Order = 1 });
        // Rounds up, so five names take (5 + 3) / 4 = 2 rows.
        int rows = (names.Count + Columns - 1) / Columns;
        var size = new Vector2((1242 - Gap) / Columns, (2208 - Gap) / rows) - new Vector2(Gap);
        for (int i = 0; i < names.Count; i++)
        {
            var recipe = IslandRecipe.Find(names[i])!;
            // Cells are centred on the origin and filled from the top left: columns sit at -1.5 to
            // 1.5 steps, and with two rows the first is at +0.5.
            var middle = new Vector2(i % Columns - (Columns - 1) / 2f, (rows - 1) / 2f - i / Columns) * (size + new Vector2(Gap));
            var (top, bottom) = (IslandRecipe.ColorOf(recipe.Sky[0]), IslandRecipe.ColorOf(recipe.Sky[^1]));
            skies.Add(
                new Widget
                {
                    Offset = middle,
                    Size = size,
                    Picture = new Surface(size.Y, 40, top, bottom, Color.Mix(top, bottom, 0.4f).Shaded()) { Lip = 10 },
                }
            );
            // Turning the offset by the camera's rotation puts the islands on a plane facing it,
            // so each appears over its own panel despite the tilt.
            var world = Add(new MetaWorld(recipe) { Position = Vector3.Transform(new(middle / Zoom, 0), _camera.Rotation) });
            world.CompleteWorld();
            titles.Add(
                new Label
                {
                    Offset = middle + new Vector2(0, 36 - size.Y / 2),
                    Size = new(size.X - 20, 60),
                    Text = names[i],
                    Style = new(30, Color.White) { Outline = IslandRecipe.ColorOf(recipe.Ground.Layers[^1]).Shaded() },
                }
            );
        }
    }

    protected override void Enabled()
    {
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void Disabled() => World.Screen.Resized -= Fit;

    /// <summary>
    /// Keeps Zoom true at any canvas height, or islands would drift off their panels: 2208 / 2 / 32
    /// gives 34.5.
    /// </summary>
    void Fit() => _camera.Size = World.Screen.Canvas.Y / 2 / Zoom;
}
