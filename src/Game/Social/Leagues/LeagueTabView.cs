using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Social;

/// <summary>The player's league, a page of the main menu: its table, or how it has ended.</summary>
sealed class LeagueTabView : UIView, IView
{
    readonly LeagueScreens _screens;
    readonly Widget _page = new() { Anchor = Anchor.Fill, Alpha = 0 };
    readonly FaintHexagons _sky = new() { StopsTouches = true };
    readonly Widget _stage = new();

    public LeagueTabView(LeagueScreens screens)
    {
        _screens = screens;
        ShowActionType = GlobalViewActionType.None;
        Darkness = 0;
        BackPressed = Close;
        _page.Add(_sky);
        _page.Add(_stage);
        Add(_page);
    }

    // Nothing is seen beside it.
    bool IView.HidesAll => _page.Alpha * Alpha >= 1;

    protected override void Enabled()
    {
        base.Enabled();
        _page.FadeTo(1, 0.2f);
    }

    protected override void Started()
    {
        Show();
        if (!_screens.Leagues.LeagueInfoPopupShown)
            Open(() => new LeaguesInfoView(_screens));
    }

    protected override void Leaving()
    {
        base.Leaving();
        _page.FadeTo(0, 0.2f);
    }

    protected override void Resized()
    {
        base.Resized();
        _stage.Size = World.Screen.Canvas;
    }

    // As it is now; also when the league ends, or the next one begins.
    void Show()
    {
        while (_stage.Children.Count > 0)
            _stage.Children[0].Destroy();
        var leagues = _screens.Leagues;
        leagues.UpdateLeagueRankings();
        var look = LeaguesBannerInfo.GetBannerInfoAtIndex(_screens.CurrentLeague);
        _sky.Picture = look.Gradient;
        if (leagues.IsEventExpired)
            _stage.Add(
                new Card
                {
                    Size = new(966, 0),
                    Offset = new(0, -140),
                    Rounding = 92,
                    Padding = new(60, 60, 60, 60),
                    Children = [new LeaguesExpireView(_screens, isFromLevelComplete: false, Show)],
                }
            );
        else if (leagues.Rankings is { } rankings)
        {
            _stage.Add(new LeagueRankView(_screens, rankings));
            _stage.Add(new LeagueTimeCounter(leagues.LeaguesTimer, Show) { Anchor = Anchor.TopLeft, Offset = new(44, -48) });
        }
        AddHead(look);
    }

    void AddHead(LeaguesBannerInfo look)
    {
        _stage.MoveChild(
            _stage.Add(
                new Widget
                {
                    Anchor = Anchor.Top,
                    Pivot = new(0.5f),
                    Offset = new(0, -190),
                    Size = new(1500),
                    Picture = new Rays(),
                    Color = Color.White.Fade(0.3f),
                }
            ),
            0
        );
        _stage.Add(
            new Tappable(ShowRoad)
            {
                Anchor = Anchor.Top,
                Offset = new(0, -18),
                Size = new(256),
                Picture = LeagueTrophies.Of(_screens.CurrentLeague),
            }
        );
        _stage.Add(
            new Banner
            {
                Anchor = Anchor.Top,
                Offset = new(0, -250),
                Size = new(680, 130),
                Tone = look.Ribbon,
                Text = _screens.NameOf(_screens.CurrentLeague),
            }
        );
        _stage.Add(
            new RoundButton
            {
                Anchor = Anchor.TopRight,
                Offset = new(-44, -48),
                Size = new(125, 136),
                IconSize = 72,
                Icon = new Art("info"),
                Clicked = () => Open(() => new LeaguesInfoView(_screens)),
            }
        );
        _stage.Add(
            new RoundButton
            {
                Anchor = Anchor.TopRight,
                Offset = new(-44, -208),
                Size = new(125, 136),
                IconSize = 72,
                Icon = new Art("trophy"),
                Clicked = ShowRoad,
            }
        );
    }

    void ShowRoad() => Open(() => new LeaguesTrophiesView(_screens));
}
