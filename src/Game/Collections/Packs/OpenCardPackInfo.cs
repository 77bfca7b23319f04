namespace TessaSort.Collections;

/// <summary>What was in a pack.</summary>
/// <param name="Cards">In the order in which they were drawn.</param>
/// <param name="OldCards">Those that the player had already.</param>
/// <param name="SetsCompleted">What they have made whole.</param>
/// <param name="StarsEarned">For those that he had already.</param>
public sealed record OpenCardPackInfo(
    CardPackType Type,
    IReadOnlyList<CardData> Cards,
    IReadOnlyList<CardData> OldCards,
    IReadOnlyList<SetData> SetsCompleted,
    int StarsEarned
)
{
    public IEnumerable<CardData> NewCards => Cards.Except(OldCards);
}
