using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>
/// Makes room on a full board: some stacks go, each under a heart that drops on it. They stand beside cells where the stacks of the tray
/// would meet their colour.
/// </summary>
public sealed class ReviveSystem(BoardContent board, Tray tray) : Node
{
    const int CellCount = 4;
    const float FlightTime = 0.55f;
    const float Apart = 0.14f;

    static readonly Vector3 Start = new(0, 9, -7);

    /// <summary>The player goes on as soon as the last stack is gone.</summary>
    public void Execute(GameHud gameHud, Action done) => this.Run(Clear(gameHud, done));

    IEnumerator<Wait> Clear(GameHud gameHud, Action done)
    {
        tray.DisableDrag(this);
        float delay = 0;
        foreach (var cell in PickCells())
        {
            Drop(cell, delay);
            delay += Apart;
        }
        if (delay > 0)
            yield return Wait.Seconds(FlightTime + delay);
        tray.EnableDrag(this);
        gameHud.Show();
        done();
    }

    List<Cell> PickCells()
    {
        static bool CanGo(Cell cell) => cell is { IsPlaceAbleState: true, Blocks.Count: > 0 } && cell.TopType != HexType.Car;
        var all = board.GridSystem.Cells.Values;
        var tops = tray.GetTopTrayTypes();
        List<Cell> beside =
        [
            .. all.Where(cell => cell.IsPlaceAbleState && tops.Contains(cell.TopType)).SelectMany(cell => cell.Neighbours),
        ];
        List<Cell> picked = [.. beside.Distinct().Where(CanGo)];
        picked.Shuffle();
        List<Cell> others = [.. all.Except(picked).Where(CanGo)];
        others.Shuffle();
        return [.. picked.Concat(others).Take(CellCount)];
    }

    void Drop(Cell cell, float delay)
    {
        var target = cell.WorldPosition + new Vector3(0, (cell.Blocks.Count + 1) * Block.YDelta, 0);
        var heart = Add(
            new Sprite
            {
                Picture = new Art("heart"),
                Color = BlockColorConfig.StyleOf(HexType.Red).Color,
                FacesCamera = true,
                Size = new(1.3f),
                Position = Start,
                Scale = new(0),
            }
        );
        cell.LockCellForSeconds(delay + FlightTime, this);
        heart.ScaleTo(1, 0.2f).Eased(Ease.OutBack).Delayed(delay);
        heart
            .MoveThrough([Vector3.Lerp(Start, target, 0.5f) + new Vector3(MathF.CopySign(3, target.X), 1, 0), target], FlightTime)
            .Eased(Ease.InQuad)
            .Delayed(delay)
            .OnComplete(() =>
            {
                heart.Destroy();
                cell.ForceUnlockCell(this);
                cell.PowerupRemove(updateGoal: true);
            });
    }
}
