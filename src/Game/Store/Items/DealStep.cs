namespace TessaSort.Store;

/// <summary>Where the player is in a deal that goes on with something else each time he has taken a thing.</summary>
/// <param name="Index">Which of several deals it is. Its card stays the same, whatever lies there.</param>
/// <param name="Left">How many things there are still to be had.</param>
public sealed record DealStep(int Index, int Left);
