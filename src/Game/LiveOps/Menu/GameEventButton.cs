using TessaSort.App;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>The way into an event. It shows how it stands there, also when the player comes back from it.</summary>
public class GameEventButton : GameEventButtonBase
{
    readonly IGameEvent _event;
    bool _isPause;

    public GameEventButton(IGameEvent gameEvent, bool isLocked)
        : base(gameEvent.ButtonName)
    {
        _event = gameEvent;
        Show();
        if (isLocked)
            SetupLockedState(gameEvent.UnlockLevel);
    }

    public GameEventType Type => _event.Type;

    /// <summary>All that the player has collected there.</summary>
    public int Collected { get; private set; }

    /// <summary>The event has ended over the open menu, and there is nothing to see any more.</summary>
    public Action? Ended { get; set; }

    protected override bool IsUrgent => !_isPause && base.IsUrgent;

    public override void Receive(int amount)
    {
        base.Receive(amount);
        if (Gained == 0)
            Show();
    }

    protected override void ButtonPressed() => _event.MainMenuIconPressed();

    protected override void UpdateTimer()
    {
        if (TimeLeft <= 0 && State is not MainMenuButtonState.Over)
        {
            Show();
            if (!_event.IsActive && !_event.IsOwing && !_event.CanStart(isItsDay: true))
                Ended?.Invoke();
        }
        base.UpdateTimer();
    }

    protected override void Created()
    {
        if (!IsLocked)
            Show();
        base.Created();
    }

    protected override void Enabled()
    {
        base.Enabled();
        UIView.OnViewStateUpdated += ViewStateUpdated;
    }

    protected override void Disabled()
    {
        base.Disabled();
        UIView.OnViewStateUpdated -= ViewStateUpdated;
    }

    void ViewStateUpdated(UIView view, bool shown)
    {
        if (!shown && !IsLocked)
            Show();
    }

    void Show()
    {
        var (look, standing) = (_event.Look, _event.Standing);
        bool isOwing = IsOwing = _event.IsOwing;
        bool isOver = standing.IsOver || standing.ExpiryTime > 0 && standing.ExpiryTime <= ServerTime.NowEpoch;
        // There is nothing to do any more, nor to win.
        if (isOver && !isOwing)
            standing = new() { Collected = standing.Collected, Words = LocalizeString.Get(MainMenuResult) };
        (Title, Sentence, Toy, ToySize, Ground, Piece) = (
            look.Name,
            isOver ? null : look.Task,
            look.Toy,
            look.ToySize,
            look.Ground,
            look.Piece
        );
        // A run that has ended brings nothing more, also when another device has won something in it that is still owed.
        (ExpiryTime, Collected) = (standing.ExpiryTime, standing.Collected == EventRun.AtEnd ? 0 : standing.Collected);
        // What the last level has filled is full when all of it has arrived. Then it can be taken, and the next one begins.
        bool isArriving = standing.Value < Gained;
        (Value, Most) = (isArriving ? standing.Most : standing.Value, standing.Most);
        News = isArriving || isOver ? 0 : standing.Waiting;
        (IsReady, _isPause) = (standing.CanGoOn, standing.IsPause);
        State =
            isOwing && !isArriving ? (isOver ? MainMenuButtonState.Over : MainMenuButtonState.Reward)
            : standing.IsNew ? MainMenuButtonState.New
            : MainMenuButtonState.Running;
        var prize = isOwing ? _event.OwedRewards.FirstOrDefault() : standing.Next;
        Prize = prize is null ? standing.Prize : (prize.RewardType.Icon, GameEventPrizes.AmountOf(prize));
        if (ExpiryTime == 0)
            Words = standing.Words;
        // What he can use there is no gift yet.
        IsUnread = !isOwing && News > 0;
        if (IsUnread)
            News = 0;
    }
}
