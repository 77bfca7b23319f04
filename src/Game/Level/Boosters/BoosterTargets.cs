using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>Everything that is worth a tap stands higher and on white ground, and the rest of the board in the shade.</summary>
sealed class BoosterTargets(GridSystem grid, Camera camera) : Node
{
    const float Risen = 0.6f;
    const float Time = 0.3f;

    const int ShadyLayer = 24;
    const uint ShadyLayers = 1u << ShadyLayer;

    static readonly Color Shade = Color.Rgb(0x958EC8);

    readonly Dictionary<Cell, Tween> _risen = [];
    Tween? _shading;

    /// <param name="source">Where the player has taken something from. It is no target, and not in the shade.</param>
    public void Show(Func<Cell, bool> canTake, Cell? source = null)
    {
        foreach (var cell in grid.Cells.Values)
        {
            bool isTarget = cell != source && canTake(cell);
            cell.Layer = isTarget || cell == source ? 0 : ShadyLayer;
            if (isTarget == cell.IsTarget)
                continue;
            cell.IsTarget = isTarget;
            Move(cell, isTarget ? Risen : 0, Ease.OutBack);
        }
        // For good: what has left its cell meanwhile is still on that layer.
        camera.Layers |= ShadyLayers;
        Darken(Shade);
    }

    /// <param name="chosen">Stays as it is until it changes: the player sees what will be hit.</param>
    public void Hide(Cell? chosen = null)
    {
        foreach (var cell in _risen.Keys.Where(cell => cell.IsTarget && cell != chosen).ToArray())
        {
            cell.IsTarget = false;
            Move(cell, 0, Ease.OutCubic);
        }
        Darken(Color.White).OnComplete(Enlighten);
    }

    // Gives the camera its light back, since the next level has the same one.
    protected override void Disabled() => Enlighten();

    void Enlighten()
    {
        foreach (var cell in grid.Cells.Values)
            cell.Layer = 0;
        camera.Shade = default;
    }

    Tween Darken(Color shade)
    {
        _shading?.Stop();
        var from = camera.Shade.Layers == 0 ? Color.White : camera.Shade.Color;
        return _shading = this.Count(0, 1, Time, share => camera.Shade = (ShadyLayers, Color.Mix(from, shade, share)));
    }

    void Move(Cell cell, float height, Func<float, float> ease)
    {
        _risen.GetValueOrDefault(cell)?.Stop();
        _risen[cell] = cell.MoveTo(cell.Position with { Y = height }, Time).Eased(ease);
    }
}
