/*
 * Plays random histories, one for each of six seeds, and compares the game's own counters with a
 * tally kept by hand. Before each of 25 acts the game is brought to the menu or to a built board,
 * and Counted, read from the game, must equal _expected. The act then drives the game and moves
 * the tally by the same plain rules. _hasBoard and _wentHome carry from act to act what a return
 * to the game will cost. Many acts finish in End, so the counters must outlive restarts and kills.
 */
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Level;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Analytics;

/// <summary>
/// Somebody wins, loses, gives up, leaves and comes back as he likes, and the game ends in any frame. What he has done is counted beside it, by
/// the plainest rules.
/// </summary>
public sealed class HistoriesTests : IDisposable
{
    /// <summary>
    /// The 3600 lies far below the day that StayAway adds to the calendar, so staying away costs a
    /// loss while the quick restarts of End cost none.
    /// </summary>
    const string LostAfterAnHour = """
        {"IsEnabled": true, "LevelRestartOnQuitEnabled": true, "WinStreakResetThreshold": -1, "SessionQuitPenaltyCooldownTime": 3600}
        """;

    readonly Finger _finger = new(3, 0.1f, 0.3f);
    /// <summary>
    /// Starts at the level that the finger's game is given.
    /// </summary>
    readonly Figures _expected = new() { Level = 3 };
    Random _random = new();
    /// <summary>
    /// True while a try is begun and not yet won, lost or given up. Enter counts a new try when it
    /// is false; otherwise he goes on with the kept board.
    /// </summary>
    bool _hasBoard;
    /// <summary>
    /// He left the board through the pause window. Staying away then costs no loss, though the
    /// board is still kept.
    /// </summary>
    bool _wentHome;

    public static TheoryData<int> Histories => [.. Enumerable.Range(0, 6)];

    Game Game => _finger.Game;

    GameState State => Game.Level.GameState;

    Figures Counted
    {
        get
        {
            var (tracker, stats) = (Game.Analytics.Tracker, Game.Analytics.UserStats);
            // The tracker's attempts belong to the level it last saw. After a win it can still
            // hold the old level, so its number is read as 0 until both levels agree.
            return new()
            {
                Level = Game.App.Level,
                Tries = tracker.AnalyticsCurrentLevel == Game.App.Level.Value ? tracker.CurrentLevelAttempts : 0,
                Plays = tracker.LifetimePlays,
                Wins = stats.LifetimeLevelsCompleted,
                Losses = stats.LifetimeLevelsFailed,
                FirstTryWins = stats.LifetimeFirstAttemptLevelComplete,
                Streak = stats.CurrentWinStreak,
                BestStreak = stats.BestWinStreak,
                WinsInRow = tracker.DailyLevelStreak.GetLevelStreakAnalyticsObject().cur,
                Stacks = tracker.CurrentStacksPlaced,
                AllStacks = stats.LifetimeStacksPlaced,
            };
        }
    }

    public void Dispose() => _finger.Dispose();

    [Theory]
    [MemberData(nameof(Histories))]
    public void Whatever_he_does_counts_once(int seed)
    {
        // The seed fixes the acts that are drawn, so a failing history can be played again.
        _random = new(seed);
        Documents.Give(_finger.Player.Device, "LevelContinueOnRelaunch", LostAfterAnHour);
        _finger.Player.KillAndRestart();
        // An act named twice is drawn twice as often: Place has 2 chances in 11, and in the menu
        // Enter has 3 in 5.
        Action[] inLevel = [Place, Place, Win, Lose, Revive, LeaveLoss, GiveUp, BeginAnew, GoHome, End, StayAway];
        Action[] inMenu = [Enter, Enter, Enter, End, StayAway];
        for (int step = 0; step < 25; step++)
        {
            // The last act may have ended in a restart, so the game can still be loading here.
            _finger.Player.WaitUntil(() => _finger.IsInMenu || State.GameLoop is { IsBuilt: true });
            _finger.Player.Frame();
            Assert.Equal(_expected, Counted);
            Game.Economy.LifeSystem.BringNextLife();
            var acts = _finger.IsInMenu ? inMenu : inLevel;
            var act = acts[_random.Next(acts.Length)];
            // The names in the output are the history that led to a failure.
            TestContext.Current.TestOutputHelper!.WriteLine(act.Method.Name);
            act();
        }
    }

    void Enter()
    {
        _finger.EnterLevel();
        // What he was promised comes first.
        _finger.Player.WaitUntil(() => State.GameLoop is { IsReviving: false });
        // Cleared for a kept board too: he is in the level again, and staying away from now on
        // costs a loss.
        _wentHome = false;
        if (!_hasBoard)
            Begun();
    }

    void Place()
    {
        int before = Game.Analytics.UserStats.LifetimeStacksPlaced;
        _finger.Step();
        // A step need not place a stack. The tally takes what the lifetime counter gained, 0 or 1,
        // and so checks that the count for this try moves with it and that both survive restarts.
        int placed = Game.Analytics.UserStats.LifetimeStacksPlaced - before;
        Assert.InRange(placed, 0, 1);
        _expected.Stacks += placed;
        _expected.AllStacks += placed;
    }

