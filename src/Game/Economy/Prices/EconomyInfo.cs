namespace TessaSort.Economy;

/// <summary>What everything in and around a level costs and brings, for one kind of player. What a document leaves out is as it is here.</summary>
public sealed record EconomyInfo
{
    /// <summary>Its name.</summary>
    public string EconomyTag = "";

    /// <summary>For players who knew other prices before: they have presets of their own.</summary>
    public bool IsMigrationEconomy;
    public EconomyType EconomyType;
    public bool HasStartLevel;
    public int StartLevel = -1;

    /// <summary>Who has left the last level goes on with another preset. Without one, the preset stays until a better one comes.</summary>
    public bool HasEndLevel;

    /// <summary>Below 1 there is none.</summary>
    public int EndLevel = -1;

    /// <summary>Who buys something goes on with another preset some levels later.</summary>
    public bool HasInstantConversion;
    public string FreeUsersExitEconomy = "";
    public string PremiumUsersExitEconomy = "";

    public BoosterEconomyInfo Hammer = Booster(5, 120);
    public BoosterEconomyInfo Replace = Booster(10, 100);
    public BoosterEconomyInfo Refresh = Booster(16, 80);

    /// <summary>One price after the other within a level; the last one stays.</summary>
    public List<ReviveEconomyInfo> Revives = [new() { IsCoinEnabled = true, IsRVEnabled = true }];

    /// <inheritdoc cref="Revives"/>
    public List<SlotUnlockEconomyInfo> SlotUnlocks = [new() { IsRVEnabled = true }];
    public LivesEconomyInfo Lives = new() { IsRVEnabled = true };
    public LevelCompleteEconomyInfo LevelComplete = new();

    public bool IsInLevelThreshold(int level) =>
        (!HasStartLevel || level >= StartLevel) && (!HasEndLevel || EndLevel < 1 || level <= EndLevel);

    public bool IsFor(bool isPremiumUser) =>
        EconomyType == EconomyType.All || EconomyType == (isPremiumUser ? EconomyType.PremiumUsers : EconomyType.FreeUsers);

    /// <summary>The name of the preset with which a player goes on.</summary>
    public string GetExitEconomy(bool isPremiumUser) =>
        HasEndLevel
            ? isPremiumUser && !string.IsNullOrWhiteSpace(PremiumUsersExitEconomy)
                ? PremiumUsersExitEconomy
                : FreeUsersExitEconomy
            : HasInstantConversion
                ? PremiumUsersExitEconomy
                : "";

    static BoosterEconomyInfo Booster(int level, int price) =>
        new()
        {
            LevelToUnlock = level,
            CoinPrice = price,
            IsCoinEnabled = true,
            IsRVEnabled = true,
            MaxRVPerLevel = 2,
        };
}
