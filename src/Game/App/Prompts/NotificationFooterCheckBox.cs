using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>A line at the foot of a popup that asks for notifications, as long as they are off. It goes when they are on.</summary>
public sealed class NotificationFooterCheckBox : Widget
{
    const float SystemSeconds = 0.3f;
    const float SeenSeconds = 0.5f;

    readonly NotificationPermission _permission;
    readonly Switch _toggle;
    bool _canSendRequest;

    /// <param name="isDue">It is time to ask; before, there is no footer.</param>
    public NotificationFooterCheckBox(NotificationPermission permission, bool isDue = true)
    {
        _permission = permission;
        _canSendRequest = Visible = isDue && !permission.IsOn;
        _toggle = new() { Changed = Toggled };
        var text = permission.NotificationsViewRewardStatus ? NotificationsTurnOn : DailyRewardsLabel;
        Size = new(846, 125);
        Add(new Line(new Art("bell") { Tint = Palette.Current.Symbol }, 846, _toggle) { KeyWord = text });
    }

    // The player may come back from his system's settings.
    protected override void Enabled() => ApplicationBase.ApplicationFocusEvent += FocusChanged;

    protected override void Disabled() => ApplicationBase.ApplicationFocusEvent -= FocusChanged;

    void FocusChanged(bool hasFocus)
    {
        if (hasFocus)
            TryChangeFooterState();
    }

    void Toggled(bool isOn)
    {
        if (!_canSendRequest)
        {
            _toggle.IsOn = true;
            return;
        }
        if (!isOn)
            return;
        _permission.Request();
        this.AfterReal(SystemSeconds, TryChangeFooterState);
    }

    void TryChangeFooterState()
    {
        if (!_canSendRequest)
            return;
        _toggle.IsOn = _permission.IsOn;
        if (!_permission.IsOn)
            return;
        _canSendRequest = false;
        _permission.GiveReward();
        this.AfterReal(SeenSeconds, () => Visible = false);
    }
}
