using System.Text;

namespace TessaSort.Analytics;

/// <summary>What the player has spent, watched and bought.</summary>
public sealed partial class AnalyticsTracker
{
    const string Revive = "level_revive";
    const string SlotUnlock = "slot_unlock";
    const string Refill = "booster_refill_";

    readonly DBString _watchedRVPlacements = new("WatchedRVPlacements", DBCollection.Local);
    readonly OrderedDictionary<string, string> _abBuckets = [];

    /// <summary>Extra slots that a film has opened.</summary>
    public DBInt RVCellsUnlocked { get; } = Current("RVCellsUnlocked");

    /// <summary>Extra slots that coins have opened.</summary>
    public DBInt CoinCellsUnlocked { get; } = Current("CoinCellsUnlocked");

    public DBInt LifetimeReviveUsed { get; } = Lifetime("LifetimeReviveUsed");

    public DBInt TotalRVWatched { get; } = Lifetime("TotalRVWatched");

    public DBInt TotalInterWatched { get; } = Lifetime("TotalInterWatched");

    public DBInt TotalIAPPurchaseCount { get; } = Lifetime("TotalIAPPurchaseCount");

    /// <summary>What the last film has earned, in dollars.</summary>
    public DBFloat CurrentRvRevenue { get; } = Dollars("CurrentRvRevenue");

    public DBFloat CurrentInterRevenue { get; } = Dollars("CurrentInterRevenue");

    public DBFloat CurrentBannerRevenue { get; } = Dollars("CurrentBannerRevenue");

    /// <summary>What films have earned since the player began the level.</summary>
    public DBFloat CurrentLevelTotalRvRevenue { get; } = Dollars("CurrentLevelTotalRvRevenue");

    public DBFloat CurrentLevelTotalInterRevenue { get; } = Dollars("CurrentLevelTotalInterRevenue");

    public DBFloat CurrentLevelTotalBannerRevenue { get; } = Dollars("CurrentLevelTotalBannerRevenue");

    public DBFloat CurrentLevelTotalIAPRevenue { get; } = Dollars("CurrentLevelTotalIAPRevenue");

    /// <summary>Nothing is told of purchases, nor counted.</summary>
    public Bool DisableIAPEvents { get; } = new();

    /// <summary>1 keeps purchases from the cloud's analytics.</summary>
    public DBInt DisableIAPReportingAndroid { get; } = new("DisableIAPReportingAndroid", DBCollection.RemoteConfig);

    public AnalyticsCoinBreakdown CoinBreakdown { get; } = new();

    public AnalyticsBoosterBreakdown BoosterBreakdown { get; } = new();

    public AnalyticsSinkBook SinkBook => field ??= new(CurrentRvRevenue);

    public AnalyticsRPIConfig AnalyticsRpiConfig { get; } = new(remote.App.TotalIAPRevenue, remote.App.TotalAdRevenue);

    public IAPPurchasedInLevel IAPPurchasedInLevel { get; } = new();

    public IAPPurchasesRecord IAPPurchasesRecord { get; } = new();

    public bool IsAdjustReportingDisabled() => DisableIAPReportingAndroid == 1;

    /// <summary>The start of the level is reported, and what it earns begins anew.</summary>
    public void ResetARPU()
    {
        CurrentLevelTotalRvRevenue.SetValue(0);
        CurrentLevelTotalInterRevenue.SetValue(0);
        CurrentLevelTotalBannerRevenue.SetValue(0);
        CurrentLevelTotalIAPRevenue.SetValue(0);
        CoinBreakdown.ResetSinkData();
    }

