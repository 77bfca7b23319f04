namespace TessaSort.Level;

/// <summary>What one use of the vacuum has taken, for the reports.</summary>
public readonly record struct VacuumUsageBreakdownData(
    int BoardTilesCollected,
    int BoardCellsEffected,
    int TrayTilesCollected,
    int TrayTilesEffected
);
