using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Analytics;

/// <summary>What a player has done in all his levels.</summary>
public sealed class UserStats
{
    public UserStats() =>
        Figures = [
            new(new Art("check"), StatsViewWinRateTxt, () => WinRate, nameof(PlayerCounts.WinRate)) { IsPercent = true },
            new(new Art("star"), StatsViewFirstWinsTxt, () => LifetimeFirstAttemptLevelComplete, nameof(PlayerCounts.FirstTryWins)),
            new(new Art("stack"), StatsViewPlacedTxt, () => LifetimeStacksPlaced, nameof(PlayerCounts.LifetimeStacksPlaced)),
            new(new Art("bolt"), StatsViewCurrentWinStreakTxt, () => CurrentWinStreak, nameof(PlayerCounts.CurrentWinStreak)),
            new(new Art("diamond"), StatsViewBestStreakTxt, () => BestWinStreak, nameof(PlayerCounts.BestWinStreak)),
        ];

    /// <summary>What a player's card shows of him. Who counts something else adds it.</summary>
    public List<PlayerFigure> Figures { get; }

    /// <summary>Tries at the level since the last win. A level that is left and taken up again is one try.</summary>
    public DBInt CurrentLevelAttempts { get; } = new("CurrentLevelAttempts", DBCollection.Local);

    public DBInt LifetimeLevelsCompleted { get; } = new("LifetimeLevelsCompleted", DBCollection.UserState) { Join = Join.Count };

    public DBInt LifetimeLevelsFailed { get; } = new("LifetimeLevelsFailed", DBCollection.UserState) { Join = Join.Count };

    /// <summary>Levels won at the first try.</summary>
    public DBInt LifetimeFirstAttemptLevelComplete { get; } =
        new("LifetimeFirstAttemptLevelComplete", DBCollection.UserState) { Join = Join.Count };

    public DBInt BestWinStreak { get; } = new("BestWinStreak", DBCollection.UserState) { Join = Join.Record };

    /// <summary>How many levels in a row the player has won at his first try.</summary>
    public DBInt CurrentWinStreak { get; } = new("CurrentWinStreak", DBCollection.UserState);

    public DBInt LifetimeStacksPlaced { get; } = new("LifetimeStacksPlaced", DBCollection.UserState) { Join = Join.Count };

    /// <summary>Events of won levels in a row that the player has finished.</summary>
    public DBInt LifetimeTessaBlazeWon { get; } = new("LifetimeTessaBlazeWon", DBCollection.UserState) { Join = Join.Count };

    /// <summary>Treasures above the clouds of which the player has had his share.</summary>
    public DBInt LifetimeTreasureQuestWins { get; } = new("LifetimeTreasureQuestWins", DBCollection.UserState) { Join = Join.Count };

    /// <summary>Piñatas that the player has broken.</summary>
    public DBInt PinataBrokenLifetime { get; } = new("PinataBrokenLifetime", DBCollection.UserState) { Join = Join.Count };

    /// <summary>Sticker hunts of which the player has finished all stages.</summary>
    public DBInt LifetimeStickerHuntWins { get; } = new("LifetimeStickerHuntWins", DBCollection.UserState) { Join = Join.Count };

    /// <summary>Donut crazes of which the player has filled all boxes.</summary>
    public DBInt LifetimeDonutCrazeWins { get; } = new("LifetimeDonutCrazeWins", DBCollection.UserState) { Join = Join.Count };

    /// <summary>In percent.</summary>
    public int WinRate => (int)(100L * LifetimeLevelsCompleted / Math.Max(1, LifetimeLevelsCompleted + LifetimeLevelsFailed));

    /// <summary>A level is won, and its tries are still counted.</summary>
    public void OnLevelComplete()
    {
        LifetimeLevelsCompleted.ApplyChange(1);
        if (CurrentLevelAttempts > 1)
        {
            CurrentWinStreak.SetValue(0);
            return;
        }
        LifetimeFirstAttemptLevelComplete.ApplyChange(1);
        Advance(AchievementKey.AttemptSpeacilistI);
        CurrentWinStreak.ApplyChange(1);
        BestWinStreak.SetValue(Math.Max(BestWinStreak, CurrentWinStreak));
    }

    public void IncrementLifetimeTessaBlazeWins()
    {
        LifetimeTessaBlazeWon.ApplyChange(1);
        Advance(AchievementKey.BlazinThroughI);
    }

    public void IncrementLifetimeTreasureQuestWins()
    {
        LifetimeTreasureQuestWins.ApplyChange(1);
        Advance(AchievementKey.TreasureHunterI);
    }

    public void PinatasBroken(int count)
    {
        PinataBrokenLifetime.ApplyChange(count);
        Advance(AchievementKey.PinataMasterI);
    }

    public void IncrementLifetimeStickerHuntWins()
    {
        LifetimeStickerHuntWins.ApplyChange(1);
        Advance(AchievementKey.StickerSeekerI);
    }

    public void IncrementLifetimeDonutCrazeWins()
    {
        LifetimeDonutCrazeWins.ApplyChange(1);
        Advance(AchievementKey.SweetToothI);
    }

    static void Advance(AchievementKey first)
    {
        foreach (var key in AchievementFamily.Of(first).Keys)
            AchievementEvents.ReportAchievementProgress(key, 1);
    }
}
