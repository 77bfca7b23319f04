/*
 * Plays the free daily gifts, one to seven coins in turn, and the chain of gifts for films, and
 * checks the balance against the days that have passed. Each start reads _document and _schedule,
 * so a test that changes them must restart the player. The constructor does not wait for the menu;
 * the tests do that themselves. Open, Collect and Take work the view, while SetClock shifts the
 * calendar and keeps the sum in _offset, by which a test can set it right again.
 */
using TessaSort.App;
using TessaSort.Daily;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.Daily;

/// <summary>In these tests the free gift of the first day is worth 1 coin, and that of the seventh 7.</summary>
public sealed class DailyRewardTests : IDisposable
{
    static readonly TimeSpan Day = TimeSpan.FromDays(1);

    readonly Player _player;
    Game _game = null!;
    /// <summary>
    /// Null gives the game no events document; a value counts from the next start.
    /// </summary>
    string? _schedule;
    string _document = Document(string.Join(',', Enumerable.Range(1, 7).Select(i => $$"""{"Type": 0, "Count": {{i}}}""")));

    public DailyRewardTests() =>
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "DailyRewardsRemoteConfig", _document);
            if (_schedule is not null)
                Documents.Give(device, "GameEventsConfig", _schedule);
            return _game = Menus.Start(device, 8);
        });

    DailyRewardData Data => _game.DailyRewards.Data;

    int Balance => _game.Economy.Coin.Balance;

    DailyRewardsView? View => _player.World.Root.Find<DailyRewardsView>();

    Button? CollectButton => View!.FindAll<Button>().FirstOrDefault(button => button is { IsActive: true, Text: "Collect" });

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void A_month_of_days_brings_every_gift_once_however_the_player_spends_them()
    {
        _player.WaitForMenu();
        var random = new Random(5);
        for (int day = 0; day < 30; day++)
        {
            int before = Balance;
            // Five ways to come to the new day, each met six times in thirty days. Whatever
            // happens in the case, the day must have brought its one gift by the assertion below.
            switch (day % 5)
            {
                case 0:
                    _player.Restart();
                    _player.WaitForMenu();
                    break;
                case 1:
                    // It is open since yesterday.
                    Open();
                    break;
                case 2:
                    _player.KillAndRestart();
                    _player.WaitForMenu();
                    break;
                case 3:
                    // He comes back to a clock that is wrong, looks at his gifts, and sets it right.
                    SetClock(TimeSpan.FromDays(random.Next(2) == 0 ? -2000 : -1));
                    Open();
                    SetClock(-_offset);
                    break;
                case 4:
                    // The game is killed while his coins are on their way.
                    Open();
                    _player.Tap(CollectButton!);
                    // A random moment in the first two seconds after the tap. Whether or not the
                    // gift was paid before the kill, the day's total must be the same.
                    _player.Wait(2 * random.NextSingle());
                    _player.KillAndRestart();
                    _player.WaitForMenu();
                    break;
            }
            Open();
            Collect();
            Collect();
            // Day 0 brings 1 coin, day 6 brings 7, and day 7 begins again with 1.
            Assert.Equal(day % 7 + 1, Balance - before);
            _player.KillAndRestart();
            _player.WaitForMenu();
            // A look at the calendar of another year brings nothing.
            SetClock(TimeSpan.FromDays(-3000));
            Open();
            SetClock(-_offset);
            Take();
            Assert.Equal(day % 7 + 1, Balance - before);
            _player.Time.Advance(Day);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    [InlineData(400)]
    public void Whoever_takes_his_gift_while_the_clock_is_ahead_has_had_that_of_the_day_and_goes_on_with_the_next(int days)
    {
        _player.WaitForMenu();
        int before = Balance;
        SetClock(TimeSpan.FromDays(days));
        Take();
        SetClock(TimeSpan.FromDays(-days));
        for (int day = 0; day < 12; day++, _player.Time.Advance(Day))
        {
            Take();
            Take();
            // The gift taken ahead already counts as day 0, so the first round adds nothing. Day 1
            // makes 1 + 2 = 3, day 6 makes 28 and day 7 makes 29, however far ahead the clock was.
            Assert.Equal(Enumerable.Range(0, day + 1).Sum(day => day % 7 + 1), Balance - before);
        }
    }

    [Fact]
    public void Whoever_wakes_his_machine_with_a_click_finds_the_gift_of_the_new_day()
    {
        _player.WaitForMenu();
        int before = Balance;
        Take();
        // It slept with the game open, and the pointer still lies where he has collected the last one.
        _player.Time.Calendar += Day;
        // The calendar was moved without SetClock, so the player does not look away and the game
        // has to notice the new day without that. The two taps must bring the 2 coins of the
        // second gift once, and not the third gift as well.
        _player.Tap(_player.Device.Pointer.Point);
        _player.Wait(1);
        _player.Tap(_player.Device.Pointer.Point);
        _player.Wait(1);
        Assert.Equal(1 + 2, Balance - before);
    }

    [Fact]
    public void A_day_whose_gift_was_taken_ahead_has_no_other()
    {
        _player.WaitForMenu();
        int before = Balance;
        Take();
        for (int days = 1; days < 4; days++)
        {
            SetClock(TimeSpan.FromDays(days));
            Take();
            SetClock(TimeSpan.FromDays(-days));
            Take();
        }
        Assert.Equal(1 + 2 + 3 + 4, Balance - before);
        // This reaches the furthest date the clock has shown, whose gift of 4 coins is already
        // taken. The day after it brings the 5.
        _player.Time.Advance(3 * Day);
        Take();
        Assert.Equal(1 + 2 + 3 + 4, Balance - before);
        _player.Time.Advance(Day);
        Take();
        Assert.Equal(1 + 2 + 3 + 4 + 5, Balance - before);
    }

    [Fact]
    public void Each_film_unlocks_the_next_gift_of_the_chain_until_it_begins_anew()
    {
        int missions = 0;
        // Counts the news that all daily rewards are claimed. The films alone must not cause it,
        // so the count has to stay 0.
        WeeklyQuestEvents.MissionUpdated += (_, kind, _) => missions += kind == WeeklyQuestMissionSubType.ClaimAllDailyRewards ? 1 : 0;
        _player.WaitForMenu();
        Open();
        int before = Balance;
        for (int had = 0; had < 4; had++)
        {
            var cells = View!.FindAll<DailyRvReward>().ToArray();
            Assert.Equal(Enumerable.Range(0, 4).Select(i => i == had), cells.Select(cell => cell.IsEnabled && cell.IsTouchable));
            // A tap on another cell must bring nothing. After three films this is cell 0, which is
            // used up.
            _player.Tap(cells[(had + 1) % 4]);
            Watch(cells[had]);
            Assert.Equal((had + 1, 10 * (had + 1)), (Data.RvRewardCurrentIndex.Value, Balance - before));
        }
        Assert.Equal(0, Data.AvailableRvRewardsCount);
        // The chain begins anew after the 3600 seconds of RvRewardsResetTime. 3500 leave it
        // finished, and the next 100 together with the waits pass the mark.
        _player.Time.Advance(TimeSpan.FromSeconds(3500));
        _player.Wait(1);
        Assert.Equal(4, Data.RvRewardCurrentIndex);
        _player.Time.Advance(TimeSpan.FromSeconds(100));
        _player.Wait(1);
        Assert.Equal((0, 4), (Data.RvRewardCurrentIndex.Value, Data.AvailableRvRewardsCount));
        Assert.Equal(0, missions);
    }

    [Fact]
    public void Nobody_watches_a_film_for_time_with_a_booster_that_he_has_yet_to_unlock()
    {
        _document = _document.Replace("\"RVReward2\": {\"Type\": \"Coins\"", "\"RVReward2\": {\"Type\": \"TimedShuffle\"");
        _player.Restart();
        _player.WaitForMenu();
        Assert.Equal(RewardTypes.Coins, Data.GetRvRewards()[1].RewardType);
        // There is no restart here: the same document gives coins at level 8 and the shuffle at
        // 16, so the type follows the level while the game runs.
        _game.App.Level.SetValue(16);
        Assert.Equal(RewardTypes.TimedShuffle, Data.GetRvRewards()[1].RewardType);
    }

    [Fact]
    public void The_button_in_the_menu_counts_what_is_free_and_then_the_time_whatever_films_would_bring()
    {
        _player.WaitForMenu();
        var button = _player.Find<DailyRewardButton>();
        Assert.Equal(("Free", 1), (button.Words, button.News));
        Take();
        View!.Close();
        _player.Wait(1);
        // The game began at ten, so 14 hours less the time played are left until midnight. The
        // films are still unseen but do not count as news.
        Assert.Equal(("13H 59M", 0), (button.Words, button.News));
        _player.Time.Advance(TimeSpan.FromHours(14));
        _player.Wait(1);
        // The new day has brought a new one.
        Assert.Equal(1, _player.Find<DailyRewardButton>().News);
    }

    [Fact]
    public void On_days_without_them_in_the_schedule_there_are_no_gifts()
    {
        // The span runs from 2 over the end of the week to 0 and leaves out day 1. The first start
        // falls on the day left out, the second on the next.
        _schedule = """{"GameEvents": [{"Type": "DailyReward", "IsWeeklyEvent": true, "StartDayOfWeek": 2, "EndDayOfWeek": 0}]}""";
        _document = _document.Replace("\"ViewEnabled\"", "\"ForcePopupOnAppLaunch\": true, \"ViewEnabled\"");
        foreach (bool isThere in new[] { false, true })
        {
            _player.Restart();
            _player.WaitForMenu();
            Assert.Equal((isThere, isThere), (View is not null, _player.World.Root.Find<DailyRewardButton>() is not null));
            _player.Time.Calendar += Day;
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-8)]
    [InlineData(13)]
    public void The_gifts_open_by_themselves_once_with_each_new_one_wherever_the_player_lives(int hoursFromGreenwich)
    {
        _player.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("Home", TimeSpan.FromHours(hoursFromGreenwich), "Home", "Home");
        _document = _document.Replace("\"ViewEnabled\"", "\"ForcePopupOnAppLaunch\": true, \"ViewEnabled\"");
        // From ten in the morning on, every five hours.
        foreach (bool isNew in new[] { true, false, false, true, false, false, false, false, true })
        {
            _player.Restart();
            _player.WaitForMenu();
            // The starts fall at 10, 15, 20, 1, 6, 11, 16, 21 and 2 o'clock. The view comes with
            // the first one after each midnight of the player's own zone, so the three zones give
            // the same row.
            Assert.Equal(isNew, View is not null);
            _player.Time.Advance(TimeSpan.FromHours(5));
        }
    }

    /// <summary>
    /// A missing list, null entries, counts of 0 and -5 and a reset time of -1: none of them may
    /// pay a coin or keep the view from closing.
    /// </summary>
    [Theory]
    [InlineData("""{"ViewEnabled": true}""")]
    [InlineData("""{"ViewEnabled": true, "FreeRewards": [{"Count": 0}, {"Count": -5}], "RVReward1": {"Type": 77, "Count": 5}}""")]
    [InlineData("""{"ViewEnabled": true, "FreeRewards": null, "RVReward2": null, "RvRewardsResetTime": -1}""")]
    public void Without_anything_to_give_the_gifts_still_open_and_close(string document)
    {
        _document = document;
        _player.Restart();
        _player.WaitForMenu();
        int before = Balance;
        Open();
        Collect();
        _player.Tap(_player.Find<DailyRewardsView>().FindAll<RoundButton>().First());
        _player.Wait(0.5f);
        Assert.Null(View);
        Assert.Equal(before, Balance);
    }

    static string Document(string free) =>
        $$"""
            {
              "ViewEnabled": true, "UnlockLevel": 8, "RvRewardsResetTime": 3600, "FreeRewards": [{{free}}],
              "RVReward1": {"Type": "Coins", "Count": 10}, "RVReward2": {"Type": "Coins", "Count": 10},
              "RVReward3": {"Type": "Coins", "Count": 10}, "RVReward4": {"Type": "Coins", "Count": 10},
              "RVReward5": {"Type": "IAPRewardType_TwoCardsPack", "Count": 1}
            }
            """;

    /// <summary>
    /// How far SetClock has moved the calendar from the right time. Time.Advance and direct changes
    /// of Calendar do not enter it, so going back by _offset keeps the days that have really
    /// passed.
    /// </summary>
    TimeSpan _offset;

    // The game asks the time anew when the player comes back to it.
    void SetClock(TimeSpan change)
    {
        _offset += change;
        _player.Time.Calendar += change;
        _player.LookAway();
        _player.Wait(0.2f);
    }

    void Open()
    {
        if (View is null)
            _player.Tap(_player.Find<DailyRewardButton>());
        _player.Wait(1);
    }

    /// <summary>
    /// Just waits when there is nothing to collect, so tests call it twice to prove that a day pays
    /// once. The view must be open. It returns when the coin animation is gone, since a check of
    /// the balance follows.
    /// </summary>
    void Collect()
    {
        if (CollectButton is { } button)
            _player.Tap(button);
        _player.WaitUntil(() => _player.World.Root.Find<EconomyAnimationView>() is null);
    }

    void Take()
    {
        Open();
        Collect();
    }

    void Watch(DailyRvReward cell)
    {
        _player.Tap(cell);
        _player.WaitUntil(() => !cell.ButtonPressed);
    }
}
