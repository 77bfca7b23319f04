using TessaSort.Board;
using TessaSort.Mechanics;

namespace TessaSort.DevTools;

/// <summary>
/// A cell as the simulator plays it: the game's special cells in a few lines each. What the search for the next move looks at is always up to
/// date, so that a position is searched as it stands.
/// </summary>
sealed class SimulatorCell
{
    // A hit is worth a clear of so many tiles.
    const int Hit = 10;

    // What a popcorn machine throws.
    const int Cups = 3;

    // Tiles that open a safe if it does not say how many.
    const int FullTurn = 60;

    readonly LevelGoalTracker _goals;

    // How the pieces of a jelly lie. Which of them are there is in its number, a bit for each.
    readonly JellyStateData? _jelly;

    // In which pass something came onto the cell: what was cleared in that pass does not count for it.
    int _arrived;

    public SimulatorCell(CellData data, LevelGoalTracker goals)
    {
        _goals = goals;
        Sorting = new() { Index = data.Index };
        Sorting.Put([.. data.Types]);
        (State, Cost, RequiredType, ParamOne) = (data.State, data.Cost, data.RequiredType, data.Probability);
        (NextState, NextCost, NextRequiredType) = (data.NextState, data.NextCost, data.NextRequiredType);
        if (State == CellState.Jelly || NextState == CellState.Jelly)
        {
            _jelly = CellUtilities.FromJsonOrDefault<JellyStateData>(
                State == CellState.Jelly ? data.AdditionalParam : data.NextAdditionalParam
            );
            _jelly.Mend();
        }
        Begin();
        Update();
    }

    /// <summary>Without neighbours yet.</summary>
    public SimulatorCell(SimulatorCell other)
    {
        (_goals, _jelly) = (other._goals, other._jelly);
        Sorting = new() { Index = other.Index };
        Copy(other);
    }

    public (int Row, int Col) Index => Sorting.Index;

    /// <summary>The same cell for the search: its stack, its neighbours and a car's road are there.</summary>
    public SortingCell Sorting { get; }

    public List<SimulatorCell> Neighbours { get; } = [];

    /// <summary>The stack as runs of one colour, the top run first.</summary>
    public List<(HexType Type, int Count)> TypesAlgo => Sorting.Types;

    public CellState State { get; private set; }

    /// <summary>The hits that are left to its state; of a parking place, where its road leads.</summary>
    public int Cost { get; private set; }

    public HexType RequiredType { get; private set; }

    public int ParamOne { get; private set; }

    public CellState NextState { get; private set; }

    public int NextCost { get; private set; }

    public HexType NextRequiredType { get; private set; }

    public HexType TopType => Sorting.TopType;

    public bool IsPlaceAbleState => State.IsPlaceAble();

    public bool IsAvailable => IsPlaceAbleState && TypesAlgo.Count == 0;

    public bool IsGeneratorState => State.IsGenerator();

    public bool IsGlobalLocked => State.IsGlobalLocked();

    public bool IsTemporaryBlocker => State == CellState.Playpen || State.NeedsHits() && State != CellState.BoxingGlove;

    public bool IsMergeAble => TypesAlgo is [{ Count: >= TessaSortMerge.MergeTarget }, ..];

    /// <summary>How many clears beside it the cell still needs.</summary>
    public int NeighborMergesRequired =>
        State.NeedsHits() ? Cost
        : IsGeneratorState ? _goals.GetRequiredForCellState(State)
        : State == CellState.Playpen ? TypesAlgo.Sum(static run => run.Count)
        : 0;

    public HexType RequiredTypeForAlgo =>
        State == CellState.Playpen ? HexTypes.GetTypeFromBlocks(TypesAlgo.Select(static run => run.Type)) : RequiredType;

    /// <summary>Takes over all that changes while a board is played.</summary>
    public void Copy(SimulatorCell other)
    {
        (State, Cost, RequiredType, ParamOne) = (other.State, other.Cost, other.RequiredType, other.ParamOne);
        (NextState, NextCost, NextRequiredType) = (other.NextState, other.NextCost, other.NextRequiredType);
        TypesAlgo.Clear();
        TypesAlgo.AddRange(other.TypesAlgo);
        Update();
    }

    /// <summary>Tells the search what it is now.</summary>
    public void Update()
    {
        (Sorting.CellState, Sorting.ParamOne, Sorting.RequiredType) = (State, ParamOne, RequiredTypeForAlgo);
        (Sorting.IsGlobalLocked, Sorting.IsCellAvailable) = (IsGlobalLocked, IsAvailable);
        Sorting.NeighborMergeRequired = Math.Max(0, NeighborMergesRequired);
        if (_jelly is not null)
            Sorting.SelectiveNeighborsRequired =
                State == CellState.Jelly ? [.. Neighbours.Where(IsBeside).Select(static cell => cell.Index)] : null;
        Sorting.SelfMergesRequired = State == CellState.Grass ? Cost : 0;
    }

