using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.LiveOps;

namespace TessaSort.DevTools;

/// <summary>Puts the device's calendar ahead, also for the next start: so a developer closes the game and comes back next week.</summary>
sealed class DebugCalendar
{
    const int Day = 24 * 60;

    // Every event comes within that time.
    const int MostDays = 62;

    // So long the game may need to hear what time it is.
    const float LongestAnswer = 3;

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
        options.CreateAction("CalendarAdd1Day", () => Move(Day));
        options.CreateAction("CalendarResetOffset", () => Move(-_minutes));
    }

    /// <summary>Each event has a line that goes to the next day on which the player meets it.</summary>
    public void AddTo(AppContent app, Node root, LiveOpsSystem liveOps)
    {
        foreach (var one in liveOps.Events)
            app.DebuggerOptions.CreateAction($"Run{one.Type}", () => root.Run(GoTo(one, app, liveOps)), category: "Events");
    }

    IEnumerator<Wait> GoTo(ILiveOpsEvent one, AppContent app, LiveOpsSystem liveOps)
    {
        int days = 0;
        for (; !liveOps.IsEventActive(one.Type) && days < MostDays; days++)
        {
            var (before, patience) = (ServerTime.Now, _clock.Now + LongestAnswer);
            Move(Day);
            yield return Wait.Until(() => ServerTime.Now.Date > before.Date || _clock.Now > patience);
            // Some invite only who has just won.
            if (!liveOps.IsEventActive(one.Type))
                one.LevelComplete();
        }
        if (days == MostDays)
        {
            Move(-days * Day);
            Log.Info("DEBUG", $"{one.Type} does not come to this player. It begins at level {one.UnlockLevel}.");
        }
        app.MainMenu.Refill();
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
