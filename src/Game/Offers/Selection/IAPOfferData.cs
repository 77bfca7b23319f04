using System.Text.Json.Serialization;
using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>A step of an offer.</summary>
public record IAPOfferData : StoreItemData
{
    public string Header = "";
    public string Description = "";

    /// <summary>In seconds; 0 without end.</summary>
    public int Duration;
    public int AllowedPurchaseCount;
    public bool ShowInShop = true;
    public bool ShowOnMainMenu = true;

    /// <summary>What is sold, in an offer that runs. A step that is free, or costs a film, has none.</summary>
    [JsonIgnore]
    public TessaIAPItem? IAPItem;

    /// <summary>What the player gets in a step that is free, or costs a film.</summary>
    [JsonIgnore]
    public IReadOnlyList<IAPReward> Gift = [];

    /// <summary>What he gets in it, paid for or not.</summary>
    public IReadOnlyList<IAPReward> GetRewards() => IAPItem?.Rewards ?? Gift;
}
