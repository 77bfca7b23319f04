/*
 * Ties the leagues to the rest of the game: remote rules, payment, achievements, missions,
 * statistics and debugging. Connect registers it all, and from then on won levels and the opening
 * of the main menu drive the period. The texts at the top describe the period for ReadValues,
 * which analytics calls. The debugging actions change the stored record through Change, and those
 * that move time bring the rivals up to date afterwards.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine.Pictures;
using TessaSort.Level;
using TessaSort.Toys;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

public sealed partial class LeaguesSystem
{
    /// <summary>As in "2", counted from 1.</summary>
    public string GetCurrentLeagueID => $"{(ActiveLeague is null ? -1 : Record.CurrentLeague + 1)}";

    /// <summary>The name by which others count it. Players read <see cref="LeagueNamesLocalisation"/>.</summary>
    public string GetCurrentLeagueName => ActiveLeague?.Name ?? "Bronze League";

    /// <summary>How the period would end for the player now.</summary>
    public string GetCurrentLeagueStatus =>
        Rankings switch
        {
            null => "disabled",
            { IsUserPromoted: true } => "promotion",
            { IsUserDemoted: true } => "demotion",
            { CurrentRank: < TOP_POS_COUNT } => "stable",
            var table => $"top_{table.CurrentRank}",
        };

    /// <param name="addMission">Says what the missions of the leagues are.</param>
    public void Connect(
        RemoteContent remote,
        AnalyticsContent analytics,
        AchievementSystem achievements,
        Action<WeeklyQuestMissionType, WeeklyQuestMissionSubType, WeeklyQuestMissionKind> addMission
    )
    {
        remote.FirebaseRemoteData.Add(LeaguesConfig);
        _level.Economy.RewardManager.AddRuns<LeagueRecord>(_recordJson, Economy.Feature.Leagues, Settle);
        remote.ServerTimeSystem.DeviceTimekeeper.AddRun(_recordJson);
        remote.DeeplinkOfferSystem.Add("leaderboard", OpenPage);
        achievements.LifetimeCounts[AchievementKey.ShineBright] = () => _statsJson.Read<LeagueUserStatsInfo>().Position_1;
        // Handlers add up, so a second call of Connect would count each win twice.
        GameState.LevelCompleted += LevelCompleted;
        _level.App.MainMenu.Opening += _ => MainMenuOpened();
        analytics.Tracker.Blocks.Add(ReadValues);
        _level.UserStats.Figures.Add(
            new(new Art("trophy"), StatsViewLeaguesWonTxt, LeagueLifetimeWins.GetValue, nameof(PlayerCounts.LeaguesWon))
        );
        AddMission(WeeklyQuestMissionType.LeaguePromotion, WeeklyQuestLeaguePromotion);
        AddMission(WeeklyQuestMissionType.WinPosition, WeeklyQuestWinLeaguePosition);

        var options = _level.App.DebuggerOptions;
        const string category = "Leagues";
        options.CreateIntOption(
            "LeaguesTrophiesEarned",
            () => Record.LeagueProgress,
            trophies => Change(run => run.LeagueProgress = Math.Max(0, trophies)),
            isCheating: true,
            category
        );
        options.CreateAction("LeagueLevelComplete", LevelCompleted, isCheating: true, category);
        // Ends a period that has less than ten days left.
        options.CreateAction("LeagueTimerEnd", () => MoveBack(TimeSpan.FromDays(10)), category: category);
        options.CreateAction("LeagueIncrementOneHour", () => MoveBack(TimeSpan.FromHours(1)), category: category);
        options.CreateAction("LeagueIncrementOneDay", () => MoveBack(TimeSpan.FromDays(1)), category: category);
        options.CreateAction("LeagueCompleteCurrentLeague", DebugWin, isCheating: true, category);

        // Level and availability are read anew when asked, since the remote rules may change
        // later. IsLeagueLocked is false too for a player who finishes his period after leagues
        // were switched off, so IsEnabled is asked as well.
        void AddMission(WeeklyQuestMissionType type, LocalizationKeywords text) =>
            addMission(
                type,
                WeeklyQuestMissionSubType.None,
                new(text, static () => Signs.Cup)
                {
                    UnlockLevel = () => GetLeagueUnlockLevel,
                    IsAvailable = () => LeaguesConfig.IsEnabled && !IsLeagueLocked,
                }
            );
    }

    void MainMenuOpened()
    {
        if (LeaguesConfig.IsEnabled)
        {
            // Whoever has rivals has a name.
            _social.UserProfile.LeaguesUnlockLevel.SetValue(GetLeagueUnlockLevel);
            _realUsers.Init();
        }
        // Outside the condition, because a period that has begun is played to its end even when
        // leagues are switched off. Without one it does nothing.
        UpdateLeagueRankings();
    }

    // To the rankings, or, as long as there are none for the player, to his league.
    UIView? OpenPage()
    {
        // Switches a tab and opens no view of its own, hence the null. If the menu has no view,
        // nothing happens.
        _level.App.MainMenu.View?.OnTabButtonPressed(_social.LeaderboardSystem.IsEnabled ? MainMenuTabType.Social : MainMenuTabType.Events);
        return null;
    }

    /// <summary>
    /// Without a table Rank is 200 and Status "disabled"; without an active league Id is "-1".
    /// </summary>
    LeaguesValues ReadValues() =>
        new()
        {
            Trophies = UserProgress,
            Rank = UserRank,
            Name = GetCurrentLeagueName,
            BestRank = _bestRank,
            Status = GetCurrentLeagueStatus,
            Id = GetCurrentLeagueID,
            BestLeague = _bestLeague,
            StartTime = Record.LeaderboardStartTimeString,
        };

    // As if the period had begun earlier.
    void MoveBack(TimeSpan time)
    {
        if (!IsLeagueUnlocked)
            return;
        var (start, end) = LeaguesTimer;
        // Both ends move by the same time, so the length stays: with one hour, 10:00 to 12:00
        // becomes 9:00 to 11:00. The rivals' scores follow from the timer, so they must be updated
        // after it.
        Change(run =>
            (run.LeaderboardStartTimeString, run.LeaderboardTimeString) = (LeaguesTimer.Write(start - time), LeaguesTimer.Write(end - time))
        );
        UpdateLeagueRankings();
    }

    void DebugWin()
    {
        // The wins come before the move, because MoveBack ends by keeping the best rank, which
        // should already reflect them.
        Change(static run => run.LeagueProgress = 1000);
        MoveBack(TimeSpan.FromDays(10));
    }
}
