using System.Numerics;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Board;

/// <summary>What boosters and special things do to a cell, and how it answers the finger.</summary>
public sealed partial class Cell
{
    bool _isHighlighted;
    CellLook? _lookBefore;

    /// <summary>Clears the whole stack, as a hammer does.</summary>
    public void PowerupRemove(bool updateGoal)
    {
        if (Blocks.Count == 0 || TopType == HexType.Car)
            return;
        ClearStack(updateGoal);
        Content.ReValidateSorting.Invoke();
    }

    /// <summary>A booster hits the special thing on the cell; the board is looked at again when the dust has settled.</summary>
    public void PowerUpDecrementCost(float delay)
    {
        HitState(PowerUpType.Hammer, new());
        this.After(delay, Content.ReValidateSorting.Invoke);
    }

    /// <summary>A hit lands on the cell, whatever is on it.</summary>
    /// <param name="cause">None for a hit that nothing else has led to.</param>
    public void PowerUpUsed(PowerUpType type, bool updateGoal, Cause? cause = null)
    {
        if (Blocks.Count > 0 && (State == CellState.Open || IsLowerLayerState))
        {
            if (TopType == HexType.Car)
                return;
            ClearStack(updateGoal);
            Content.ReValidateSorting.Invoke();
        }
        else if (IsTemporaryBlocker || IsGeneratorState || IsGeneratorHelperState || IsMovingHelperState)
            HitState(type, cause ?? new());
        if (IsLowerLayerState)
            DecrementCost(1, updateGoal: true);
        this.After(1.2f, Content.ReValidateSorting.Invoke);
    }

    /// <inheritdoc cref="PowerUpUsed"/>
    public void DamageCell(bool updateGoal, Cause? cause = null) => PowerUpUsed(PowerUpType.Default, updateGoal, cause);

    public bool CanUsePowerUpOfType(PowerUpType type) =>
        Properties.IsChoosyAboutHits ? Thing is { } asked && asked.CanUsePowerUpOfType(type)
        : type == PowerUpType.FireCracker ? Thing is null or { CanUseFireCracker: true }
        : Thing?.CanUsePowerUp ?? !IsTemporaryLocked;

    public Vector3 GetHammerSpawnPosition() => Thing?.GetHammerSpawnPosition(WorldPosition) ?? WorldPosition;

    /// <summary>Takes every tile of a colour out of the stack, wherever it lies, for the vacuum to fly away.</summary>
    public List<Block> BringAllBlocksOfTopAbove(HexType type)
    {
        var taken = type == HexType.Car ? [] : Blocks.FindAll(block => block.HexType == type);
        if (taken.Count == 0)
            return taken;
        Blocks.RemoveAll(taken.Contains);
        Distribute();
        _grassHex?.OnBlocksUpdated(Blocks, 0.4f);
        _number.Show();
        return taken;
    }

    /// <summary>Lets the tiles sink onto each other after some were taken out.</summary>
    public void ReDistribute()
    {
        if (!(State == CellState.Open || IsLowerLayerState) || Blocks.Count == 0 || TopType == HexType.Car)
            return;
        for (int i = 0; i < Blocks.Count; i++)
        {
            Blocks[i].MoveTo(new(0, (i + 1) * Block.YDelta, 0), 0.2f);
            Blocks[i].Angles = default;
        }
        Distribute();
    }

    public List<Block> GenerateNewBlocks(int count, HexType type, bool isShown)
    {
        var made = new List<Block>();
        for (int i = 0; i < count; i++)
        {
            var block = MakeBlock(type);
            block.Visible = isShown;
            made.Add(block);
        }
        AddBlocks(made, animate: false);
        return made;
    }

    public void BlocksVisibility(bool isShown)
    {
        BlocksVisible = isShown;
        for (int i = 0; i < Blocks.Count; i++)
        {
            if (isShown)
                Blocks[i].Show(i + 1);
            else
                Blocks[i].Hide();
        }
    }

