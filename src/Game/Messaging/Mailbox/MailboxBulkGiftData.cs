using TessaSort.App;

namespace TessaSort.Messaging;

/// <summary>Gifts for many players at once, as the document <c>MailboxBulkGiftConfig</c> has them.</summary>
public sealed class MailboxBulkGiftData : FirebaseJsonData
{
    public List<object?> GiftsList = [];

    public IReadOnlyList<MailboxBulkGiftInfo> Gifts => field ??= Letter.ReadAll<MailboxBulkGiftInfo>(GiftsList);
}

public sealed class MailboxBulkGiftInfo : Letter
{
    /// <summary>Its number. Who has claimed it once never gets another gift with the same one.</summary>
    public int TimeStamp;
    public bool Status;
    public List<MailboxReward> Rewards = [];

    /// <summary>In seconds since 1970; below 1 it stays.</summary>
    public int ExpiryTime;

    /// <summary>As in "1.2"; without one it is for all.</summary>
    public string RequiredAppVersion = "";
    public Platform Platform;
    public int MinRequiredLevel;

    /// <summary>In dollars.</summary>
    public float MinLifetimeSpend;
}

public sealed class MailboxBulkGiftConfig()
    : FirebaseJsonRemoteConfig<MailboxBulkGiftData>(new("MailboxBulkGiftConfig", DBCollection.RemoteConfig));