    void Win()
    {
        Game.Board.LevelGoalTracker.Goals.ForEach(goal => goal.Achieved = goal.Target);
        State.GameLoop!.AddScore(1);
        // Between 0.1 and 5.1 seconds, so that what follows cuts into different moments of the
        // win.
        _finger.Player.Wait(0.1f + 5 * _random.NextSingle());
        // It is won already, but he has not seen it.
        if (Game.App.Level == _expected.Level)
        {
            _finger.Player.KillAndRestart();
            _finger.EnterLevel();
            _finger.Player.WaitUntil(() => Game.App.Level > _expected.Level);
        }
        // Taken before the next line clears the tries.
        bool isFirstTry = _expected.Tries == 1;
        (_hasBoard, _expected.Tries) = (false, 0);
        _expected.Level++;
        _expected.Wins++;
        _expected.WinsInRow++;
        _expected.FirstTryWins += isFirstTry ? 1 : 0;
        // From a streak of 2, a win on the first try gives 3 and a win on the second gives 0,
        // while WinsInRow grows in both cases.
        _expected.Streak = isFirstTry ? _expected.Streak + 1 : 0;
        _expected.BestStreak = Math.Max(_expected.BestStreak, _expected.Streak);
        Leave();
    }

    void Lose()
    {
        State.GameLoop!.Fail(FailReason.out_of_space);
        _finger.Player.Wait(1);
        _finger.Player.Find<LevelReviveView>().Close();
        _finger.Player.Wait(1);
        Lost();
        Leave();
    }

    void LeaveLoss()
    {
        // He goes while the offer to revive may still be open, and that is a loss as if he had
        // closed it.
        State.GameLoop!.Fail(FailReason.out_of_space);
        _finger.Player.Wait(_random.NextSingle());
        Lost();
        End();
    }

    void Revive()
    {
        // A failure that is revived changes nothing in the tally: the same try goes on.
        State.GameLoop!.Fail(FailReason.out_of_space);
        _finger.Player.Frame();
        State.Revive(FailReason.out_of_space);
        End();
    }

    void GiveUp()
    {
        State.LevelResetViewClose(ViewCloseReason.Abandon);
        // The board is gone, but giving up counts neither as a loss nor against WinsInRow.
        _hasBoard = false;
        EndOrGoOn();
    }

    void BeginAnew()
    {
        // A new try and a new play without a loss: from 1 try and 4 plays to 2 and 5.
        State.LevelResetViewClose(ViewCloseReason.Reset);
        _finger.Player.Wait(3);
        Begun();
    }

    void GoHome()
    {
        State.LevelPauseViewClose(ViewCloseReason.Home);
        _wentHome = true;
        EndOrGoOn();
    }

    void StayAway()
    {
        _finger.Player.Frame();
        _finger.Player.Time.Calendar += TimeSpan.FromDays(1);
        _finger.Player.KillAndRestart();
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        _finger.Player.Wait(0.5f);
        // Without a board there is nothing to lose.
        if (!_hasBoard || _wentHome)
            return;
        _hasBoard = false;
        // Unlike in Lost, WinsInRow stays as it is.
        _expected.Losses++;
    }

    void End()
    {
        // One to four frames, then an orderly restart in one case of three and a kill in the
        // others.
        for (int frames = 1 + _random.Next(4); frames > 0; frames--)
            _finger.Player.Frame();
        if (_random.Next(3) == 0)
            _finger.Player.Restart();
        else
            _finger.Player.KillAndRestart();
    }

    void EndOrGoOn()
    {
        if (_random.Next(2) == 0)
            End();
        else
            _finger.Player.WaitUntil(() => _finger.IsInMenu);
    }

    // Past the cards at the end of a level.
    void Leave()
    {
        if (_random.Next(2) == 0)
        {
            End();
            return;
        }
        _finger.Player.WaitUntil(() => _finger.Player.World.Root.FindAll<UIView>().Any());
        // Copied first, as destroying a card changes the tree that is searched.
        foreach (var card in _finger.Player.World.Root.FindAll<UIView>().ToArray())
            card.Destroy();
        State.GameplayQuit(0);
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
    }

    /// <summary>
    /// Stacks are counted for each try and start at 0; AllStacks goes on.
    /// </summary>
    void Begun()
    {
        (_hasBoard, _wentHome, _expected.Stacks) = (true, false, 0);
        _expected.Tries++;
        _expected.Plays++;
    }

    /// <summary>
    /// Streak is left alone here. It falls at the next win, which then comes on a later try than
    /// the first.
    /// </summary>
    void Lost()
    {
        (_hasBoard, _expected.WinsInRow) = (false, 0);
        _expected.Losses++;
    }

    /// <summary>
    /// A record, so that Assert.Equal compares the values of the fields and not the references.
    /// </summary>
    sealed record Figures
    {
        public int Level;
        public int Tries;
        public int Plays;
        public int Wins;
        public int Losses;
        public int FirstTryWins;
        public int Streak;
        public int BestStreak;
        public int WinsInRow;
        public int Stacks;
        public int AllStacks;
    }
}