    /// <summary>A stack, its lowest tile first, takes the place of what is there.</summary>
    public void Put(HexType[] stack)
    {
        TypesAlgo.Clear();
        Sorting.Put(stack);
        Update();
    }

    /// <summary>The top run goes.</summary>
    public (HexType Type, int Count) Merge()
    {
        var run = TypesAlgo[0];
        TypesAlgo.RemoveAt(0);
        Update();
        return run;
    }

    /// <summary>Tiles of one colour come on top.</summary>
    public void AddTypes((HexType Type, int Count) run)
    {
        if (TopType == run.Type)
            TypesAlgo[0] = (run.Type, TypesAlgo[0].Count + run.Count);
        else
            TypesAlgo.Insert(0, run);
        Update();
    }

    /// <summary>What became of the cell when all these were cleared at once.</summary>
    public SortDataValue HexesMerges(List<(SimulatorCell Cell, HexType Type, int Count)> merges, bool reportProgress, SimulatorGrid grid)
    {
        var value = new SortDataValue();
        if (_arrived == grid.Pass)
            return value;
        if (State is CellState.Cost or CellState.LockHighRise or CellState.WaitingCell or CellState.Curtain)
            foreach (var merge in merges)
                if (Cost > 0 && Wants(merge.Type))
                    DecrementCost(merge.Count, reportProgress);
        if (State == CellState.PopcornMaker && (Cost -= merges.Sum(static merge => merge.Count)) <= 0)
        {
            for (int i = 0; i < Cups; i++)
                Throw(CellState.Popcorn, grid.Cells, reportProgress, grid);
            DecrementCost(0, report: false);
        }
        if (State == CellState.Grass && Cost > 0 && merges.Exists(merge => merge.Cell == this))
        {
            DecrementCost(1, reportProgress);
            value.TotalCellsAffected = 1;
        }
        foreach (var merge in merges)
        {
            if (NeighborMergesRequired < 1)
                break;
            if (!IsBeside(merge.Cell) || !Wants(merge.Type))
                continue;
            value.TotalNeighboursAffected++;
            NeighbourMerged(reportProgress, merge.Type, merge.Count, merge.Cell, grid);
        }
        return value;
    }

    /// <summary>A firecracker hits it.</summary>
    public void FireCrackerUsed(bool report, SimulatorGrid grid)
    {
        if (IsTemporaryBlocker || IsGeneratorState)
            NeighbourMerged(report, State == CellState.Playpen ? TopType : RequiredType, Hit, from: null, grid);
        else if (State is CellState.Open or CellState.Grass && TopType != HexType.Car)
        {
            // The whole stack counts as what lies on top.
            if (report)
                _goals.HexMerged(TypesAlgo.Sum(static run => run.Count), TopType);
            TypesAlgo.Clear();
            Update();
            if (State == CellState.Grass)
                DecrementCost(1, report);
        }
    }

    // A snake feels it along its whole length, and a jelly where it has a piece.
    bool IsBeside(SimulatorCell merged) =>
        State is CellState.SnakeBody or CellState.SnakeTail
            ? merged.Neighbours.Exists(cell => cell.State is CellState.SnakeBody or CellState.SnakeTail && cell.ParamOne == ParamOne)
            : Neighbours.Contains(merged) && (State != CellState.Jelly || (ParamOne & PieceTowards(merged)) != 0);

    int PieceTowards(SimulatorCell cell) => 1 << _jelly!.GetJellyIndexOnRotation(CellUtilities.GetDirection(Index, cell.Index));

    // Decides how a special cell begins where the level leaves that open.
    void Begin()
    {
        (Cost, RequiredType) = State switch
        {
            CellState.Pearl when ParamOne is >= 0 and < HexTypes.ColorCount => (Cost, HexTypes.TypeFromInt(ParamOne)),
            CellState.Bloom => (RequiredType == HexType.None ? 2 : 1, RequiredType),
            CellState.BoxingGlove when Cost != 1 => (2, RequiredType),
            CellState.Safe when Cost < 1 => (FullTurn, RequiredType),
            CellState.SeedBox or CellState.Popcorn => (Math.Max(1, Cost), RequiredType),
            CellState.Jelly => (Math.Clamp(Cost, 1, _jelly!.Pieces), RequiredType),
            _ => (Cost, RequiredType),
        };
        if (State == CellState.Jelly)
            ParamOne = (1 << Cost) - 1;
    }

    bool Wants(HexType type) => RequiredTypeForAlgo is var wanted && (wanted == HexType.None || HexTypes.HasType(wanted, type));

