using System.Text.Json.Serialization;

namespace TessaSort.Economy;

/// <summary>From which level on there is a booster, and how the player gets more of it.</summary>
public sealed record BoosterEconomyInfo
{
    public int LevelToUnlock;

    [JsonConverter(typeof(CoinAmount))]
    public int CoinPrice;

    /// <summary>He is offered several at once.</summary>
    public bool PopupBundleEnabled;

    [JsonConverter(typeof(CoinAmount))]
    public int PopupBundleAmount;

    [JsonConverter(typeof(CoinAmount))]
    public int PopupBundlePrice;

    /// <summary>Who does not want to pay is asked whether he would rather see a film.</summary>
    public bool IsSeparateRVViewEnabled;

    /// <summary>Without a question: a tap buys one, or opens the store.</summary>
    public bool IsDirectCoinPurchaseEnabled;
    public bool IsDirectShopOpenEnabled;
    public bool IsRVEnabled;
    public bool IsCoinEnabled;

    /// <summary>So many films in a level; below 0 as many as he likes.</summary>
    public int MaxRVPerLevel = -1;

    public bool IsAnyRVOptionAvailable => IsRVEnabled || IsSeparateRVViewEnabled;
}
