using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

/// <summary>
/// Pages side by side, of which one is seen; ticks below say which. A drag turns them. With a <see cref="Rest"/> they also turn by
/// themselves, back and forth, until the player has turned one.
/// </summary>
public sealed class PagedList : Arrangement, ITouchable
{
    const float FirstDelay = 0.3f;
    const float TurnTime = 0.45f;

    // The share of a page that a finger has to go.
    const float LeastDrag = 0.12f;

    // How readily it follows the finger past its ends.
    const float Give = 0.3f;

    const float TickRoom = 66;

    readonly Row _ticks = new() { Spacing = 18, IsTouchable = false };
    Tween? _turning;
    Routine? _resting;
    Widget? _seen;
    float _place;
    int _count;
    bool _isHeld;
    bool _isBackward;
    bool _isTurnedByHand;

    public PagedList()
    {
        Spacing = 60;
        Add(_ticks);
    }

    /// <summary>Seconds between two pages that turn by themselves; 0 for never.</summary>
    public float Rest
    {
        get;
        set
        {
            field = value;
            Restart();
        }
    }

    /// <summary>The player has turned to another page.</summary>
    public Action<int>? Turned { get; set; }

    /// <summary>Something holds the player's eye, and no page turns by itself.</summary>
    public bool IsPaused
    {
        get;
        set
        {
            field = value;
            Restart();
        }
    }

    public int Count => Children.Count - 1;

    /// <summary>The page that is seen, or on its way.</summary>
    public int Page { get; private set; }

    public void TurnTo(int page)
    {
        Page = Math.Clamp(page, 0, Math.Max(0, Count - 1));
        _seen = Count > 0 ? PageAt(Page) : null;
        Mark();
        _turning?.Stop();
        _turning = this.Count(_place, Page, TurnTime, place => Show(place)).Eased(Ease.OutCubic);
    }

    bool ITouchable.Claims(Touch touch)
    {
        var way = Vector2.Abs(touch.Point - touch.Start);
        return Count > 1 && way.X > way.Y;
    }

    void ITouchable.Pressed(Touch touch) => _isHeld = true;

    void ITouchable.Dragged(Touch touch)
    {
        if (!_isHeld || !touch.IsDrag || Count < 2)
            return;
        _turning?.Stop();
        bool isBeyond = _place < 0 || _place > Count - 1;
        Show(_place - touch.Delta.X / Step * (isBeyond ? Give : 1));
    }

    void ITouchable.Released(Touch touch)
    {
        if (_isHeld && touch.IsDrag && Count > 1)
        {
            float way = _place - Page;
            TurnByHand(MathF.Abs(way) < LeastDrag ? Page : Page + MathF.Sign(way));
        }
        _isHeld = false;
    }

    void ITouchable.Cancelled()
    {
        _isHeld = false;
        TurnTo(Page);
    }

    // Only sideways: upright notches are meant for the list in which it lies.
    bool ITouchable.Wheeled(Vector2 notches)
    {
        if (Count < 2 || MathF.Abs(notches.X) <= MathF.Abs(notches.Y))
            return false;
        if (_turning is not { IsOver: false })
            TurnByHand(Page + MathF.Sign(notches.X));
        return true;
    }

    protected override void Enabled() => Restart();

    protected override void Disabled()
    {
        _isHeld = false;
        Show(Page);
    }

    protected override void ChildrenChanged()
    {
        while (_ticks.Children.Count < Count)
            _ticks.Add(new Widget { Picture = new Disc() });
        for (int i = _ticks.Children.Count - 1; i >= Count; i--)
            _ticks.Children[i].Destroy();
        _ticks.Visible = Count > 1;
        int place = Count - 1;
        while (place >= 0 && PageAt(place) != _seen)
            place--;
        if (place >= 0 && place != Page)
        {
            // Others came or left beside it, and the player goes on looking at the same one.
            _place += place - Page;
            Page = place;
            if (_turning is { IsOver: false })
                TurnTo(Page);
        }
        else if (place < 0 && Count < _count && Count > 0 && IsActive)
        {
            // Whatever fills the place of a page that has left comes from where it was.
            bool isLast = Page >= Count;
            Page = Math.Min(Page, Count - 1);
            _place = isLast ? Page + 1 : Page - 1;
            TurnTo(Page);
        }
        _count = Count;
        _seen = Page < Count ? PageAt(Page) : null;
        Mark();
        base.ChildrenChanged();
    }

    protected override Vector2 Measure() => Largest + new Vector2(0, Count > 1 ? TickRoom : 0);

    protected override void Place(Vector2 corner)
    {
        var page = Largest;
        _ticks.CenterAt(new(corner.X + page.X / 2, corner.Y - page.Y - TickRoom / 2 - 6));
        for (int i = 0; i < Count; i++)
        {
            var child = PageAt(i);
            float way = i - _place;
            child.CenterAt(new(corner.X + page.X / 2 + way * Step, corner.Y - child.ActualSize.Y / 2));
            // A wide window shows what lies beside the page.
            child.Alpha = Math.Clamp(2 - 2 * MathF.Abs(way), 0, 1);
            child.IsTouchable = MathF.Abs(way) < 0.5f;
        }
    }

    float Step => Largest.X + Spacing;

    Vector2 Largest
    {
        get
        {
            var size = Vector2.Zero;
            for (int i = 0; i < Count; i++)
                size = Vector2.Max(size, PageAt(i).ActualSize);
            return size;
        }
    }

    Widget PageAt(int index) => (Widget)Children[index + 1];

    void Show(float place)
    {
        _place = place;
        var box = Box;
        Place(new(box.Center.X - Largest.X / 2, box.Top));
    }

    void Mark()
    {
        for (int i = 0; i < _ticks.Children.Count; i++)
        {
            var tick = (Widget)_ticks.Children[i];
            tick.Size = new(i == Page ? 30 : 22);
            tick.Color = Color.White.Fade(i == Page ? 1 : 0.55f);
        }
    }

    void TurnByHand(int page)
    {
        _isTurnedByHand = true;
        int before = Page;
        TurnTo(page);
        if (Page != before)
            Turned?.Invoke(Page);
    }

    void Restart()
    {
        _resting?.Stop();
        _resting = Rest > 0 && !IsPaused && !_isTurnedByHand && IsActive ? this.Run(TurnByItself()) : null;
    }

    IEnumerator<Wait> TurnByItself()
    {
        yield return Wait.Seconds(FirstDelay);
        while (true)
        {
            yield return Wait.Seconds(Rest);
            if (_isTurnedByHand || Count < 2)
                yield break;
            if (_isHeld)
                continue;
            _isBackward = Page == Count - 1 || Page > 0 && _isBackward;
            TurnTo(Page + (_isBackward ? -1 : 1));
        }
    }
}
