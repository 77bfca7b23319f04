using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Social;

/// <summary>A list of players, be they three or a thousand, with the player's own row pinned below it.</summary>
sealed class LeaderboardScroller : Widget, IFrame
{
    const float Margin = 30;
    const float Gap = 12;

    // What the own row needs, and the room around it.
    const float OwnRoom = 180;

    const float ButtonsFadeDelay = 0.5f;
    const float ButtonsFadeDuration = 0.3f;

    readonly LongColumn<LeaderboardElement> _rows;
    readonly ScrollList _list;
    readonly LeaderboardElement _userRow;
    readonly Widget _buttons = new()
    {
        Anchor = Anchor.Fill,
        Insets = new(0, 24, 0, OwnRoom + 24),
        Alpha = 0,
        Visible = false,
    };
    readonly RoundButton _top;
    readonly RoundButton _bottom;
    readonly ProfileButtonPopup _popup;
    IReadOnlyList<LeaderboardPlace> _places = [];
    Tween? _fading;
    Tween? _leaving;
    float _lastPlace;
    float _ownPlace;

    public LeaderboardScroller(SocialContent social, Color backdrop)
    {
        _popup = new(social);
        _rows = new(() => new(social), Fill)
        {
            RowHeight = LeaderboardElement.Height,
            Spacing = Gap,
            Skim = (row, index) => row.Skim(_places[index].IsUser),
        };
        _list = Add(
            new ScrollList
            {
                Anchor = Anchor.Fill,
                Insets = new(0, 0, 0, OwnRoom),
                Margin = Margin,
                Backdrop = backdrop,
                Content = _rows,
            }
        );
        _userRow = Add(
            new LeaderboardElement(social)
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 24),
                Shadow = 0.4f,
            }
        );
        _top = _buttons.Add(Arrow(Anchor.Top, -90, () => 0));
        _bottom = _buttons.Add(Arrow(Anchor.Bottom, 90, () => _list.End));
        Add(_buttons);
        Add(_popup);
    }

    /// <summary>Gives a row what belongs to its place, which is counted from 1, before it shows who stands there.</summary>
    public Action<LeaderboardElement, int>? Equip { get; init; }

    /// <summary>The player's row is pinned only as long as it lies below what can be seen.</summary>
    public bool PinsOnlyFromBelow
    {
        get;
        init
        {
            field = value;
            _list.Insets = new(0, 0, 0, value ? 0 : OwnRoom);
        }
    }

    /// <summary>The player reads on.</summary>
    public event Action? Scrolled;

    /// <summary>Shows a list, at its top if it comes in with a flourish, and else where the player stands.</summary>
    /// <param name="own">The player, who stands behind the last one if he is not in the list.</param>
    public void Init(IReadOnlyList<LeaderboardPlace> places, LeaderboardPlace own, bool isAnimated)
    {
        _places = places;
        _leaving?.Stop();
        _popup.Hide();
        Visible = IsTouchable = true;
        int index = places.ToList().FindIndex(static place => place.IsUser);
        int position = (index < 0 ? places.Count : index) + 1;
        Equip?.Invoke(_userRow, position);
        _userRow.Init(own.Row.UserInfo, position, own.Score, isUser: true);
        _userRow.Clicked = () => _popup.Toggle(own.Row, isUser: true, _userRow.Portrait);
        _ownPlace = index < 0 ? float.PositiveInfinity : _rows.PlaceOf(index);
        _rows.Count = places.Count;
        // With those around him in sight.
        float around = (_list.ActualSize.Y - LeaderboardElement.Height) / 2 - Margin;
        _list.Place = isAnimated ? 0 : Math.Clamp(_rows.PlaceOf(index) - around, 0, _list.End);
        _lastPlace = _list.Place;
        // Some may still be on their way out.
        foreach (var (_, row) in _rows.Rows)
            row.StopAll();
        _rows.Refresh();
        Pin();
        _userRow.StopAll();
        _userRow.Alpha = 1;
        if (isAnimated)
            AnimateIn();
    }

    /// <summary>Clears the stage for something else.</summary>
    public void AnimateOut()
    {
        IsTouchable = false;
        _popup.Hide();
        _userRow.FadeTo(0, 0.3f);
        Slide(0, -1500);
        _leaving?.Stop();
        _leaving = this.Count(0, 1, 0.7f, static _ => { }).OnComplete(() => Visible = false);
    }

    void IFrame.Frame()
    {
        if (_list.Place == _lastPlace)
            return;
        _lastPlace = _list.Place;
        _popup.Hide();
        Pin();
        Scrolled?.Invoke();
        _fading?.Stop();
        (_buttons.Visible, _buttons.Alpha) = (true, 1);
        (_top.Visible, _bottom.Visible) = (_list.Place > 0, _list.Place < _list.End);
        _fading = _buttons.FadeTo(0, ButtonsFadeDuration).Delayed(ButtonsFadeDelay).OnComplete(() => _buttons.Visible = false);
    }

    protected override void Disabled()
    {
        _buttons.Visible = false;
        _rows.Refresh();
    }

    void Pin()
    {
        float foot = _ownPlace + Margin + LeaderboardElement.Height - _list.Place;
        _userRow.Visible = !PinsOnlyFromBelow || foot > _list.ActualSize.Y;
    }

    void AnimateIn()
    {
        Slide(-1500, 0);
        _userRow.Alpha = 0;
        _userRow.FadeTo(1, 1).Eased(Ease.OutCubic);
    }

    // The rows one after the other, from the top.
    void Slide(float from, float to)
    {
        foreach (var (order, (_, row)) in _rows.Rows.Index())
        {
            row.StopAll();
            Move(row, from);
            row.Count(from, to, 0.4f, x => Move(row, x)).Eased(Ease.OutCubic).Delayed(0.03f * order);
        }

        static void Move(Widget row, float x) => row.Offset = row.Offset with { X = x };
    }

    void Fill(LeaderboardElement row, int index)
    {
        var (player, score, isUser) = _places[index];
        Equip?.Invoke(row, index + 1);
        row.Init(player.UserInfo, index + 1, score, isUser);
        row.Clicked = () => _popup.Toggle(player, isUser, row.Portrait);
    }

    RoundButton Arrow(Anchor anchor, float angle, Func<float> place) =>
        new()
        {
            Anchor = anchor,
            Size = new(Button.LeastReach, 136),
            Children =
            [
                new Widget
                {
                    Size = new(64),
                    Picture = new Art("back"),
                    Color = Palette.Current.Symbol,
                    Angles = new(0, 0, angle),
                },
            ],
            Clicked = () => _list.RollTo(place(), 0.35f),
        };
}
