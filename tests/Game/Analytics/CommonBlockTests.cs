/*
 * Reads the block of data that goes with a report to the publisher and compares it with the
 * systems it is drawn from. A Finger brings the game to the menu or into a level, the tests change
 * what the player owns, and Report provokes a log message and returns the block of the newest
 * report. Names and their order are checked as well as values, and so is the size that the block
 * states about itself.
 */
using System.Text.Json;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Offers;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Analytics;

/// <summary>What every report to the publisher says of a player at level 30.</summary>
public sealed class CommonBlockTests : IDisposable
{
    /// <summary>
    /// The order matters, as the names are compared one after another. Each piece but the last must
    /// end with a space, or two names would run together.
    /// </summary>
    const string Keys =
        "level_info booster_balance current_status rv_used lifetime_status device_time interstitial_ad_loaded rewarded_ad_loaded "
        + "lifetime_spend_ads lifetime_spend_iap iaps_purchased_in_level iap_purchase_breakdown current_coin_breakdown lives_count "
        + "current_chained_offer_index current_levels_catalog level_sequence_in_catalog local_notification_status "
        + "push_notification_status starter_pack_user_tier max_sdk_version username progress_recovered economy_name economy_state "
        + "gameplay_economy_tag total_hexes_collected unique_devices_interacted color_blind_enabled internet_connectivity_status avg_fps "
        + "user_badge_id numbers_enabled is_zephra_payer firebase_remote_config_version user_tag no_ads_booster_active "
        + "no_ads_booster_expiry_time available_mm_offers available_mm_events is_tester curr_session_count c_s_load_t f_s_load_t "
        + "c_s_splash piggy_data remote_config_version economy_config_version current_mmr user_profile is_tessa_star device_info "
        + "last_session_time current_quest_activity_status current_quest_week current_quest_missions_completed_list "
        + "current_quest_missions_completed_count lifetimes_quest_missions_completed current_quest_stars_progress "
        + "current_race_activity_status current_race_score current_race_position total_lifetime_race_played total_lifetime_race_won "
        + "total_lifetime_race_losing_streak race_event_ghost_active battlepass_activity_status current_battlepass_checkpoint pinata_state "
        + "pinata_overall_progress_pct pinata_checkpoint_progress_pct pinata_current_checkpoint pinata_current_theme "
        + "pinata_current_multiplier pinata_remote_multiplier treasure_quest_state current_treasure_quest_streak "
        + "treasure_quest_life_time_joined treasure_quest_life_time_wins treasure_quest_joined_streak treasure_quest_win_streak "
        + "donut_craze_state current_donut_craze_stage current_donuts_count donut_craze_lifetime_highest_stage current_donuts_used "
        + "current_donut_craze_stage_progress_pct current_donut_craze_stage_slots collections special_meta level_streak arrow_hunt "
        + "connections metas_download_status sticker_hunt achievements timed_boosters condition stack_trace additionalDataSize";

    readonly Finger _finger = new(30, 0.1f, 0.3f);

    /// <summary>
    /// Read through the finger instead of being kept, so that it is the running game after a
    /// restart too.
    /// </summary>
    Game Game => _finger.Game;

    public void Dispose() => _finger.Dispose();

