using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>Everything that is worth a tap stands a little higher.</summary>
sealed class BoosterTargets(GridSystem grid) : Node
{
    const float Risen = 0.45f;
    const float Time = 0.3f;

    readonly Dictionary<Cell, Tween> _risen = [];

    public void Show(BoosterAction action)
    {
        foreach (var cell in grid.Cells.Values.Where(action.CanExecute))
        {
            cell.IsTarget = true;
            Move(cell, Risen, Ease.OutBack);
        }
    }

    /// <param name="chosen">Stays as it is until it changes: the player sees what will be hit.</param>
    public void Hide(Cell? chosen = null)
    {
        foreach (var cell in _risen.Keys.Where(cell => cell.IsTarget && cell != chosen).ToArray())
        {
            cell.IsTarget = false;
            Move(cell, 0, Ease.OutCubic);
        }
    }

    void Move(Cell cell, float height, Func<float, float> ease)
    {
        _risen.GetValueOrDefault(cell)?.Stop();
        _risen[cell] = cell.MoveTo(cell.Position with { Y = height }, Time).Eased(ease);
    }
}
