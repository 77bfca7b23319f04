/*
 * Compares a player whose clock was wrong for a while with one whose clock was right throughout.
 * Prepare builds a saved game with a bit of everything and leaves it in a folder. Play copies that
 * folder, runs the game with a given shift, puts the clock right and returns named numbers from
 * Have. The main test plays once without a shift and compares each shifted run with that. Start
 * stores the latest game in a field that all the helpers read, so Prepare and Play cannot overlap.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.LiveOps;
using TessaSort.Offers;
using TessaSort.Quests;
using TessaSort.Screens;
using TessaSort.Store;
using TessaSort.Tests.Events;

namespace TessaSort.Tests.App;

/// <summary>
/// Somebody has a bit of everything that hangs on the time. His clock is wrong for a while, is put right, and he has what he would have had
/// with a right one.
/// </summary>
[Long]
public sealed class WrongClockTests : IDisposable
{
    // Both months and weeks end within the next ten days.
    static readonly DateTime[] Evenings = [new(2026, 12, 23, 19, 0, 0), new(2026, 12, 26, 22, 0, 0)];

    const string Welcome = "WelcomeBackRewardRemoteConfig";

    readonly string _folder = Directory.CreateTempSubdirectory("tessasort-").FullName;
    Game _game = null!;

    [Theory]
    [InlineData(2)]
    [InlineData(-2)]
    [InlineData(10 * 24)]
    [InlineData(-10 * 24)]
    [InlineData(365 * 24)]
    [InlineData(-365 * 24)]
    [InlineData(100 * 365 * 24)]
    [InlineData(-100 * 365 * 24)]
    public void Whoever_had_a_wrong_clock_loses_nothing_and_wins_nothing(int hours)
    {
        // Differences are collected and reported together at the end, so that one failure does not
        // hide the others.
        List<string> wrong = [];
        foreach (var evening in Evenings)
        {
            // One saved game serves all the runs of an evening, since Play works on a copy.
            Prepare(evening, isAhead: hours > 0);
            foreach (bool isOpen in new[] { false, true })
            {
                // The measure is a run with no shift and no server. It is made anew for the open
                // game and the restarted one, because these spend their time differently.
                var expected = Play(evening, 0, isOpen, hasServer: false);
                foreach (bool hasServer in new[] { false, true })
                    wrong.AddRange(
                        Play(evening, hours, isOpen, hasServer)
                            .Where(entry => !IsSame(entry.Key, entry.Value, expected[entry.Key]))
                            .Select(entry =>
                                $"{evening:ddd}, {(isOpen ? "open" : "one start")}{(hasServer ? ", server" : "")}: {entry.Key} is {entry.Value}, not {expected[entry.Key]}"
                            )
                    );
            }
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    /// <summary>Also when the network puts the clock right while he plays.</summary>
    [Theory]
    [InlineData(true, -9)]
    [InlineData(true, 9, -9)]
    [InlineData(false, -9, 9)]
    [InlineData(false, -7 * 365 * 24, 7 * 365 * 24)]
    public void What_was_given_before_the_clock_changes_is_there_afterwards(bool hasFocus, params int[] shifts)
    {
        var time = new SteppedTime { Calendar = new(Evenings[0], default) };
        using var player = new Player(Start, Prepared, time: time) { FramesPerSecond = 10 };
        Settle(player);
        foreach (int hours in shifts)
        {
            // An hour of endless lives is given before each change of the clock, so later changes
            // also hit what was given earlier.
            _game.Economy.RewardHandler.GiveRewards([new(3600, RewardTypes.InfiniteLives)]);
            player.Frame();
            // The focus is set before the jump, so the change is met once by a game in use and
            // once by one in the background.
            player.Device.SetFocus(hasFocus);
            time.Calendar += TimeSpan.FromHours(hours);
            player.LookAway();
            player.Wait(3);
        }
        // The hours must add up: after two shifts about 7,200 seconds are left. The 100 on either
        // side leave room for the seconds spent waiting.
        Assert.InRange(_game.Economy.LifeSystem.GetRemainingTime(), shifts.Length * 3600 - 100, shifts.Length * 3600 + 100);
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    string Prepared => Path.Combine(_folder, "before");

    // Who sets his clock ahead has his lives at once. What is given to the second is seen some seconds later.
    static bool IsSame(string name, long one, long other) =>
        name == "lives" ? one >= other : Math.Abs(one - other) <= (name.EndsWith("until", StringComparison.Ordinal) ? 600 : 0);

    void Prepare(DateTime evening, bool isAhead)
    {
        // The second evening uses the same folder and must not start from the game of the first.
        if (Directory.Exists(Prepared))
            Directory.Delete(Prepared, recursive: true);
        var time = new SteppedTime { Calendar = new(evening, default) };
        using var player = new Player(Start, Prepared, time: time) { FramesPerSecond = 10 };
        // Whoever skips ten days was away, as far as anybody knows.
        if (!isAhead)
            Documents.Give(player.Device, Welcome, File.ReadAllText(Assets.PathOf($"remote/{Welcome}.json")));
        // Whoever is new begins with a level.
        player.Restart();
        Settle(player);
        foreach (var one in Events())
        {
            // The flag stands in for the weekday, so an event that has to wait for its day can
            // begin as well. What is active already is left alone.
            if (one is { IsActive: false } && one.CanStart(isItsDay: true))
            {
                one.MainMenuIconPressed();
                // Who accepts this one goes into a level.
                if (one.Type != GameEventType.Archery)
                    one.InviteAccepted();
            }
            Settle(player);
        }
        // Accepting may give a pack or nothing. A pack has to be paid out by a routine, which runs
        // during the next Settle.
        if (_game.Collections.CollectionsSystem.InviteAccepted() is { } pack)
            player.World.Root.Run(_game.Economy.RewardManager.PayRoutine(pack));
        ((ITessaIAPItem)_game.DailyRewardSubscription).Purchased("", "200");
        _game.DailyRewardSubscription.GiveReward();
        for (int level = 0; level < 4; level++)
            Win();
        Settle(player);
        // With lives missing, the time until they refill becomes part of what is compared.
        for (int life = 0; life < 3; life++)
            _game.Economy.LifeSystem.SpendLife();
        _game.Economy.RewardHandler.GiveRewards([
            new(1, RewardTypes.GoldPass),
            new(8 * 3600, RewardTypes.TimedHammer),
            new(8 * 3600, RewardTypes.NoAdsBooster),
        ]);
        // Only the second evening has endless lives, so both the refilling and the endless state
        // are covered.
        if (evening == Evenings[1])
            _game.Economy.RewardHandler.GiveRewards([new(8 * 3600, RewardTypes.InfiniteLives)]);
        _game.Offers.PiggyBankOffersSystem.AddCoins(300);
        // Nothing waits for the end of the season.
        _game.BattlePass.Claim([.. _game.BattlePass.ClaimableSlots]);
        Settle(player);
    }

    /// <summary>
    /// Runs the prepared game with the clock off by some hours and returns what the player has once
    /// it is right again. An open game keeps running while the clock changes, and otherwise the
    /// clock changes between starts. Either way an hour is added to the clock, as 4 times 15 or 2
    /// times 30 minutes, so the results can be compared with those of a run without a shift.
    /// </summary>
    Dictionary<string, long> Play(DateTime evening, int hours, bool isOpen, bool hasServer)
    {
        string folder = Path.Combine(_folder, "now");
        // An earlier run has changed its copy, so each one starts from a fresh one.
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        foreach (string file in Directory.GetFiles(Prepared, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(folder, Path.GetRelativePath(Prepared, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        // The second value is the shift now in force. Shift and the server's answer need it to
        // tell the right time from the calendar.
        var (time, wrong) = (new SteppedTime { Calendar = new(evening.AddMinutes(15), default) }, TimeSpan.Zero);
        // A game that is not kept open already has the wrong time at its very first start.
        if (!isOpen)
            Shift(hours);
        using var player = new Player(Begin, folder, time: time) { FramesPerSecond = 10 };
        Settle(player);
        if (isOpen)
        {
            Shift(hours);
            for (int part = 0; part < 4; part++)
            {
                player.LookAway();
                Settle(player);
                time.Advance(TimeSpan.FromMinutes(15));
            }
            Shift(0);
            player.LookAway();
        }
        else
        {
            // The battery is as bad on the next evening.
            foreach (int start in new[] { 0, hours })
            {
                // After the wrong first start the clock is right once and then wrong again, so the
                // same mistake is met twice.
                Shift(start);
                player.KillAndRestart();
                Settle(player);
                time.Advance(TimeSpan.FromMinutes(30));
            }
            Shift(0);
            player.Restart();
        }
        Settle(player);
        // Taken with the clock right again but before the next day, whose coins and hammers are
        // added below.
        var all = Have();
        // He plays on. What a wrong clock has paid too soon is not paid again, and the rest comes in its time.
        Win();
        // Twelve hours lead from either evening into the next morning, when daily gifts are due.
        time.Advance(TimeSpan.FromHours(12));
        // The second start would show a gift that is paid again each time the game begins.
        for (int visit = 0; visit < 2; visit++)
        {
            player.Restart();
            Settle(player);
        }
        // Errors reported on the way are not part of the comparison.
        player.Errors.Clear();
        all["coins on the next day"] = _game.Economy.Coin.Balance;
        all["hammers on the next day"] = _game.Economy.RewardHandler.CountOf(RewardTypes.Hammer);
        return all;

        void Shift(int hours)
        {
            // Sets the shift instead of adding to it. Going from 2 hours to 0 moves the calendar
            // by 0 - 2 = -2 hours, and the time that was advanced meanwhile is kept.
            time.Calendar += TimeSpan.FromHours(hours) - wrong;
            wrong = TimeSpan.FromHours(hours);
        }

        IDisposable Begin(Device device)
        {
            Start(device);
            // The answer is worked out at each question from the calendar minus the current shift,
            // so the server stays right while the device is wrong.
            if (hasServer)
                _game.Remote.Outside.GameServer.Answer(
                    "/getUTCTimestamp",
                    _ => new { status = "success", timestamp = $"{time.Calendar.UtcDateTime - wrong:yyyy-MM-dd HH:mm:ss}" }
                );
            return _game;
        }
    }

    Game Start(Device device)
    {
        // A data folder that already has its remote documents is left as it is. Restarts and
        // copies thus keep what Prepare gave them, including whether there was a welcome document.
        if (!Directory.Exists(Path.Combine(device.DataFolder, "remote")))
        {
            AllEventsTests.Describe(device);
            // Gifts that were taken ahead of their day do not come again on it, for which others look.
            foreach (string name in new[] { "LeaguesConfig", "GameOffersConfig", "DailyRewardSubscriptionRemoteConfig" })
                Documents.Give(device, name, File.ReadAllText(Assets.PathOf($"remote/{name}.json")));
        }
        // Each restart makes a new game, so helpers have to read the field afresh and may not hold
        // on to an older one.
        return _game = Menus.Start(device, 120);
    }

    // He looks around in the menu, and takes what is offered to him.
    void Settle(Player player)
    {
        // Rewards and card packs can lie in front of the menu, so they are answered while waiting.
        // Otherwise the menu might not become active and the wait would not end.
        player.WaitUntil(() =>
        {
            // The cloud needs some time of the machine's.
            Thread.Sleep(1);
            if (player.World.Root.FindAll<UIView>().Any(static view => view is { IsActive: true } and (RewardStage or CardPackViewNew)))
                Answer();
            return player.World.Root.Find<MainMenuView>() is { IsActive: true } && _game.App.MainMenu.IsFilled;
        });
        // One view is answered each second, so a chain of up to twelve can be worked off.
        for (int second = 0; second < 12; second++)
        {
            player.Wait(1);
            Answer();
        }

        void Answer()
        {
            // The last active view is taken for the one in front.
            if (player.World.Root.FindAll<UIView>().LastOrDefault(static view => view.IsActive) is not { } view)
                return;
            // A reward stage goes on with a tap anywhere. Elsewhere a Collect button is pressed if
            // there is one, and the view is closed if not. The battle pass is only closed, so its
            // rewards are not collected from here.
            if (view is RewardStage)
                player.Tap(Vector2.Zero);
            else if (
                view is not BattlePassView
                && view.FindAll<Button>().LastOrDefault(static button => button is { IsActive: true, Text: "Collect" or "Collect all" })
                    is { } button
            )
                player.Tap(button);
            else
                view.Close();
        }
    }

    /// <summary>
    /// Tells the systems that a level was won without playing one. A system whose progress should
    /// be compared needs its call here.
    /// </summary>
    void Win()
    {
        foreach (var one in Events())
            one.LevelComplete();
        _game.Events.Archery.LevelComplete();
        _game.Quests.WeeklyQuestSystem.LevelCompleted();
        _game.Leagues.LevelCompleted();
    }

    IGameEvent[] Events() => [.. _game.LiveOps.GameEventsConfig.Events.OfType<IGameEvent>()];

    /// <summary>
    /// The names matter to IsSame: those ending in "until" may differ by 600, "lives" may be higher
    /// than expected, and all others must be equal. A new entry that holds a time therefore needs
    /// that ending.
    /// </summary>
    Dictionary<string, long> Have()
    {
        var (economy, quest, season) = (_game.Economy, _game.Quests.WeeklyQuestSystem, _game.BattlePass.Season);
        // Some times are seconds left and others are moments in epoch seconds. Both can be
        // compared, as the runs end at about the same right time. An offer that is missing counts
        // as -1, and playtime missions are left out of the week's progress.
        Dictionary<string, long> all = new()
        {
            ["lives"] = economy.LifeSystem.GetLivesCount(),
            ["endless lives until"] = economy.LifeSystem.IsInfiniteLivesBoosterActive ? economy.LifeSystem.GetRemainingTime() : 0,
            ["free hammer until"] = _game.Level.TimedBoosters.GetRemainingTime(BoosterType.Hammer),
            ["no ads until"] = _game.Offers.NoAdsBoosterSystem.RemainingTime,
            ["season runs"] = season.IsRunning ? 1 : 0,
            ["season"] = season.Progress,
            ["season's pass"] = _game.BattlePass.HasPremiumPass ? 1 : 0,
            ["season until"] = season.LastTime,
            ["week"] = quest.SaveData.Week,
            ["week's progress"] = quest
                .SaveData.WeekUserData.Where(static mission => mission.MissionType != WeeklyQuestMissionType.PlaytimeStreak)
                .Sum(static mission => mission.CollectedCount),
            ["week until"] = quest.SaveData.ExpiryTime,
            ["league"] = _game.Leagues.Record.Run,
            ["league's wins"] = _game.Leagues.UserProgress,
            ["league until"] = _game.Leagues.LeaguesTimer.EndTime.ToEpoch(),
            ["piggy"] = _game.Offers.PiggyBankOffersSystem.PiggyBankCoin,
            ["piggy until"] = _game.Offers.PiggyBankOffersSystem.CurrentOffer?.ExpiryTime ?? -1,
            ["offers"] = _game.Offers.Buttons.Count,
            ["starter pack until"] = _game.Offers.GameOffersConfig.FindOffer(GameOfferType.Ladder)?.ExpiryTime ?? -1,
            ["album"] = (int)_game.Collections.CollectionsSystem.UserData.State,
            ["cards"] = _game.Collections.CollectionsSystem.UserData.Cards.Sum(static card => card.Count),
            ["pass's days"] = _game.DailyRewardSubscription.DaysLeft,
            ["gift until"] = _game.DailyRewards.Data.FreeReward.GetRemainingTime(),
        };
        // The battle pass is left out here because the season's entries above cover it.
        foreach (var one in Events().Where(static one => one.Type != GameEventType.BattlePass))
        {
            all[$"{one.Type}"] = one.IsActive ? 1 : 0;
            all[$"{one.Type} collected"] = one.Standing.Collected;
            all[$"{one.Type} until"] = one.Standing.ExpiryTime;
        }
        return all;
    }
}
