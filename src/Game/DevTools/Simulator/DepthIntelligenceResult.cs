using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>Stacks and their places, one after the other.</summary>
/// <param name="Trays">Which stack of those that are left then.</param>
/// <param name="Value">What they bring together, and how much room there is in the end.</param>
sealed record DepthIntelligenceResult(List<int> Trays, List<(int Row, int Col)> Indices, SortDataValue Value);
