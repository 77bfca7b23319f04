/*
 * Shows one of three tabs, two season lists and the past seasons, inside a panel that slides up
 * for the latter. Started draws the waiting state and runs Ask, a routine that fetches all three,
 * stores the answers in _lists and _seasons and marks failures in _hasFailed. Show alone turns
 * that state into what is visible; it runs after a tab change, a new season, or an answer to a tab
 * that still waits. The scroller and the hall of fame view only draw what Show passes them.
 */
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>The rankings, a page of the main menu: the best of the world and of the player's country in this season, and of those before it.</summary>
public sealed class LeaderboardView : PageView
{
    /// <summary>
    /// The tab numbers index Names and _hasFailed, and follow the order of the tab bar's labels, so
    /// all of these change together.
    /// </summary>
    const int Global = 0;
    const int Local = 1;
    const int HallOfFame = 2;

    const float Width = 1202;
    const float PanelTop = 566;
    const float SeasonHeight = 84;

    // How much less of a header the past needs.
    const float Shrink = 206;
    const float HeaderSizeDuration = 0.15f;

    // The way to the other pages.
    const float BarHeight = 214;

    /// <summary>
    /// Counted in seconds from the end of a round in which some tab got nothing.
    /// </summary>
    const float RetryDelay = 5;
    /// <summary>
    /// Seconds that a round waits for the system to work before it goes on without it.
    /// </summary>
    const float WakeTime = 2;

    static readonly string[] Names = ["global_leaderboard", "local_leaderboard", "hall_of_fame"];

    // Dark enough for white rows, and the same all over, so that lists can end in it.
    internal static readonly Tone Panel = new(Color.Rgb(0x8572E8), Color.Rgb(0x8572E8), Color.Rgb(0x5B4BB5), Color.White);

