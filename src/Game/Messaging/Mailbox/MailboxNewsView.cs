using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Messaging;

/// <summary>What is new in the game. One card unfolds at a time, and the list moves with it.</summary>
sealed class MailboxNewsView : Widget, IFrame
{
    const float Margin = 36;

    readonly ScrollList _list = new() { Anchor = Anchor.Fill, Margin = Margin };
    readonly List<MailboxNewsCard> _cards = [];
    MailboxNewsCard? _expanded;
    Tween? _moving;

    public MailboxNewsView(MailboxContent mailbox)
    {
        Anchor = Anchor.Fill;
        var column = new Column { Spacing = 30, Insets = new(MailboxView.Rim, 0, MailboxView.Rim, 0) };
        foreach (var news in mailbox.MailboxNewsSystem.GetNewsList())
        {
            var card = column.Add(new MailboxNewsCard(mailbox, news));
            card.Clicked = () => Press(card);
            _cards.Add(card);
        }
        _list.Content = column;
        Add(_list);
        if (_cards.Count == 0)
            Add(new MailboxEmpty(MailBoxNewsDescription));
    }

    // Only what he has had before his eyes counts as read, and only that needs a picture.
    void IFrame.Frame()
    {
        foreach (var card in _cards)
            if (!card.WasSeen && TopOf(card) < _list.ActualSize.Y && TopOf(card) + card.ActualSize.Y > 0)
                card.See();
    }

    void Press(MailboxNewsCard card)
    {
        var open = _expanded = _expanded == card ? null : card;
        // Others may still be on their way.
        var moving = _cards
            .Where(other => other.Unfolds && (other == card || other.Openness > 0))
            .ToDictionary(other => other, other => other.Openness);
        // It stays under the finger, unless it would not find room there.
        float from = TopOf(card);
        float to = MathF.Max(Margin, MathF.Min(from, _list.ActualSize.Y - card.FullHeight(card == open) - Margin));
        _moving?.Stop();
        _moving = this.Count(
                0,
                1,
                MailboxNewsCard.ResizeDuration,
                share =>
                {
                    foreach (var (other, start) in moving)
                        other.Openness = float.Lerp(start, other == open ? 1 : 0, share);
                    _list.Place = Math.Clamp(_list.Place + TopOf(card) - float.Lerp(from, to, share), 0, _list.End);
                }
            )
            .Eased(Ease.InOutSine);
    }

    // How far its upper edge is below that of the list.
    float TopOf(Widget card) => _list.Box.Top - _list.FromWorld(card.ToWorld(new(0, card.Box.Top, 0))).Y;
}