    /// <summary>The player has paid with coins.</summary>
    public void CoinUsed(string itemName, string itemType, int coinsSpent)
    {
        if (Has(itemName, "revive"))
        {
            LifetimeReviveUsed.ApplyChange(1);
            CoinBreakdown.UserRevived(coinsSpent);
            BoosterBreakdown.AddData(itemName);
            SinkBook.PlayOnCoinUsed(coinsSpent);
        }
        else if (Has(itemName, "lives_refill"))
            CoinBreakdown.LivesRefilled(coinsSpent);
        else if (itemType == "booster")
        {
            CoinBreakdown.BoosterUsed(itemName, coinsSpent);
            BoosterBreakdown.AddData(itemName);
            if (Has(itemName, SlotUnlock) || Has(itemName, "extra_slot"))
                CoinCellsUnlocked.ApplyChange(1);
            else
                SinkBook.PowerUpWalletUsed(itemName, coinsSpent);
        }
    }

    /// <summary>Films are counted anew.</summary>
    public void ResetRVDictionary() => _watchedRVPlacements.Write(new AnalyticsCurrentRVBreakdown());

    /// <summary>The player has seen a film for a reward.</summary>
    public void SetRewardedAdPlacement(string placement)
    {
        bool isSlot = Has(placement, SlotUnlock);
        _watchedRVPlacements.Change<AnalyticsCurrentRVBreakdown>(films => films.Add(isSlot ? SlotUnlock : placement));
        if (isSlot)
        {
            RVCellsUnlocked.ApplyChange(1);
            BoosterBreakdown.AddData(placement);
            SinkBook.CellUnlockedRV();
        }
        else if (placement == Revive)
        {
            LifetimeReviveUsed.ApplyChange(1);
            BoosterBreakdown.AddData(placement);
            SinkBook.PlayOnRVUsed();
        }
        else if (placement.StartsWith(Refill, StringComparison.Ordinal))
            SinkBook.PowerUpRVUsed(placement[Refill.Length..].Replace("_bundle", ""));
    }

    public AnalyticsCurrentRVBreakdown GetCurrentRVBreakdown() => _watchedRVPlacements.Read<AnalyticsCurrentRVBreakdown>();

    public AnalyticsCurrentARPU GetCurrentTotalRevenue() =>
        new(CurrentLevelTotalRvRevenue, CurrentLevelTotalInterRevenue, CurrentLevelTotalBannerRevenue, CurrentLevelTotalIAPRevenue);

    public void UpdateRvRevenue(double revenue) => AddRevenue(revenue, CurrentRvRevenue, CurrentLevelTotalRvRevenue);

    public void UpdateInterRevenue(double revenue) => AddRevenue(revenue, CurrentInterRevenue, CurrentLevelTotalInterRevenue);

    public void UpdateBannerRevenue(double revenue) => AddRevenue(revenue, CurrentBannerRevenue, CurrentLevelTotalBannerRevenue);

    /// <summary>The player has bought something for money, which is booked already.</summary>
    public void UpdateTotalIAPPurchased(string productID)
    {
        TotalIAPPurchaseCount.ApplyChange(1);
        IAPPurchasedInLevel.AddItem(productID);
        IAPPurchasesRecord.InAppPurchased(AnalyticsCurrentLevel, productID);
        AnalyticsRpiConfig.TotalRevenueUpdated();
    }

    public void SetAbBucket(string experimentName, string bucket) => _abBuckets.TryAdd(bucket, experimentName);

    /// <summary>The tests that the player takes part in, a line each.</summary>
    public string GetAbBuckets()
    {
        var text = new StringBuilder();
        foreach (var (bucket, experiment) in _abBuckets)
            text.Append($"Experiment Name: {experiment} || Bucket Name: {bucket}\n");
        return $"{text}";
    }

    // What all of them have earned is counted where they are shown. Networks say -1 where they do not know it.
    void AddRevenue(double revenue, Float last, Float ofLevel)
    {
        float dollars = (float)Math.Max(0, revenue);
        last.SetValue(dollars);
        ofLevel.ApplyChange(dollars);
        AnalyticsRpiConfig.TotalRevenueUpdated();
    }

    static bool Has(string name, string word) => name.Contains(word, StringComparison.OrdinalIgnoreCase);

    static DBFloat Dollars(string key) => new(key, DBCollection.Local);
}
