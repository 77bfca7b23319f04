using TessaSort.Board;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;

namespace TessaSort.Mechanics;

/// <summary>
/// A garage at the end of a straight road, whose direction is its cost. The board lets the cars on it drive as soon as their way is free, one
/// cell at a time; each that comes home counts once, and makes room for the next.
/// </summary>
sealed class CarParkingCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.CarParking)
    {
        Icon = new(() => CarParkingHex.Icon),
        MostCost = HexFlatTop.Neighbours.Count - 1,
        // Both roads cross in the middle, where the stacks are cleared.
        Demonstration =
        [
            new()
            {
                Row = 1,
                State = CellState.CarParking,
                Cost = 1,
            },
            new() { Row = -1, Types = [HexType.Car] },
            new()
            {
                Col = 1,
                State = CellState.CarParking,
                Cost = 4,
            },
            new()
            {
                Row = -1,
                Col = -1,
                Types = [HexType.Car],
            },
        ],
    };

    // What was cleared in the demonstration is gone by then.
    const float Pause = 0.7f;

    readonly CarParkingHex _garage;

    public CarParkingCellState(CellStateSetup setup)
        : base(setup)
    {
        // Whatever stood in the way here could never be cleared.
        while (Cell.Blocks.Count > 0)
            Cell.RemoveBlockType(Cell.TopType);
        Cell.SetCellMeshState(isShown: true, animate: false, isNormalUnlock: false, isLocked: true);
        _garage = Show(new CarParkingHex(HexFlatTop.Neighbours[Cost]));
    }

    public override bool CanUsePowerUp => false;

    // It is on its last step, and cannot get lost any more.
    public override void OnBlocksUpdated(Cell cell) => Earn();

    public override void HexAdded(Cell source, Cell destination, HexType type, int count)
    {
        if (destination != Cell)
            return;
        var car = Cell.Blocks[^1];
        Cell.RemoveTopBlocks();
        Queue(Park(car));
    }

    // Nobody sorts the small board of a demonstration: there each clear lets the next car drive home.
    public override void AnyCellMerged(Cell? cell, HexType type, int count)
    {
        if (!Grid.IsTutorial)
            return;
        var next = Grid.Cells.Values.Where(other => other.TopType == HexType.Car).MinBy(other => other.Blocks[0].MovementIndex);
        if (next?.MovementPath.LastOrDefault() == Cell)
            Queue(Fetch(next));
    }

    public override void BoardKept(CellData data, BoardStateInfo board)
    {
        data.Types = [];
        var cars = Grid.Cells.Values.Where(cell => cell != Cell && cell.MovementPath.LastOrDefault() == Cell);
        data.AdditionalParam = Json.Write(new CarParkingData { CarsList = [.. cars.Select(cell => cell.Index)] });
    }

    IEnumerator<Wait> Park(Block car)
    {
        yield return Wait.Until(() => !car.IsDriving);
        yield return Wait.For(_garage.Swallow(car));
        FlyToGoal(car);
        ReValidateSorting();
    }

    static IEnumerator<Wait> Fetch(Cell car)
    {
        yield return Wait.Seconds(Pause);
        foreach (var next in car.MovementPath)
        {
            bool isThere = false;
            next.AddBlocksFromCell(car, () => isThere = true, isHurried: false);
            yield return Wait.Until(() => isThere);
            car = next;
        }
    }
}
