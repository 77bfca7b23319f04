using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Mechanics;

/// <summary>
/// A kettle that blows a cloud onto another cell for each clear beside it and each hit. It boils as long as all clouds of the level, those
/// that stand, fly and were collected, are fewer than its goal needs.
/// </summary>
sealed class KettleCellState : ACellState<KettleStateData>
{
    // Longer than any cloud is on its way.
    const float CellLockingTime = 4.2f;

    const float SwallowTime = 0.12f;
    const float SwallowDelay = 0.05f;

    public static readonly CellStatePropWithInteraction Settings = new(CellState.Kettle)
    {
        Icon = new(() => SteamHex.Icon),
        HammerHeight = 2,
        InteractWithBlocks = true,
        InteractableCellStates = [CellState.Open],
        Demonstration =
        [
            new() { State = CellState.Kettle },
            new()
            {
                Row = -1,
                Col = 1,
                Types = [HexType.Yellow, HexType.Yellow, HexType.Red, HexType.Red],
            },
        ],
    };

    readonly KettleHex _kettle;

    public KettleCellState(CellStateSetup setup)
        : base(setup) => _kettle = Show(new KettleHex(() => CanCreateSteam));

    public override bool IsGeneratorState => CanCreateSteam;

    public override bool IsGlobalLocked => !CanCreateSteam;

    public override bool CanUsePowerUp => CanCreateSteam;

    bool CanCreateSteam => Grid.IsTutorial || GoalTracker.GetGoalForType(Goal) is { } goal && goal.Achieved + SteamsOnBoard < goal.Target;

    int SteamsOnBoard =>
        Grid.Cells.Values.Sum(cell =>
            cell.ACellStateObject switch
            {
                SteamCellState { Cost: > 0 } => 1,
                KettleCellState kettle => kettle.Data.SelectedTargetIndices.Count,
                _ => 0,
            }
        );

    /// <summary>Clouds that flew when the board was kept are where they were going.</summary>
    public override void PostInit()
    {
        if (!Grid.IsTutorial && GoalTracker.GetGoalForType(Goal) is null)
            Log.Error("Kettle", $"The kettle at {Cell.Index} stays cold, for its level asks for no clouds.");
        foreach (var cell in Data.SelectedTargetIndices.Select(Grid.CellAtIndex).OfType<Cell>().ToArray())
            Land(cell, null);
    }

    protected override void NeighboursMerged(IReadOnlyList<Clear> clears) => CreateSteam(clears.Count);

    public override void PowerUpUsed() => CreateSteam(1);

    void CreateSteam(int count)
    {
        for (; count > 0 && CanCreateSteam; count--)
            if (GetTargetCell() is { } target)
            {
                target.LockCellForSeconds(CellLockingTime, this);
                Data.SelectedTargetIndices.Add(target.Index);
                Queue(_kettle.Blow(spout => SendCloud(spout, target)));
            }
            else
            {
                GoalTracker.ItemCollected(CellState.Steam);
                Queue(_kettle.Blow(spout => FlyToGoal(spout)));
            }
    }

    // The last free cell stays the player's.
    Cell? GetTargetCell()
    {
        var cells = Settings.FilterInteractableCells(Grid.Cells.Values);
        return cells.Count < 2
            ? null
            : CellUtilities.GetCellsByPriority(cells, CellUtilities.OpenCellsWithBlock, CellUtilities.OpenCells).Random();
    }

    void SendCloud(Vector3 from, Cell target)
    {
        var cloud = target.Add(new SteamHex());
        cloud.WorldPosition = from;
        // Where the next ones will go must stay free, however many wait for their turn.
        foreach (var index in Data.SelectedTargetIndices)
            Grid.CellAtIndex(index)?.LockCellForSeconds(CellLockingTime, this);
        cloud.FlyDown(target.Blocks.Count).OnComplete(() => Land(target, cloud)).OnComplete(ReValidateSorting);
    }

    // The cloud swallows the stack, and is what stands there now.
    void Land(Cell cell, SteamHex? cloud)
    {
        Data.SelectedTargetIndices.Remove(cell.Index);
        string swallowed = Json.Write(new SteamStateData { Types = cell.GetHexTypes });
        cell.MergeAll(playSound: false, SwallowTime, SwallowDelay);
        cell.SetCellDataCurrentState(1, CellState.Steam, HexType.None, 0, swallowed);
        cell.StateReAssign(cloud);
        cell.ForceUnlockCell(this);
    }
}

sealed class KettleStateData
{
    /// <summary>Where clouds are flying to.</summary>
    public List<(int Row, int Col)> SelectedTargetIndices = [];
}
