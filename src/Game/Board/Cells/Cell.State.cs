using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>What stands or lies on the cell, how it changes, and the record that keeps step with it.</summary>
public sealed partial class Cell
{
    GrassHex? _grassHex;

    public void SetState(CellState state)
    {
        var before = State;
        bool isPaid = Cost < 1 && IsCostState(state);
        bool isMelted = state == CellState.Ice && Blocks.Count == 0;
        State = isPaid || isMelted ? CellState.Open : state;
        if (State == CellState.Open)
            Open(before);
        switch (State)
        {
            case CellState.Grass:
                if (_grassHex is { } grass)
                    grass.SetState(this);
                else
                    LayGrass(Cost);
                _base.Look = CellLook.Unlocked;
                break;
            case CellState.Dead:
                _base.Visible = false;
                break;
        }
        if (before == CellState.Cost && State == CellState.Open && !Grid.IsTutorial)
            WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.UnlockLockedSlots, WeeklyQuestMissionSubType.None, 1);
    }

    /// <summary>Works some of the cost off, and opens the cell when none is left.</summary>
    public void DecrementCost(int count, bool updateGoal)
    {
        var before = State;
        Cost -= count;
        SetState(before);
        if (updateGoal && State != before)
            Grid.GoalTracker.CellStateChanged(before);
    }

    /// <summary>Puts something else on the cell while the board is played.</summary>
    public void StateReAssign(CellState state)
    {
        State = state;
        ReplaceState();
        Settle();
    }

    /// <summary>Puts the thing of the cell's record on it. It may take over a view that flew or drove here.</summary>
    public void StateReAssign(Node? view = null)
    {
        UpdateCellFromCellData();
        ReplaceState(view);
        Settle();
    }

    public void UpdateCellFromCellData()
    {
        State = CellData.State;
        (Cost, RequiredType, ParamOne, AdditionalParam) = (
            CellData.Cost,
            CellData.RequiredType,
            CellData.Probability,
            CellData.AdditionalParam
        );
    }

    /// <summary>Seeds have landed: the grass that the cell now has comes up, also around the feet of what stands on it.</summary>
    public void EnableGrass()
    {
        if (_grassHex is not null || !(State == CellState.Grass || HasGrassBeneath))
            return;
        LayGrass(State == CellState.Grass ? Cost : CellData.NextCost);
        _grassHex?.Grow();
        _number.Show();
    }

    /// <summary>Makes the cell anew from a record, with all that is on it. What comes to light with it may be a part of the same thing.</summary>
    public void ReInit(CellData data)
    {
        Init(data);
        this.After(0, PostInit);
    }

    /// <summary>What came to light springs up out of the ground, be it a stack or a toy.</summary>
    public void SpringUp()
    {
        const float time = 0.4f;
        LockCellForSeconds(time);
        Scale = new(1, 0.05f, 1);
        this.ScaleTo(1, time).Eased(Ease.OutBack).OnComplete(Content.ReValidateSorting.Invoke);
    }

    public void ChangeCellDataToNextState() => CellData.BecomeNext();

    /// <summary>What was to come next stays.</summary>
    public void ChangeCellDataToOpenState() => SetCellDataCurrentState(0, CellState.Open, HexType.None, 0, "{}");

    public void SetCellDataCurrentState(int cost, CellState state, HexType requiredType, int paramOne, string additionalParam)
    {
        var data = CellData;
        (data.Cost, data.State, data.RequiredType, data.Probability) = (cost, state, requiredType, paramOne);
        data.AdditionalParam = additionalParam;
    }

    /// <summary>The same, and what the cell is now comes back after it.</summary>
    public void UpdateCellDataCurrentState(int cost, CellState state, HexType requiredType, int paramOne, string additionalParam)
    {
        SetCellDataNextState(Cost, State, RequiredType, ParamOne, AdditionalParam);
        SetCellDataCurrentState(cost, state, requiredType, paramOne, additionalParam);
    }

    public void SetCellDataNextState(int cost, CellState state, HexType requiredType, int paramOne, string additionalParam)
    {
        var data = CellData;
        (data.NextCost, data.NextState, data.NextRequiredType, data.NextParamOne) = (cost, state, requiredType, paramOne);
        data.NextAdditionalParam = additionalParam;
    }

    public void SetCellMeshState(bool isShown, bool animate, bool isNormalUnlock, bool isLocked)
    {
        _base.Look = isLocked ? CellLook.Locked : CellLook.Unlocked;
        _base.Visible = isShown;
        if (isShown && animate)
            _base.PlayUnlock(isNormalUnlock);
    }

    // What stands on it leaves it behind.
    bool HasGrassBeneath => CanHaveLowerLayerState && CellData is { NextState: CellState.Grass, NextCost: > 0 };

    static bool IsCostState(CellState state) =>
        state
            is CellState.Cost
                or CellState.Wood
                or CellState.Ice
                or CellState.Hole
                or CellState.Grass
                or CellState.LockHighRise
                or CellState.BirdNest;

    void Open(CellState before)
    {
        _number.Show();
        if (before == CellState.Grass && _grassHex is { } grass)
        {
            grass.Animate(TopTypeBlocks is { } run ? Blocks.Count(block => block.HexType == run[0].HexType) : 0);
            _grassHex = null;
        }
        else if (before == CellState.Grass)
            // Its seeds are still in the air, and nothing will fly from here when it has been counted.
            this.After(0, () => TellGoalView(LevelGoalType.Grass));
        else if (before == CellState.RV)
        {
            _base.PlayUnlock(isNormal: false);
            this.After(0.8f, Content.GameplaySounds.PlayTileUnlockSound);
            if (!Grid.IsTutorial)
                WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.UseFeature, WeeklyQuestMissionSubType.ExtraSlot, 1);
        }
        _base.Look = CellLook.Unlocked;
        _base.Visible = true;
    }

    // The new thing joins a board that already stands.
    void Settle()
    {
        PostInit();
        ACellStateObject?.RotationBasedOnBoard();
        _number.Show();
    }

    void ReplaceState(Node? view = null)
    {
        DropState();
        (_base.Look, _base.Visible) = (CellLook.Unlocked, true);
        // What costs nothing could never be opened.
        if (Cost < 1 && State is CellState.Cost or CellState.Wood or CellState.Ice)
            State = CellState.Open;
        try
        {
            ACellStateObject = Content.CellStateFactory.GetCellStateObject(this, State, view);
        }
        catch (Exception exception) when (!Grid.IsResuming)
        {
            GoOnWithoutState(exception);
            return;
        }
        if (ACellStateObject is null)
            SetState(State);
        else if (_grassHex is null && HasGrassBeneath)
            LayGrass(CellData.NextCost);
    }

    void LayGrass(int cost)
    {
        _grassHex = Add(new GrassHex());
        _grassHex.GenerateGrass(Blocks, cost, this);
    }

    // What was to come after it is there at once. A kept board fails as a whole instead, for the level that it came from is still good.
    void GoOnWithoutState(Exception exception)
    {
        Log.Error("Board", $"The level goes on without the {State} at {Index}: {exception}");
        Grid.GoalTracker.GoOnWithout(State);
        foreach (
            var left in Children.Where(child => child is not (CellBase or HintGlowParticle or CellNumber or Block or GrassHex)).ToArray()
        )
            left.Destroy();
        ChangeCellDataToNextState();
        UpdateCellFromCellData();
        ReplaceState();
    }

    void DropState()
    {
        var old = ACellStateObject;
        ACellStateObject = null;
        try
        {
            old?.OnDestroy();
        }
        catch (Exception exception)
        {
            Log.Error("Board", exception);
        }
    }
}
