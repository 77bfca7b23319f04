using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Messaging;

/// <summary>The envelope in the head of the menu. It says how many gifts wait there, and shows when there is something to read.</summary>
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
        bool hasLetters = _mailbox.PendingRewardCount > 0;
        bool hasNews = _mailbox.MailboxNewsSystem.LatestNewsCount > 0 || _mailbox.IsLowStorage;
        _button.Icon = new Art(
            hasLetters ? "letter"
            : hasNews ? "newspaper"
            : "mail"
        );
        _notification.Count = _mailbox.GiftCount;
        _notification.IsUnread = hasLetters || hasNews;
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
