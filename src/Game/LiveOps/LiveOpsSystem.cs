using TessaSort.App;
using TessaSort.Engine.Routines;
using TessaSort.Level;

namespace TessaSort.LiveOps;

/// <summary>
/// The one place where the game's moments reach the timed events: the main menu with its sides and turns, and the ends of levels. What they
/// hear while nobody can say what day it is, each of them decides.
/// </summary>
public sealed class LiveOpsSystem(LevelContent level, GameEventsConfig schedule)
{
    // Nobody learns two new things at once.
    const int WinsBetweenInvites = 3;

    readonly DBInt _nextInviteLevel = new("NextEventInviteLevel", DBCollection.UserState);

    // What the player has seen on the way to each event.
    readonly Dictionary<GameEventType, int> _collected = [];

    AppContent App => level.App;

    /// <summary>One more event. It has something for the player when the schedule has it, too.</summary>
    public void Add(ILiveOpsEvent one)
    {
        schedule.Add(one);
        level.EventsWithFailPenalty.Add(
            new(() => one.Icon, () => ServerTime.IsAvailable && IsEventActive(one.Type) ? one.Stake : "", one.Type)
        );
    }

    /// <summary>The player can be invited to one more event. Whoever asks and is allowed to has done so: ask when it can be seen.</summary>
    public bool TryInvite()
    {
        // One greeting is enough, be it a gift or news of yesterday. He wants to play.
        if (App.MainMenu.Queue.HasShown)
            return false;
        // He may have begun anew.
        if (App.Level < _nextInviteLevel && _nextInviteLevel - App.Level <= WinsBetweenInvites)
            return false;
        _nextInviteLevel.SetValue(App.Level + WinsBetweenInvites);
        return true;
    }

    /// <summary>All that there are, whether they come today or not.</summary>
    public IReadOnlyList<ILiveOpsEvent> Events => schedule.Events;

    /// <summary>It stands in the main menu today.</summary>
    public bool IsEventActive(GameEventType type) => GetAvailableEvents().Exists(entry => entry.GetEventType() == type);

    public int GetUnlockLevelForEvent(GameEventType type) => schedule.Find(type)?.UnlockLevel ?? 0;

    public void Connect(ServerTimeSystem serverTime)
    {
        var menu = App.MainMenu;
        menu.Opening += isLevelComplete =>
        {
            serverTime.MainMenuOpened();
            Tell(GetRunningEvents(), one => one.MainMenuInit(isLevelComplete));
        };
        foreach (var place in new[] { MainMenuPlace.PendingRewards, MainMenuPlace.LiveOps, MainMenuPlace.Events })
            menu.Add(
                place,
                () =>
                    GetRunningEvents()
                        .OrderByDescending(GameEventsConfig.IsOwing)
                        .ThenByDescending(GameEventsConfig.HasNews)
                        .Select(one => TurnOf(one, GameEventsConfig.IsOwing(one), GameEventsConfig.HasNews(one), place))
            );
        menu.Add(MainMenuSide.Right, () => MakeButtons(schedule.GetRightHandEvents()));
        menu.Add(MainMenuSide.Left, () => MakeButtons(schedule.GetLeftHandEvents()));
        GameState.LevelCompleted += () => Tell(LevelEnd.Complete, static one => one.LevelComplete());
        GameState.LevelFailStarted += LevelFailStart;
        GameState.LevelRevived += () => Tell(LevelEnd.Revive, static one => one.LevelRevive());
        GameState.LevelFailed += _ => LevelFail();
        GameState.Abandoned += _ => LevelFail();
        LevelContinueOnRelaunchConfig.GameRestarted += () =>
        {
            LevelFailStart();
            LevelFail();
        };
    }

    static void Tell(IEnumerable<ILiveOpsEvent> events, Action<ILiveOpsEvent> call)
    {
        foreach (var one in events)
            call.Tell(call => call(one));
    }

    // What the player has just won comes before all that wants something of him. What has waited since an earlier visit lets the daily gift
    // greet him, and comes one a visit.
    MainMenuStep TurnOf(ILiveOpsEvent one, bool isOwing, bool hasNews, MainMenuPlace place) =>
        isLevelComplete =>
        {
            var own =
                isOwing && isLevelComplete ? MainMenuPlace.PendingRewards
                : one.Type == GameEventType.Race && !hasNews ? MainMenuPlace.Events
                : MainMenuPlace.LiveOps;
            return own == place && !(isOwing && App.MainMenu.Queue.HasShown)
                ? one.MainMenuStart(isLevelComplete)
                : Enumerable.Empty<Wait>().GetEnumerator();
        };

    List<GameEventData> GetAvailableEvents() => [.. schedule.GetRightHandEvents(), .. schedule.GetLeftHandEvents()];

    // In the order of their turns. Without a valid time, only those that owe have one.
    List<ILiveOpsEvent> GetRunningEvents() =>
        [
            .. GetAvailableEvents()
                .Where(entry => !schedule.IsLocked(entry))
                .Select(entry => schedule.Find(entry.GetEventType()))
                .OfType<ILiveOpsEvent>()
                .Where(static one => ServerTime.IsValidSessionTime || GameEventsConfig.IsOwing(one))
                .Distinct()
                .OrderBy(static one =>
                    one.Type switch
                    {
                        GameEventType.SpecialMeta => 0,
                        GameEventType.TreasureQuest => 1,
                        _ => 2,
                    }
                ),
        ];

    IEnumerable<MainMenuButton?> MakeButtons(IEnumerable<GameEventData> events)
    {
        foreach (var entry in events)
        {
            MainMenuButton? button = null;
            Func<bool, MainMenuButton?>? make = schedule.Find(entry.GetEventType()) is { } one ? one.MakeButton : null;
            make.Tell(make => button = make(schedule.IsLocked(entry)));
            if (button is GameEventButton ofEvent)
            {
                ofEvent.Gained = Math.Max(0, ofEvent.Collected - _collected.GetValueOrDefault(ofEvent.Type, ofEvent.Collected));
                _collected[ofEvent.Type] = ofEvent.Collected;
                ofEvent.Ended = App.MainMenu.Refill;
            }
            yield return button;
        }
    }

    void LevelFailStart() => Tell(LevelEnd.FailStart, static one => one.LevelFailStart());

    void LevelFail() => Tell(LevelEnd.Fail, static one => one.LevelFail());

    void Tell(LevelEnd end, Action<ILiveOpsEvent> call) =>
        Tell(
            schedule.Events,
            one =>
            {
                if (ServerTime.IsValidSessionTime || one.HearsWithoutTime(end))
                    call(one);
            }
        );
}
