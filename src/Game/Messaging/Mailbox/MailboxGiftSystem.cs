using System.Globalization;
using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Messaging;

/// <summary>
/// Gifts for this player alone, which somebody has put into his document in the cloud. One that is not written as it should be hides nothing
/// but itself. What an event would bring waits until that runs.
/// </summary>
public sealed class MailboxGiftSystem(UserGifts gifts, IRewardManager rewards)
{
    const string DESCRIPTION = "description";
    const string REWARDS = "rewards";
    const string STATUS = "status";
    const string TITLE = "title";
    const string KEY = "key";
    const string VALUE = "amount";

    /// <summary>Those that he has not claimed, the newest first.</summary>
    public IReadOnlyList<MailboxGift> GetRemoteGifts() =>
        [
            .. (gifts.GetGifts() ?? new Dictionary<string, object?>())
                .Select(entry => Read(entry.Key, entry.Value))
                .OfType<MailboxGift>()
                .OrderByDescending(static gift => gift.TimeStamp),
        ];

    /// <summary>Gives him what is in it, and both are kept together.</summary>
    /// <returns>False when it is not there any more.</returns>
    public bool GiftClaimed(MailboxGift gift, RewardOptions show)
    {
        if (GetRemoteGifts().All(waiting => waiting.TimeStamp != gift.TimeStamp))
            return false;
        gifts.ClaimGift(KeyOf(gift.TimeStamp));
        show = show with { Feature = Feature.Mailbox, Rewards = gift.Rewards, Placement = "gift_rewards" };
        rewards.GiveReward(show.For("gift", gift.TimeStamp));
        return true;
    }

    /// <summary>For developers: all are new again.</summary>
    public void UndoClaim()
    {
        foreach (string key in (gifts.GetGifts() ?? new Dictionary<string, object?>()).Keys.ToArray())
            gifts.DebugUndoClaim(key);
    }

    MailboxGift? Read(string key, object? entry)
    {
        if (
            !int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out int timeStamp)
            || KeyOf(timeStamp) != key
            || entry is not Dictionary<string, object?> fields
            || !fields.TryGetValue(TITLE, out object? title)
            || !fields.TryGetValue(DESCRIPTION, out object? description)
            || !fields.TryGetValue(STATUS, out object? status)
            || IsClaimed(status)
            || fields.GetValueOrDefault(REWARDS) is not List<object?> list
        )
            return null;
        var given = MailboxReward.GetIAPRewards(list.Select(ReadReward), rewards);
        return given.Count > 0 && IsTimeFor(given)
            ? new(timeStamp, title as string ?? "", description as string ?? "", given) { IsPersonal = true }
            : null;
    }

    // Whatever comes too early would be lost. Donuts and stickers never have the same day: of these two, the donuts decide.
    bool IsTimeFor(IReadOnlyList<IAPReward> given)
    {
        bool hasDonuts = given.Any(static reward => reward.RewardType == RewardTypes.Donuts);
        return given.All(reward => hasDonuts && reward.RewardType == RewardTypes.CardFlips || rewards.CanGive(reward, Feature.Mailbox));
    }

    static string KeyOf(int timeStamp) => timeStamp.ToString(CultureInfo.InvariantCulture);

    // Whoever writes gifts may do so by hand. What says neither yes nor no is not given away.
    static bool IsClaimed(object? status) =>
        status switch
        {
            null => false,
            string text => !bool.TryParse(text, out bool isClaimed) || isClaimed,
            long number => number != 0,
            _ => status is not false,
        };

    static MailboxReward ReadReward(object? reward) =>
        reward is Dictionary<string, object?> fields
        && fields.GetValueOrDefault(KEY) is string key
        && int.TryParse(
            Convert.ToString(fields.GetValueOrDefault(VALUE), CultureInfo.InvariantCulture),
            NumberStyles.AllowLeadingSign,
            CultureInfo.InvariantCulture,
            out int amount
        )
            ? new(key, amount)
            : default;
}
