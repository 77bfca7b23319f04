using System.Text.Json.Serialization;

namespace TessaSort.Economy;

/// <summary>What players were promised and have not been given, as it is kept.</summary>
public sealed class PendingRewards
{
    public List<FeatureRewards> Items = [];

    /// <summary>What either device has promised since both knew the same is owed, and what either has paid is not.</summary>
    public static PendingRewards Both(PendingRewards? before, PendingRewards here, PendingRewards there)
    {
        foreach (var entry in here.Items)
            there.Add(entry.Feature, entry.Items);
        foreach (var entry in before?.Items ?? [])
        foreach (var reward in entry.Items)
            there.Remove(entry.Feature, reward);
        return there;
    }

    public void Add(Feature feature, IEnumerable<RewardData> rewards)
    {
        var entry = Items.Find(entry => entry.Feature == feature) ?? new() { Feature = feature };
        entry.Items.AddRange(rewards);
        if (entry.Items.Count > 0 && !Items.Contains(entry))
            Items.Add(entry);
    }

    /// <summary>Takes one promise out; of two that are alike the other stays.</summary>
    public bool Remove(Feature feature, RewardData reward)
    {
        if (Items.Find(entry => entry.Feature == feature && entry.Items.Contains(reward)) is not { } entry)
            return false;
        entry.Items.Remove(reward);
        if (entry.Items.Count == 0)
            Items.Remove(entry);
        return true;
    }
}

public sealed class FeatureRewards
{
    [JsonConverter(typeof(JsonStringEnumConverter<Feature>))]
    public Feature Feature;

    public List<RewardData> Items = [];
}
