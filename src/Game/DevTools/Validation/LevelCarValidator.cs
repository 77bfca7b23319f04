/*
 * Checks the cars in order: their number against the goal, then against the parkings, then whether
 * each can be reached. Validate stops at the first check that fails. The last one walks a straight
 * line from each parking through CarsOnRoadTo.
 */
using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>Every car counts for the goal and stands on a road that leads to a garage.</summary>
sealed class LevelCarValidator(List<CellData> cells, List<LevelGoal> goals) : LevelMechanicValidator(CellState.CarParking, cells, goals)
{
    public override bool Validate()
    {
        int cars = AllCells.Count(HasCar);
        if (Goal is { Target: var target } && target != cars)
            return Fail("[VALIDATOR][MISMATCH] Car(s) on Board not same as in Goal");
        if (Goal is null && cars > 0)
            return Fail("[VALIDATOR][MISSING] Car(s) on Board but not in Goal");
        if (cars < CurrentCellData.Count)
            return Fail("[VALIDATOR][MISSING] Car Parking(s) are more then Car(s) on Board");
        // Distinct, as two roads may cross the same car: counted twice, it could hide one that no
        // road reaches.
        return CurrentCellData.SelectMany(CarsOnRoadTo).Distinct().Count() == cars
            || Fail("[VALIDATOR][PATH] Car parking is not properly Setup");
    }

    static bool HasCar(CellData cell) => cell.Types.Contains(HexType.Car);

    // A garage counts its directions as the grid does.
    static int CarUnitConvertor(int cost) =>
        cost switch
        {
            1 => 3,
            2 => 5,
            3 => 1,
            4 => 4,
            5 => 2,
            _ => 0,
        };

    IEnumerable<CellData> CarsOnRoadTo(CellData parking)
    {
        int direction = CarUnitConvertor(parking.Cost);
        // The walk starts beside the parking and ends at the edge of the board, or at a cell that
        // neither holds a car nor can become free. Cars behind such a cell are not reached.
        for (var cell = Next(parking); cell is not null && (HasCar(cell) || CellUtilities.CanBecomeFree(cell)); cell = Next(cell))
            if (HasCar(cell))
                yield return cell;

        CellData? Next(CellData cell) => AllCells.At(CellUtilities.GetNeighborFromDirection(cell.Index, direction));
    }
}
