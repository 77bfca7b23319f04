using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Messaging;

/// <summary>The envelope in the head of the menu. It says how many letters wait there, and shows when there is news.</summary>
public sealed class MailboxButton : Widget, IFrame
{
    readonly MailboxContent _mailbox;
    readonly RoundButton _button = new() { Anchor = Anchor.Fill };
    readonly Alert _notification = new() { Offset = new(-14, -14) };
    int _second;

    public MailboxButton(MailboxContent mailbox)
    {
        _mailbox = mailbox;
        Anchor = Anchor.TopRight;
        Offset = new(-156, 0);
        Size = _button.Size;
        _button.Clicked = OnMailboxButtonPressed;
        Add(_button);
        Add(_notification);
        UpdateButtonState();
    }

    // Letters come and go by themselves.
    void IFrame.Frame()
    {
        if (_second == ServerTime.NowEpoch)
            return;
        _second = ServerTime.NowEpoch;
        UpdateButtonState();
    }

    void UpdateButtonState()
    {
        int pending = _mailbox.PendingRewardCount;
        int news = _mailbox.MailboxNewsSystem.LatestNewsCount;
        bool isFull = _mailbox.IsLowStorage;
        _button.Icon = new Art(
            pending > 0 ? "letter"
            : news > 0 || isFull ? "newspaper"
            : "mail"
        );
        _notification.Count = pending;
        if (pending == 0 && (news > 0 || isFull))
            _notification.Call();
    }

    void OnMailboxButtonPressed()
    {
        // Something may have opened by itself under the finger.
        if (!_mailbox.Remote.App.MainMenu.Queue.CanOpenView)
            return;
        AnalyticsButtonClickLogger.LogButtonClickEvent("mail_box_mm_icon", "button_press", "main_menu", "button");
        HapticsSystem.PlaySelectionHaptic();
        if (Connectivity.CheckInternet())
            UIView.Open(() => MailboxView.Create(_mailbox));
    }
}
