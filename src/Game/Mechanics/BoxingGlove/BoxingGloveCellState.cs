using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A boxing glove on a spring. Clears beside it and hits load it and let it go by turns; then it punches the cell where that helps most, at
/// most two steps away. Its cost is 2, or 1 while it is loaded.
/// </summary>
sealed class BoxingGloveCellState : ACellState<BoxingGloveStateData>
{
    const int Loaded = 1;
    const int Unloaded = 2;

    // Longer than the fist is on its way.
    const float CELL_LOCK_DUR = 2;

    // The fist rests on what it has hit.
    const float IMPACT_DUR = 0.2f;

    const float HAMMER_HEIGHT_FAC = 1.3f;

    public static readonly CellStatePropWithInteraction Settings = new(CellState.BoxingGlove)
    {
        Icon = new(() => BoxingGloveHex.Icon),
        InteractWithBlocks = true,
        Demonstration =
        [
            new() { State = CellState.BoxingGlove, Cost = Unloaded },
            new() { Row = 1, Types = [HexType.Blue, HexType.Blue, HexType.Blue, HexType.Yellow, HexType.Yellow] },
        ],
    };

    readonly BoxingGloveHex _glove;
    Cell[] _neighbourCells = [];

    public BoxingGloveCellState(CellStateSetup setup)
        : base(setup)
    {
        if (Cost != Loaded)
            Cost = Unloaded;
        _glove = Show(new BoxingGloveHex(isLoaded: Cost == Loaded && Data.PendingHits == 0));
    }

    public override bool IsCellStateActivate => Cost == Loaded;

    public override bool CanUsePowerUp => !InTransitionState;

    public override Vector3 GetHammerSpawnPosition(Vector3 position) => position + new Vector3(0, Cost * HAMMER_HEIGHT_FAC, 0);

    /// <summary>Punches that were due when the board was kept come now.</summary>
    public override void PostInit()
    {
        var near = HexFlatTop.GetNeighbours(Cell.Index);
        _neighbourCells =
        [
            .. near.Concat(near.SelectMany(HexFlatTop.GetNeighbours))
                .Distinct()
                .Select(Grid.CellAtIndex)
                .OfType<Cell>()
                .Where(cell => cell != Cell),
        ];
        for (int i = 0; i < Data.PendingHits; i++)
            Queue(Punch(Cause));
        Queue(Wind());
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => Load();

    public override void PowerUpUsed() => Load();

    void Load()
    {
        if (Cost == Loaded)
        {
            Data.PendingHits++;
            Queue(Punch(Cause));
        }
        else
            Queue(Wind());
        Cost = Loaded + Unloaded - Cost;
    }

    // Unless it is to punch at once, which winds it, too.
    IEnumerator<Wait> Wind()
    {
        yield return Wait.Frame;
        if (Cost == Loaded && Data.PendingHits == 0)
            yield return Wait.For(_glove.Load());
    }

    IEnumerator<Wait> Punch(Cause cause)
    {
        yield return Wait.Frame;
        yield return Wait.For(_glove.Load());
        if (GetTargetCell() is not { } target)
        {
            Data.PendingHits--;
            yield return Wait.For(_glove.Unload());
            yield break;
        }
        target.LockCellForSeconds(CELL_LOCK_DUR, this);
        yield return Wait.For(_glove.Punch(HitPoint(target)));
        if (!Grid.IsTutorial)
            Cell.Content.CameraShakeEvent.Invoke();
        HapticsSystem.PlayMediumHaptic();
        yield return Wait.Seconds(IMPACT_DUR);
        Data.PendingHits--;
        target.ForceUnlockCell(this);
        target.DamageCell(updateGoal: true, cause);
        yield return Wait.For(_glove.Retract());
    }

    // The top of a stack, or of a toy, to which a hammer falls from somewhat higher.
    static Vector3 HitPoint(Cell cell) =>
        cell.Blocks.Count > 0
            ? cell.ToWorld(new(0, cell.Blocks.Count * Block.YDelta, 0))
            : Vector3.Lerp(cell.WorldPosition, cell.GetHammerSpawnPosition(), 0.6f);

    Cell? GetTargetCell() => CellUtilities.GetCellToHit(Settings.FilterInteractableCells(_neighbourCells));
}

sealed class BoxingGloveStateData : IOwing
{
    /// <summary>Punches that it owes.</summary>
    public int PendingHits;

    ref int IOwing.Owed => ref PendingHits;
}
