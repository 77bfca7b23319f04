using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>A level's board seen from above, as large as its room: stacks by their upper colours, and all else as its icon.</summary>
public sealed class LevelPicture : Widget
{
    const int MostTiles = 4;

    // Of a flat-topped cell that is 1.9 high.
    const float CellWidth = 2.19f;

    static readonly Color Ground = Color.Rgb(0x8F8AE6);

    public LevelPicture(LevelConfig level, BoardContent board, Vector2 room)
    {
        (Size, IsTouchable) = (room, false);
        var cells = level.LevelData.Cells;
        if (cells.Count == 0)
            return;
        var places = cells.ConvertAll(cell => HexFlatTop.GetPositionForIndex(cell.Index));
        var low = new Vector2(places.Min(place => place.X), places.Min(place => place.Z));
        var high = new Vector2(places.Max(place => place.X), places.Max(place => place.Z));
        var extent = high - low + new Vector2(CellWidth, 2.3f);
        float scale = MathF.Min(room.X / extent.X, room.Y / extent.Y);
        // What stands nearer lies over what is behind it.
        foreach (var (cell, place) in cells.Zip(places).OrderByDescending(pair => pair.Second.Z))
        {
            var middle = (new Vector2(place.X, place.Z) - (low + high) / 2) * scale;
            Add(Tile(Ground, middle, scale, lip: 10));
            int hidden = Math.Max(0, cell.Types.Count - MostTiles);
            foreach (var (height, type) in cell.Types.Skip(hidden).Index())
                Add(Tile(BlockColorConfig.StyleOf(type).Color, middle + new Vector2(0, 0.13f * (height + 1) * scale), 0.84f * scale, lip: 14));
            if (board.CellStateFactory.GetCellStateProperty(cell.State).Icon is { } icon)
                Add(
                    new Widget
                    {
                        Size = new(1.75f * scale),
                        Offset = middle + new Vector2(0, 0.15f * scale),
                        Picture = icon.Value,
                    }
                );
        }
    }

    static Widget Tile(Color color, Vector2 middle, float scale, float lip)
    {
        var picture = new Hexagon(color) { Lip = lip };
        return new()
        {
            Size = picture.Size * (0.97f * CellWidth * scale / picture.Size.X),
            Offset = middle,
            Picture = picture,
        };
    }
}
