using TessaSort.Board;

namespace TessaSort.Levels;

/// <summary>What became of a level: won or not, after how many stacks, and how close it was.</summary>
readonly record struct Outcome(bool IsWon, int Stacks, int FewestFree);

/// <summary>Plays a level as people do: it looks at what each stack would do in each place, and does not always choose the best.</summary>
sealed class Player(SpawningAlgorithm spawning, Int totalHexCreatedInLevel, Random random)
{
    const int MostStacks = 400;

    // How far tiles are followed when a place is weighed, and when a stack lies.
    const int Glance = 12;
    const int Look = 300;

    // Of so many decisions, one is careless.
    const int CarelessOneIn = 8;

    public Outcome Play(LevelConfig level)
    {
        spawning.Init(level);
        totalHexCreatedInLevel.SetValue(level.PreCreatedHex);
        var table = new Table(level.LevelData, Look);
        List<HexType[]> tray = level.LevelData.GetPieces(3) ?? spawning.GetNext(true, 3, table.EmptyCells, table.Meetable);
        int fewest = table.EmptyCells;
        for (int stacks = 0; stacks < MostStacks; stacks++)
        {
            if (table.EmptyCells == 0)
                return new(false, stacks, 0);
            var (stack, place) = Choose(table, tray);
            table.Place(place, stack);
            tray.Remove(stack);
            fewest = Math.Min(fewest, table.EmptyCells);
            if (level.Goals.TrueForAll(goal => IsMet(goal, table)))
                return new(true, stacks + 1, fewest);
            if (tray.Count == 0)
                tray = spawning.GetNext(false, 3, table.EmptyCells, table.Meetable);
        }
        return new(false, MostStacks, fewest);
    }

    static bool IsMet(LevelGoal goal, Table table) =>
        goal.Type switch
        {
            LevelGoalType.None => true,
            LevelGoalType.AnyColor => table.Cleared.Sum() >= goal.Target,
            >= LevelGoalType.Red and <= LevelGoalType.Black => table.Cleared[goal.Type - LevelGoalType.Red] >= goal.Target,
            _ => table.Collected.GetValueOrDefault(LevelGoalTypes.GetCellStateForGoal(goal.Type)) >= goal.Target,
        };

    (HexType[] Stack, int Place) Choose(Table table, List<HexType[]> tray)
    {
        var places = table.FreePlaces.ToList();
        if (random.Next(CarelessOneIn) == 0)
            return (tray[random.Next(tray.Count)], places[random.Next(places.Count)]);
        (HexType[] Stack, int Place) best = default;
        float most = float.NegativeInfinity;
        foreach (var stack in tray)
        foreach (int place in places)
        {
            var tried = table.Copy(Glance);
            tried.Place(place, stack);
            float worth = tried.Worth + random.NextSingle();
            if (worth > most)
                (best, most) = ((stack, place), worth);
        }
        return best;
    }
}
