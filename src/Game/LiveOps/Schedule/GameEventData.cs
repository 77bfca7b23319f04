using TessaSort.App;

namespace TessaSort.LiveOps;

/// <summary>An entry of the schedule: which event, in which look, on which days and on which side of the main menu.</summary>
public sealed class GameEventData
{
    public string Type = "";
    public string Theme = "";

    // A range of days within each month that matches. Of months and years, 0 means any.
    public int StartDay;
    public int StartMonth;
    public int StartYear;
    public int EndDay;
    public int EndMonth;
    public int EndYear;

    /// <summary>Weekdays count, in the place of dates.</summary>
    public bool IsWeeklyEvent;
    public DayOfWeek StartDayOfWeek;
    public DayOfWeek EndDayOfWeek;

    /// <summary>Goes before the other side.</summary>
    public bool IsRightSideItem;
    public bool IsLeftSideItem;

    /// <summary>Who is not far enough sees it with a padlock.</summary>
    public bool CanShowAsLocked;

    public bool IsOn(bool isRight) => isRight ? IsRightSideItem : IsLeftSideItem && !IsRightSideItem;

    /// <summary>What nobody knows is a race.</summary>
    public GameEventType GetEventType() => FindEventType() ?? GameEventType.Race;

    public GameEventTheme GetTheme() =>
        Find<GameEventTheme>(Theme) is { } theme and not GameEventTheme.NewYear ? theme : GameEventTheme.Default;

    /// <summary>Its days are here, by the game's clock.</summary>
    public bool IsAvailable() => IsAvailable(ServerTime.Now);

    public bool IsAvailable(DateTime date) =>
        IsWeeklyEvent
            ? date.IsCurrentDayInRange(StartDayOfWeek, EndDayOfWeek)
            : IsBetween(date.Year, StartYear, EndYear)
                && IsBetween(date.Month, StartMonth, EndMonth)
                && date.Day >= StartDay
                && date.Day <= EndDay;

    internal GameEventType? FindEventType() => Type == "DartDash" ? GameEventType.Archery : Find<GameEventType>(Type);

    static bool IsBetween(int value, int first, int last) => (first == 0 || value >= first) && (last == 0 || value <= last);

    // By its exact name, and not by its number.
    static T? Find<T>(string name)
        where T : struct, Enum => Array.IndexOf(Enum.GetNames<T>(), name) is >= 0 and var place ? Enum.GetValues<T>()[place] : null;
}
