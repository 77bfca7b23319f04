using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.LiveOps;

/// <summary>
/// Which events stand in the main menu today. The document says when each of them comes, and the event itself whether it has something for
/// the player. Who runs or owes stays, whatever the document says meanwhile.
/// </summary>
public sealed class GameEventsConfig() : FirebaseJsonRemoteConfig<GameEventsList>(new("GameEventsConfig", DBCollection.RemoteConfig))
{
    const string Tag = "GameEvents";

    readonly List<ILiveOpsEvent> _events = [];

    /// <summary>For developers: goes before what comes from afar until it is emptied.</summary>
    public DBString DevRemoteConfigJson { get; } = new("DevGameEventsConfig", DBCollection.Local);

    /// <summary>Every event that this game has, in the order in which they hear of levels.</summary>
    public IReadOnlyList<ILiveOpsEvent> Events => _events;

    GameEventsList Schedule => DevSchedule ?? Data;

    GameEventsList? DevSchedule { get; set; }

    public void Add(ILiveOpsEvent liveOpsEvent) => _events.Add(liveOpsEvent);

    public override void Init()
    {
        base.Init();
        DevSchedule = Json.TryRead<GameEventsList>(DevRemoteConfigJson, out var own) ? own : null;
        foreach (var entry in Schedule.GameEvents)
            if (entry.FindEventType() is null)
                Log.Error(Tag, $"Nobody knows the event \"{entry.Type}\", which counts as a race.");
    }

    /// <summary>An event comes on the days that both the schedule and its own document have. The log names those that only one of them has.</summary>
    public void CheckDays()
    {
        foreach (var one in _events)
        {
            var entries = Schedule.GameEvents.Where(entry => entry.GetEventType() == one.Type).ToArray();
            if (one.Days is not { Count: > 0 } own || !Array.TrueForAll(entries, static entry => entry.IsWeeklyEvent))
                continue;
            var week = Enumerable.Range(0, 7).Select(static day => ServerTime.Now.AddDays(day));
            foreach (var day in week.Where(day => own.Contains(day.DayOfWeek) != Array.Exists(entries, entry => entry.IsAvailable(day))))
                Log.Info(Tag, $"{one.Type} does not come on {day.DayOfWeek}: only one of its two documents has that day.");
        }
    }

    public IReadOnlyList<GameEventData> GetRightHandEvents() => GetEventsForMenuSide(true);

    public IReadOnlyList<GameEventData> GetLeftHandEvents() => GetEventsForMenuSide(false);

    /// <summary>One for each event, as many as there is room for, and all that owe the player something.</summary>
    public IReadOnlyList<GameEventData> GetEventsForMenuSide(bool isRight)
    {
        List<GameEventData> events = [];
        foreach (var entry in Schedule.GameEvents.Where(entry => entry.IsOn(isRight)))
        {
            if (events.Count >= Schedule.MaxAllowedConsecutiveEventsCount)
                break;
            if (!Has(events, entry.GetEventType()) && IsShown(entry))
                events.Add(entry);
        }
        foreach (var owing in _events.Where(liveOpsEvent => !Has(events, liveOpsEvent.Type) && IsOwing(liveOpsEvent)))
        {
            var entry = Schedule.GameEvents.FirstOrDefault(entry => entry.GetEventType() == owing.Type) ?? new() { Type = $"{owing.Type}" };
            if (isRight != entry.IsOn(false))
                events.Add(entry);
        }
        return events;
    }

    /// <summary>Of two, the one that was handed in last.</summary>
    public ILiveOpsEvent? Find(GameEventType type) => _events.FindLast(liveOpsEvent => liveOpsEvent.Type == type);

    /// <inheritdoc cref="ILiveOpsEvent.IsOwing"/>
    public static bool IsOwing(ILiveOpsEvent liveOpsEvent) => Ask(liveOpsEvent, static one => one.IsOwing);

    /// <inheritdoc cref="ILiveOpsEvent.HasNews"/>
    public static bool HasNews(ILiveOpsEvent liveOpsEvent) => Ask(liveOpsEvent, static one => one.HasNews);

    /// <summary>The player is not far enough for what an entry brings.</summary>
    public bool IsLocked(GameEventData entry) => !HasSomething(entry);

    /// <summary>The look that the schedule gives an event today.</summary>
    public GameEventTheme GetEventThemeForTypeIfAvailable(GameEventType type) =>
        Schedule.GameEvents.FirstOrDefault(entry => entry.GetEventType() == type && entry.IsAvailable())?.GetTheme()
        ?? GameEventTheme.Default;

    /// <summary>For the reports: what stands in the main menu, the left side first.</summary>
    public string[] GetActiveIconNames() => [.. GetLeftHandEvents().Concat(GetRightHandEvents()).Select(entry => entry.Type)];

    /// <summary>For developers: the event is in the schedule every day from now on.</summary>
    public void DebugForceRunEvent(GameEventType eventType, GameEventTheme theme) =>
        ChangeSchedule(events =>
        {
            var entry = new GameEventData
            {
                Type = $"{eventType}",
                Theme = $"{theme}",
                StartDay = 1,
                EndDay = 31,
                IsRightSideItem = true,
            };
            int place = events.FindIndex(other => other.Type == entry.Type);
            if (place < 0)
                events.Add(entry);
            else
                events[place] = entry;
            Log.Info(Tag, $"{(place < 0 ? "ADDED" : "UPDATED")}! {eventType} with Theme: {theme}");
        });

    /// <inheritdoc cref="DebugForceRunEvent"/>
    public void DebugForceRemoveEvent(GameEventType eventType) =>
        ChangeSchedule(events =>
        {
            int removed = events.RemoveAll(entry => entry.GetEventType() == eventType);
            Log.Info(Tag, removed > 0 ? $"REMOVED! {eventType}" : $"EVENT NOT FOUND! {eventType}");
        });

    static bool Has(List<GameEventData> events, GameEventType type) => events.Exists(entry => entry.GetEventType() == type);

    // One that fails has nothing for the player.
    static bool Ask(ILiveOpsEvent liveOpsEvent, Func<ILiveOpsEvent, bool> question)
    {
        bool answer = false;
        question.Tell(question => answer = question(liveOpsEvent));
        return answer;
    }

    bool IsShown(GameEventData entry) => HasSomething(entry) || CanShowAsLocked(entry);

    bool HasSomething(GameEventData entry) =>
        Find(entry.GetEventType()) is { } liveOpsEvent
        && Ask(liveOpsEvent, one => one.IsActive || one.IsOwing || one.CanStart(entry.IsAvailable()));

    bool CanShowAsLocked(GameEventData entry) =>
        entry.CanShowAsLocked
        && Find(entry.GetEventType()) is { } liveOpsEvent
        && Ask(liveOpsEvent, one => one.CanShowAsLocked(entry.IsAvailable()));

    void ChangeSchedule(Action<List<GameEventData>> change)
    {
        // A copy, since what came from afar counts again once this is emptied.
        var schedule = Json.Read<GameEventsList>(Json.Write(Schedule));
        schedule.MaxAllowedConsecutiveEventsCount = 10;
        List<GameEventData> events = [.. schedule.GameEvents];
        change(events);
        schedule.GameEvents = [.. events];
        DevRemoteConfigJson.Write(schedule);
        Init();
    }
}
