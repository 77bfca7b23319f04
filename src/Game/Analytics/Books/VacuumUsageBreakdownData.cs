namespace TessaSort.Analytics;

/// <summary>What one use of the vacuum has taken.</summary>
/// <param name="tray_tiles_effected">How many stacks of the tray had some.</param>
public readonly record struct VacuumUsageBreakdownData(
    int board_tiles_collected,
    int board_cells_effected,
    int tray_tiles_collected,
    int tray_tiles_effected
);
