/*
 * Gathers what a support ticket says about the player, his purchases and his game. HelpShift makes
 * one of these and calls GetCustomIssueFields and GetCustomMetadata for each letter; both read the
 * live sources at that moment and keep nothing. The fields are pairs of type and value, the
 * metadata plain text. Values pass through Text, which writes them in the invariant culture, and
 * lists of purchases through List. Most of the purchase entries rest on Purchases, whose order,
 * newest first, decides what the short lists contain.
 */
using System.Globalization;
using TessaSort.Ads;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Engine.Nodes;
using TessaSort.Social;
using TessaSort.Store;

namespace TessaSort.Messaging;

/// <summary>
/// What whoever helps a player has to know of him. Numbers and dates are written in the same way everywhere, whatever his machine does.
/// </summary>
sealed class SupportTicket(
    Clock clock,
    RemoteContent remote,
    IAPStore store,
    MonetizationSdks origin,
    ReportBlocks blocks,
    UserProfile profile,
    CollectionsSystem album
)
{
    const string Separator = " : ";
    /// <summary>
    /// Bounds both the lists made by List and the one of coin purchases.
    /// </summary>
    const int MostEntries = 5;

    /// <summary>
    /// Purchases with one of these SKUs count for battle_pass_purchase_date. A new pass has to be
    /// added here to appear there.
    /// </summary>
    static readonly TessaIAPItem[] BattlePassIAPItemList =
    [
        IAPItems.UltimateGoldPass,
        IAPItems.SupremeGoldPass,
        IAPItems.SupremeGoldPassDiscount,
    ];

    float IAPSpending => remote.App.TotalIAPRevenue;

    float AdRevenue => remote.App.TotalAdRevenue;

    // The newest one first.
    IEnumerable<IAPRecord> Purchases => store.IAPRecordBook.GetIAPRecordList().Reverse();

    /// <summary>
    /// The type tells how the value is to be read, but the value itself is text in each case,
    /// numbers and booleans too. The player_id is that of the device, empty if there is none; the
    /// user's own id goes into the metadata as original_id. The player_ltv adds both incomes: 2.5
    /// from advertisements and 10 from purchases give 12.5.
    /// </summary>
    public Dictionary<string, object> GetCustomIssueFields() =>
        new()
        {
            ["game_name"] = CreateFieldValue("singleline", "TessaSort"),
            ["player_id"] = CreateFieldValue("singleline", DeviceId.Value ?? ""),
            ["player_name"] = CreateFieldValue("singleline", profile.Name),
            ["player_30d"] = CreateFieldValue("number", Text(IAPSpending)),
            ["player_ltv"] = CreateFieldValue("number", Text(AdRevenue + IAPSpending)),
            ["register_time"] = CreateFieldValue("date", Text(clock.Calendar.DateTime)),
            ["is_payer"] = CreateFieldValue("boolean", Text(remote.App.PremiumUser.Value)),
            ["vendor_id"] = CreateFieldValue("singleline", GetConnectedPlatform()),
        };

    /// <summary>
    /// The last advertisement and the earlier versions come from the caller, because HelpShift
    /// keeps them in its saves. The rest is read here.
    /// </summary>
    public Dictionary<string, string> GetCustomMetadata(AdData lastAd, string previousAppVersions)
    {
        // Each block is fetched once for the several entries that use it; blocks needed for a
        // single entry are fetched in place.
        var (app, ads, boosters) = (remote.App, blocks.Get<AdsValues>(), blocks.Get<AnalyticsBoosterBalance>());
        var (board, cards) = (blocks.Get<BoardValues>(), blocks.Get<AnalyticsCollectionsStatus>());
        // The spending category is found from the exact sum, while the sums shown beside it are
        // rounded. Booster counts below zero are written as 0. The collection's progress is a
        // share that is cut, not rounded, to whole percents: 0.579 becomes 57%.
        return new()
        {
            ["player_spending_category"] = GetPlayerSpendingCategory(IAPSpending),
            ["player_iap_ltv"] = Text(MathF.Round(IAPSpending, 2)),
            ["player_ad_ltv"] = Text(MathF.Round(AdRevenue, 3)),
            ["level_number"] = Text(app.Level.Value),
            ["last_5_purchases_sku_list"] = List(Purchases),
            ["days_since_last_iap_bought"] = GetDaysSinceLastIAPBought(),
            ["current_hard_balance"] = Text(blocks.Get<EconomyValues>().Coins),
            ["meta_world_progress"] = Text(MathF.Round(blocks.Get<MetaValues>().Progress, 2)),
            ["pending_iap"] = Text(Purchases.Count(static record => record.IsPending)),
            ["booster_hammer_count"] = Text(Math.Max(0, boosters.hammer)),
            ["booster_replace_count"] = Text(Math.Max(0, boosters.replace)),
            ["booster_shuffle_count"] = Text(Math.Max(0, boosters.refresh)),
            ["settings_sound_toggle"] = Text(SoundSettings.IsSoundEnabled),
            ["settings_haptic_toggle"] = Text(HapticsSystem.IsHapticEnabled),
            ["settings_colorblind_toggle"] = Text(board.IsColorBlindEnabled),
            ["settings_notification_toggle"] = Text(remote.NotificationPermission.IsOn),
            ["remove_ads_purchased"] = Text(ads.RemoveAds),
            ["avatar_id"] = Text(profile.AvatarId),
            ["avatar_name"] = profile.Name,
            ["weekly_quest_week_number"] = Text(blocks.Get<WeeklyQuestValues>().Week),
            ["battle_pass_status"] = blocks.Get<BattlePassValues>().Status,
            ["battle_pass_purchase_date"] = GetBattlePassPurchaseDate(),
            ["app_install_date"] = Text(DateTimeUtils.ToDateTime(app.ApplicationUserState.GetUserData().InstallTime)),
            ["previous_app_versions"] = previousAppVersions,
            ["user_account_recovered"] = Text(remote.UserProgress.WasStateRecoveredInThisInstallation),
            ["user_account_recovered_time"] = Text(DateTimeUtils.ToDateTime(remote.UserProgress.LastFullFetchTime)),
            ["No_ads_booster_active"] = Text(ads.NoAdsBoosterActive),
            ["current_levels_catalog"] = board.Catalog,
            ["level_sequence_in_catalog"] = Text(board.LevelSequenceInCatalog),
            ["last_displayed_ad_format"] = lastAd.AdFormat,
            ["last_displayed_ad_network_name"] = lastAd.NetworkName,
            ["last_displayed_ad_network_placement"] = lastAd.NetworkPlacement,
            ["last_displayed_ad_creative_identifier"] = lastAd.CreativeIdentifier,
            ["collection_started_date"] = DateTimeUtils
                .ToDateTime(album.UserData.JoinDate)
                .ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
            ["collection_status"] = cards.state,
            ["collection_current_progress"] = Text((int)(100 * album.CollectionProgress)) + "%",
            ["collection_current_sets_completed"] = Text(cards.current_total_sets_completed),
            ["collection_current_stars"] = Text(cards.current_gems_count),
            ["connected_platform"] = GetConnectedPlatform(),
            ["original_id"] = app.UserId,
            ["campaign_name"] = origin.CampaignName,
            ["install_network_name"] = origin.InstallNetworkName,
            ["last_5_purchase_coinsource"] = GetCoinSourcePurchases(),
        };
    }

    /// <summary>
    /// The cases are tried from the top, so each limit belongs to the lower group: 5 is a Minnow,
    /// 5.01 a Dolphin, 50 still a Shark. The 0 has to come first, or it would fall under the 5.
    /// What is left for the last case is NaN, for which no comparison holds.
    /// </summary>
    public static string GetPlayerSpendingCategory(float spending) =>
        spending switch
        {
            0 => "Freemium",
            <= 5 => "Minnow",
            <= 10 => "Dolphin",
            <= 50 => "Shark",
            > 50 => "Whale",
            _ => "Undefined",
        };

    static Dictionary<string, string> CreateFieldValue(string type, string value) => new() { ["type"] = type, ["value"] = value };

    /// <summary>
    /// Without the invariant culture a machine set to German would write 1,5 for 1.5. Booleans
    /// become True or False.
    /// </summary>
    static string Text(IConvertible value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Takes from the front, so the order of the records matters: Purchases gives the five newest,
    /// while GetBattlePassPurchaseDate turns them round and gets the five oldest. The separator
    /// follows each entry, the last one too: two records give "a , t1 : b , t2 : ", and none give
    /// an empty text.
    /// </summary>
    static string List(IEnumerable<IAPRecord> records) =>
        string.Concat(records.Take(MostEntries).Select(static record => $"{record.SkuId} , {record.Time}{Separator}"));

    /// <summary>
    /// Is "None" when no account is connected. Used both for vendor_id and for connected_platform.
    /// </summary>
    string GetConnectedPlatform() => remote.AccountConnectAuthStatus.GetActiveConnectSystem()?.AccountDisplayName ?? "None";

    string GetDaysSinceLastIAPBought()
    {
        // NA keeps a player who has never bought apart from one who bought today, who gets 0.
        if (Purchases.FirstOrDefault() is not { } last)
            return "NA";
        // Days counts whole days: 47 hours give 1. A time that cannot be read gives 0, and so does
        // one ahead of the server's clock.
        bool isKnown = DateTime.TryParse(last.Time, CultureInfo.InvariantCulture, out var time);
        return Text(isKnown ? Math.Max(0, (ServerTime.Now - time).Days) : 0);
    }

    // The oldest ones first.
    string GetBattlePassPurchaseDate() =>
        List(Purchases.Reverse().Where(static record => BattlePassIAPItemList.Any(item => item.SKU == record.SkuId)));

    /// <summary>
    /// Purchases without coins, or with a SKU that IAPItems does not know, drop out before the five
    /// are taken, so these may reach further back than the last five purchases. If an item has
    /// several coin rewards, the first one counts. Unlike in List, the separator stands only
    /// between entries.
    /// </summary>
    string GetCoinSourcePurchases() =>
        string.Join(
            Separator,
            Purchases
                .Select(record =>
                    (Record: record, Coins: IAPItems.Find(record.SkuId)?.Rewards.FirstOrDefault(static reward => reward.RewardType.IsCoins))
                )
                .Where(static entry => entry.Coins is not null)
                .Take(MostEntries)
                .Select(static entry =>
                    $"{entry.Record.SkuId}, {entry.Record.Time}, coin={Text(entry.Coins!.Amount)}, balance={Text(entry.Record.CoinBalance)}"
                )
        );
}
