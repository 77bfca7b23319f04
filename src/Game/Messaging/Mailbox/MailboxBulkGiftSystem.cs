using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Storage;

namespace TessaSort.Messaging;

/// <summary>Gifts for all players of some kind, such as those who have reached a level. Each player gets each of them once, on all his devices.</summary>
public sealed class MailboxBulkGiftSystem(AppContent app, IRewardManager rewards)
{
    public MailboxBulkGiftConfig MailboxBulkGiftConfig { get; } = new();

    public DBString MailboxClaimedBulkGiftIds { get; } =
        new("MailboxClaimedBulkGiftIds", DBCollection.UserState)
        {
            Join = Join.Of<GiftIds>(static (_, here, there) => new() { Ids = [.. there.Ids.Union(here.Ids)] }),
        };

    public bool IsEnabled => Data.IsEnabled && HasValidLevel(Data);

    MailboxBulkGiftData Data => MailboxBulkGiftConfig.Data;

    /// <summary>Those that he can have now, in the order of the document.</summary>
    public IReadOnlyList<MailboxGift> GetBulkGifts()
    {
        if (!IsEnabled)
            return [];
        var claimed = GetClaimedIds();
        return [.. Data.Gifts.Where(gift => !claimed.Contains(gift.TimeStamp) && IsValidGift(gift)).Select(Read).OfType<MailboxGift>()];
    }

    /// <inheritdoc cref="MailboxGiftSystem.GiftClaimed"/>
    public bool GiftClaimed(MailboxGift gift, RewardOptions show)
    {
        if (GetBulkGifts().All(waiting => waiting.TimeStamp != gift.TimeStamp))
            return false;
        Keep([gift.TimeStamp]);
        show = show with { Feature = Feature.Mailbox, Rewards = gift.Rewards, Placement = "bulk_gift_rewards" };
        rewards.GiveReward(show.For("bulk", gift.TimeStamp));
        return true;
    }

    /// <summary>For developers: all are new again.</summary>
    public void UnClaimAllBulkGifts() => MailboxClaimedBulkGiftIds.SetValue("");

    bool HasValidLevel(MailboxBulkGiftData data) => app.Level >= data.MinLevel && (data.MaxLevel == 0 || app.Level <= data.MaxLevel);

    bool IsValidGift(MailboxBulkGiftInfo gift) =>
        !gift.Status
        && MailboxRules.IsValidPlatform(gift.Platform)
        && app.Level >= gift.MinRequiredLevel
        && (string.IsNullOrWhiteSpace(gift.RequiredAppVersion) || MailboxRules.Compare(gift.RequiredAppVersion) >= 0)
        && app.TotalIAPRevenue >= gift.MinLifetimeSpend
        && (gift.ExpiryTime < 1 || gift.ExpiryTime > ServerTime.NowEpoch);

    MailboxGift? Read(MailboxBulkGiftInfo gift)
    {
        // What an event would bring now is lost on nobody: the others are given without it.
        var given = MailboxReward.GetIAPRewards(gift.Rewards, rewards).Where(reward => rewards.CanGive(reward, Feature.Mailbox)).ToArray();
        var language = app.LocalizationSystem.CurrentLanguage;
        return given.Length == 0
            ? null
            : new(
                gift.TimeStamp,
                gift.Read(nameof(gift.Title), gift.Title, language),
                gift.Read(nameof(gift.Description), gift.Description, language),
                given
            )
            {
                ExpiryTime = Math.Max(0, gift.ExpiryTime),
            };
    }

    // Where nobody can read any more what he has claimed, it may have been all that he could have had until now.
    HashSet<int> GetClaimedIds()
    {
        string text = MailboxClaimedBulkGiftIds;
        if (text.Length > 0 && !Json.TryRead<GiftIds>(text, out _))
        {
            _ = MailboxClaimedBulkGiftIds.Read<GiftIds>();
            MailboxClaimedBulkGiftIds.SetValue("");
            Keep(Data.Gifts.Where(IsValidGift).Select(static gift => gift.TimeStamp));
        }
        return [.. MailboxClaimedBulkGiftIds.Read<GiftIds>().Ids];
    }

    void Keep(IEnumerable<int> ids) => MailboxClaimedBulkGiftIds.Change<GiftIds>(claimed => claimed.Ids = [.. claimed.Ids.Union(ids)]);

    sealed class GiftIds
    {
        public List<int> Ids = [];
    }
}
