namespace TessaSort.Events;

/// <summary>Somebody in the race, as the player sees him.</summary>
public sealed record RaceEventRankInfos
{
    public string Name { get; init; } = "";

    /// <summary>From 1 to 5.</summary>
    public int Rank { get; init; }
    public int Score { get; init; }

    /// <summary>How far he was when the player last looked.</summary>
    public int LastShownScore { get; init; }
    public int AvatarId { get; init; }
    public bool IsUser { get; init; }

    /// <summary>Where he came in; 0 while he drives.</summary>
    public int FinishedIndex { get; init; }
}
