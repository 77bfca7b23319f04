using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Level;

/// <summary>Other prices for boosters, and how many films a player may watch for each.</summary>
public sealed class BoosterBundleRvData : FirebaseJsonData
{
    public BoostersBundleEconomyInfo BoosterBundleEconomy = new();
    public BoostersRvInfo BoosterRvInfo = new();
}

/// <summary>Who is below the exit level has the first prices, and later those of players who have bought something, or have not.</summary>
public sealed class BoostersBundleEconomyInfo
{
    public bool IsBundlesEnabled;
    public BoosterEconomyGroup EntryBoosterEconomy = new();
    public BoosterEconomyGroup FreemiumExitBoosterEconomy = new();
    public BoosterEconomyGroup PremiumExitBoosterEconomy = new();
}

public sealed class BoosterEconomyGroup
{
    public string Tag = "";

    // What a group says nothing about costs what it costs others.
    public BoosterEconomyInfo? HammerEconomy;
    public BoosterEconomyInfo? RefreshEconomy;
    public BoosterEconomyInfo? ReplaceEconomy;
}

public sealed class BoostersRvInfo
{
    public bool IsRvsEnabled;
    public RvCapType RvCapType;
    public List<BoosterRvInfo> RvInfo = [];
}

public enum RvCapType
{
    PerLevel = 0,
    PerDay = 1,
}

/// <param name="RvCount">Films that are left; -1 as many as he likes.</param>
/// <param name="IsBundled">A film for one of these takes one from all of them.</param>
public sealed record BoosterRvInfo(BoosterType Type = 0, int RvCount = 0, bool IsBundled = false);