    /// <summary>Removes the lowest tile of a colour from the stack and from the world.</summary>
    public void RemoveBlockType(HexType type)
    {
        if (Blocks.Find(block => block.HexType == type) is not { } found)
            return;
        Blocks.Remove(found);
        found.Destroy();
        if (Blocks.Count == 0)
            RemoveBlocks([]);
        else
            Distribute();
    }

    public void Tapped() => Ask(static thing => thing.Tapped());

    /// <summary>A stack is held over the cell.</summary>
    public void EnableHighlight() => Highlight(true);

    public void DisableHighlight() => Highlight(false);

    /// <summary>A booster may be used here.</summary>
    public bool IsTarget
    {
        get => _lookBefore is not null;
        set
        {
            if (value == IsTarget)
                return;
            (_lookBefore, _base.Look) = value ? (_base.Look, CellLook.Target) : ((CellLook?)null, _lookBefore!.Value);
        }
    }

    public void NeighbourHighlighted((int Row, int Col) index, bool isOn)
    {
        Ask(thing => thing.NeighborHighlighted(index, isOn));
        if (!isOn)
            _hintGlow.Hide();
        else if (TopType == HexType.Car)
            Blocks[^1].Notice();
    }

    public void NeighbourCellMerged(Cell cell, HexType type, int count, Cause? cause = null)
    {
        Ask(thing =>
        {
            thing.Cause = cause ?? new();
            thing.NeighbourCellMerged(cell, type, count);
        });
        _hintGlow.Hide();
    }

    /// <summary>Glows: a stack that is put beside it would clear it.</summary>
    public void PlayMergeableAnimation()
    {
        _hintGlow.Show(TopType);
        Grid.PossibleMerges?.Create(ToWorld(new(0, (Blocks.Count + 1) * Block.YDelta, 0)), TopType);
    }

    /// <summary>The board has been turned; what must be read stays upright.</summary>
    public void OnRotationUpdate()
    {
        ACellStateObject?.RotationBasedOnBoard();
        _grassHex?.OnRotationUpdate();
        foreach (var block in Blocks)
            block.OnRotationUpdate();
    }

    public bool IsNeighbour(Cell? cell) => cell is not null && Neighbours.Contains(cell);

    /// <summary>The top run leaves the stack; its tiles remain in the world.</summary>
    public void RemoveTopBlocks() => RemoveBlocks(TopTypeBlocks ?? []);

    public void SetBlockState(bool isShown)
    {
        foreach (var block in Blocks)
            block.Visible = isShown;
    }

    void Highlight(bool isOn)
    {
        // What was lit goes dark, even if something else is there by now.
        if (isOn ? !IsPlaceAbleState : !_isHighlighted)
            return;
        _isHighlighted = isOn;
        _grassHex?.SetGrassHighlightState(isOn);
        if (!IsTarget && (isOn || _base.Look == CellLook.Highlighted))
            _base.Look = isOn ? CellLook.Highlighted : CellLook.Unlocked;
        foreach (var neighbour in Neighbours)
            neighbour.NeighbourHighlighted(Index, isOn);
    }

    void HitState(PowerUpType type, Cause cause)
    {
        if (!Grid.IsTutorial)
            PowerUpApplied.Tell(listener => listener(this));
        AskAll(thing => thing.PowerUpApplied(this));
        // The hit may put something else on the cell, which it does not reach.
        Ask(thing =>
        {
            thing.Cause = cause;
            thing.PowerUpUsed();
            thing.PowerUpUsedOfType(type);
        });
    }

    // All tiles count as the colour of the top one.
    void ClearStack(bool updateGoal)
    {
        var type = TopType;
        int count = Blocks.Count;
        Ask(thing => thing.CellMerged(this, type, count));
        Blocks.Reverse();
        Shrink([.. Blocks]);
        if (!updateGoal)
            return;
        Grid.GoalTracker.HexMerged(count, type);
        TellMerged(null, type, count);
        FlyToGoal(type);
    }
}