    void NeighbourMerged(bool report, HexType type, int count, SimulatorCell? from, SimulatorGrid grid)
    {
        switch (State)
        {
            case CellState.Camera:
                Earn(report);
                break;
            // It is loaded with one clear, and gives two toasts with the next.
            case CellState.Toaster:
                Cost = Cost == 1 ? 2 : 1;
                if (Cost == 2)
                    Earn(report, 2);
                break;
            case CellState.Playpen:
                RemoveType(type, report);
                break;
            // The first clear opens its door.
            case CellState.FridgeCan when ParamOne == 0:
                ParamOne = 1;
                break;
            case CellState.FridgeCan:
                Earn(report);
                DecrementCost(1, report: false);
                break;
            // Every egg cracks first.
            case CellState.BirdNest:
                if (int.IsOddInteger(Cost))
                    Earn(report);
                DecrementCost(1, report: false);
                break;
            case CellState.GemBox:
                Throw(CellState.Gem, Neighbours, report, grid);
                DecrementCost(1, report: false);
                break;
            // Grass comes up on a free cell, or else under a stack.
            case CellState.SeedBox:
                var soil =
                    grid.Any(grid.Cells, static cell => cell is { State: CellState.Open, IsAvailable: true })
                    ?? grid.Any(grid.Cells, static cell => cell.State == CellState.Open && cell.TopType != HexType.Car);
                soil?.Cover(CellState.Grass, grid);
                if (soil is null && report)
                    _goals.ItemCollected(CellState.Grass);
                DecrementCost(1, report: false);
                break;
            // The next one jumps out if it can.
            case CellState.Doll when Cost > 1:
                Cost--;
                if (grid.Any(Neighbours, static cell => cell.IsAvailable) is not { } beside)
                    break;
                beside.Cover(CellState.Doll, grid, Cost);
                DecrementCost(Cost, report: false);
                break;
            case CellState.Pearl:
                Earn(report);
                RequiredType = grid.AnyColor();
                Update();
                break;
            case CellState.Dice:
                Earn(report, grid.Any(1, 6));
                break;
            case CellState.Jelly:
                ParamOne &= ~(from is null ? ParamOne & -ParamOne : PieceTowards(from));
                Earn(report);
                DecrementCost(1, report: false);
                break;
            // It opens in the colour that was cleared.
            case CellState.Bloom when Cost > 1:
                RequiredType = type == HexType.None ? grid.AnyColor() : type;
                DecrementCost(1, report);
                break;
            case CellState.Safe:
                DecrementCost(count, report);
                break;
            // Every other clear lets it go.
            case CellState.BoxingGlove:
                Cost = Cost == 1 ? 2 : 1;
                if (Cost == 2)
                    grid.GetCellForFireCracker([
                            .. Neighbours.SelectMany(static cell => cell.Neighbours).Union(Neighbours).Where(cell => cell != this),
                        ])
                        ?.FireCrackerUsed(report, grid);
                break;
            case CellState.Honey:
                DecrementCost(1, report);
                grid.Any(grid.Cells, static cell => cell.State == CellState.Open && cell.TypesAlgo.Count > 0)
                    ?.Cover(CellState.HoneyTrap, grid);
                break;
            case CellState.FireCracker:
                grid.GetCellForFireCracker(grid.Cells)?.FireCrackerUsed(report, grid);
                DecrementCost(1, report);
                break;
            // With its last piece the whole snake goes.
            case CellState.SnakeTail:
                DecrementCost(Cost < 3 ? Cost : 1, report);
                break;
            default:
                DecrementCost(1, report);
                break;
        }
    }

    void Earn(bool report, int amount = 1)
    {
        if (report)
            _goals.ItemCollected(State, amount);
    }

    // Without a place it counts at once; the last free cell stays the player's.
    void Throw(CellState prize, IReadOnlyList<SimulatorCell> places, bool report, SimulatorGrid grid)
    {
        if (grid.EmptyCellsCount > 1 && grid.Any(places, static cell => cell.IsAvailable) is { } free)
            free.Cover(prize, grid);
        else if (report)
            _goals.ItemCollected(prize);
    }

    // Something comes onto the cell, and what was there comes back after it.
    void Cover(CellState state, SimulatorGrid grid, int cost = 1)
    {
        (NextState, NextCost, NextRequiredType) = (State, Cost, RequiredType);
        (State, Cost, RequiredType, _arrived) = (state, cost, HexType.None, grid.Pass);
        Update();
    }

    // The lowest tile of the colour leaves the playpen.
    void RemoveType(HexType type, bool report)
    {
        int run = TypesAlgo.FindLastIndex(run => run.Type == type);
        if (run < 0)
            return;
        Earn(report);
        if (TypesAlgo[run].Count > 1)
            TypesAlgo[run] = (type, TypesAlgo[run].Count - 1);
        else
            TypesAlgo.RemoveAt(run);
        if (TypesAlgo.Count == 0)
            State = CellState.Open;
        Update();
    }

    void DecrementCost(int amount, bool report)
    {
        Cost -= amount;
        if (Cost <= 0)
        {
            if (report)
                _goals.CellStateChanged(State);
            (State, Cost, RequiredType, NextState) = (NextState, NextCost, NextRequiredType, CellState.Open);
            Begin();
        }
        Update();
    }
}
