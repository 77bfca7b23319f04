using TessaSort.App;
using TessaSort.Social;

namespace TessaSort.Collections;

/// <summary>Which album there is, and when.</summary>
public sealed class CollectionRemoteData : FirebaseJsonData
{
    public bool IsFeatureEnabled;

    /// <summary>By the game's clock.</summary>
    public int StartTimeEpoch;

    /// <summary>In seconds.</summary>
    public int Duration;

    /// <summary>After its time there is as much again: whoever has not filled the album goes on, and whoever has done all he could begins anew.</summary>
    public bool Repeats;
    public CollectionType Type;
    public CollectionTierData? Tier1Data;

    /// <summary>For players who fill the album for the second time, if it brings them something else.</summary>
    public CollectionTierData? Tier2Data;

    /// <summary>Who must not give card packs.</summary>
    public List<string> FeaturesToDisableCardPacks = [];
}
