/*
 * Builds the league table once, in the constructor, from one fixed LeagueRankings: podium first,
 * then a card with the scrolling rows of everybody below it. A player outside the podium has two
 * cells, his own row in the list and a second one pinned above the menu bar, and the frame
 * callback shows the pinned one only while the other is out of sight. When the view starts, the
 * first rows slide in from the left, and a podium place is celebrated with confetti. No row is
 * updated later, so new rankings need a new view.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>The table of a league that runs: the first three on their podium, all others in a list, and the player always in sight.</summary>
sealed class LeagueRankView : Widget, IFrame
{
    /// <summary>Where the podium stands, and the list begins.</summary>
    const float Top = 984;

    // The way to the other pages of the menu.
    const float Bar = 200;

    const float Gap = 12;
    const float CELL_OUT_POS_X = -1500;
    const float CELL_MOVE_OFFSET = 0.03f;
    const float CELL_MOVE_DURATION = 0.4f;
    /// <summary>
    /// Only so many children of the column slide in, borders included. The tenth waits 9 * 0.03 =
    /// 0.27 seconds and arrives after 0.67; those below it are in place from the start.
    /// </summary>
    const int MovedCells = 10;

    readonly ScrollList _list = new()
    {
        Anchor = Anchor.Fill,
        Insets = new(0, 26, 0, 96),
        Margin = 20,
    };
    readonly Column _rows = new() { Spacing = Gap };
    /// <summary>
    /// This and the pinned row stay null for a player on the podium, whose rank the list skips. The
    /// frame callback relies on that to do nothing then.
    /// </summary>
    readonly LeagueRankCell? _own;
    readonly Widget? _userRow;
    readonly bool _isOnPodium;

    public LeagueRankView(LeagueScreens screens, LeagueRankings rankings)
    {
        Anchor = Anchor.Fill;
        int league = screens.CurrentLeague;
        var look = LeaguesBannerInfo.GetBannerInfoAtIndex(league);
        var players = rankings.RankInfos;
        _isOnPodium = rankings.CurrentRank <= LeaguesSystem.TOP_POS_COUNT;
        Podium = new(screens.Avatars, players.Take(LeaguesSystem.TOP_POS_COUNT), look.Panel, ShowChest)
        {
            Anchor = Anchor.Top,
            Offset = new(0, -Top - 16),
        };
        Add(Podium);
        Add(
            new Card
            {
                Anchor = Anchor.Fill,
                Insets = new(20, Top, 20, Bar - 100),
                Rounding = 72,
                Tone = look.Panel,
                Children = [_list],
            }
        );
        // Both are ranks, counted from 1 like those of the rows. A border whose rank falls among
        // the podium places is not drawn, because the loop begins below them.
        int promoted = LeagueZone.CountPromoted(players.Count);
        int demoted = LeagueZone.FirstDemoted(players.Count);
        foreach (var player in players.Skip(LeaguesSystem.TOP_POS_COUNT))
        {
            // Goes in before the row, so that the first one to be demoted already stands under the
            // red border. The green one follows its row, as that rank still goes up. League 0 has
            // none below it and gets no red border.
            if (player.Rank == demoted && league > 0)
                _rows.Add(new Border(Palette.Current.Red, LeagueNextText));
            var row = _rows.Add(new LeagueRankCell(screens.Social, player));
            if (player.IsUser)
                _own = row;
            if (player.Rank == promoted)
                _rows.Add(
                    new Border(Palette.Current.Green, (screens.IsInHighest ? LeagueHighestPrize : LeaguePromotedText).With(promoted))
                );
        }
        _list.Content = _rows;
        _list.Backdrop = look.Panel.Top;
        if (_isOnPodium)
            return;
        // The last one can be seen above the player.
        _rows.Add(new Widget { Size = new(0, 150) });
        // Each call of Zone makes a new widget, one for the row in the list and one for the pinned
        // row.
        _own?.Note = Zone();
        _userRow = Add(
            new LeagueRankCell(screens.Social, players[rankings.CurrentRank - 1])
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, Bar + 24),
                Note = Zone(),
            }
        );

        LeagueZone Zone() =>
            new(screens, rankings)
            {
                Size = new(280, 56),
                Growth = 240,
                Lip = 6,
                Shadow = 0,
                TextSize = 36,
                IconSize = 30,
            };

        void ShowChest(int rank, Widget chest) => screens.ShowRewards(chest, screens.Leagues.GetPositionRewards(rank));
    }

    /// <summary>The first three.</summary>
    public LeaguePodium Podium { get; }

    void IFrame.Frame()
    {
        if (_own is null || _userRow is null)
            return;
        // He does not stand there twice: where his row in the list reaches this one, it goes on as that.
        float place = _own.Middle.Y;
        // Y grows upwards. The pinned row is hidden while the middle of his own row lies between
        // the middle of the pinned one and the upper edge of the list; scrolled below or above
        // that range, the pinned one shows again.
        _userRow.Alpha = place > _userRow.Middle.Y && place < _list.Middle.Y + _list.ActualSize.Y / 2 ? 0 : 1;
    }

    protected override void Started()
    {
        foreach (var (index, row) in _rows.Children.Take(MovedCells).Index())
        {
            // The final place has to be read before the row is shifted, or it would glide to a
            // spot outside the screen.
            var place = row.Position;
            row.Position += new System.Numerics.Vector3(CELL_OUT_POS_X, 0, 0);
            row.MoveTo(place, CELL_MOVE_DURATION).Eased(Ease.OutCubic).Delayed(CELL_MOVE_OFFSET * index);
        }
        if (_isOnPodium)
            this.After(0.2f, Celebrate);
    }

    void Celebrate()
    {
        Add(new Confetti { Delay = 0 });
        Feedbacks.Instance.ConfettiExplosion.Play();
    }

    // Who stands on its other side plays elsewhere next.
    sealed class Border : Widget
    {
        public Border(Tone tone, LocalizedText words)
        {
            Size = new(1110, 66);
            // Added before the pill, so that the thin line runs behind it.
            Add(
                new Card
                {
                    Anchor = Anchor.FillMiddle,
                    Size = new(0, 12),
                    Lip = 0,
                    Shadow = 0,
                    Tone = tone,
                }
            );
            Add(
                new Pill
                {
                    Size = new(520, 66),
                    Growth = 460,
                    Lip = 8,
                    Shadow = 0.2f,
                    Tone = tone,
                    TextSize = 42,
                    KeyWord = words,
                }
            );
        }
    }
}
