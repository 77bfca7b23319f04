using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

public delegate void HexMergeOnCell(Cell? cell, HexType type, int count);

public delegate void PowerUpAppliedOnCell(Cell cell);

public delegate void HexAddedOnCell(Cell source, Cell destination, HexType type, int count);

public delegate void HexPlacedOnCell(Cell cell);

public delegate void BlockRemovedFromCell(Cell cell, float delay);

/// <summary>
/// One place of the board: a stack of tiles, and perhaps something special. It knows what it allows, moves and clears its tiles, and
/// tells everybody about it.
/// </summary>
public sealed partial class Cell : Node, ICellNumberListener
{
    /// <summary>From one flying tile to the next.</summary>
    public const float FLIP_DELAY = 0.05f;

    /// <summary>The same while more stacks wait for their tiles to flow, at most.</summary>
    const float HurriedFlipTime = 0.25f;
    const float HurriedFlipDelay = 0.02f;

    /// <summary>From one tile that is cleared to the next.</summary>
    public const float MERGE_DELAY = 0.05f;
    public const float MERGE_TIME = 0.25f;

    static float? _flipTime;

    readonly CellBase _base = new();
    readonly HintGlowParticle _hintGlow = new();
    readonly CellNumber _number;
    List<List<Block>> _distribution = [];
    Vector3 _rotation;
    string _additionalParam = "";

    public Cell(BoardContent content, GridSystem grid)
    {
        (Content, Grid) = (content, grid);
        Add(_base);
        Add(_hintGlow);
        _number = Add(new CellNumber(this, content));
    }

    /// <summary>Tiles were cleared, on this cell or, when it is none, by a hit. They have been counted.</summary>
    public static event HexMergeOnCell? Merged;

    /// <summary>A hit landed on a special cell.</summary>
    public static event PowerUpAppliedOnCell? PowerUpApplied;

    /// <summary>Tiles have flown from one cell to another.</summary>
    public static event HexAddedOnCell? HexAdded;

    /// <summary>The player has put a stack on the cell.</summary>
    public static event HexPlacedOnCell? HexPlaced;

    public static event BlockRemovedFromCell? BlockRemoved;

    /// <summary>How long a tile flies from cell to cell; the level sets it.</summary>
    public static float FLIP_TIME
    {
        get => _flipTime ?? 0.55f;
        set => _flipTime = value;
    }

    public BoardContent Content { get; }

    /// <summary>The board it belongs to.</summary>
    public GridSystem Grid { get; }

    /// <summary>The stack, the lowest tile first.</summary>
    public List<Block> Blocks { get; } = [];

    public IReadOnlyList<Cell> Neighbours { get; private set; } = [];

    /// <summary>The cell's own record; what it becomes next stands only here.</summary>
    public CellData CellData { get; private set; } = new();

    /// <summary>The colour that the special thing asks for.</summary>
    public HexType RequiredType { get; set; }

    public CellState State { get; private set; }

    /// <summary>What is left to do until the special thing opens. Setting it opens nothing.</summary>
    public int Cost { get; set; }

    public (int Row, int Col) Index { get; private set; }

    /// <summary>The special thing on the cell, unless the cell itself looks after its state.</summary>
    public ACellState? ACellStateObject { get; private set; }

    /// <summary>The special thing's own number.</summary>
    public int ParamOne { get; set; }

    /// <summary>The special thing's own record, as it is now.</summary>
    public string AdditionalParam
    {
        get => Thing?.Record ?? _additionalParam;
        set => _additionalParam = value;
    }

    /// <summary>False while a booster has lifted the stack, or shows it elsewhere.</summary>
    public bool BlocksVisible
    {
        get;
        set
        {
            field = value;
            _number.Show();
        }
    } = true;

    IGoalView? GoalViewListener { get; set; }

