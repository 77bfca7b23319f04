using TessaSort.Engine.Pictures;
using static TessaSort.Economy.IAPRewardCategory;

namespace TessaSort.Economy;

/// <summary>Everything that players can be given, a line each.</summary>
public static class RewardTypes
{
    public static readonly IAPRewardType Coins = new("Coins", IAPRewardCategory.Coins, new Engine.Pictures.Coin());
    public static readonly IAPRewardType Hammer = new("Hammer", Boosters, new Art("hammer"));
    public static readonly IAPRewardType Replace = new("Replace", Boosters, new Art("swap"));
    public static readonly IAPRewardType Shuffle = new("Shuffle", Boosters, new Art("shuffle"));
    public static readonly IAPRewardType Vacuum = new("Vacuum", Boosters, new Art("vacuum"));
    public static readonly IAPRewardType TimedHammer = new("TimedHammer", Boosters, new Art("hammer"), IsTimeBasedReward: true);
    public static readonly IAPRewardType TimedReplace = new("TimedReplace", Boosters, new Art("swap"), IsTimeBasedReward: true);
    public static readonly IAPRewardType TimedShuffle = new("TimedShuffle", Boosters, new Art("shuffle"), IsTimeBasedReward: true);

    /// <summary>All of them, up to the most there can be.</summary>
    public static readonly IAPRewardType Lives = new("Lives", Others, new Art("heart"));

    /// <summary>So many of them.</summary>
    public static readonly IAPRewardType WalletLives = new("WalletLives", Others, new Art("heart"));
    public static readonly IAPRewardType InfiniteLives = new("InfiniteLives", Others, new Art("heart"), IsTimeBasedReward: true);
    public static readonly IAPRewardType RemoveAds = new("RemoveAds", Others, new Art("video"));
    public static readonly IAPRewardType NoAdsBooster = new("NoAdsBooster", Others, new Art("video"), IsTimeBasedReward: true);
    public static readonly IAPRewardType TwoCardsPack = new("IAPRewardType_TwoCardsPack", CardPacks, new Art("stack"));
    public static readonly IAPRewardType ThreeCardsPack = new("IAPRewardType_ThreeCardsPack", CardPacks, new Art("stack"));
    public static readonly IAPRewardType FourCardsPack = new("IAPRewardType_FourCardsPack", CardPacks, new Art("stack"));
    public static readonly IAPRewardType SixCardsPack = new("IAPRewardType_SixCardsPack", CardPacks, new Art("stack"));
    public static readonly IAPRewardType UniqueSixCardsPack = new("IAPRewardType_UniqueSixCardsPack", CardPacks, new Art("stack"));
    public static readonly IAPRewardType MysterySixCardsPack = new("IAPRewardType_MysterySixCardsPack", CardPacks, new Art("stack"));

    static readonly Dictionary<string, IAPRewardType> ByName = new(StringComparer.OrdinalIgnoreCase);

    static RewardTypes()
    {
        foreach (var field in typeof(RewardTypes).GetFields())
            if (field.GetValue(null) is IAPRewardType type)
                ByName.Add(type.Name, type);
    }

    public static IReadOnlyCollection<IAPRewardType> All => ByName.Values;

    public static IAPRewardType? Find(string? name) => name is null ? null : ByName.GetValueOrDefault(name);
}
