namespace TessaSort.Economy;

/// <summary>
/// What the player was given lately, by what it was for. Two devices that know nothing of each other may both give him the same: then one of
/// the two is taken back.
/// </summary>
public sealed class GivenRewards
{
    // No device that was away longer than this many gifts is waited for.
    const int Most = 400;

    /// <summary>The oldest first.</summary>
    public List<GivenReward> Items = [];

    /// <summary>The names of what another device has given, until this one has heard of them.</summary>
    public List<string> Elsewhere = [];

    /// <summary>What was given on both, until it has been taken back once.</summary>
    public List<RewardData> Twice = [];

    public static GivenRewards Join(GivenRewards before, GivenRewards here, GivenRewards there)
    {
        var known = before.Items.Select(static gift => gift.Name).ToHashSet();
        var news = here.Items.Where(gift => !known.Contains(gift.Name)).ToDictionary(static gift => gift.Name);
        foreach (var gift in there.Items.Where(gift => !known.Contains(gift.Name)))
        {
            here.Elsewhere.Add(gift.Name);
            // Where they differ, he keeps the better one.
            if (news.Remove(gift.Name, out var same))
                here.Twice.AddRange(same.Worth < gift.Worth ? same.Rewards : gift.Rewards);
        }
        here.Items = [.. there.Items.Concat(news.Values).TakeLast(Most)];
        return here;
    }

    public bool Has(string name) => Items.Exists(gift => gift.Name == name);

    public IReadOnlyList<RewardData> RewardsOf(string name) => Items.Find(gift => gift.Name == name)?.Rewards ?? [];

    public void Add(string name, IEnumerable<RewardData> rewards)
    {
        var gift = Items.Find(gift => gift.Name == name) ?? new() { Name = name };
        gift.Rewards.AddRange(rewards);
        if (!Items.Contains(gift))
            Items.Add(gift);
        if (Items.Count > Most)
            Items.RemoveAt(0);
    }
}

public sealed class GivenReward
{
    const int WorthOfPack = 10_000;

    /// <summary>The feature, the run and the step, as in "Pinata/1785542400/3".</summary>
    public string Name = "";

    public List<RewardData> Rewards = [];

    // Cards stay in the album, and so coins for the same cards are what can be taken back.
    internal int Worth => Rewards.Sum(static reward => RewardTypes.Find(reward.Type) is { IsCardPack: true } ? WorthOfPack : reward.Amount);
}