    public void Init(CellData data)
    {
        DropState();
        CellData = data.Copy();
        (Cost, RequiredType, ParamOne, AdditionalParam) = (data.Cost, data.RequiredType, data.Probability, data.AdditionalParam);
        Index = data.Index;
        Name = $"{Index}";
        (Position, Angles, Scale) = (HexFlatTop.GetPositionForIndex(Index), default, Vector3.One);

        foreach (var block in Blocks)
            block.Destroy();
        Blocks.Clear();
        _grassHex?.Destroy();
        _grassHex = null;
        if (!CellUtilities.NonBlocksState(data.State))
            AddBlocks([.. data.Types.Where(type => type != HexType.None).Select(MakeBlock)], animate: false);

        State = data.State;
        ReplaceState();
        _number.Show();
    }

    public void AssignReference(IGoalView? goalView) => GoalViewListener = goalView;

    public void AddNeighbours(IReadOnlyList<Cell> neighbours) => Neighbours = neighbours;

    /// <summary>The whole board stands. What another special thing has put here meanwhile knows that already.</summary>
    public void PostInit()
    {
        if (ACellStateObject is not { IsSettled: false } thing)
            return;
        thing.IsSettled = true;
        try
        {
            thing.PostInit();
        }
        catch (Exception exception) when (!Grid.IsResuming)
        {
            GoOnWithoutState(exception);
            PostInit();
        }
    }

    /// <summary>Puts tiles on the stack and tells how long they take to lie there.</summary>
    public float AddBlocks(IReadOnlyList<Block> blocks, bool animate, bool isHurried = false)
    {
        var (flip, apart) = isHurried ? (MathF.Min(HurriedFlipTime, FLIP_TIME), HurriedFlipDelay) : (FLIP_TIME, FLIP_DELAY);
        bool isChange = animate || Blocks.Count > 0;
        float carTime = 0;
        for (int i = 0; i < blocks.Count; i++)
        {
            var block = blocks[i];
            Blocks.Add(block);
            Add(block, keepWorldPlace: true);
            block.Scale = Vector3.One;
            block.OnRotationUpdate();
            if (animate)
            {
                carTime = block.Animate(Blocks.Count, i, blocks.Count, _rotation, flip, apart);
                continue;
            }
            block.Position = new(0, Blocks.Count * Block.YDelta, 0);
            block.Angles = default;
        }
        float time = blocks.Count * apart + flip;
        _grassHex?.OnBlocksUpdated(Blocks, isChange ? time : 0.15f);
        Ask(thing => thing.OnBlocksUpdated(this));
        Distribute();
        _number.Show();
        return TopType == HexType.Car ? carTime : time;
    }

    /// <summary>The player has put the stack here.</summary>
    public void PlaceHex()
    {
        if (!Grid.IsTutorial)
            HexPlaced.Tell(listener => listener(this));
        AskAll(thing => thing.HexPlaced(this));
    }

    /// <summary>Takes tiles out of the stack; they stay in the world.</summary>
    public void RemoveBlocks(IReadOnlyList<Block> blocks)
    {
        // The list may be the stack itself.
        int count = blocks.Count;
        Blocks.RemoveAll(blocks.ToHashSet().Contains);
        Distribute();
        float delay = (count * FLIP_DELAY + FLIP_TIME) * 0.4f;
        _grassHex?.OnBlocksUpdated(Blocks, delay);
        _number.Show();
        if (!Grid.IsTutorial)
            BlockRemoved.Tell(listener => listener(this, delay));
    }

    /// <summary>The top run of another cell flies over to this one.</summary>
    public void AddBlocksFromCell(Cell source, Action landed, bool isHurried)
    {
        _rotation = Flip.Between(source.Position, Position);
        var run = source.TopTypeBlocks!;
        var type = source.TopType;
        float time = AddBlocks(run, animate: true, isHurried);
        _number.SortingHide();
        source.RemoveBlocks(run);
        this.After(
            time,
            () =>
            {
                landed();
                if (!Grid.IsTutorial)
                    HexAdded.Tell(listener => listener(source, this, type, run.Count));
                AskAll(thing => thing.HexAdded(source, this, type, run.Count));
                _number.Show();
            }
        );
    }

