using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A launcher that a clear beside it or a hit charges. The next one fires it: ten tiles of one colour fall on the stack whose clear is worth
/// most. A new launcher, which belongs to an event, has a number of shots and is gone after the last.
/// </summary>
sealed class RainbowLauncherCellState : ACellState<RainbowLauncherStateData>
{
    const int Empty = 2;
    const int Charged = 1;

    public static readonly CellStateProperties Settings = new(CellState.RainbowLauncher)
    {
        HammerHeight = 2,
        Demonstration =
        [
            new() { State = CellState.RainbowLauncher, Cost = Charged },
            new()
            {
                Row = -1,
                Col = 1,
                Types = [HexType.Yellow, HexType.Blue, HexType.Blue],
            },
        ],
    };

    readonly RainbowLauncherHex? _launcher;

    // What has made it fire.
    readonly HashSet<Cause> _shots = [];

    public RainbowLauncherCellState(CellStateSetup setup)
        : base(setup)
    {
        Data.MaxRainbowShots = RainbowLauncherProperties.RainbowShots;
        if (!CanShowRainbow || !CanUseRainbow)
            return;
        Cost = Cost == Charged || (IsSingleShot && Cost > 0) ? Charged : Empty;
        _launcher = Show(IsNewRainbow ? new RainbowBoosterHex(Cost == Charged) : new RainbowLauncherHex(Cost == Charged));
        Cell.SetCellMeshState(!Data.HasNewRainbow(), animate: false, isNormalUnlock: false, isLocked: true);
        ShowNumber();
        if (IsNewRainbow && !Data.AnimationCompleted)
            _launcher.Arrive();
        Data.AnimationCompleted = true;
    }

    public override bool IsCellStateActivate => Cost == Charged;

    public override bool IsGlobalLocked => !CanUseRainbow;

    public override bool IsGeneratorHelperState => CanUseRainbow;

    public override bool CanUsePowerUp => CanUseRainbow;

    bool CanUseRainbow => Data.GetRainbowState() != RainbowState.Finite || Data.GetRemainingHits() > 0;

    bool IsSingleShot =>
        RainbowLauncherProperties.IsSingleShotAlways || (RainbowLauncherProperties.IsSingleShotStart && !Data.SingleShotStartCompleted);

    bool CanShowRainbow => Grid.IsTutorial || !Data.HasNewRainbow() || RainbowLauncherProperties.IsNewRainbowLauncherActive;

    bool IsNewRainbow => !Grid.IsTutorial && Data.HasNewRainbow() && RainbowLauncherProperties.IsNewRainbowLauncherActive;

    public override void PostInit()
    {
        if (_launcher is null)
            BecomeDead();
        else if (Data.MergeCounts > 0)
            Queue(MergeDecision(_launcher));
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => Trigger();

    public override void PowerUpUsed() => Trigger();

    // What launchers clear, and the machines that this sets off, charge and fire others, but none twice for one cause: those that stand
    // together would go on for ever.
    void Trigger()
    {
        if (_launcher is null || !CanUseRainbow || (Cost == Charged || Data.MergeCounts > 0) && !_shots.Add(Cause))
            return;
        if (Data.MergeCounts++ == 0)
            Queue(MergeDecision(_launcher));
    }

    public override void BoardKept(CellData data, BoardStateInfo board)
    {
        if (!CanUseRainbow)
            (data.State, data.Cost, data.AdditionalParam) = (CellState.Dead, 0, "{}");
    }

    // Each clear charges it or fires it, one after the other.
    IEnumerator<Wait> MergeDecision(RainbowLauncherHex launcher)
    {
        // Who is quick clears something beside it before it has arrived.
        yield return Wait.Until(() => launcher.IsHere);
        while (Data.MergeCounts > 0 && CanUseRainbow)
        {
            // What is cleared in this frame leaves its cell first.
            yield return Wait.Frame;
            Data.MergeCounts--;
            if (Cost == Charged)
                yield return Wait.For(Fire(launcher));
            else
            {
                Cost = Charged;
                yield return Wait.For(launcher.Activate());
            }
        }
        if (CanUseRainbow)
            yield break;
        yield return Wait.For(launcher.Leave());
        BecomeDead();
    }

    IEnumerator<Wait> Fire(RainbowLauncherHex launcher)
    {
        Cost = Empty;
        var target = RainbowLauncherTarget.GetCellForRainbowLauncher(Cell, ColorsInPlay, out var suggestedHex);
        var rainbow = target is null ? null : GenerateBlocks(target, suggestedHex);
        Data.SingleShotStartCompleted = true;
        if (IsSingleShot && CanUseRainbow)
            Cost = Charged;
        if (rainbow is null)
            yield return Wait.For(launcher.Cough());
        else
        {
            ShowNumber();
            yield return Wait.For(launcher.Shoot());
            yield return Wait.Until(() => !rainbow.IsThere() && !target!.IsMergeAble(TessaSortMerge.MergeTarget));
        }
        if (Cost == Charged)
            yield return Wait.For(launcher.Activate());
    }

    // They belong to the stack at once, however long they are seen to fly.
    RainbowLauncherBlocks GenerateBlocks(Cell target, HexType suggestedHex)
    {
        var type =
            target.TopType != HexType.None ? target.TopType
            : suggestedHex != HexType.None ? suggestedHex
            : HexTypes.TypeFromInt(RandomColor());
        if (Data.HasNewRainbow())
            Data.CurrentRainbowShots++;
        if (!Grid.IsTutorial)
        {
            Cell.Content.RainbowLauncherUsedInLevel.ApplyChange(1);
            Cell.Content.LifetimeRainbowLauncherUsed.ApplyChange(1);
        }
        return target.Add(new RainbowLauncherBlocks(target, type, Cell, Cause));
    }

    void ShowNumber()
    {
        if (_launcher is RainbowBoosterHex booster && Data.GetRainbowState() == RainbowState.Finite)
            booster.SetCountNumber(Data.GetRemainingHits());
    }

    void BecomeDead()
    {
        Cell.SetCellDataCurrentState(0, CellState.Dead, HexType.None, 0, "{}");
        Cell.StateReAssign();
    }
}
