using TessaSort.Economy;

namespace TessaSort.Messaging;

/// <summary>A gift that waits for the player, as he sees it.</summary>
/// <param name="TimeStamp">Its number; for his own ones also when they came, in seconds since 1970.</param>
public sealed record MailboxGift(int TimeStamp, string Title, string Description, IReadOnlyList<IAPReward> Rewards)
{
    /// <summary>In seconds since 1970; below 1 it stays.</summary>
    public int ExpiryTime { get; init; }

    /// <summary>It came for him alone, and he sees when.</summary>
    public bool IsPersonal { get; init; }
}
