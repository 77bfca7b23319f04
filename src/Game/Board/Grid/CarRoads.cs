namespace TessaSort.Board;

/// <summary>
/// The roads on which car tiles drive: straight from each parking cell to the end of the board. A car behind another drives through the
/// cell of the one ahead.
/// </summary>
static class CarRoads
{
    public static void Lay(IReadOnlyCollection<Cell> cells)
    {
        int given = 0;
        foreach (var parking in cells.Where(IsParking))
        {
            var expected = CellUtilities.FromJsonOrDefault<CarParkingData>(parking.AdditionalParam).CarsList;
            foreach (var (car, road) in CarsOn(parking, cells))
                if (expected.Contains(car.Index))
                    Give(car, road);
        }
        if (cells.Any(cell => cell.TopType == HexType.Car && cell.Blocks[0].MovementPath.Count == 0))
            LayNew();

        void LayNew()
        {
            given = 0;
            var stoodBehind = new HashSet<Cell>();
            foreach (var parking in cells.Where(IsParking))
            {
                int onRoad = 0;
                foreach (var (car, road) in CarsOn(parking, cells))
                {
                    if (onRoad > 0)
                        stoodBehind.Add(car);
                    int present = car.Blocks[0].MovementPath.Count;
                    if (present != 0 && present <= road.Count && !(onRoad == 0 && stoodBehind.Contains(car)))
                        continue;
                    Give(car, road);
                    onRoad++;
                }
            }
        }

        void Give(Cell car, IReadOnlyList<Cell> road) => car.Blocks[0].GiveRoad(road, given++);
    }

    static bool IsParking(Cell cell) => cell.State == CellState.CarParking;

    static IEnumerable<(Cell Car, IReadOnlyList<Cell> Road)> CarsOn(Cell parking, IReadOnlyCollection<Cell> cells)
    {
        var way = HexFlatTop.Neighbours[Math.Clamp(parking.Cost, 0, 5)];
        var passed = new List<Cell> { parking };
        for (int step = 1; ; step++)
        {
            var index = HexFlatTop.GetIndexFromPosition(parking.Position + way * step);
            if (cells.FirstOrDefault(cell => cell.Index == index) is not { } next)
                yield break;
            if (next.TopType == HexType.Car)
                yield return (next, [.. Enumerable.Reverse(passed)]);
            passed.Add(next);
        }
    }
}

/// <summary>What a parking cell keeps while the level is left.</summary>
sealed class CarParkingData
{
    /// <summary>Where the cars stand that are on their way to it.</summary>
    public List<(int Row, int Col)> CarsList = [];
}
