namespace TessaSort.Quests;

/// <summary>One of the two rewards of a checkpoint: that for everybody, or that for who has a pass.</summary>
public readonly record struct BattlePassSlot(int CheckPoint, bool IsPaid)
{
    /// <summary>By it the season remembers that the player has taken it, and the reports know it.</summary>
    public string Name => IsPaid ? $"battle_pass_paid_{CheckPoint}" : $"battle_pass_{CheckPoint}";
}
