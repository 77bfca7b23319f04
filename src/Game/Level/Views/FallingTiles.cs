/*
 * Stacks one hexagon per given type, the first at the bottom, and lets them drop into place one
 * after another. The constructor lays the tiles out where they are to rest; Started lifts them
 * from there, hides them and starts the tweens that bring them back.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>Tiles that drop onto each other: a neat stack, or one that tilts to and fro.</summary>
sealed class FallingTiles : Widget
{
    const float TileSize = 250;
    const float Height = 46;
    const float Fall = 900;

    readonly Widget[] _tiles;
    readonly float _tilt;

    public FallingTiles(float tilt, params HexType[] types)
    {
        _tilt = tilt;
        // One tile and a step for each: three types give a height of 250 + 3 * 46 = 388.
        Size = new(TileSize, TileSize + Height * types.Length);
        _tiles =
        [
            .. types.Select(
                (type, index) =>
                    new Widget
                    {
                        Anchor = Anchor.Bottom,
                        Offset = new(0, index * Height),
                        Size = new(TileSize),
                        Picture = new Hexagon(BlockColorConfig.StyleOf(type).Color),
                    }
            ),
        ];
        foreach (var tile in _tiles)
            Add(tile);
    }

    protected override void Started()
    {
        for (int i = 0; i < _tiles.Length; i++)
        {
            var tile = _tiles[i];
            // Read before the tile is lifted, for this is where the drop has to end.
            var place = tile.Position;
            tile.Alpha = 0;
            tile.Position = place + new System.Numerics.Vector3(0, Fall, 0);
            // Three tiles start after 0.2, 0.32 and 0.44 seconds, so that a lower one leads.
            float delay = 0.2f + 0.12f * i;
            tile.FadeTo(1, 0.05f).Delayed(delay);
            tile.MoveTo(place, 0.4f).Eased(Ease.OutBounce).Delayed(delay);
            // Neighbours turn opposite ways: a tilt of 9 gives 9, -9, 9.
            if (_tilt != 0)
                tile.RotateTo(new(0, 0, i % 2 == 0 ? _tilt : -_tilt), 0.5f).Eased(Ease.OutBack).Delayed(delay + 0.15f);
        }
    }
}
