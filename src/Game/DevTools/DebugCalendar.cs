using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>Puts the device's calendar ahead, also for the next start: so a developer closes the game and comes back next week.</summary>
sealed class DebugCalendar
{
    readonly Clock _clock;
    readonly DBInt _minutes = new("CalendarOffset", DBCollection.Local);

    public DebugCalendar(Clock clock)
    {
        _clock = clock;
        Add(0);
    }

    public void AddTo(DebuggerOptions options)
    {
        options.CreateTextOption("Calendar", () => $"{_clock.Calendar:yyyy-MM-dd HH:mm}");
        options.CreateTextOption("CalendarOffset", () => $"{_clock.CalendarOffset:d' d 'hh':'mm}");
        options.CreateAction("CalendarAdd5Minutes", () => Add(5));
        options.CreateAction("CalendarAdd1Hour", () => Add(60));
        options.CreateAction("CalendarAdd1Day", () => Add(24 * 60));
        options.CreateAction("CalendarResetOffset", () => Add(-_minutes));
    }

    void Add(int minutes)
    {
        _minutes.ApplyChange(minutes);
        _clock.CalendarOffset = TimeSpan.FromMinutes(_minutes);
    }
}
