/*
 * Owns the feature buttons at both sides of the menu and decides where each one lies. Fill has
 * them made and calls Arrange, which spreads them over the two columns; Fit calls Arrange again
 * when the window gets another card width. Upright, MainMenuPlaces picks who stands at the sides,
 * and the rest waits behind MoreButton for the drawer; in a wide window each column holds cards
 * first and rows of buttons below. Between places every button goes back to _inDrawer through
 * TakeBack, so that destroying a card or closing the drawer does not destroy the button with it.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;

namespace TessaSort.Screens;

/// <summary>
/// All that features bring to the sides of the menu. Upright, three stand on each, and the rest lies in a drawer; a wide window has room for
/// everything.
/// </summary>
sealed class MainMenuSides : Widget, IFrame
{
    const int SecondsOfDay = 24 * 60 * 60;
    const float SlideTime = 0.3f;
    const float Outside = 300;

    // Until the whole menu has come in.
    const float ArrivalTime = 0.9f;

    const float CardWidth = 930;
    const float WideCard = 1126;
    const float Edge = 90;

    // From the middle to the cards.
    const float IslandRoom = 545;

    const int Cards = 3;
    const int ButtonsInRow = 4;

    // They go on: what is hidden would stand still.
    readonly Widget _inDrawer = new() { Alpha = 0, IsTouchable = false };
    readonly Column _leftColumn = new();
    readonly Column _rightColumn = new();
    readonly MoreButton _more;
    readonly LiveOpsMainMenuFloaterJumpAnimView _floaters = new();
    List<MainMenuButton> _leftButtons = [];
    List<MainMenuButton> _rightButtons = [];
    /// <summary>
    /// What the drawer shows when opened. It stays empty in a wide window, where everything has a
    /// place in the columns.
    /// </summary>
    IReadOnlyList<MainMenuButton> _rest = [];
    MainMenuDrawer? _drawer;

    // None in a narrow window.
    float _cardWidth;
    Routine? _gains;
    /// <summary>
    /// Zero until the first Fill, which keeps Frame from reporting a new day before anything stands
    /// here.
    /// </summary>
    int _day;

    public MainMenuSides()
    {
        _more = new() { Clicked = OpenDrawer };
        Left.Add(_leftColumn);
        Right.Add(_rightColumn);
        Add(_inDrawer);
        Add(Left);
        Add(Right);
        Add(_floaters);
    }

    public Widget Left { get; } = new() { Anchor = Anchor.Fill };

    public Widget Right { get; } = new() { Anchor = Anchor.Fill };

    /// <summary>From where things fly.</summary>
    public required Func<Vector2> PlaceOfPlay { get; init; }

    /// <summary>The player has seen what the last level has brought.</summary>
    public bool HasShownGains => _gains is null or { IsOver: true };

    /// <summary>Another day has begun, and what stands here is that of the last one.</summary>
    public Action? DayChanged { get; init; }

    public void Fill(MainMenuFeatures menu)
    {
        _day = Today;
        foreach (var button in _leftButtons.Concat(_rightButtons))
            button.Destroy();
        _leftButtons = Make(menu, MainMenuSide.Left);
        _rightButtons = Make(menu, MainMenuSide.Right);
        Arrange();
        SlideIn(_leftColumn, -Outside);
        SlideIn(_rightColumn, Outside);
        // An earlier run still holds the lists of buttons that have just been destroyed.
        _gains?.Stop();
        _gains = this.Run(ShowGains());
    }

    // What the last level has brought flies to the events that get it, or to the drawer in which they lie.
    IEnumerator<Wait> ShowGains()
    {
        // Concat reads the two lists anew each time, so buttons that Arrange removes during the
        // wait below are no longer among those handed to the floaters.
        var buttons = _leftButtons.Concat(_rightButtons);
        if (!buttons.Any(static button => button.Gained > 0))
            yield break;
        yield return Wait.Seconds(ArrivalTime);
        yield return Wait.For(_floaters.Play(buttons, PlaceOfPlay()));
    }

    void IFrame.Frame()
    {
        // Only Fill sets _day, so this calls in every frame of the new day until the menu has been
        // filled again.
        if (_day > 0 && _day != Today)
            DayChanged?.Invoke();
    }

    protected override void Enabled()
    {
        // While disabled it hears of no resize, so Fit runs once right away to catch up.
        World.Screen.Resized += Fit;
        Fit();
    }

    protected override void Disabled() => World.Screen.Resized -= Fit;

    /// <summary>
    /// Whole days since the epoch, by integer division: second 86399 is still day 0, and 86400 is
    /// day 1.
    /// </summary>
    static int Today => ServerTime.NowEpoch / SecondsOfDay;

    List<MainMenuButton> Make(MainMenuFeatures menu, MainMenuSide side)
    {
        // The features fill a passing widget. Its buttons are listed first, as moving them changes
        // its children, and moved out before it is destroyed; whatever else was put there goes
        // with it.
        var made = _inDrawer.Add(new Widget());
        menu.FillSide(side, made);
        List<MainMenuButton> buttons = [.. made.Children.OfType<MainMenuButton>()];
        foreach (var button in buttons)
            _inDrawer.Add(button);
        made.Destroy();
        return buttons;
    }

    void Fit()
    {
        Size = MainMenuRoom.Of(World.Screen);
        // Zero stands for a narrow window. The large card needs 545 + 1126 + 90 = 1761 on each
        // half, so a wide window gets it from a width of 3522 on, and the smaller card below that.
        float cardWidth =
            !MainMenuRoom.IsWide(World.Screen) ? 0
            : Size.X / 2 >= IslandRoom + WideCard + Edge ? WideCard
            : CardWidth;
        // Most resizes end here, and the columns are built anew only when the cards change.
        if (cardWidth == _cardWidth)
            return;
        _cardWidth = cardWidth;
        Arrange();
    }

    void Arrange()
    {
        _leftButtons.RemoveAll(static button => button.IsGone);
        _rightButtons.RemoveAll(static button => button.IsGone);
        // What lies on a card must not go with it.
        foreach (var button in _leftButtons.Concat(_rightButtons))
        {
            TakeBack(button);
            // An earlier round may have pointed this at _more, so each button stands for itself
            // again before the places are shared out.
            button.Place = button;
        }
        _more.Visible = false;
        // Like the buttons, it is used again and has to be out of the column before the column's
        // children are destroyed.
        _inDrawer.Add(_more);
        // Copied first, since destroying changes the lists being read.
        foreach (var card in _leftColumn.Children.Concat(_rightColumn.Children).ToArray())
            card.Destroy();
        _rest = [];
        if (_cardWidth > 0)
        {
            _drawer?.Close();
            FillWide(_leftColumn, _leftButtons, Anchor.TopLeft);
            FillWide(_rightColumn, _rightButtons, Anchor.TopRight);
            return;
        }
        // Up to six buttons all find a place. From seven on, _more takes one, which leaves three
        // on the left and two on the right.
        var places = MainMenuPlaces.Share(_leftButtons, _rightButtons);
        _rest = places.Drawer;
        foreach (var button in _rest)
            button.Place = _more;
        FillNarrow(_leftColumn, places.Left, Anchor.TopLeft);
        FillNarrow(_rightColumn, places.Right, Anchor.TopRight);
        if (_rest.Count > 0)
        {
            _more.Show(_rest);
            _more.Visible = true;
            _rightColumn.Add(_more);
        }
        // The buttons were taken off its cards above, so an open drawer must deal them out again.
        // It closes itself if none are left.
        if (_drawer is { IsOpen: true })
            _drawer.Show(_rest);
    }

    static void FillNarrow(Column column, IEnumerable<MainMenuButton> buttons, Anchor anchor)
    {
        (column.Anchor, column.Offset, column.Spacing) = (anchor, new(anchor == Anchor.TopLeft ? 36 : -36, -280), 58);
        foreach (var button in buttons)
        {
            button.Inward = anchor == Anchor.TopLeft ? 1 : -1;
            column.Add(button);
        }
    }

    void FillWide(Column column, IEnumerable<MainMenuButton> buttons, Anchor anchor)
    {
        (column.Anchor, column.Offset, column.Spacing) = (anchor, new(anchor == Anchor.TopLeft ? Edge : -Edge, -370), 40);
        // The three most important get cards, and the others follow in rows of four in the same
        // order.
        MainMenuButton[] sorted = [.. MainMenuPlaces.Sort(buttons)];
        foreach (var button in sorted.Take(Cards))
            column.Add(new MainMenuCard(button, _cardWidth));
        foreach (var some in sorted.Skip(Cards).Chunk(ButtonsInRow))
        {
            // Shares the free width among as many parts as there are buttons. Four of 200 on a
            // card of 930 get (930 - 800) / 4 = 32.5 between them.
            var row = column.Add(new Row { Spacing = (_cardWidth - some.Length * some[0].Size.X) / some.Length });
            foreach (var button in some)
                row.Add(button);
            // Their bars hang below them.
            column.Add(new Widget { Size = new(0, 6) });
        }
    }

    void SlideIn(Column column, float outside)
    {
        column.StopAll();
        var place = column.Position;
        column.Position = place + new Vector3(outside, 0, 0);
        column.MoveTo(place, SlideTime).Eased(Ease.OutBack);
    }

    void OpenDrawer()
    {
        _drawer = UIView.Open(() => new MainMenuDrawer(TakeBack));
        _drawer?.Show(_rest);
    }

    /// <summary>
    /// Undoes what a card or a narrow column has set on the button and keeps it alive in _inDrawer.
    /// Arrange uses it, and the drawer gets it to hand back its buttons.
    /// </summary>
    void TakeBack(MainMenuButton button)
    {
        (button.Scale, button.IsOnCard, button.Anchor, button.Offset, button.Inward) = (Vector3.One, false, Anchor.Center, default, 0);
        _inDrawer.Add(button);
    }
}
