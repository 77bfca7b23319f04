using TessaSort.App;

namespace TessaSort.Analytics;

/// <summary>On which days a player has played, by a clock that may be wrong for a while: no day counts twice, and none that counted is lost.</summary>
public sealed class AchievementUserProgress
{
    // Nobody's clock goes wrong more often before a row is as long as it has to be.
    const int MostRows = 20;
    const int LongestRow = 10_000;

    public int LoggedInDays;

    /// <summary>On how many days in a row he has played, up to the last one.</summary>
    public int ConsecutiveLogins;

    /// <summary>When the last of them was counted.</summary>
    public int LastCheckInDayEpoch;

    /// <summary>How many days follow each other, by the last of them.</summary>
    public Dictionary<int, int> Rows = [];

    // An older version kept only the last row.
    Dictionary<int, int> AllRows
    {
        get
        {
            if (Rows.Count == 0 && ConsecutiveLogins > 0)
                Rows[DayOf(DateTimeUtils.ToDateTime(LastCheckInDayEpoch))] = ConsecutiveLogins;
            return Rows;
        }
    }

    /// <summary>Whoever has played on a day on either device has played on that day.</summary>
    public static AchievementUserProgress Join(AchievementUserProgress _, AchievementUserProgress here, AchievementUserProgress there)
    {
        foreach (var (last, length) in there.AllRows.OrderBy(static row => row.Key))
            for (int day = last - Math.Clamp(length, 0, LongestRow) + 1; day <= last; day++)
                here.PlaysOn(new DateOnly().AddDays(day).ToDateTime(default));
        here.LoggedInDays = Math.Max(here.LoggedInDays, there.LoggedInDays);
        here.LastCheckInDayEpoch = Math.Max(here.LastCheckInDayEpoch, there.LastCheckInDayEpoch);
        here.ConsecutiveLogins = here.AllRows.Count == 0 ? 0 : here.Rows.MaxBy(static row => row.Key).Value;
        return here;
    }

    /// <returns>That day is a new one.</returns>
    public bool PlaysOn(DateTime time)
    {
        int day = DayOf(time);
        _ = AllRows;
        if (Rows.Any(row => day <= row.Key && day > row.Key - row.Value))
            return false;
        Rows.Remove(day - 1, out int before);
        before = Math.Clamp(before, 0, LongestRow);
        // A clock that was ahead has counted what comes now.
        int after = Rows.FirstOrDefault(row => row.Key - row.Value == day).Value;
        ConsecutiveLogins = before + 1 + after;
        Rows[day + after] = ConsecutiveLogins;
        if (Rows.Count > MostRows)
            Rows.Remove(Rows.Keys.Min());
        LoggedInDays++;
        LastCheckInDayEpoch = time.ToEpoch();
        return true;
    }

    static int DayOf(DateTime time) => DateOnly.FromDateTime(time).DayNumber;
}
