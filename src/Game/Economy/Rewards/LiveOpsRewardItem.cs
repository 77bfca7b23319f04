namespace TessaSort.Economy;

/// <summary>One reward of a document.</summary>
public readonly record struct LiveOpsRewardItem(LiveOpsRewardType Type, int Amount);
