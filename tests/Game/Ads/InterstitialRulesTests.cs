/*
 * Checks the rules for advertisements after a level without showing any. Tests write the facts
 * straight into the game's storage, such as level, past results, last advertisement and last
 * purchase, and then ask InterstitialSystem for a yes or no or for the lowest level. Configure
 * replaces the remote settings, and EventOf turns the short words of a history into events. Times
 * are stored as whole seconds and are counted back from Now.
 */
using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Offers;
using TessaSort.Store;
using static TessaSort.Ads.InterstitialSystem;

namespace TessaSort.Tests.Ads;

/// <summary>Who sees an advertisement after a level, and when.</summary>
public sealed class InterstitialRulesTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public InterstitialRulesTests()
    {
        // The factory has run by the time this returns, which the next line needs, as Ads reads
        // _game. No test here restarts, so setting IsForced once is enough.
        _player = new(device => _game = new(device), keepsData: false);
        Ads.IsForced.SetValue(true);
    }

    AdsContent Ads => _game.Offers.Ads;

    /// <summary>
    /// Read from the game's own clock, so that stored times and the rules' idea of the present
    /// agree.
    /// </summary>
    int Now => (int)_player.World.Clock.Calendar.ToUnixTimeSeconds();

    public void Dispose() => _player.Dispose();

    /// <param name="history">Levels won and lost, each with how many seconds ago, as in "3W 4L600".</param>
    [Theory]
    [InlineData(P_LEVEL_RESTART, 4, true)]
    [InlineData(P_LEVEL_RESTART, 3, false)]
    [InlineData(P_APPOPEN_GAME, 4, false)]
    [InlineData(P_APPOPEN_MAINMENU, 5, true)]
    // Not so soon after another one, or after a purchase.
    [InlineData(P_LEVEL_COMPLETE, 9, true, "", "", 60, 60)]
    [InlineData(P_LEVEL_COMPLETE, 9, false, "", "", 59, 60)]
    [InlineData(P_LEVEL_COMPLETE, 9, false, "", "", 60, 59)]
    // Who wins at his first try goes on.
    [InlineData(P_LEVEL_COMPLETE, 4, false, "CompleteFirstAttemptNoAdsEnabled", "3W")]
    [InlineData(P_LEVEL_COMPLETE, 4, false, "CompleteFirstAttemptNoAdsEnabled", "")]
    [InlineData(P_LEVEL_COMPLETE, 4, true, "CompleteFirstAttemptNoAdsEnabled", "3L 3W")]
    [InlineData(P_LEVEL_COMPLETE, 5, true, "CompleteFirstAttemptNoAdsEnabled", "4W")]
    [InlineData(P_LEVEL_RESTART, 4, true, "CompleteFirstAttemptNoAdsEnabled", "3W")]
    // Who has lost only a few levels sees none.
    [InlineData(P_LEVEL_FAIL_REPLAY, 4, false, "FailNoAdsEnabled", "3L599 4L")]
    [InlineData(P_LEVEL_FAIL_REPLAY, 4, true, "FailNoAdsEnabled", "3L599 4L 4L")]
    [InlineData(P_LEVEL_FAIL_MAINMENU, 4, false, "FailNoAdsEnabled", "3L600 4L 4L")]
    [InlineData(P_LEVEL_FAIL_REPLAY, 5, true, "FailNoAdsEnabled", "")]
    [InlineData(P_LEVEL_ABANDONED, 4, true, "FailNoAdsEnabled", "")]
    // Whoever has bought something is spared at every level.
    [InlineData(P_LEVEL_FAIL_REPLAY, 50, false, "FailNoAdsEnabled", "", 1000, 1000, true)]
    // Who has tried a level only once sees none, however that ended.
    [InlineData(P_LEVEL_FAIL_MAINMENU, 4, false, "IsFirstAttemptNoAdsEnabled", "4L")]
    [InlineData(P_LEVEL_FAIL_MAINMENU, 4, true, "IsFirstAttemptNoAdsEnabled", "4L 4L")]
    [InlineData(P_LEVEL_COMPLETE, 4, false, "IsFirstAttemptNoAdsEnabled", "3W 4L 4L")]
    [InlineData(P_LEVEL_COMPLETE, 4, true, "IsFirstAttemptNoAdsEnabled", "3L 3W")]
    [InlineData(P_APPOPEN_GAME, 5, true, "IsFirstAttemptNoAdsEnabled", "")]
    public void The_rules_decide(
        string placement,
        int level,
        bool isExpected,
        string grace = "",
        string history = "",
        int adAgo = 1000,
        int purchaseAgo = 1000,
        bool isPremium = false
    )
    {
        _game.App.PremiumUser.SetValue(isPremium);
        // Switches on only the rule named by the row, with a limit of 3 losses within 600 s.
        // "3L599 4L" has two recent losses and is spared; one more "4L" makes three and brings an
        // advertisement; with "3L600" the oldest falls out of the window and two are left. Rows
        // without a rule keep the settings as shipped.
        if (grace.Length > 0)
            Configure($$"""{"{{grace}}": true, "FailNoAdsAttemptCount": 3, "FailNoAdsTimeWindow": 600}""");
        _game.App.Level.SetValue(level);
        // An empty history must give no words at all, as EventOf cannot read an empty one.
        _game.App.ApplicationUserEventsJson.Write(
            new AppEventList { Events = [.. history.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(EventOf)] }
        );
        // Rows that do not name these times leave both at 1000 s ago, well past the 60 s after
        // which they stop mattering.
        Ads.InterstitialAd.LastAdShowTime.SetValue(Now - adAgo);
        _game.Store.IAPStore.IAPRecordBook.InAppRecords.Write(new IAPRecordList { LastIAPTime = Now - purchaseAgo });
        Assert.Equal(isExpected, Ads.InterstitialSystem.CanShow(placement));
    }

    [Fact]
    public void Nobody_sees_one_as_the_game_ships_or_in_his_first_days_or_when_he_has_bought_his_peace()
    {
        _game.App.Level.SetValue(50);
        // Shows that nothing else stands in the way, so each refusal below comes from the one
        // thing changed just before it, which is undone before the next.
        Assert.True(Ads.InterstitialSystem.CanShow(P_LEVEL_COMPLETE));
        Ads.IsForced.SetValue(false);
        Assert.False(Ads.InterstitialSystem.CanShow(P_LEVEL_COMPLETE));
        Ads.IsForced.SetValue(true);
        // The install is new, so it is still within its first day.
        Configure("""{"NoAdsDaysSinceInstall": 1}""");
        Assert.False(Ads.InterstitialSystem.CanShow(P_LEVEL_COMPLETE));
        Configure("{}");
        _game.App.DebuggerOptions.Run("NoAdsFor2Minutes");
        Assert.False(Ads.InterstitialSystem.CanShow(P_LEVEL_COMPLETE));
        // One second past the two minutes, after which the pause must have ended by itself.
        _player.Time.Advance(TimeSpan.FromSeconds(121));
        Assert.True(Ads.InterstitialSystem.CanShow(P_LEVEL_COMPLETE));
        _game.Offers.NoAdsBoosterSystem.RemoveAds.SetValue(true);
        Assert.False(Ads.InterstitialSystem.CanShow(P_LEVEL_COMPLETE));
    }

    [Fact]
    public void The_highest_of_all_levels_that_a_place_asks_for_counts()
    {
        Configure(
            """
            {"InterAdMinLevelZephraPremium": 10, "InterAdMinLevelIAPRoasCampaign": 14, "InterAdMinLevelCombinedCampaign": 16,
             "AdPlacements": [{"PlacementName": "level", "MinLevelFreemium": 6, "MinLevelPremium": 12}]}
            """
        );
        // The entry named "level" covers the restart placement and raises it to 6; the placement
        // for opening the game has no entry and stays at 5.
        Assert.Equal((6, 5), (LevelFor(P_LEVEL_RESTART), LevelFor(P_APPOPEN_GAME)));
        // From here each step adds a condition with a higher level while the earlier ones stay
        // set, so 10, 12 and 14 show that the highest counts. Only the campaign is replaced at the
        // end, from 14 to 16.
        Ads.MonetizationSdks.IsZephraPayer.SetValue(true);
        Assert.Equal(10, LevelFor(P_LEVEL_RESTART));
        _game.App.PremiumUser.SetValue(true);
        Assert.Equal(12, LevelFor(P_LEVEL_RESTART));
        Ads.MonetizationSdks.CampaignName.SetValue("Summer_IAP");
        Assert.Equal(14, LevelFor(P_LEVEL_RESTART));
        Ads.MonetizationSdks.CampaignName.SetValue("Combined");
        Assert.Equal(16, LevelFor(P_LEVEL_RESTART));

        int LevelFor(string placement) => Ads.InterstitialSystem.MinLevelForPlacement(placement);
    }

    void Configure(string json)
    {
        // The text replaces the former settings as a whole, so what it leaves out goes back to its
        // default. Init comes second because it has to find the new text.
        Ads.AdsControlPanel.RemoteJsonVariable.SetValue(json);
        Ads.AdsControlPanel.Init();
    }

    AppEventData EventOf(string word) =>
        new()
        {
            Level = word[0] - '0',
            Type = word[1] == 'W' ? AppEventType.LevelCompleted : AppEventType.LevelFailed,
            Time = Now - (word.Length > 2 ? int.Parse(word[2..]) : 1),
        };
}
