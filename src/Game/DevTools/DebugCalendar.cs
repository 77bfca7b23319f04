using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.DevTools;

/// <summary>Puts the device's calendar ahead, also for the next start: so a developer closes the game and comes back next week.</summary>
sealed class DebugCalendar
{
    readonly Clock _clock;
    readonly Action _changed;
    readonly DBInt _minutes = new("CalendarOffset", DBCollection.Device);

    /// <param name="changed">Whoever has asked what time it is asks again.</param>
    public DebugCalendar(Clock clock, Action changed)
    {
        (_clock, _changed) = (clock, changed);
        Add(0);
    }

    public void AddTo(DebuggerOptions options)
    {
        options.CreateTextOption("Calendar", () => $"{_clock.Calendar:yyyy-MM-dd HH:mm}");
        options.CreateTextOption("CalendarOffset", () => $"{_clock.CalendarOffset:d' d 'hh':'mm}");
        options.CreateAction("CalendarAdd5Minutes", () => Move(5));
        options.CreateAction("CalendarAdd1Hour", () => Move(60));
        options.CreateAction("CalendarAdd1Day", () => Move(24 * 60));
        options.CreateAction("CalendarResetOffset", () => Move(-_minutes));
    }

    void Move(int minutes)
    {
        Add(minutes);
        _changed();
    }

    void Add(int minutes)
    {
        _minutes.ApplyChange(minutes);
        _clock.CalendarOffset = TimeSpan.FromMinutes(_minutes);
    }
}
