using TessaSort.App;

namespace TessaSort.Analytics;

/// <summary>How many levels the player has won in a row, in all and today, whatever tries they took.</summary>
/// <remarks>A level counts once it is reported, so that its reports say what he had before.</remarks>
public sealed class DailyLevelStreak
{
    const int SecondsInDay = 24 * 60 * 60;

    readonly DBString _levelStreakJson = new("LevelStreak", DBCollection.Analytics);

    readonly DBInt _result = new("LevelStreakResult", DBCollection.Local);

    enum Result
    {
        None,
        Won,
        Lost,
    }

    /// <summary>At midnight, as the server has it.</summary>
    static int Today => ServerTime.Now.Date.ToEpoch();

    /// <summary>The game may have ended before the last level was counted.</summary>
    public void Init()
    {
        CheckAndUpdateStreak();
        CheckAndRestDailyStreak();
    }

    public void LevelCompleted() => _result.SetValue((int)Result.Won);

    public void LevelFailed() => _result.SetValue((int)Result.Lost);

    /// <summary>Counts the last level, if it is not counted yet.</summary>
    public void CheckAndUpdateStreak()
    {
        if (_result == (int)Result.None)
            return;
        bool isWon = _result == (int)Result.Won;
        _result.SetValue((int)Result.None);
        _levelStreakJson.Change<LevelStreakData>(data =>
        {
            data.CurrentLevelStreak = isWon ? data.CurrentLevelStreak + 1 : 0;
            data.DailyLvlStreak = isWon ? data.DailyLvlStreak + 1 : 0;
        });
    }

    /// <summary>Begins a new day, after a level that was won in it: that one counts for no day.</summary>
    public void CheckAndRestDailyStreak()
    {
        var data = _levelStreakJson.Read<LevelStreakData>();
        if (data.DailyLevelStreakStartTime == Today)
            return;
        data.DailyLvlStreak = 0;
        data.DailyLevelStreakStartTime = Today;
        data.NextMidnightTime = Today + SecondsInDay - 1;
        _levelStreakJson.Write(data);
    }

    public LevelStreakAnalyticsObject GetLevelStreakAnalyticsObject()
    {
        var data = _levelStreakJson.Read<LevelStreakData>();
        return new(data.DailyLvlStreak, data.CurrentLevelStreak);
    }
}
