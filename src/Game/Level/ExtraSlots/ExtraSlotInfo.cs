using TessaSort.App;

namespace TessaSort.Level;

/// <summary>What extra slots are opened for, and how often. While it is off, each takes a film.</summary>
public sealed class ExtraSlotInfo : FirebaseJsonData
{
    public bool IsFeatureEnabled;

    /// <summary>Some slots of a level take a film and the others coins, as <see cref="CustomHybirdSetup"/> says.</summary>
    public bool SplitRVAndCoin;

    /// <summary>Only in the levels of <see cref="SplitCellList"/>; in all others each slot takes a film.</summary>
    public bool IsHybirdSetupConditional;

    /// <summary>The player chooses how he pays.</summary>
    public bool EnablePlusIcon;

    /// <summary>Who plays a level again finds its slots as they were.</summary>
    public bool PersistExtraSlotsState;

    /// <summary>Coins are only asked for when there are no films.</summary>
    public bool PrioritizeRV;

    /// <summary>Where the player can choose, the film comes first.</summary>
    public bool IsRvButtonOnLeft;
    public List<CustomHybirdSetupItem> CustomHybirdSetup = [];
    public List<int> SplitCellList = [];
    public ExtraSlotCoinInfo CoinData = new();
    public ExtraSlotRVInfo RVData = new();
}

public sealed class ExtraSlotCoinInfo
{
    public bool IsEnabled;

    /// <summary>Of the first slot that a player opens for coins in a level, of the second, and so on; the last price stays.</summary>
    public List<int> CoinCostList = [20];

    /// <summary>Who has too few coins goes straight to the store.</summary>
    public bool OpenDirectShopOnLowBalance;

    /// <summary>He is still asked for coins, and gets a choice when he wants the slot.</summary>
    public bool OpenPopUpOnLowBalance = true;

    /// <summary>He may see a film instead.</summary>
    public bool CanShowRVOnLowBalance = true;

    /// <summary>Who has bought something with money pays with coins from then on.</summary>
    public bool ApplyPermanentOnceConverted = true;

    /// <summary>So many levels later; 1 is at once.</summary>
    public int LevelDeltaForConversion = 1;
}

public sealed class ExtraSlotRVInfo
{
    public bool IsEnabled = true;

    /// <summary>Only <see cref="RVLimit"/> films until the time is over that begins with the first one.</summary>
    public bool IsRVCapped;
    public int RVLimit = 3;
    public int CooldownTimeInMinutes = 5;
}
