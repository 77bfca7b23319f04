namespace TessaSort.Economy;

/// <summary>A reward as documents and kept promises write it.</summary>
public readonly record struct RewardData(int Amount, string Type);
