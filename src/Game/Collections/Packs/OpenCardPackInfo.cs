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
    /// <summary>It came in the place of another.</summary>
    public bool IsSwapped { get; init; }

    /// <summary>It stands for several.</summary>
    public bool IsJoined { get; init; }

    public IEnumerable<CardData> NewCards => Cards.Except(OldCards);

    /// <summary>Several as one, with the best of what was new in them.</summary>
    public static OpenCardPackInfo Join(IReadOnlyList<OpenCardPackInfo> packs)
    {
        var (first, fresh) = (packs[0], packs.SelectMany(static pack => pack.NewCards).ToArray());
        return new(
            first.Type,
            fresh.Length == 0 ? first.Cards : [.. fresh.OrderByDescending(static card => card.ProbStars).Take(CardPackType.Six.SizeOf())],
            fresh.Length == 0 ? first.OldCards : [],
            [.. packs.SelectMany(static pack => pack.SetsCompleted)],
            packs.Sum(static pack => pack.StarsEarned)
        )
        {
            IsJoined = true,
        };
    }
}
