using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>
/// Tells the player what happens while the window is out of sight, if he wants to hear it. When he leaves, every feature is asked what there will
/// be to say, and when; once he is back, nothing is said any more.
/// </summary>
public sealed class LocalNotification
{
    const string Tag = "Notifications";

    // A player who has just come for the first time is not asked for anything.
    const int AskingLaunch = 2;

    // What he has come from is on its way out.
    const float ReturnDelay = 0.2f;

    readonly Device _device;
    readonly INotifications _system;
    readonly NotificationPermission _permission;
    readonly OrderedDictionary<int, MobileNotification> _kinds = [];
    readonly Dictionary<int, LocalizedText> _sentences = [];
    readonly DBInt _gamePlayedCount = new("GamePlayedCount", DBCollection.Device);

    public LocalNotification(Device device, INotifications system, NotificationPermission permission)
    {
        (_device, _system, _permission) = (device, system, permission);
        device.PauseChanged += PauseChanged;
        device.FocusChanged += FocusChanged;
    }

    /// <summary>The player has come back for one; hears its number and what it is called.</summary>
    public static event Action<int, string>? NotificationOpened;

    /// <summary>What the player pressed to come back this time, as the reports call it; null when he came by himself.</summary>
    public string? CalledBy { get; private set; }

    public IEnumerable<MobileNotification> Kinds => _kinds.Values;

    public void Add(MobileNotification kind) => _kinds.Add(kind.NotificationID, kind);

    /// <summary>For developers: what there would be to say if the player left now.</summary>
    public string Describe() =>
        string.Join(
            ", ",
            _kinds
                .Values.Select(static kind => (kind.NotificationTitle, Seconds: kind.GetScheduleTime()))
                .Where(static kind => IsWorthSaying(kind.Seconds))
                .OrderBy(static kind => kind.Seconds)
                .Select(static kind => $"{kind.NotificationTitle} {kind.Seconds / 60} min")
        );

    /// <summary>The game has started once more.</summary>
    public void Start()
    {
        _gamePlayedCount.ApplyChange(1);
        if (_gamePlayedCount == AskingLaunch && !_system.IsAllowed)
            _permission.Request();
    }

    static bool IsWorthSaying(int seconds) => seconds is > 0 and < MobileNotification.NEVER;

    void PauseChanged(bool isPaused)
    {
        var said = _system.Cancel();
        if (isPaused)
        {
            if (_permission.IsOn)
                foreach (var kind in _kinds.Values)
                    kind.GetScheduleTime.Tell(get => Schedule(kind, get()));
            return;
        }
        foreach (var notice in said)
            _kinds[notice.Id].Delivered.Tell();
        if (said.LastOrDefault(static notice => notice.IsAnswered) is not { } last)
            return;
        // One that nobody could show outside of the window has waited here for the player, and did not call him back.
        if (last.WasShown)
            CalledBy = _kinds[last.Id].NotificationTitle;
        _device.World.Root.Run(Answer(last));
    }

    // He may have been in his system's settings.
    void FocusChanged(bool hasFocus)
    {
        if (hasFocus)
            _permission.Returned();
        else
            CalledBy = null;
    }

    void Schedule(MobileNotification kind, int seconds)
    {
        if (!IsWorthSaying(seconds) || kind.Lines() is not { Count: > 0 } lines)
            return;
        var (title, text) = lines[_device.World.Random.Next(lines.Count)];
        _sentences[kind.NotificationID] = text;
        _system.Post(new(kind.NotificationID, $"{title}", $"{text}", seconds));
    }

    IEnumerator<Wait> Answer(Notice notice)
    {
        yield return Wait.RealSeconds(ReturnDelay);
        yield return Wait.Until(static () => !Loading.IsOn);
        // Where nobody could tell him, he reads it now, without the emojis that only desktops can write.
        if (!notice.WasShown && _sentences[notice.Id] is var sentence)
            GenericFloaterView.Create(sentence with { Values = [.. sentence.Values.Select(static value => value is string ? "" : value)] });
        var kind = _kinds[notice.Id];
        Log.Info(Tag, $"The player comes for {kind.NotificationTitle}.");
        if (kind.Opened?.Invoke() == true)
            NotificationOpened.Tell(listener => listener(kind.NotificationID, kind.NotificationTitle));
    }
}
