/*
 * Supplies levels in two ways, both based on the shipped catalog. Seed picks catalog levels for
 * fixed sets of cell states and describes each with play results, likeness and ratings. Generate
 * makes one level for a request: Draw empties a shape and fills it anew when all states can stand
 * alone, and Vary otherwise copies a level that has them. Candidates that the validator complains
 * about are dropped, up to a fixed number of tries. Catalog levels are shared by all calls, so
 * they are copied before anything in them changes.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.DevTools;

/// <summary>
/// Makes levels for the service that ships: the shape of one of the game's levels, and on it, in the same way at both sides, the cells
/// that were asked for. Where these only work together, it is a level of the game that has them, with a longer way to its end.
/// </summary>
public sealed class LevelGenerator(Random random)
{
    const int Tries = 60;
    /// <summary>
    /// With 100 attempts a fail rate in percent is also the number of losses: 37% gives 37 lost and
    /// 63 passed.
    /// </summary>
    const int Attempts = 100;
    const int LevelsOfRequest = 4;

    /// <summary>
    /// The position matters: the first set becomes request 1, and a level taken by one set is no
    /// longer there for those after it.
    /// </summary>
    static readonly CellState[][] SeedRequests =
    [
        [CellState.Wood, CellState.Ice],
        [CellState.Grass],
        [CellState.Doll],
        [CellState.Pearl],
        [CellState.Honey],
        [CellState.FireCracker],
        [CellState.GemBox],
        [CellState.BirdNest],
        [CellState.Toaster],
    ];

    // They need no others of their kind, and no certain place.
    static readonly CellState[] Solitary =
    [
        CellState.Open,
        CellState.RV,
        CellState.Cost,
        CellState.Wood,
        CellState.Ice,
        CellState.Grass,
        CellState.Camera,
        CellState.LockHighRise,
        CellState.FridgeCan,
        CellState.FireCracker,
        CellState.Toaster,
        CellState.GemBox,
        CellState.Honey,
        CellState.Pearl,
        CellState.Doll,
        CellState.GeneratorNuts,
        CellState.Bloom,
        CellState.SeedBox,
        CellState.Safe,
        CellState.BoxingGlove,
        CellState.Dice,
        CellState.Kettle,
        CellState.Drill,
    ];

    /// <summary>
    /// Read at first use, and empty when the folder does not open.
    /// </summary>
    readonly Lazy<List<LevelConfig>> _shipped = new(() => [.. LevelFolder.Open(Assets.PathOf("levels/Catalog_17.0.0"))?.All ?? []]);

    /// <summary>Some of the game's own levels, by what is in them, with what is known of how hard they are.</summary>
    public IEnumerable<(string Params, IReadOnlyList<AILevel> Levels)> Seed()
    {
        // Names have to be unique in the file, since a repeated key makes ToDictionary throw.
        var failRates = new CSVParser(File.ReadAllText(Assets.PathOf("levels/fail-rates.csv"))).Rows.ToDictionary(
            row => row[0],
            row => row[1]
        );
        // Levels without a fail rate are left out here, so the lookup by name further down finds
        // its entry.
        var rest = _shipped.Value.FindAll(level => failRates.ContainsKey(level.Name));
        var used = new List<LevelConfig>();
        for (int i = 0; i < SeedRequests.Length; i++)
        {
            var states = SeedRequests[i];
            // The line after the next spreads the choice over the matches in their given order.
            // With 11 matches the step is 11 / 4 = 2 and indexes 0, 2, 4 and 6 are taken; with 3
            // the step is held at 1 and all are taken.
            var levels = rest.FindAll(level => HasAll(level, states));
            // From easy to hard.
            levels = [.. levels.Where((_, index) => index % Math.Max(1, levels.Count / LevelsOfRequest) == 0).Take(LevelsOfRequest)];
            rest = [.. rest.Except(levels)];
            yield return (
                TextOf(states),
                levels.ConvertAll(level => Describe(level, i + 1, int.Parse(failRates[level.Name].TrimEnd('%')), used))
            );
        }
    }

    /// <exception cref="InvalidOperationException">No such level was found.</exception>
    public string Generate(IReadOnlyList<int> types, int request)
    {
        // A type that is asked for twice counts once.
        var states = types.Select(type => (CellState)type).Distinct().ToArray();
        for (int i = 0; i < Tries; i++)
        {
            var level = states.All(Solitary.Contains) ? Draw(Any(_shipped.Value), states) : Vary(states);
            // Draw gives null for too many goals and Vary when no level has all the states. Either
            // costs one try, as does a level with complaints.
            if (level is null || !IsPlayable(level))
                continue;
            // The number of the request has to stay last, because
            // EditorAIUpdateLevelConfig.ExtractRequestId reads it from there. A shape called
            // "Heart" becomes "Heart_v1_17" for request 17.
            level.Name += $"_v1_{request}";
            return level.GetJson();
        }
        throw new InvalidOperationException($"No level was found with {string.Join(" and ", states)}.");
    }

    LevelConfig Any(List<LevelConfig> levels) => levels[random.Next(levels.Count)];

    // Whoever made it knew how they belong together.
    LevelConfig? Vary(CellState[] states)
    {
        var fitting = _shipped.Value.FindAll(level => HasAll(level, states));
        if (fitting.Count == 0)
            return null;
        var level = Any(fitting).Copy();
        // The upper bound of Next is exclusive, so the target grows by 10 to 40. A level without
        // such a goal is returned as a plain copy.
        int tiles = level.Goals.FindIndex(goal => goal.Type == LevelGoalType.AnyColor);
        if (tiles >= 0)
            level.Goals[tiles] = new(LevelGoalType.AnyColor, level.Goals[tiles].Target + 10 * random.Next(1, 5));
        return level;
    }

    static bool HasAll(LevelConfig level, CellState[] states) =>
        Array.TrueForAll(states, state => level.LevelData.Cells.Exists(cell => cell.State == state));

    static string TextOf(IEnumerable<CellState> states) => string.Join(' ', states.Select(state => (int)state));

    static AILevel Describe(LevelConfig level, int request, int failRate, List<LevelConfig> before)
    {
        var (cells, name) = (level.LevelData.Cells, level.Name);
        // This is the distance to the most similar level described before, over all requests. The
        // very first has none to compare with and counts as wholly different, which gives a match
        // ratio of 0. With 40 cells and 10 differing the ratio is 75.
        int differing = before.Select(other => Differing(cells, other.LevelData.Cells)).DefaultIfEmpty(cells.Count).Min();
        // Added only after the comparison, or the level would match itself.
        before.Add(level);
        // The count runs over all requests, and each third level stays unrated.
        bool isRated = before.Count % 3 > 0;
        var named = level.Copy();
        named.Name = $"{name}_v1_{request}";
        // Seven cells without an equal mirror cost 7 / 4 = 1 point of symmetry, and eight or more
        // cost 2. A fail rate from 11 to 49 costs nothing in mechanics, any other costs one point.
        return new()
        {
            Json = named.GetJson(),
            SimulationDetails = Json.Write(
                new SimulationDetails
                {
                    Attempts = Attempts,
                    Pass = Attempts - failRate,
                    Fail = failRate,
                    FailRate = $"{failRate}%",
                }
            ),
            SimilarityDetails = Json.Write(
                new SimilarityDetails
                {
                    TotalCells = cells.Count,
                    MisMatchedCells = differing,
                    MatchRatio = 100f * (cells.Count - differing) / cells.Count,
                }
            ),
            // Halves that are alike please the eye, and a level that nobody loses bores. Some wait for their ratings.
            SymmetryScore = isRated ? Ratings.Best - Math.Min(2, Differing(cells, cells.ConvertAll(Mirrored)) / 4) : 0,
            MechanicsScore = isRated ? Ratings.Best - (failRate is > 10 and < 50 ? 0 : 1) : 0,
            UpdatedBy = isRated ? "designer" : "",
            IsStar = isRated && failRate is > 12 and < 40 ? 1 : 0,
        };
    }

    /// <summary>
    /// Counts the cells of the first list that have no cell of the same state at the same place in
    /// the second. Cells found only in the second list are not counted.
    /// </summary>
    static int Differing(List<CellData> cells, List<CellData> others)
    {
        var known = others.ToLookup(cell => cell.Index, cell => cell.State);
        return cells.Count(cell => !known[cell.Index].Contains(cell.State));
    }

    static CellData Mirrored(CellData cell)
    {
        // The cell belongs to a shared catalog level, so only a copy may be turned over.
        var mirrored = cell.Copy();
        mirrored.Col = -cell.Col;
        return mirrored;
    }

    LevelConfig? Draw(LevelConfig shape, CellState[] states)
    {
        // What is not reset below, such as the thresholds, still comes from the shape.
        var level = shape.Copy();
        level.TutorialSteps = 0;
        level.LevelData.Pieces.Clear();
        foreach (var cell in level.LevelData.Cells)
        {
            cell.BecomeOpen();
            cell.Types.Clear();
        }
        // The middle column is its own mirror.
        var free = level.LevelData.Cells.Where(cell => cell.Col > 0).ToList();
        var byPlace = level.LevelData.Cells.ToLookup(cell => cell.Index);
        foreach (var state in states)
        {
            // Next gives 1 or 2 places for each state, and the mirror doubles them. The loop ends
            // early when no free place is left.
            for (int count = random.Next(1, 3); count > 0 && free.Count > 0; count--)
            {
                var cell = free[random.Next(free.Count)];
                // A place is used once, so a later state cannot overwrite an earlier one.
                free.Remove(cell);
                Put(cell, state);
                // The lookup yields nothing when the shape has no cell at the mirrored place, and
                // then only one side is filled.
                foreach (var other in byPlace[(cell.Row, -cell.Col)])
                    Put(other, state);
            }
        }
        // The goals are made last because GoalsOf counts the cells placed above. The tile target
        // lies between 100 and 190, in tens.
        level.Goals = [new(LevelGoalType.AnyColor, 100 + 10 * random.Next(10)), .. GoalsOf(level, states)];
        // Besides the tile goal there is room for three others.
        return level.Goals.Count > 4 ? null : level;
    }

    void Put(CellData cell, CellState state)
    {
        var content = CellContent.Nothing.Choose(state);
        (cell.State, cell.Cost, cell.Probability, cell.AdditionalParam) = (state, content.Cost, content.ParamOne, content.AdditionalParam);
        // One type is drawn for all four tiles. Each call draws anew, so the two sides may differ
        // in it.
        if (state is CellState.Ice or CellState.LockHighRise or CellState.Playpen)
            cell.Types = [.. Enumerable.Repeat(HexTypes.TypeFromInt(random.Next(4)), 4)];
    }

    // Each is to be collected as a whole; what never ends is asked for some times.
    static IEnumerable<LevelGoal> GoalsOf(LevelConfig level, CellState[] states)
    {
        // States that share a goal type yield one goal. Tiles are skipped, since Draw has already
        // added their goal.
        foreach (
            var type in states
                .Select(LevelGoalTypes.GetGoalCountedBy)
                .Where(type => type is not (LevelGoalType.None or LevelGoalType.AnyColor))
                .Distinct()
        )
        {
            var cells = level.LevelData.Cells.FindAll(cell => LevelGoalTypes.GetGoalCountedBy(cell.State) == type);
            var goal = new LevelGoal(type, cells.Count);
            // The later target that fits wins. Two cells that cost 3 each are tried with 2 and
            // then 6; if neither fits, the number of cells stays.
            foreach (int target in new[] { cells.Count, cells.Sum(cell => cell.Cost) })
                if (Fits(level, goal with { Target = target }))
                    goal.Target = target;
            yield return goal;
        }
    }

    static bool Fits(LevelConfig level, LevelGoal goal)
    {
        var states = LevelGoalTypes.GetCellStatesOf(goal.Type).ToArray();
        // The goal is checked alone against the cells and thresholds, so that the level's other
        // goals cannot make it fail.
        var validation = new LevelValidatorSystem(
            new LevelConfig
            {
                Goals = [goal],
                Thresholds = level.Thresholds,
                LevelData = level.LevelData,
            }
        );
        return states.SelectMany(validation.CellStateValidation).All(validator => validator.Validate());
    }

    /// <summary>
    /// A single entry in the validator's log is enough to refuse a level.
    /// </summary>
    static bool IsPlayable(LevelConfig level) =>
        new LevelValidatorSystem(level).Validate(ValidationType.Warning).ValidationLogs.Length == 0;
}
