/*
 * Shows past seasons as cells that slide in from the side, or a countdown to the end of the
 * quarter when there are none. Show builds the cells anew and starts them moving; Hide sends them
 * out and lets a timer make the view invisible. Hide needs a Show before it, because Slide walks
 * the content that Show has set.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Social;

/// <summary>The best players of past seasons, the last one first. Before there is one it says when there will be.</summary>
sealed class LeaderboardHallOfFameView : Widget, IFrame
{
    const float CellOut = 1500;

    readonly SocialContent _social;
    readonly ScrollList _list;
    readonly Label _countdown = new() { MostWidth = 900, Style = Palette.Current.Violet.Text(64) };
    readonly Column _empty;
    /// <summary>
    /// The seconds last written, so that the text changes once a second and not in every frame.
    /// </summary>
    int _left;
    Tween? _leaving;

    public LeaderboardHallOfFameView(SocialContent social, Color backdrop)
    {
        _social = social;
        Visible = false;
        _list = Add(
            new ScrollList
            {
                Anchor = Anchor.Fill,
                Margin = 30,
                Backdrop = backdrop,
            }
        );
        _empty = Add(
            new Column
            {
                Offset = new(0, 80),
                Spacing = 20,
                Visible = false,
                Children = [new Toy(LeaderboardToys.Podium, 520), _countdown],
            }
        );
    }

    /// <param name="seasons">By their keys, in the order of time.</param>
    public void Show(IEnumerable<KeyValuePair<string, List<LeaderboardRow>>> seasons, string userId)
    {
        // A Hide just before may still have its timer running, which would make the view vanish
        // again.
        _leaving?.Stop();
        Visible = true;
        IsTouchable = true;
        var cells = new Column { Spacing = 30 };
        foreach (var (key, rows) in seasons.Reverse())
            if (rows.Count > 0)
                cells.Add(new LeaderboardHallOfFameCell(_social, userId, ServerTime.GetQuarterStartTimeForKey(key), rows));
        _empty.Visible = cells.Children.Count == 0;
        _list.Content = cells;
        _list.Place = 0;
        Slide(CellOut, 0);
    }

    public void Hide()
    {
        IsTouchable = false;
        _empty.Visible = false;
        Slide(0, CellOut);
        _leaving?.Stop();
        // Serves only as a timer: its 0.4 s outlast the 0.3 s that the cells take to leave.
        _leaving = this.Count(0, 1, 0.4f, static _ => { }).OnComplete(() => Visible = false);
    }

    void IFrame.Frame()
    {
        int left = (int)(ServerTime.GetCurrentQuarterEndTime() - ServerTime.Now).TotalSeconds;
        if (!_empty.Visible || left == _left)
            return;
        _left = left;
        // At the turn of a quarter the difference may fall below zero; it is then shown as 0.
        _countdown.KeyWord = LeaderboardRevealed.With(CustomUtilities.TimeFromSecondsDoubleLetter(Math.Max(0, left)));
    }

    // Those that nobody sees yet need not wait for those above them.
    void Slide(float from, float to)
    {
        // Coming in, cells start 0, 0.15, 0.3, 0.45 and 0.6 s late, and those after the fifth also
        // 0.6 s; going out, all start together. StopAll ends an earlier slide, which would
        // otherwise pull the same container elsewhere.
        foreach (var (order, cell) in _list.Content!.Children.OfType<LeaderboardHallOfFameCell>().Index())
        {
            var container = cell.Container;
            container.StopAll();
            container.Offset = new(from, 0);
            float delay = to == 0 ? 0.15f * Math.Min(order, 4) : 0;
            container.MoveTo(new(to, 0, 0), to == 0 ? 0.5f : 0.3f).Eased(to == 0 ? Ease.OutBack : Ease.InCubic).Delayed(delay);
        }
    }
}
