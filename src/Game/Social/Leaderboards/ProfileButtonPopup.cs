using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>Asks whether the player wants to know more of somebody whom he has tapped in a list. It points at that one's face.</summary>
sealed class ProfileButtonPopup : Widget
{
    readonly SocialContent _social;
    Bubble? _bubble;
    LeaderboardRow? _row;

    public ProfileButtonPopup(SocialContent social)
    {
        _social = social;
        Anchor = Anchor.Fill;
        IsTouchable = true;
    }

    /// <summary>Opens it beside a face. Who taps the same player again wants to be rid of it.</summary>
    public void Toggle(LeaderboardRow row, bool isUser, Widget face)
    {
        bool isSame = _bubble is not null && _row?.UserId == row.UserId;
        Hide();
        if (isSame || !_social.UserStatsViewEnabled)
            return;
        _row = row;
        var point = FromWorld(new(face.Middle, 0));
        float reach = face.ActualSize.Y / 2 + 8;
        bool isBelow = point.Y + reach + 300 > Box.Top;
        _bubble = new(
            new Button
            {
                Size = new(380, 130),
                KeyWord = LeaderBoardProfilePopup,
                TextSize = 56,
                Clicked = () =>
                {
                    Hide();
                    _social.OpenCard(isUser ? null : row);
                },
            },
            // It leans to where there is room.
            tail: point.X < 0 ? 0.25f : 0.75f,
            isBelow
        )
        {
            IsTouchable = true,
            Offset = new Vector2(point.X, point.Y) + new Vector2(0, isBelow ? -reach : reach),
            Scale = default,
        };
        Add(_bubble).ScaleTo(1, 0.2f).Eased(Ease.OutBack);
    }

    public void Hide()
    {
        if (_bubble is not { } bubble)
            return;
        _bubble = null;
        bubble.IsTouchable = false;
        bubble.StopAll();
        bubble.ScaleTo(0, 0.1f).Eased(Ease.Linear).OnKill(bubble.Destroy);
    }

    protected override void Disabled()
    {
        _bubble?.Destroy();
        _bubble = null;
    }
}
