/*
 * Holds the catalogue of rewards and finds them by name. Each reward is a static field with a
 * lambda for its portrait, which Seen or Timed makes. ByName starts with the extra names; once the
 * fields are set, the static constructor goes through the public ones by reflection, adds their
 * own names and fills All. Find and Knows then search ByName without regard to case. RewardName
 * builds its table with Find and reads names from JSON through both, so a name removed here can
 * break the reading there.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.IAPRewardCategory;

namespace TessaSort.Economy;

/// <summary>Everything that players can be given, a line each.</summary>
public static class RewardTypes
{
    /// <summary>
    /// Inside this class the bare word Coins means this field, so the category of that name has to
    /// be written out, unlike Boosters or Others.
    /// </summary>
    public static readonly IAPRewardType Coins = new("Coins", IAPRewardCategory.Coins, () => Seen(Treasures.Coin));
    public static readonly IAPRewardType Hammer = new("Hammer", Boosters, () => Seen(Tools.Hammer()));
    public static readonly IAPRewardType Replace = new("Replace", Boosters, () => Seen(Tools.Swap()));
    public static readonly IAPRewardType Shuffle = new("Shuffle", Boosters, () => Seen(Tools.Shuffle()));
    /// <summary>
    /// The 38 takes the place of the tilt of 70 that Seen uses by default.
    /// </summary>
    public static readonly IAPRewardType Vacuum = new("Vacuum", Boosters, () => Seen(Tools.Vacuum(Paints.Red), 38));
    /// <summary>
    /// Timed changes only the picture, and the flag marks the reward as time-based. Neither follows
    /// from the other: InfiniteLives sets the flag too, but is shown through Seen.
    /// </summary>
    public static readonly IAPRewardType TimedHammer = new("TimedHammer", Boosters, () => Timed(Tools.Hammer()), isTimeBasedReward: true);
    public static readonly IAPRewardType TimedReplace = new("TimedReplace", Boosters, () => Timed(Tools.Swap()), isTimeBasedReward: true);
    public static readonly IAPRewardType TimedShuffle = new(
        "TimedShuffle",
        Boosters,
        () => Timed(Tools.Shuffle()),
        isTimeBasedReward: true
    );

    /// <summary>Fills up the lives to the most there can be.</summary>
    public static readonly IAPRewardType Lives = new("Lives", Others, () => Seen(Treasures.Hearts()));

    /// <summary>Single lives, as many as the reward says.</summary>
    public static readonly IAPRewardType WalletLives = new("WalletLives", Others, () => Seen(Treasures.Heart()));
    public static readonly IAPRewardType InfiniteLives = new(
        "InfiniteLives",
        Others,
        () => Seen(Treasures.EndlessHeart()),
        isTimeBasedReward: true
    );

    /// <summary>Another try in a lost level.</summary>
    public static readonly IAPRewardType PlayOn = new("PlayOn", Others, () => Seen(Treasures.PlayOn()));
    public static readonly IAPRewardType RemoveAds = new("RemoveAds", Others, () => Seen(Treasures.NoAds()));
    /// <summary>
    /// Shares its mesh with RemoveAds; the flag and the call of Timed set it apart.
    /// </summary>
    public static readonly IAPRewardType NoAdsBooster = new(
        "NoAdsBooster",
        Others,
        () => Timed(Treasures.NoAds()),
        isTimeBasedReward: true
    );
    public static readonly IAPRewardType GoldPass = new("GoldPass", BattlePass, () => Seen(Passes.Gold()));
    public static readonly IAPRewardType UltimateGoldPass = new("UltimateGoldPass", BattlePass, () => Seen(Passes.Ultimate()));
    public static readonly IAPRewardType SupremeGoldPass = new("SupremeGoldPass", BattlePass, () => Seen(Passes.Supreme()));
    public static readonly IAPRewardType DiceRoll = new("DiceRoll", Others, () => Seen(Treasures.Dice(), 38));
    public static readonly IAPRewardType Donuts = new("Donuts", Others, () => Seen(Donut.Make(0), 68));
    public static readonly IAPRewardType CardFlips = new("CardFlips", Others, () => Seen(FlipCards.Two(), 62));
    public static readonly IAPRewardType TwoCardsPack = Pack("TwoCardsPack", 2, () => CardPack.Of(2, Paints.Green, Paints.LightGreen));
    public static readonly IAPRewardType ThreeCardsPack = Pack("ThreeCardsPack", 3, () => CardPack.Of(3, Paints.Blue, Paints.LightBlue));
    public static readonly IAPRewardType FourCardsPack = Pack("FourCardsPack", 4, () => CardPack.Of(4, Paints.Purple, Paints.LightGold));
    public static readonly IAPRewardType FiveCardsPack = Pack("FiveCardsPack", 5, () => CardPack.Of(5, Paints.Red, Paints.LightGold));
    public static readonly IAPRewardType SixCardsPack = Pack("SixCardsPack", 6, () => CardPack.Of(6, Paints.DeepGold, Paints.Cream));
    /// <summary>
    /// Counts six cards just as SixCardsPack does, so only the name and the mesh tell the two
    /// apart.
    /// </summary>
    public static readonly IAPRewardType UniqueSixCardsPack = Pack("UniqueSixCardsPack", 6, CardPack.Unique);
    public static readonly IAPRewardType MysterySixCardsPack = Pack("MysterySixCardsPack", 6, CardPack.Mystery);

    // What documents and letters also call them.
    static readonly Dictionary<string, IAPRewardType> ByName = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Coin"] = Coins,
        ["HammerCount"] = Hammer,
        ["ReplaceCount"] = Replace,
        ["ShuffleCount"] = Shuffle,
        ["LivesInfinityEndTime"] = InfiniteLives,
        ["NoAdsBoosterActive"] = NoAdsBooster,
        ["DonutCrazeDonuts"] = Donuts,
        ["StickerHuntFlipTokens"] = CardFlips,
        ["TwoCardsPackRewardType"] = TwoCardsPack,
        ["ThreeCardsPackRewardType"] = ThreeCardsPack,
        ["FourCardsPackRewardType"] = FourCardsPack,
        ["SixCardsPackRewardType"] = SixCardsPack,
        ["UniqueSixCardsPackRewardType"] = UniqueSixCardsPack,
        ["MysterySixPackRewardType"] = MysterySixCardsPack,
        ["CardPack2"] = TwoCardsPack,
        ["CardPack3"] = ThreeCardsPack,
        ["CardPack4"] = FourCardsPack,
        ["CardPack5"] = FiveCardsPack,
        ["CardPack6"] = SixCardsPack,
        ["CardPackUnique"] = UniqueSixCardsPack,
        ["CardPackMystery6"] = MysterySixCardsPack,
    };

    /// <summary>
    /// Names that the log has heard of, whatever their case; null until the first one turns up.
    /// </summary>
    static HashSet<string>? _unknown;

    /// <summary>
    /// Runs after all static field initializers, which go from top to bottom. The rewards must
    /// therefore stand above ByName, or its extra names would lead to null.
    /// </summary>
    static RewardTypes()
    {
        List<IAPRewardType> all = [];
        // Without flags GetFields returns public fields only, so a reward that is not public would
        // be missing from All and from the names added here. It promises no order, and neither
        // does All.
        foreach (var field in typeof(RewardTypes).GetFields())
            if (field.GetValue(null) is IAPRewardType type)
            {
                all.Add(type);
                // Both names lead to the same reward: a pack is found as "TwoCardsPack", by its
                // field, and by the prefixed name that Pack gives it. The indexer overwrites, so a
                // field wins over an extra name that is spelled the same.
                ByName[type.Name] = ByName[field.Name] = type;
            }
        All = all;
    }

    /// <summary>
    /// Set once, at the end of the static constructor; aliases add nothing to it, as it is filled
    /// from the fields.
    /// </summary>
    public static IReadOnlyCollection<IAPRewardType> All { get; }

    /// <summary>For what may also be the name of something else.</summary>
    public static bool Knows(string name) => ByName.ContainsKey(name);

    /// <returns>Null for a name that nobody knows, or only newer versions do. The log hears of it once.</returns>
    public static IAPRewardType? Find(string? name)
    {
        // No name at all is not worth a line in the log.
        if (string.IsNullOrEmpty(name))
            return null;
        if (ByName.TryGetValue(name, out var type))
            return type;
        // Add returns false for a name that is already in the set, which keeps the log to one line
        // for each.
        if ((_unknown ??= new(StringComparer.OrdinalIgnoreCase)).Add(name))
            Log.Info("Rewards", $"Nobody knows the reward \"{name}\"; it is left out.");
        return null;
    }

    /// <summary>
    /// Prefixes the name, so "TwoCardsPack" becomes "IAPRewardType_TwoCardsPack". The mesh comes as
    /// a function that is called within the portrait's lambda, so that setting up this class builds
    /// no pack.
    /// </summary>
    static IAPRewardType Pack(string name, int cards, Func<Mesh> pack) =>
        new($"IAPRewardType_{name}", CardPacks, () => Seen(pack()), cards: cards);

    // What lies on its back is looked at from above, and so the light always comes from the upper left.
    static Portrait Seen(Mesh thing, float tilt = 70) => new(thing, Color.White, tilt);

    static Portrait Timed(Mesh thing) => Seen(Treasures.Timed(thing));
}
