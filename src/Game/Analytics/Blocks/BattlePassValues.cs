namespace TessaSort.Analytics;

/// <summary>The pass of the season.</summary>
public sealed class BattlePassValues
{
    /// <summary>"active", "gold_pass" or "ultimate_gold_pass" while there is one.</summary>
    public string Status { get; init; } = "inactive";

    public int BankFillPct { get; init; }

    public int Checkpoint { get; init; }
}
