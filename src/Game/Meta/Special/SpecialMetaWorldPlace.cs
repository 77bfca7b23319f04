namespace TessaSort.Meta;

/// <summary>Where an event's island stands in the player's row, and what its objects cost him.</summary>
public sealed record SpecialMetaWorldPlace(int Index, IReadOnlyList<int> ObjectCosts);
