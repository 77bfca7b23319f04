using System.Text.Json.Serialization;

namespace TessaSort.Economy;

/// <summary>What players were promised and have not been given, as it is kept.</summary>
public sealed class PendingRewards
{
    public List<FeatureRewards> Items = [];

    /// <summary>What waits for all devices: what either has let wait, without what either has paid.</summary>
    public static PendingRewards Join(PendingRewards before, PendingRewards here, PendingRewards there)
    {
        var names = TessaSort.Join.Unite(Names(before), Names(here), Names(there));
        return new() { Items = [.. there.Items.Concat(here.Items).DistinctBy(NameOf).Where(entry => names.Contains(NameOf(entry)))] };

        static (Feature, string) NameOf(FeatureRewards entry) => (entry.Feature, entry.Name);
        static (Feature, string)[] Names(PendingRewards all) => [.. all.Items.Select(NameOf)];
    }

    /// <param name="name">What it is for: see <see cref="FeatureRewards.Name"/>.</param>
    public void Add(Feature feature, IEnumerable<RewardData> rewards, string name = "")
    {
        var entry = Items.Find(entry => entry is { Waits: false } && entry.Feature == feature && entry.Name == name);
        entry ??= new() { Feature = feature, Name = name };
        entry.Items.AddRange(rewards);
        if (entry.Items.Count > 0 && !Items.Contains(entry))
            Items.Add(entry);
    }

    /// <summary>Takes one promise out; of two that are alike the other stays.</summary>
    /// <param name="name">Null takes any.</param>
    /// <returns>What it was promised for; null when there is none.</returns>
    public string? Take(Feature feature, RewardData reward, string? name = null)
    {
        var entry = Items.Find(entry => entry.Feature == feature && (name ?? entry.Name) == entry.Name && entry.Items.Contains(reward));
        if (entry is null)
            return null;
        entry.Items.Remove(reward);
        if (entry.Items.Count == 0)
            Items.Remove(entry);
        return entry.Name;
    }
}

public sealed class FeatureRewards
{
    [JsonConverter(typeof(JsonStringEnumConverter<Feature>))]
    public Feature Feature;

    public List<RewardData> Items = [];

    /// <summary>What it is for, the same on all devices: see <see cref="RewardOptions.Steps"/>. Empty where that cannot happen twice.</summary>
    public string Name = "";

    /// <summary>Nobody could give it when the player last asked. It goes with him to his other devices.</summary>
    public bool Waits;
}
