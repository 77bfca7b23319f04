using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

public enum CellLook
{
    Unlocked,
    Locked,

    /// <summary>A stack is held over it.</summary>
    Highlighted,

    /// <summary>A booster may be used here.</summary>
    Target,
}

/// <summary>The ground of a cell, on which the first tile lies.</summary>
sealed class CellBase : Node
{
    static readonly Color Locked = Color.Rgb(0x7A78A8);
    static readonly Color Highlighted = Color.Rgb(0xC9C6FF);

    readonly Model _plate = new()
    {
        Mesh = Pieces.Plate,
        Color = Pieces.PlateColor,
        Position = new(0, Block.YDelta - 0.42f, 0),
    };

    readonly Model _floor = new()
    {
        Mesh = Pieces.Cell,
        Color = Pieces.CellColor,
        Position = new(0, Block.YDelta - 0.16f, 0),
    };

    CellLook _look;

    public CellBase()
    {
        Add(_plate);
        Add(_floor);
    }

    public CellLook Look
    {
        get => _look;
        set
        {
            _look = value;
            (_plate.Color, _plate.Glow) = value == CellLook.Target ? (Color.White, 0.5f) : (Pieces.PlateColor, 0);
            _floor.Color = value switch
            {
                CellLook.Locked => Locked,
                CellLook.Highlighted or CellLook.Target => Highlighted,
                _ => Pieces.CellColor,
            };
        }
    }

    /// <summary>The cell springs open; an extra slot with more joy than a cell that was only covered.</summary>
    public void PlayUnlock(bool isNormal) => _floor.PunchScale(new(isNormal ? 0.08f : 0.2f), 0.4f, 6);
}
