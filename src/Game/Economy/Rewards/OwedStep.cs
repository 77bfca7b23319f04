namespace TessaSort.Economy;

/// <summary>Something that the player has won in a run of an event, by the event's own name for it.</summary>
public sealed record OwedStep(string Name, IReadOnlyList<IAPReward> Rewards);
