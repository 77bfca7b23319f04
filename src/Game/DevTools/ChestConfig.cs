using TessaSort.Economy;

namespace TessaSort.DevTools;

/// <summary>A chest as the simulator opens it: its first reward says which cards are in it.</summary>
public sealed record ChestConfig(string Name, params IReadOnlyList<IAPReward> Rewards);
