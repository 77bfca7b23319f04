using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>The album above the cards, with two pages for each stage. The event's record says what is in it.</summary>
public sealed class StickerHuntBook : Widget
{
    const float TurnTime = 0.24f;

    static readonly Spray Dust = new()
    {
        Picture = new Twinkle(),
        Colors = [Color.White, Color.Rgb(0xFFD95C)],
        Life = (0.3f, 0.6f),
        Spread = 180,
        Speed = (160, 520),
        Gravity = default,
        Size = (30, 70),
    };

    readonly StickerHuntSystem _system;
    readonly IStickerHuntView _listener;
    readonly Widget _open = new() { Anchor = Anchor.Fill };
    readonly Widget _pages = new();
    readonly Button _previous;
    readonly Button _next;

    // Stickers fly above everything.
    readonly Canvas _sky = new() { Order = 110, IsTouchable = false };
    readonly Particles _dust = new(Dust);
    readonly HashSet<int> _flying = [];
    StickerHuntBookPage? _left;
    StickerHuntBookPage? _right;
    Sequence? _turning;
    int _stage;

    public StickerHuntBook(StickerHuntSystem system, IStickerHuntView listener)
    {
        (_system, _listener) = (system, listener);
        Size = new(1150, 660);
        _previous = MakeArrow(Anchor.BottomLeft, -1);
        _next = MakeArrow(Anchor.BottomRight, 1);
        Add(_open);
        _open.Add(
            new Card
            {
                Anchor = Anchor.Fill,
                Rounding = 64,
                Lip = 20,
                Tone = Palette.Current.Violet,
                Children = [_pages],
            }
        );
        AddRings();
        _open.Add(_previous);
        _open.Add(_next);
        _sky.Add(_dust);
        if (system.UserData.HasCompletedAllStages)
            ShowClosed();
        else
            Show(system.UserData.StageIndex);
    }

    bool IsTurning => _turning is { IsOver: false };

    /// <summary>
    /// A sticker has been found. It lifts off the grid, turns and lands in its place, where the album opens if need be. It is over when it lies
    /// there.
    /// </summary>
    /// <param name="sticker">As it lies below the cards. It hides as soon as it has been lifted.</param>
    public IEnumerator<Wait> Collect(int type, Widget sticker)
    {
        int stage = _system.UserData.Pages.FindIndex(page => page.Contains(type));
        if (stage < 0 || StickerHuntSpritesCollection.GetStickerFromType(type) is not { } found)
            yield break;
        _flying.Add(type);
        while (IsTurning || _stage != stage)
        {
            if (!IsTurning)
                GoTo(stage);
            yield return Wait.For(_turning!);
        }
        if (FindPlace(type) is { } place && sticker is { IsGone: false, Visible: true })
        {
            var flying = _sky.Add(new StickerHuntAnimationPanelSticker(found, sticker));
            sticker.Visible = false;
            yield return Wait.For(flying.AnimateSticker(place));
            _dust.Burst(14, new(place.Middle, 0), Color.White);
            flying.Destroy();
            place.Land();
        }
        _flying.Remove(type);
    }

    /// <summary>A stage has been finished, and the next one has its pages. After the last one the album closes.</summary>
    public IEnumerator<Wait> FlipPage(int nextPageIndex)
    {
        if (IsTurning)
            yield return Wait.For(_turning!);
        if (nextPageIndex < _system.UserData.Pages.Count)
        {
            Turn(nextPageIndex);
            // They come out of the paper when it lies there.
            _left?.AnimateStickers();
            _right?.AnimateStickers();
        }
        else
            CloseCover();
        yield return Wait.For(_turning!);
    }

    protected override void Started() => FindAbove<UIView>()!.Add(_sky);

    // Who hides the album ends all flights, and finds everything in its place.
    protected override void Disabled()
    {
        base.Disabled();
        _flying.Clear();
        foreach (var flying in _sky.FindAll<StickerHuntAnimationPanelSticker>().ToArray())
            flying.Destroy();
        foreach (var place in _pages.FindAll<StickerHuntBookSticker>())
            place.SetCollectedStatus(_system.IsPieceRevealed(place.Type));
    }

    RoundButton MakeArrow(Anchor corner, int way) =>
        new()
        {
            Anchor = corner,
            Pivot = new(0.5f),
            Offset = new(-way * 40, 34),
            Size = new(125, 136),
            Children =
            [
                new Widget
                {
                    Size = new(66),
                    Picture = new Art("back"),
                    Color = Palette.Current.Symbol,
                    Angles = new(0, 0, way < 0 ? 0 : 180),
                },
            ],
            Clicked = () => PageButtonPressed(_stage + way),
        };

    void PageButtonPressed(int stage)
    {
        if (IsTurning || _flying.Count > 0 || _listener.IsStageCompletionAnimating || stage < 0 || stage > _system.UserData.StageIndex)
            return;
        GoTo(stage);
    }

