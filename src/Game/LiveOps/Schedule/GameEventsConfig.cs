using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.LiveOps;

/// <summary>
/// Which events stand in the main menu today. The document says when each of them comes, and the event itself whether it has something for
/// the player. Who runs or owes stays, whatever the document says meanwhile.
/// </summary>
public sealed class GameEventsConfig() : FirebaseJsonRemoteConfig<GameEventsList>(new("GameEventsConfig", DBCollection.RemoteConfig))
{
    const string Tag = "GameEvents";

    readonly List<ILiveOpsEvent> _events = [];

    /// <summary>Every event that this game has, in the order in which they hear of levels.</summary>
    public IReadOnlyList<ILiveOpsEvent> Events => _events;

    GameEventsList Schedule => Data;

    public void Add(ILiveOpsEvent liveOpsEvent) => _events.Add(liveOpsEvent);

    public override void Init()
    {
        base.Init();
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

    /// <summary>One for each event, as many as there is room for, and all in which the player is or has something to take.</summary>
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
        foreach (var one in _events.Where(liveOpsEvent => !Has(events, liveOpsEvent.Type) && IsRunning(liveOpsEvent)))
        {
            var entry = Schedule.GameEvents.FirstOrDefault(entry => entry.GetEventType() == one.Type) ?? new() { Type = $"{one.Type}" };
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

    /// <summary>An entry brings today what is not an event and has a button of its own.</summary>
    /// <param name="isLocked">The player is not far enough for it.</param>
    public bool Has(GameEventType type, bool isLocked) =>
        Array.Exists(
            Schedule.GameEvents,
            entry => entry.GetEventType() == type && entry.IsAvailable() && (entry.CanShowAsLocked || !isLocked)
        );

    /// <summary>For the reports: what stands in the main menu, the left side first.</summary>
    public string[] GetActiveIconNames() => [.. GetLeftHandEvents().Concat(GetRightHandEvents()).Select(entry => entry.Type)];

    static bool Has(List<GameEventData> events, GameEventType type) => events.Exists(entry => entry.GetEventType() == type);

    // One that fails has nothing for the player.
    static bool Ask(ILiveOpsEvent liveOpsEvent, Func<ILiveOpsEvent, bool> question)
    {
        bool answer = false;
        question.Tell(question => answer = question(liveOpsEvent));
        return answer;
    }

    static bool IsRunning(ILiveOpsEvent liveOpsEvent) => Ask(liveOpsEvent, static one => one.IsActive || one.IsOwing);

    bool IsShown(GameEventData entry) => HasSomething(entry) || CanShowAsLocked(entry);

    bool HasSomething(GameEventData entry) =>
        Find(entry.GetEventType()) is { } liveOpsEvent
        && (IsRunning(liveOpsEvent) || Ask(liveOpsEvent, one => one.CanStart(entry.IsAvailable())));

    bool CanShowAsLocked(GameEventData entry) =>
        entry.CanShowAsLocked
        && Find(entry.GetEventType()) is { } liveOpsEvent
        && Ask(liveOpsEvent, one => one.CanShowAsLocked(entry.IsAvailable()));
}