    readonly SocialContent _social;
    readonly string _userId;
    readonly Widget _moving = new() { Anchor = Anchor.Fill };
    readonly Widget _podium = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -18),
        Size = new(270),
        Picture = LeaderboardToys.Podium,
    };
    /// <summary>
    /// Ask also waits for this EndTime, so it has to move on together with _current; otherwise that
    /// wait would end at once in each round.
    /// </summary>
    readonly Countdown _timer = new()
    {
        EndTime = ServerTime.GetCurrentQuarterEndTime().ToEpoch(),
        Anchor = Anchor.TopLeft,
        Offset = new(44, -48),
        Size = new(270, 84),
    };
    readonly Label _season = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -22),
        Style = new(46, Color.White),
        IsLiteral = true,
        MostWidth = 1040,
    };
    readonly LeaderboardScroller _scroller;
    readonly LeaderboardHallOfFameView _hallOfFame;
    readonly WaitingRing _ring = new() { Anchor = Anchor.Top, Offset = new(0, -420) };
    readonly Column _notice;
    /// <summary>
    /// Only Global and Local have a place here; the past seasons are kept in _seasons. Check for
    /// HallOfFame before indexing with _tab, as 2 is out of range.
    /// </summary>
    readonly IReadOnlyList<LeaderboardPlace>?[] _lists = new IReadOnlyList<LeaderboardPlace>?[2];
    readonly bool[] _hasFailed = new bool[3];
    HallOfFameServerResponse? _seasons;
    /// <summary>
    /// The season to which _lists belong. Rows that arrive for another season are dropped.
    /// </summary>
    string _current = ServerTime.GetCurrentQuarterString();
    int _tab = Global;

    public LeaderboardView(SocialContent social, string userId)
    {
        (_social, _userId) = (social, userId);
        ShowActionType = GlobalViewActionType.None;
        Darkness = 0;
        BackPressed = Close;
        _scroller = new(social, Panel.Top)
        {
            Anchor = Anchor.Top,
            Offset = new(0, -SeasonHeight),
            Visible = false,
        };
        _hallOfFame = new(social, Panel.Top) { Anchor = Anchor.Top, Offset = new(0, -10) };
        _notice = MakeNotice();
        Stage.Add(_moving);
        Stage.Add(_timer);
        Stage.Add(new CornerButton("info", static () => LeaderboardInfoView.Create()) { Offset = new(-44, -48) });
        _moving.Add(_podium);
        _moving.Add(
            new Banner
            {
                Anchor = Anchor.Top,
                Offset = new(0, -250),
                Size = new(620, 130),
                KeyWord = LeaderBoardTitle,
            }
        );
        _moving.Add(
            new TabBar
            {
                Anchor = Anchor.Top,
                Offset = new(0, -412),
                Size = new(1110, 130),
                Names =
                [
                    LocalizeString.Get(LeaderboardGlobal),
                    LocalizeString.Get(LeaderboardLocal),
                    LocalizeString.Get(LeaderboardHallOfFame),
                ],
                Changed = Open,
            }
        );
        _moving.Add(
            new Card
            {
                Anchor = Anchor.Top,
                Offset = new(0, -PanelTop),
                // It reaches below the window wherever it is.
                Size = new(Width, 2900),
                Rounding = 72,
                Tone = Panel,
                Children = [_season, _ring, _notice, _scroller, _hallOfFame],
            }
        );
    }

    /// <summary>The player has never been here, and hears how it works.</summary>
    public bool IsNew { get; init; }

    LeaderboardSystem System => _social.LeaderboardSystem;

    protected override void Started()
    {
        // Nothing is there and nothing has failed yet, so this shows the waiting ring until the
        // first answers come.
        Show(isAnimated: true);
        this.Run(Ask());
        if (IsNew)
            LeaderboardInfoView.Create();
    }

    protected override void Resized()
    {
        base.Resized();
        // With a stage 1920 high, room is 1920 - 566 - 214 = 1140. The scroller gets 1056 of it,
        // below the season line, and the hall of fame 1346, because the panel stands 206 higher on
        // that tab.
        float room = Stage.Size.Y - PanelTop - BarHeight;
        _scroller.Size = new(Width - 12, room - SeasonHeight);
        _hallOfFame.Size = new(Width - 12, room + Shrink);
    }

    // As long as something is missing, it is asked for again: the connection may come back. With a new season all of it begins anew.
    IEnumerator<Wait> Ask()
    {
        while (true)
        {
            System.Wake();
            double patience = World.Clock.Real + WakeTime;
            yield return Wait.Until(() => System.IsWorking || World.Clock.Real > patience);
            int answers = 0;
            // FetchData returns without any answer when leaderboards are not enabled, and the wait
            // for three answers below would then never end. A cache is enough when there is no
            // server time, as old lists can still be shown.
            if (System.IsEnabled && System.IsWorking && (ServerTime.IsAvailable || System.HasCache))
            {
                System.FetchData(
                    (rows, season, isCountry) =>
                    {
                        answers++;
                        // The season may have turned while the request was under way. Such rows
                        // count as none, so that they never mix with the current season.
                        OnLeaderboardFetchComplete(season == _current ? rows : null, isCountry ? Local : Global);
                    },
                    seasons =>
                    {
                        answers++;
                        // A failed repeat keeps the past seasons that are already there, and the
                        // tab does not count as failed.
                        _seasons = seasons ?? _seasons;
                        Answered(HallOfFame, _seasons is not null);
                    }
                );
                // One answer each for the global list, the local list and the past seasons, in
                // whatever order they come.
                yield return Wait.Until(() => answers == 3);
            }
            else
                for (int tab = Global; tab <= HallOfFame; tab++)
                    Answered(tab, isThere: false);
            // With nothing missing, only the end of the season starts another round. One failed
            // tab is enough for all three to be asked for again.
            double retry = _hasFailed.Contains(true) ? World.Clock.Real + RetryDelay : double.PositiveInfinity;
            yield return Wait.Until(() => World.Clock.Real > retry || ServerTime.NowEpoch > _timer.EndTime);
            if (_current != System.CurrentLeaderboardKey)
                BeginSeason();
        }
    }

    void BeginSeason()
    {
        _current = System.CurrentLeaderboardKey;
        _timer.EndTime = ServerTime.GetCurrentQuarterEndTime().ToEpoch();
        // Lists and failures go together: with both empty, Show falls back to the ring instead of
        // the notice.
        Array.Clear(_lists);
        Array.Clear(_hasFailed);
        _seasons = null;
        Show(isAnimated: true);
    }

    void OnLeaderboardFetchComplete(IReadOnlyList<LeaderboardRow>? rows, int tab)
    {
        // An empty list counts as a missing one, and a list from an earlier round stays. Order
        // replaces the player's score with the local count: 10 on the server and 12 here ranks him
        // with 12.
        if (rows is { Count: > 0 })
            _lists[tab] = LeaderboardPlace.Order(rows, _userId, System.LevelsCompletedInCurrentLeaderboard);
        Answered(tab, _lists[tab] is not null);
    }

    // What the player looks at already stays as it is.
    void Answered(int tab, bool isThere)
    {
        if (!IsOpen)
            return;
        _hasFailed[tab] = !isThere;
        // Only a ring or a notice gives way to the answer. A list on display is not redrawn under
        // the player's finger; the newer one is stored and appears at the next Show.
        if (tab == _tab && (_ring.Visible || _notice.Visible))
            Show(isAnimated: true);
    }

    void Open(int tab)
    {
        // Read before _tab changes, since both the header's movement and the flourish below depend
        // on where the player comes from.
        bool wasHallOfFame = _tab == HallOfFame;
        _tab = tab;
        LogUIInteraction(Names[tab], UIViewAction.button_press, GetUIName(), "button");
        bool isHallOfFame = tab == HallOfFame;
        if (isHallOfFame != wasHallOfFame)
        {
            // A quick second tap can come within the 0.15 seconds of the last movement, and two
            // tweens would then pull at the same widget.
            _moving.StopAll();
            _moving.MoveTo(new(0, isHallOfFame ? Shrink : 0, 0), HeaderSizeDuration).Eased(Ease.Linear);
            foreach (var widget in new Widget[] { _podium, _timer, _season })
            {
                widget.StopAll();
                widget.FadeTo(isHallOfFame ? 0 : 1, HeaderSizeDuration);
            }
        }
        // Between Global and Local the list appears at once, scrolled to the player's row; coming
        // from the hall of fame it slides in from its top.
        Show(isAnimated: wasHallOfFame);
    }

    /// <summary>What there is of a tab now: what belongs there, that it cannot be had, or that it is on its way.</summary>
    void Show(bool isAnimated)
    {
        // At most one of content, notice and ring shows. The ring's line reads the notice's new
        // visibility, so the notice has to be set first.
        bool isThere = _tab == HallOfFame ? _seasons is not null : _lists[_tab] is not null;
        _notice.Visible = !isThere && _hasFailed[_tab];
        _ring.Visible = !isThere && !_notice.Visible;
        if (_tab == HallOfFame && isThere)
            _hallOfFame.Show(_seasons!.data ?? [], _userId);
        else if (_hallOfFame.Visible)
            _hallOfFame.Hide();
        // On the hall of fame tab the old text stays, because the label is still fading out there.
        if (_tab != HallOfFame)
            _season.Text = SeasonOf(_tab);
        // Init also serves to refill a scroller that is already visible. AnimateOut runs only for
        // a visible one, so a hidden list is not sent off again.
        if (_tab != HallOfFame && isThere)
            _scroller.Init(_lists[_tab]!, Own(_lists[_tab]!), isAnimated);
        else if (_scroller.Visible)
            _scroller.AnimateOut();
    }

    /// <summary>
    /// A player who is missing from the list gets a row made up from his id and local wins. The
    /// scroller then numbers him after the last one, as 1001 below a list of 1000.
    /// </summary>
    LeaderboardPlace Own(IReadOnlyList<LeaderboardPlace> list) =>
        list.FirstOrDefault(static place => place.IsUser)
        ?? new(new() { UserId = _userId }, System.LevelsCompletedInCurrentLeaderboard, IsUser: true);

    string SeasonOf(int tab)
    {
        string season = $"{LeaderboardHallOfFameCell.NameOf(ServerTime.GetQuarterStartTimeForKey(_current))}";
        if (tab == Global)
            return season;
        var config = System.LeaderboardConfig;
        // The local list is headed by the region if the config has a valid one, and else by the
        // country's full name, as in "place - season".
        string place = config.HasValidRegionName
            ? config.RegionName
            : CustomUtilities.GetFullCountryNameFromCode(_social.UserProfile.CountryCode);
        return $"{place} - {season}";
    }

    /// <summary>
    /// Starts hidden; Show reveals it for a tab that has failed and has nothing older to offer.
    /// </summary>
    static Column MakeNotice() =>
        new()
        {
            Anchor = Anchor.Top,
            Offset = new(0, -240),
            Spacing = 10,
            Visible = false,
            Children =
            [
                new Widget { Size = new(560), Picture = new Portrait(PromptToys.LostCloud, Color.White, 66) },
                new Label { KeyWord = NoInternetTitle, Style = Palette.Current.Violet.Text(72) },
                new Label
                {
                    KeyWord = NoInternetDescription,
                    Style = new(50, Color.White) { IsHeavy = false },
                    MostWidth = 820,
                },
            ],
        };
}
