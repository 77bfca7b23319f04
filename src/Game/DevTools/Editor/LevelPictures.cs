using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.DevTools;

/// <summary>
/// Small pictures of levels for lists, seen from above: cells, tiles, and what the special cells are known by. Each is made from its level
/// when somebody wants to see it, so none is ever out of date.
/// </summary>
public sealed class LevelPictures(BoardContent board)
{
    const float IconSize = 0.8f;
    const float IconHeight = 0.5f;

    readonly Dictionary<string, Picture> _pictures = [];
    readonly Dictionary<CellState, Mesh?> _icons = [];

    public Picture Of(LevelConfig level)
    {
        if (!_pictures.TryGetValue(level.Hash, out var picture))
            _pictures[level.Hash] = picture = new Portrait(new Node { Children = [.. level.LevelData.Cells.Select(Show)] }, tilt: 75);
        return picture;
    }

    Node Show(CellData cell)
    {
        var node = Pieces.EmptyCell(HexFlatTop.GetPositionForIndex(cell.Index));
        for (int i = 0; i < cell.Types.Count; i++)
            node.Add(Pieces.TileAt(i, HexTypes.IntFromType(cell.Types[i])));
        if (IconOf(cell.State) is { } icon)
            node.Add(
                new Model
                {
                    Mesh = icon,
                    Position = new Vector3(0, cell.Types.Count * Pieces.TileHeight, 0),
                    Scale = new(IconSize),
                }
            );
        return node;
    }

    Mesh? IconOf(CellState state)
    {
        if (!_icons.TryGetValue(state, out var icon))
            _icons[state] = icon = (board.CellStateFactory.GetCellStateProperty(state).Icon?.Value as Portrait)?.ToRelief(IconHeight);
        return icon;
    }
}
