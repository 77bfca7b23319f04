/*
 * Shows the league page by rebuilding it whole: Show clears the stage, brings the rankings up to
 * date, and then adds either the card for an ended league or the table with its clock, and the
 * trophy, name and buttons on top. Show is also handed to the clock and to the card as their
 * callback, so the page goes from running to ended and on to the next league through the same
 * method. Nothing on the stage outlives such a call, and no reference to its widgets may be kept
 * across it.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Social;

/// <summary>The player's league, a page of the main menu: its table, or how it has ended.</summary>
sealed class LeagueTabView : PageView
{
    const int SparkCount = 18;

    /// <summary>
    /// The sparks use all four; the beams of the highest league leave out the white at index 0.
    /// </summary>
    static readonly Color[] Lights = [Color.White, Color.Rgb(0x6BFFDD), Color.Rgb(0xFF9BE4), Color.Rgb(0x6FC8FF)];

    static readonly Spray Sparks = new()
    {
        Picture = new Twinkle(),
        Colors = Lights,
        Life = (0.4f, 0.9f),
        Spread = 180,
        Speed = (20, 90),
        Gravity = default,
        Radius = 520,
        Size = (26, 78),
    };

    readonly LeagueScreens _screens;

    public LeagueTabView(LeagueScreens screens)
    {
        _screens = screens;
        ShowActionType = GlobalViewActionType.None;
        Darkness = 0;
        BackPressed = Close;
    }

    /// <summary>
    /// The page is built first, so the introduction opens over a finished table.
    /// </summary>
    protected override void Started()
    {
        Show();
        if (!_screens.Leagues.LeagueInfoPopupShown)
            Open(() => new LeaguesInfoView(_screens));
    }

    // As it is now; also when the league ends, or the next one begins.
    void Show()
    {
        // Destroying a child has to take it out of the list at once, or this loop would not end.
        // The clock that called Show may be among them; it returns right after its callback and
        // touches nothing more.
        while (Stage.Children.Count > 0)
            Stage.Children[0].Destroy();
        var leagues = _screens.Leagues;
        // Comes before all that is read below: the lock, the end of the league and the rankings
        // are taken as this update leaves them, and the menu is refilled from the same state.
        leagues.UpdateLeagueRankings();
        _screens.Refill();
        // It was the last one, and all is paid.
        if (!leagues.IsLeagueUnlocked)
        {
            Close();
            return;
        }
        var look = LeaguesBannerInfo.GetBannerInfoAtIndex(_screens.CurrentLeague);
        Sky.Picture = look.Gradient;
        if (leagues.IsEventExpired)
            Stage.Add(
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
            // The clock is added after the table and so lies over it. If the league runs but has
            // no rankings, only the head is shown.
            Stage.Add(new LeagueRankView(_screens, rankings));
            Stage.Add(new LeagueTimeCounter(leagues.LeaguesTimer, Show) { Anchor = Anchor.TopLeft, Offset = new(44, -48) });
        }
        AddHead(look);
    }

    void AddHead(LeaguesBannerInfo look)
    {
        // Index 0 puts the rays behind the table or card, which are already on the stage.
        Stage.MoveChild(
            Stage.Add(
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
        var trophy = Stage.Add(
            new Tappable(ShowRoad)
            {
                Anchor = Anchor.Top,
                Offset = new(0, -18),
                Size = new(256),
                Picture = LeagueTrophies.Of(_screens.CurrentLeague),
            }
        );
        // Must follow the rays: each beam is moved to index 0 in its turn and so ends up behind
        // them.
        if (_screens.CurrentLeague == (int)LeaguesType.Aurora)
            AddAurora(trophy);
        Stage.Add(
            new Banner
            {
                Anchor = Anchor.Top,
                Offset = new(0, -250),
                Size = new(680, 130),
                Tone = look.Ribbon,
                Text = _screens.NameOf(_screens.CurrentLeague),
            }
        );
        Stage.Add(new CornerButton("info", () => Open(() => new LeaguesInfoView(_screens))) { Offset = new(-44, -48) });
        Stage.Add(new CornerButton("trophy", ShowRoad) { Offset = new(-44, -208) });
    }

    // Only the highest league has a light of its own.
    void AddAurora(Widget trophy)
    {
        // Nine beams stand 150 apart, from -600 to 600 around the middle. The sine lifts or lowers
        // each by up to 70, so their tops make no straight line, and 1 + i % 3 repeats the three
        // colours.
        for (int i = 0; i < 9; i++)
            Stage.MoveChild(
                Stage.Add(
                    new Widget
                    {
                        Anchor = Anchor.Top,
                        Pivot = new(0.5f),
                        Offset = new(150 * (i - 4), -230 + 70 * MathF.Sin(1.4f * i)),
                        Size = new(250, 820),
                        Angles = new(0, 0, 9),
                        Picture = new Spot(0.1f),
                        Color = Lights[1 + i % 3].Fade(0.42f),
                    }
                ),
                0
            );
        // Does not run by itself; sparks come only from the bursts below.
        var sparks = Stage.Add(new Particles(Sparks) { IsRunning = false });
        trophy.After(0.4f, Sparkle);
        trophy.Breathe(Sparkle);

        // Asks for the middle of the trophy at each burst, so the sparks follow it if the layout
        // has moved it.
        void Sparkle() => sparks.Burst(SparkCount, new(trophy.Middle - new Vector2(0, 130), 0), Color.White);
    }

    void ShowRoad() => Open(() => new LeaguesTrophiesView(_screens));
}