    public bool IsMergeAble(int mergeTarget) => IsPlaceAbleState && TopTypeBlocks?.Count >= mergeTarget;

    /// <summary>Clears the top run and tells how long that takes.</summary>
    public float Merge(Action done, bool updateNeighbours)
    {
        if (TopTypeBlocks is not { } run)
            return 0;
        var type = run[0].HexType;
        int count = run.Count;
        var cause = run.Select(static block => block.Cause).FirstOrDefault(static cause => cause is not null) ?? new();
        Grid.GoalTracker.HexMerged(count, type);
        if (State == CellState.Grass)
            DecrementCost(1, updateGoal: true);
        TellMerged(this, type, count);
        Ask(thing => thing.CellMerged(this, type, count));
        if (updateNeighbours)
            foreach (var neighbour in Neighbours)
                neighbour.NeighbourCellMerged(this, type, count, cause);
        FlyToGoal(type);
        Shrink(run);
        float time = count * MERGE_DELAY + MERGE_TIME + MERGE_DELAY;
        this.After(
            time,
            () =>
            {
                _hintGlow.Hide();
                done();
            }
        );
        return time;
    }

    /// <summary>Clears the whole stack when the level is won.</summary>
    public float MergeAll(bool playSound = true, float shrinkTime = MERGE_TIME, float delay = MERGE_DELAY)
    {
        if (Blocks.Count == 0)
            return 0;
        Ask(static thing => thing.MergeAll());
        int count = Blocks.Count;
        Blocks.Reverse();
        Shrink([.. Blocks], playSound, shrinkTime, delay);
        return count * delay + shrinkTime + delay;
    }

    /// <summary>Tells everybody that tiles were cleared on a cell, or by a hit.</summary>
    public void TellMerged(Cell? cell, HexType type, int count)
    {
        if (!Grid.IsTutorial)
            Merged.Tell(listener => listener(cell, type, count));
        AskAll(thing => thing.AnyCellMerged(cell, type, count));
    }

    public void TellGoalView(LevelGoalType goal) => GoalViewListener?.GoalUpdated(goal);

    protected override void Destroyed() => DropState();

    // A special thing that fails leaves the board and all others as they are.
    internal void Ask(Action<ACellState> call)
    {
        // It may have come to light in this frame.
        PostInit();
        if (Thing is { } thing)
            World.Guard(thing, call);
    }

    // They may rebuild cells meanwhile.
    void AskAll(Action<ACellState> call)
    {
        foreach (var cell in Grid.Cells.Values.ToArray())
            cell.Ask(call);
    }

    Block MakeBlock(HexType type)
    {
        var block = new Block(Content);
        block.SetType(type);
        return block;
    }

    void FlyToGoal(HexType type)
    {
        if (Grid.IsTutorial)
            return;
        BlockMergeParticle
            .Create(WorldPosition, type)
            .Delayed(0.2f)
            .OnComplete(() => TellGoalView(GameHudScorePositions.ChangeHexToLevelGoalType(type)));
    }

    void Vanish(Block block)
    {
        BlockMergeParticle.Sparkle(Grid, block.WorldPosition, block.HexType);
        block.Destroy();
    }

    void Shrink(IReadOnlyList<Block> blocks, bool playSound = true, float time = MERGE_TIME, float delay = MERGE_DELAY)
    {
        if (playSound)
            Content.GameplaySounds.BeginMerge();
        for (int i = 0; i < blocks.Count; i++)
        {
            var block = blocks[i];
            var shrinking = block.ScaleTo(0, time).Eased(Ease.InQuad).Delayed(i * delay).OnComplete(() => Vanish(block));
            if (playSound)
                shrinking.OnStart(Content.GameplaySounds.PlayMergeSound);
        }
        RemoveBlocks(blocks);
    }
}