    [Fact]
    public void Whatever_the_player_has_is_told_in_its_order()
    {
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        // The offer is forced before the offers start, and the coins go into the bank once it
        // runs.
        Game.Offers.GameOffersConfig.DebugForceRunOffer(GameOfferType.PiggyBank, "PiggyBank");
        Game.Offers.GameOffersConfig.StartOffers();
        // In the menu there is no board to describe, so the entry is there but null.
        Assert.Equal(JsonValueKind.Null, Report().GetProperty("current_status").ValueKind);
        Game.Offers.PiggyBankOffersSystem.AddCoins();
        Give(7, RewardTypes.Hammer);
        Give(600, RewardTypes.TimedReplace);
        Give(300, RewardTypes.NoAdsBooster);
        // The one life spent leaves the 4 expected below.
        Game.Economy.LifeSystem.SpendLife();
        _finger.EnterLevel();
        _finger.Player.Wait(10);

        var data = Report();
        Assert.Equal(Keys.Split(' '), data.EnumerateObject().Select(value => value.Name));
        var (level, boosters) = (Game.Level, data.GetProperty("booster_balance"));
        Assert.Equal(level.BoosterSystem.HammerBooster.Count, boosters.GetProperty("hammer").GetInt32());
        // A vacuum that is still locked is told as a negative count.
        Assert.Equal(level.BoosterSystem.VacuumBooster.IsUnlocked, boosters.GetProperty("vacuum").GetInt32() >= 0);
        int left = data.GetProperty("timed_boosters").GetProperty("timed_replace_remaining_time").GetInt32();
        // No frame passes between the report and this reading, so the seconds left must agree
        // exactly.
        Assert.Equal(level.TimedBoosters.GetRemainingTime(BoosterType.Replace), left);
        var status = data.GetProperty("current_status");
        var cells = level.Board.GridSystem.Cells.Values;
        Assert.Equal(cells.Count(cell => cell.IsAvailable), status.GetProperty("current_placeable_cells_count").GetInt32());
        Assert.Equal(3, status.GetProperty("tray_available_slots").GetInt32());
        Assert.Equal("[\"PiggyBank\"]", data.GetProperty("available_mm_offers").GetRawText());
        Assert.InRange(data.GetProperty("piggy_data").GetProperty("fill_pct").GetInt32(), 1, 99);
        Assert.Equal(4, data.GetProperty("lives_count").GetInt32());
        Assert.True(data.GetProperty("no_ads_booster_active").GetBoolean());
        Assert.Equal(45, data.GetProperty("achievements").GetProperty("available_count").GetInt32());
        // The size is that of the block before this last entry was added. In
        // {"a":1,"additionalDataSize":7} the comma has index 6, and adding 1 for the brace that
        // stood in its place gives 7, the length of {"a":1}.
        Assert.Equal(
            data.GetRawText().IndexOf(",\"additionalDataSize\"", StringComparison.Ordinal) + 1,
            data.GetProperty("additionalDataSize").GetInt32()
        );
    }

    [Fact]
    public void The_account_and_its_devices_are_told()
    {
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        _finger.Player.Wait(1);
        // One proper device, an empty text and a null; the last two must be left out without
        // spoiling the report.
        object?[] devices = [new Dictionary<string, object?> { ["UserId"] = "second", ["Platform"] = "Linux" }, "", null];
        var fields = new Dictionary<string, object?> { [UserProgress.ALLOWED_DEVICE_IDS_KEY] = devices };
        var written = Game.Remote.Outside.Cloud.Commit([new($"{DBCollection.UserState}", Game.App.UserId, fields)]);
        // The document has to be written before the restart, which is when the game reads its
        // devices again.
        _finger.Player.WaitUntil(() => written.IsCompleted);
        Game.Remote.AccountConnectAuthStatus.ConnectSystems[1].AccountUserId.SetValue("anna");
        _finger.Player.Restart();
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        var account = Report().GetProperty("connections");
        Assert.Equal((true, false), (account.GetProperty("google_login").GetBoolean(), account.GetProperty("apple_login").GetBoolean()));
        Assert.Equal(
            "[{\"device_id\":\"second\",\"platform_name\":\"Linux\"}]",
            account.GetProperty("current_connected_devices").GetRawText()
        );
    }

    [Fact]
    public void Of_what_is_too_long_only_the_length_is_told()
    {
        // Measured first, while the whole block still goes out, to put the limit exactly on it and
        // then one below.
        int length = Report().GetProperty("additionalDataSize").GetInt32();
        var limit = Game.Analytics.EventPayloadLimitConfig.Data;
        (limit.IsEnabled, limit.CharactersLimitThreshold) = (true, length);
        // A block just as long as the limit is still sent whole.
        Assert.True(Report().TryGetProperty("level_info", out _));
        limit.CharactersLimitThreshold = length - 1;
        // The size told is that of the block left out, not that of this short replacement.
        Assert.Equal($"{{\"eventPayloadFull\":true,\"additionalDataSize\":{length}}}", Report().GetRawText());
    }

    JsonElement Report()
    {
        // An empty log message is enough to cause a report, and the newest one in the list is then
        // its own.
        Game.Analytics.ZALogger.LogMessageReceived("", "", null);
        return _finger.Player.ReportsTo("publisher")[^1].GetProperty("additionalData");
    }

    void Give(int amount, IAPRewardType type) => Game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(amount, type)));
}
