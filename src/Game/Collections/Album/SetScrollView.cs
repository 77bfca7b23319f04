using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Collections;

/// <summary>The pages of the album in a circle: after the last one comes the first. They turn by finger, by wheel and by button.</summary>
public sealed class SetScrollView : PageView, ITouchable
{
    const float Step = 1270;
    const float TurnTime = 0.3f;

    // How far a page goes with a slow finger before it leaves, and how long a quick one takes.
    const float LeastDrag = 550;
    const float FlickTime = 0.3f;

    readonly AlbumScreens _screens;
    readonly IReadOnlyList<SetData> _sets;
    readonly Widget _leaves = new() { Size = new(Screen.Width, 0) };
    readonly Label _status = new()
    {
        Anchor = Anchor.Bottom,
        Pivot = new(0.5f),
        Offset = new(0, 130),
        Style = Palette.Current.Dark.Text(64) with { Outline = Palette.Current.Dark.Lip },
    };

    // By how many pages they lie behind the first. Whoever goes on round the circle counts on.
    readonly SortedDictionary<int, SetFullView> _views = [];
    Tween? _turning;
    double _pressedAt;
    float _place;
    int _index;
    bool _isHeld;

    public SetScrollView(AlbumScreens screens, SetData set)
    {
        (_screens, _sets) = (screens, screens.System.CurrentCollection?.Sets ?? [set]);
        ShowActionType = GlobalViewActionType.None;
        Darkness = 0;
        BackPressed = Close;
        _index = Math.Max(0, _sets.ToList().IndexOf(set));
        Sky.Add(new Glow(900, 1500, 0xFFF6E8, 0.5f));
        Page.MoveChild(Page.Add(_leaves), 1);
        Stage.Add(new CornerButton("close", Close) { Offset = new(-46, -48) });
        Stage.Add(_status);
        Stage.Add(Arrow(Anchor.BottomLeft, 46, 0, -1));
        Stage.Add(Arrow(Anchor.BottomRight, -46, 180, 1));
        Show(_index);
        Arrived();
    }

    /// <summary>The page that is seen, or on its way.</summary>
    public SetData SetData => SetAt(_index);

    bool ITouchable.Claims(Touch touch)
    {
        var way = Vector2.Abs(touch.Point - touch.Start);
        return way.X > way.Y;
    }

    void ITouchable.Pressed(Touch touch) => (_isHeld, _pressedAt) = (true, World.Clock.Real);

    void ITouchable.Dragged(Touch touch)
    {
        if (!_isHeld || !touch.IsDrag)
            return;
        _turning?.Stop();
        Show(_place - touch.Delta.X / Step);
    }

    void ITouchable.Released(Touch touch)
    {
        if (!_isHeld)
            return;
        _isHeld = false;
        if (!touch.IsDrag)
            return;
        float way = _place - _index;
        // A quick one may catch a page that is still on its way. In a wide window a slow one can go past several.
        Turn(
            World.Clock.Real - _pressedAt <= FlickTime
                ? MathF.Sign(touch.Start.X - touch.Point.X)
                : MathF.Sign(way) * (int)MathF.Ceiling(MathF.Abs(way) - LeastDrag / Step)
        );
    }

    void ITouchable.Cancelled()
    {
        _isHeld = false;
        Turn(0);
    }

    bool ITouchable.Wheeled(Vector2 notches)
    {
        float way = MathF.Abs(notches.X) > MathF.Abs(notches.Y) ? notches.X : -notches.Y;
        if (way != 0 && _turning is not { IsOver: false })
            Turn(MathF.Sign(way));
        return true;
    }

    protected override void Enabled()
    {
        base.Enabled();
        // The second of two quick taps on a set is not meant for a card.
        _turning = this.Count(_place, _index, 0.4f, Show);
    }

    protected override void Resized()
    {
        base.Resized();
        Show(_place);
    }

    void Turn(int pages)
    {
        _index += pages;
        if (pages != 0)
            Feedbacks.Instance.SetSwipe.Play();
        _turning?.Stop();
        _turning = this.Count(_place, _index, TurnTime, Show).Eased(Ease.OutCubic).OnComplete(Arrived);
        ShowStatus();
    }

    // The player has seen what is new on it, and only one page stays.
    void Arrived()
    {
        ShowStatus();
        _screens.System.MarkCardsAsSeenInSet(SetData);
    }

    void ShowStatus() => _status.Text = $"{PlaceOf(_index) + 1} / {_sets.Count}";

    int PlaceOf(int index) => (index % _sets.Count + _sets.Count) % _sets.Count;

    SetData SetAt(int index) => _sets[PlaceOf(index)];

    void Show(float place)
    {
        _place = place;
        int first = (int)MathF.Floor(place);
        int last = (int)MathF.Ceiling(place);
        foreach (int index in _views.Keys.Where(index => index < first || index > last).ToList())
        {
            _views[index].Destroy();
            _views.Remove(index);
        }
        for (int index = first; index <= last; index++)
        {
            if (!_views.TryGetValue(index, out var view))
                _views[index] = view = _leaves.Add(new SetFullView(_screens, SetAt(index), CardTapped));
            float way = index - place;
            view.Offset = new(way * Step, 106);
            // A wide window shows what lies beside the page.
            view.Alpha = Math.Clamp(2 - 2 * MathF.Abs(way), 0, 1);
        }
    }

    void CardTapped(CardSmallView card)
    {
        if (_turning is { IsOver: false })
            return;
        if (card.CardUserData is null)
            Open(() => CollectionsPlayLevelView.ForCard(card.CardData, PlayLevel));
        else
            Open(() => new SetFullScreenView(card));
    }

    void PlayLevel()
    {
        Close();
        _screens.PlayLevel();
    }

    Button Arrow(Anchor anchor, float x, float turn, int way)
    {
        var arrow = new Button
        {
            Anchor = anchor,
            Offset = new(x, 44),
            Size = new(172),
            Rounding = 86,
            Tone = Palette.Current.Blue,
            Clicked = () => Turn(way),
        };
        arrow.Add(
            new Widget
            {
                Size = new(92),
                Picture = new Art("back"),
                Angles = new(0, 0, turn),
            }
        );
        return arrow;
    }
}
