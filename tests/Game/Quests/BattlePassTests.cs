/*
 * Drives a season of the battle pass through its life: invitation, keys for won levels, rewards,
 * purchase of a pass, payment at the end and the start of the next season. Begin moves the clock
 * and joins a season, Win adds keys without playing levels, Give hands out a pass, and Open shows
 * the track. Most checks compare the coin balance before and after, together with the stored
 * Season record. The constructor's callback writes _rules to the device, so a test changes that
 * text before it moves the player on. Dispose finally demands that no error was raised on the way.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Quests;
using TessaSort.Services;
using TessaSort.Social;
using TessaSort.Store;
using TessaSort.Tests.Collections;

namespace TessaSort.Tests.Quests;

/// <summary>
/// A season fills a calendar month: it ends at midnight on the first, and the next one opens at
/// 18:00 that day.
/// </summary>
public sealed class BattlePassTests : IDisposable
{
    /// <summary>
    /// The amounts 1, 2, 4 and 1000, 2000, 4000 add up without ambiguity, so a sum tells which
    /// rewards were paid: 3003 is the first two steps, both free and paid. The card pack at index 1
    /// needs the same 2 keys as the step it replaces.
    /// </summary>
    const string Track = """
        "CheckPoints": [
          {"KeysCount": 1, "FreeRewardsList": [{"Type": "Coin", "Amount": 1}], "PaidRewardsList": [{"Type": "Coin", "Amount": 1000}]},
          {"KeysCount": 2, "FreeRewardsList": [{"Type": "Coin", "Amount": 2}], "PaidRewardsList": [{"Type": "Coin", "Amount": 2000}]},
          {"KeysCount": 3, "FreeRewardsList": [{"Type": "Coin", "Amount": 4}], "PaidRewardsList": [{"Type": "Coin", "Amount": 4000}]}],
        "CollectionCheckPoints": [{"Index": 1, "CheckPoint": {"KeysCount": 2, "FreeRewardsList": [{"Type": "TwoCardsPack", "Amount": 1}]}}]
        """;

    readonly Player _player;
    /// <summary>
    /// A bank step takes 2 keys and adds 300. The limit of 500 is no multiple of 300, which lets a
    /// test see how the last step is treated.
    /// </summary>
    string _rules =
        $$"""{"IsEnabled": true, "FeatureEnabled": true, "MinLevel": 28, "BonusBankRewardPerStep": 300, "BonusBankMaxReward": 500, "BonusBankKeysPerStep": 2, {{Track}}}""";
    Game _game = null!;

    public BattlePassTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Schedule(device, "BattlePass");
            Documents.Give(device, "BattlePassRemoteConfig", _rules);
            return _game = Menus.Start(device, 28);
        });
    }

    BattlePassSystem Pass => _game.BattlePass;

    BattlePassRecord Season => Pass.Season;

    Node Root => _player.World.Root;

    int Balance => _game.Economy.Coin.Balance;

    UserProfile Profile => _game.Social.UserProfile;

    /// <summary>
    /// Checked after disposal, so tests that merely wait at their end still fail if something
    /// breaks meanwhile.
    /// </summary>
    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Keys_open_one_checkpoint_after_the_other_and_then_fill_the_bank_of_who_has_a_pass()
    {
        Begin();
        // A new season already stands at index 1, the first step being open from the start. Index
        // 1 then takes 2 keys and index 2 takes 3, so five wins reach the end at (3, 0). The sixth
        // changes nothing, because without a pass there is no bank.
        foreach (var expected in new[] { (1, 1), (2, 0), (2, 1), (2, 2), (3, 0), (3, 0) })
        {
            Pass.LevelComplete();
            Assert.Equal(expected, (Season.CheckPointIndex, Season.KeysCountForCheckPoint));
        }
        Assert.Equal((5, 3), (Season.Progress, Pass.Standing.Waiting));
        Give(RewardTypes.GoldPass);
        // The three paid rewards join the three free ones, although the steps were reached before
        // the pass.
        Assert.Equal(6, Pass.Standing.Waiting);
        // A step that begins below the top is whole.
        foreach (var expected in new[] { (1, 0), (0, 300), (1, 300), (0, 600), (0, 600) })
        {
            Pass.LevelComplete();
            // The second bank step begins at 300, below 500, and is paid in full to 600. Then the
            // bank takes no more keys.
            Assert.Equal(expected, (Season.KeysCountForBonusBank, Season.BonusBankPendingReward));
        }
        // Five keys for the track and four for the bank; wins that had no place to go are not
        // counted.
        Assert.Equal(9, Season.Progress);
    }

    [Fact]
    public void Over_the_turn_of_a_month_all_is_paid_and_the_next_season_waits_for_the_evening()
    {
        Begin(new(2026, 12, 20, 12, 0, 0));
        Win(2);
        // One minute before the end, nothing is paid yet and both rewards still wait.
        _player.GoTo(new(2026, 12, 31, 23, 59, 0));
        Assert.Equal(2, Pass.Standing.Waiting);
        int before = Balance;
        _player.GoTo(new(2027, 1, 1, 0, 1, 0));
        Tap<GameEventEndView>("Collect");
        // Two wins reached the first two steps: 1 + 2 coins. No new season is running yet.
        Assert.Equal((before + 3, BattlePassMacroState.Inactive), (Balance, Pass.State));
        _player.TapUntil(() => Root.Find<RewardStage>() is null);
        _player.GoTo(new(2027, 1, 1, 17, 59, 0));
        Assert.Equal(BattlePassMacroState.Inactive, Pass.State);

        // Nobody is invited to anything twice within three wins.
        _game.App.Level.SetValue(31);
        // Level 31 is three above the 28 at which the game started. At 17:59 the pass was still
        // inactive.
        _player.GoTo(new(2027, 1, 1, 18, 0, 0));
        // However he leaves the invitation, he is in it.
        _player.WaitUntil(() => Root.Find<GameEventInviteView>() is not null);
        _player.Wait(0.5f);
        _player.Find<GameEventInviteView>().Close();
        _player.WaitUntil(() => Root.Find<BattlePassView>() is not null);
        // Closing the invitation has joined the season, which starts with no trace of December's
        // progress.
        Assert.Equal((true, 0, 1), (Season.IsRunning, Season.ThemeIndex, Season.CheckPointIndex));
        // The end is midnight at the turn of the month, not a month after the start at 18:00.
        Assert.Equal(new DateTime(2027, 2, 1), DateTime.UnixEpoch.AddSeconds(Season.LastTime));

        // All in one visit.
        _player.GoTo(new(2027, 2, 2, 12, 0, 0));
        // January's end and February's invitation both come up without another start in between.
        Tap<GameEventEndView>("Collect");
        _player.TapUntil(() => Root.Find<RewardStage>() is null && Root.Find<GameEventInviteView>() is not null);
    }

    [Fact]
    public void A_pass_opens_all_that_was_reached_before_and_lends_its_frame_for_the_season()
    {
        Begin(new(2026, 12, 20, 12, 0, 0));
        Win(2);
        Pass.MainMenuIconPressed();
        _player.Wait(2);
        Tap<BattlePassView>("Unlock");
        _player.Wait(0.6f);
        Tap<BattlePassIAPView>("$4.99");
        _player.WaitUntil(() => Root.Find<PaymentSheet>() is not null);
        _player.Wait(0.6f);
        _player.Tap(_player.Find<PaymentSheet>().FindAll<Button>().First(static button => button is not RoundButton));
        _player.WaitUntil(() => Pass.HasPremiumPass);
        _player.Wait(3);
        Assert.Null(Root.Find<BattlePassIAPView>());
        // Two steps were reached, each with a free and a paid card, hence 4. The pass also raises
        // the most lives to 8.
        Assert.Equal(
            (4, 8),
            (Root.FindAll<BattlePassRewardCard>().Count(static card => card.IsReady), _game.Economy.LifeSystem.MaxLivesCount)
        );
        int frame = _game.Social.UserProfileAvatars.GetFrameIndex(FrameType.BattlePass);
        Assert.Equal((frame, Pass.SeasonalFrame), (Profile.FrameId, _game.Social.UserProfileAvatars.GetFrames()[frame]));
        // With a pass in hand there is nothing left to sell for this season.
        Assert.Null(Pass.GetCurrentIAPItem());
        // What is too many is for the next seasons.
        Give(RewardTypes.UltimateGoldPass);
        Give(RewardTypes.UltimateGoldPass);
        // The player picks another frame himself, and the end of the season must not undo his
        // choice.
        Profile.SetFrameId(1);
        _player.GoTo(new(2027, 1, 5, 12, 0, 0));
        int before = Balance;
        Tap<GameEventEndView>("Collect");
        // 1 + 2 free and 1000 + 2000 paid coins. The season's frame is taken back.
        Assert.Equal((before + 3003, 1, false), (Balance, Profile.FrameId, Profile.HasFrame(frame)));
        _player.TapUntil(() => Root.Find<GameEventInviteView>() is not null);
        Pass.InviteAccepted();
        // The first surplus pass serves January, the second February, and none is left for March.
        Assert.True(Pass.HasPremiumPass);
        _player.GoTo(new(2027, 2, 5, 12, 0, 0));
        // Ends the season directly instead of tapping through its last view.
        Pass.EvenEnded();
        Begin(new(2027, 2, 6, 12, 0, 0));
        Assert.True(Pass.HasPremiumPass);
        _player.GoTo(new(2027, 3, 5, 12, 0, 0));
        Pass.EvenEnded();
        Begin(new(2027, 3, 6, 12, 0, 0));
        Assert.False(Pass.HasPremiumPass);
    }

    /// <summary>On its card stands "Play on". What comes too late for that helps him after his next loss.</summary>
    [Theory]
    [InlineData(Failure.None, 0)]
    [InlineData(Failure.NextStart, 1)]
    public void Who_has_lost_plays_on_with_a_pass_however_late_its_payment_comes(Failure payments, int playOns)
    {
        Begin();
        // With None the payment arrives while the lost level is still open and is used there. With
        // NextStart it arrives after the restart, and the play on is kept instead.
        _game.Remote.Outside.Settings.Failures.Payments = payments;
        _game.Level.IsFirstRevive.SetValue(false);
        // Without coins, the priced button in the revive view leads to the store, where the pass
        // is for sale.
        _game.Economy.Coin.Spend(Balance, "test");
        _game.App.MainMenu.View!.PlayLevel();
        _player.WaitUntil(() => Root.Find<GameHud>() is not null);
        _player.Wait(3);
        _game.Level.GameState.GameLoop!.Fail(FailReason.out_of_space);
        _player.WaitUntil(() => Root.Find<LevelReviveView>() is not null);
        _player.Wait(0.6f);
        _player.Tap(_player.Find<LevelReviveView>().FindAll<Button>().First(static button => button.Price is not null));
        _player.Wait(1);
        var store = _player.Find<StoreView>();
        store.PurchaseItem(store.FindAll<ItemView>().First(static card => card.Item.OfferType == IAPOfferType.BattlePass).Item, "", 1);
        Tap<BattlePassIAPView>("$4.99");
        _player.WaitUntil(() => Root.Find<PaymentSheet>() is not null);
        _player.Wait(0.6f);
        _player.Tap(_player.Find<PaymentSheet>().FindAll<Button>().First(static button => button is not RoundButton));
        _player.Wait(1);
        // The kill comes soon after paying, so pass and play on must come from what was stored or
        // is delivered late.
        _player.KillAndRestart();
        _player.WaitUntil(() => Pass.HasPremiumPass);
        Assert.Equal(playOns, _game.Level.PlayOns.Value);
    }

    [Fact]
    public void In_the_first_days_of_a_season_a_pass_can_also_take_the_advertisements_away()
    {
        // The search text has no quotes, so the quote before FeatureEnabled now opens NoAdsIAP,
        // and the one after it closes the reinserted name. The result is valid JSON with two more
        // members.
        _rules = _rules.Replace("FeatureEnabled", """NoAdsIAP": "supremegoldpass", "NoAdsOfferActiveDaysCount": 7, "FeatureEnabled""");
        Begin(new(2026, 12, 7, 12, 0, 0));
        // Without advertisements there is nothing to take away, so this pass is not offered.
        Assert.Null(Pass.GetSupremeGoldPassIAP());
        _game.Offers.Ads.IsForced.SetValue(true);
        // The second reward lasts exactly as long as the season still does.
        Assert.Equal(new(Pass.GetRemainingTime(), RewardTypes.NoAdsBooster), Pass.GetSupremeGoldPassIAP()?.Rewards[1]);
        // Seven days run from the 1st to the end of the 7th, so midnight on the 8th is already too
        // late.
        _player.GoTo(new(2026, 12, 8));
        _game.Offers.Ads.IsForced.SetValue(true);
        Assert.Null(Pass.GetSupremeGoldPassIAP());
    }

    [Fact]
    public void Whenever_the_game_is_killed_a_season_is_paid_once()
    {
        // A fixed seed, so that a failure can be repeated with the same interruptions.
        var chance = new Random(3);
        for (int month = 1; month <= 8; month++)
        {
            Begin(new(2027, month, 10, 12, 0, 0));
            Give(RewardTypes.GoldPass);
            // Five wins complete the track and two more fill one bank step of 300.
            Win(7);
            int before = Balance;
            _player.GoTo(new(2027, month + 1, 1, 10, 0, 0));
            // Lets between 0 and 699 frames of the ending pass, tapping at every fortieth if there
            // is something to collect or open. The return to the menu then cuts it off at an
            // arbitrary point.
            for (int frames = chance.Next(700); frames > 0; frames--)
                if (
                    frames % 40 == 0
                    && Root.FindAll<Button>().LastOrDefault(static button => button is { IsActive: true, Text: "Collect" or "Open" })
                        is { } next
                )
                    _player.Tap(next);
                else
                    _player.Frame();
            _player.ReturnToMenu();
            _player.TapUntil(() => Root.Find<RewardStage>() is null);
            // If the cut came before the payment, the season is still running and is ended here.
            // If it came later, ending it again would hide a double payment.
            if (Season.IsRunning)
                Pass.EvenEnded();
            _player.Frame();
            _player.ReturnToMenu();
            // The track's 7007 and the bank's 300, no matter where the cut fell.
            Assert.Equal((before + 7007 + 300, false), (Balance, Season.IsRunning));
        }
    }

    [Fact]
    public void Switched_off_from_afar_it_pays_first_and_a_shorter_track_is_for_the_next_season()
    {
        Begin();
        Win(5);
        _rules = """{"IsEnabled": true, "FeatureEnabled": true, "CheckPoints": [{"KeysCount": 0}]}""";
        _player.ReturnToMenu();
        // The running season keeps its three steps, though the document now has a single one.
        Assert.Equal((3, 3), (Season.CheckPointsCount, Pass.Standing.Waiting));
        _rules = "{}";
        int before = Balance;
        _player.ReturnToMenu();
        Tap<GameEventEndView>("Collect");
        // Being switched off ends the season early, but 1 + 2 + 4 coins are still paid.
        Assert.Equal((before + 7, BattlePassMacroState.Inactive), (Balance, Pass.State));
        _player.ReturnToMenu();
        // Once paid, neither the end view nor the button returns.
        Assert.Null(Root.Find<GameEventEndView>());
        Assert.Null(Root.Find<GameEventButton>());
        _rules = """{"IsEnabled": true, "FeatureEnabled": true, "CheckPoints": [{"KeysCount": 0}]}""";
        // The new season takes over the short track, whose single step needs no keys; the view
        // must open even so.
        Begin(new(2027, 1, 10, 12, 0, 0));
        Open();
        Assert.NotNull(Root.Find<BattlePassView>());
    }

    [Fact]
    public void What_was_reached_is_shown_step_by_step_and_goes_on_where_the_player_left()
    {
        Begin();
        Win(5);
        Open();
        _player.WaitUntil(() => Season.LastSeenCheckPointIndex == 2);
        _player.Find<BattlePassView>().Close();
        _player.ReturnToMenu();
        // What has been shown is stored as the view goes along, not just when it has finished.
        Assert.Equal(2, Season.LastSeenCheckPointIndex);
        Open();
        // Three steps are reached, but the cards of the third stay closed until the view has come
        // to it.
        Assert.Equal(2, Root.FindAll<BattlePassRewardCard>().Count(static card => card.IsReady));
        _player.WaitUntil(() => Season.LastSeenCheckPointIndex == 3);
        int before = Balance;
        // Faster than anything flies.
        foreach (var card in Root.FindAll<BattlePassRewardCard>().Where(static card => card.IsReady).ToList())
            card.FindAll<Button>().Last().Clicked!();
        Assert.Equal((before + 7, 0), (Balance, Pass.Standing.Waiting));
        // Time for whatever is still flying; an error in it would show up in Dispose.
        _player.Wait(3);
    }

    [Fact]
    public void A_new_season_runs_past_the_player_until_he_touches_it_and_one_that_has_nothing_left_makes_room()
    {
        Begin();
        Give(RewardTypes.GoldPass);
        // Nine wins: five for the track, four for two bank steps.
        Win(9);
        Open();
        _player.Wait(0.8f);
        var list = Root.Find<BattlePassView>()!.Find<ScrollList>()!;
        // Holds the list with a finger while it is running by itself.
        _player.Device.Pointer.Press(list.Middle);
        _player.Frame();
        float place = list.Place;
        _player.Wait(0.5f);
        // Neither the list nor the record of what was seen moves while it is held. The check that
        // place exceeds 0 proves that it had been moving before.
        Assert.Equal((place, 0), (list.Place, Season.LastSeenCheckPointIndex));
        Assert.True(place > 0);
        _player.Device.Pointer.Release(list.Middle);
        // Letting go resumes the show up to the last step and the bank's 600.
        _player.WaitUntil(() => Season is { LastSeenCheckPointIndex: 3, LastSeenBonusBankReward: 600 });
        int before = Balance;
        Tap<BattlePassView>("Collect all");
        // The 600 of the bank are not among this; collecting covers the track alone.
        Assert.Equal((before + 7007, 0), (Balance, Pass.Standing.Waiting));
        _player.Wait(5);
        Assert.DoesNotContain(Root.Find<BattlePassView>()!.FindAll<Button>(), static button => button is { IsActive: true, Text: "Play" });
    }

    [Fact]
    public void Cards_take_the_place_of_other_gifts_as_soon_as_there_are_some()
    {
        Begin();
        Win(2);
        // Index 1 is the step for which the track also lists a card pack.
        BattlePassSlot first = new(1, IsPaid: false);
        Assert.Equal(RewardTypes.Coins, Pass.GetRewards(first)[0].RewardType);
        Albums.Begin(_game);
        Assert.Equal(RewardTypes.TwoCardsPack, Pass.GetRewards(first)[0].RewardType);
        Pass.Claim(first);
        // Wipes the collections, after which an unclaimed step would offer coins again. A claimed
        // one keeps showing what was really given.
        _game.Collections.CollectionsSystem.SaveUserData(new());
        Assert.Equal(RewardTypes.TwoCardsPack, Pass.GetRewards(first)[0].RewardType);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Card_packs_open_when_all_has_flown_or_the_player_leaves(bool leaves)
    {
        Begin();
        Win(2);
        Albums.Begin(_game);
        int opened = 0;
        // Stands in for the opening of packs: it counts the calls, reports the packs as kept and
        // hands back a routine without steps.
        _game.Economy.RewardManager.OpenCardPacks = (_, _, kept) =>
        {
            opened++;
            kept();
            return Enumerable.Empty<Wait>().GetEnumerator();
        };
        Open();
        _player.WaitUntil(() => Season.LastSeenCheckPointIndex == 2);
        _player.Wait(1);
        foreach (var card in Root.FindAll<BattlePassRewardCard>().Where(static card => card.IsReady).ToList())
            card.FindAll<Button>().Last().Clicked!();
        _player.Wait(0.3f);
        // The rewards are claimed at the click, but the pack waits for the flight of the others to
        // end.
        Assert.Equal((0, 0), (opened, Pass.Standing.Waiting));
        if (leaves)
            _player.Find<BattlePassView>().Close();
        // Leaving opens the pack within 0.6 seconds; staying needs time for the flight.
        _player.Wait(leaves ? 0.6f : 4);
        Assert.Equal(1, opened);
    }

    [Fact]
    public void The_shipped_track_has_something_at_every_step_and_cards_at_every_third()
    {
        var rules = Json.Read<BattlePassRemoteData>(File.ReadAllText(Assets.PathOf("remote/BattlePassRemoteConfig.json")));
        Assert.All(
            rules.CheckPoints,
            static one => Assert.True(one is { KeysCount: > 0, FreeRewardsList.Count: > 0, PaidRewardsList.Count: > 0 })
        );
        // The first step is left out, as it is open from the start and costs no keys.
        Assert.Equal(360, rules.CheckPoints.Skip(1).Sum(static one => one.KeysCount));
        // The indexes 3, 6 and so on up to 30.
        Assert.Equal(Enumerable.Range(1, 10).Select(static i => 3 * i), rules.CollectionCheckPoints.Select(static one => one.Index));
        Assert.All(
            rules.CollectionCheckPoints,
            one =>
            {
                // Cards and the gifts they replace must cost the same, or progress would shift
                // when an album begins.
                Assert.Equal(rules.CheckPoints[one.Index].KeysCount, one.CheckPoint!.KeysCount);
                Assert.Contains(one.CheckPoint.FreeRewardsList, static reward => reward.IsCardPack);
            }
        );
    }

    /// <summary>
    /// Joins the season of the given day, by default 10 December 2026, and leaves an empty screen.
    /// The views are closed twice, since others may come up during the second in between. ToList
    /// takes a copy first, because closing can change the tree that is being searched.
    /// </summary>
    void Begin(DateTime? now = null)
    {
        _player.GoTo(now ?? new(2026, 12, 10, 12, 0, 0));
        Pass.InviteAccepted();
        _player.Frame();
        Root.FindAll<UIView>().ToList().ForEach(static view => view.Close());
        _player.Wait(1);
        Root.FindAll<UIView>().ToList().ForEach(static view => view.Close());
        _player.Wait(0.5f);
    }

    void Give(IAPRewardType pass)
    {
        // A pass is handed out like any other reward, without a purchase.
        _game.Economy.RewardManager.GiveReward(new(Feature.BattlePass, new IAPReward(1, pass)));
        _player.Frame();
    }

    void Open()
    {
        Pass.MainMenuIconPressed();
        _player.Frame();
    }

    /// <summary>
    /// Each call is worth one key; no level is played and App.Level stays as it is.
    /// </summary>
    void Win(int times)
    {
        for (int i = 0; i < times; i++)
            Pass.LevelComplete();
        _player.Frame();
    }

    /// <summary>
    /// Waits for the view, lets it settle and taps the last active button with exactly this text.
    /// Throws if there is none.
    /// </summary>
    void Tap<T>(string text)
        where T : UIView
    {
        _player.WaitUntil(() => Root.Find<T>() is not null);
        _player.Wait(0.5f);
        _player.Tap(_player.Find<T>().FindAll<Button>().Last(button => button.IsActive && button.Text == text));
    }
}