    void GoTo(int stage)
    {
        _listener.AnimateRewardsTab(stage);
        Turn(stage);
    }

    void AddRings()
    {
        // Where the pages meet they bend away from the light.
        _open.Add(
            new Widget
            {
                Size = new(190, 610),
                Picture = new Spot(0),
                Color = Color.Rgb(0x8A4A1E, 0.34f),
            }
        );
        for (int i = -2; i <= 2; i++)
            _open.Add(
                new Card
                {
                    Offset = new(0, 116 * i + 10),
                    Size = new(84, 32),
                    Rounding = 16,
                    Lip = 8,
                    Shadow = 0.25f,
                    Tone = Palette.Current.Yellow,
                }
            );
    }

    StickerHuntBookSticker? FindPlace(int type) => _pages.FindAll<StickerHuntBookSticker>().FirstOrDefault(place => place.Type == type);

    void Show(int stage)
    {
        _stage = stage;
        (_left, _right) = MakePages(stage);
        _pages.Add(_left);
        _pages.Add(_right);
        ShowArrows();
    }

    void ShowArrows()
    {
        _previous.Visible = _stage > 0;
        _next.Visible = _stage < Math.Min(_system.UserData.StageIndex, _system.UserData.Pages.Count - 1);
    }

    // The record has it already, and the album when it lands.
    bool IsCollected(int type) => _system.IsPieceRevealed(type) && !_flying.Contains(type);

    // Both pages have about as much to show.
    (StickerHuntBookPage Left, StickerHuntBookPage Right) MakePages(int stage)
    {
        List<StickerHuntSticker> left = [];
        List<StickerHuntSticker> right = [];
        var stickers = _system.UserData.Pages[stage].Select(StickerHuntSpritesCollection.GetStickerFromType).OfType<StickerHuntSticker>();
        foreach (var sticker in stickers.OrderByDescending(static one => one.Area))
            (left.Sum(static one => one.Area) <= right.Sum(static one => one.Area) ? left : right).Add(sticker);
        return (new(left, IsCollected, isLeft: true), new(right, IsCollected, isLeft: false));
    }

    // The page on one side stands up, and comes down on the other with what is on its back.
    void Turn(int stage)
    {
        bool isForward = stage > _stage;
        var (oldLeft, oldRight) = (_left!, _right!);
        var (rising, covered) = isForward ? (oldRight, oldLeft) : (oldLeft, oldRight);
        (_left, _right) = MakePages(stage);
        var (falling, below) = isForward ? (_left, _right) : (_right, _left);
        _stage = stage;
        _pages.Add(below);
        _pages.MoveChild(below, 0);
        _pages.MoveChild(rising, _pages.Children.Count - 1);
        _pages.Add(falling);
        // It stands upright, and cannot be seen yet. What is hidden would not move.
        Stand(falling, 90);
        _previous.Visible = _next.Visible = false;
        Feedbacks.Instance.StickerHuntBookPageFlipSound.Play();
        _turning = this.Sequence()
            .Append(rising.Count(0, 90, TurnTime, angle => Stand(rising, angle)).Eased(Ease.InSine))
            .Call(() => rising.Visible = false)
            .Append(this.Count(90, 0, TurnTime, angle => Stand(falling, angle)).Eased(Ease.OutSine));
        // However it ends, the album lies open there.
        _turning.OnKill(() =>
        {
            rising.Destroy();
            covered.Destroy();
            Stand(falling, 0);
            ShowArrows();
        });
    }

    // What stands up comes nearer to the viewer.
    static void Stand(Widget page, float angle)
    {
        page.Angles = new(0, angle, 0);
        page.Scale = new(1, 1 + 0.08f * MathF.Sin(float.DegreesToRadians(angle)), 1);
    }

    // It turns over as it closes, and shows its cover.
    void CloseCover()
    {
        var cover = Add(new StickerHuntBookCover(_system) { Visible = false });
        Feedbacks.Instance.StickerHuntBookPageFlipSound.Play();
        _previous.Visible = _next.Visible = false;
        _turning = this.Sequence()
            .Append(this.Count(0, 90, TurnTime, angle => Stand(_open, angle)).Eased(Ease.InSine))
            .Call(() => (_open.Visible, cover.Visible) = (false, true))
            .Append(this.Count(90, 0, TurnTime, angle => Stand(cover, angle)).Eased(Ease.OutBack))
            .Call(Feedbacks.Instance.StickerHuntBookPageCompletionSound.Play)
            .Append(this.PunchScale(new(0.08f), 0.4f, vibrato: 3));
        _turning.OnKill(() =>
        {
            cover.Destroy();
            ShowClosed();
        });
    }

    void ShowClosed()
    {
        _open.Visible = false;
        Add(new StickerHuntBookCover(_system));
    }
}
