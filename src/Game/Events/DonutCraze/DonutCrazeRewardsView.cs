/*
 * Lists the boxes from first to last in a scrolling column, with a seal on the full ones and the
 * prizes on the others. The constructor builds the rows and works out where the current one lies;
 * Started then scrolls there. The rows are made once from the run as it stands, so a view that is
 * open does not follow later progress.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>All boxes and what they bring.</summary>
public sealed class DonutCrazeRewardsView : UIView
{
    const float RowHeight = 200;
    const float MostHeight = 1340;

    readonly ScrollList _list;
    readonly float _place;

    public DonutCrazeRewardsView(DonutCrazeSystem system)
    {
        UIName = "donut_craze_rewards_view";
        this.KeyWord = DonutCrazeRewardsViewInfo;
        ShowActionType = GlobalViewActionType.InfoView;
        HasClose = ClosesOutside = true;
        var run = system.UserData;
        var rows = new Column { Spacing = 22 };
        for (int stage = 1; stage <= run.Rules.RemoteStageData.Count; stage++)
            rows.Add(MakeRow(stage, run.CurrentLevel, system.GetRewards(stage - 1)));
        // Six rows need 6 × 222 = 1332 and fit; from seven on the list keeps to 1340 and scrolls.
        // The 22 repeats the column's spacing and has to change with it.
        _list = new() { Size = new(846, MathF.Min(MostHeight, rows.Children.Count * (RowHeight + 22))), Content = rows };
        // The top of the current row: at level 4, three rows of 222 lie above it, which makes 666.
        _place = (run.CurrentLevel - 1) * (RowHeight + rows.Spacing);
        Content = [_list];
    }

    // The player sees first what he is about to win.
    protected override void Started()
    {
        base.Started();
        // Near the last boxes the row cannot come to the top, and the list stops at its end. This
        // also covers a run whose level is already past the last box.
        _list.Place = MathF.Min(_place, _list.End);
    }

    static Card MakeRow(int stage, int current, IReadOnlyList<IAPReward> rewards)
    {
        var tone = stage == current ? Palette.Current.Yellow : Palette.Current.Inlay;
        var row = new Card
        {
            Size = new(840, RowHeight),
            Rounding = 56,
            Lip = 10,
            Shadow = 0,
            Tone = tone,
            StopsTouches = false,
        };
        row.Add(
            new Label
            {
                Anchor = Anchor.Left,
                Offset = new(44, 0),
                KeyWord = DonutCrazeViewTicketTemplateText.With(stage),
                Style = tone.Text(54) with { Align = Align.Left },
                MostWidth = 360,
            }
        );
        var prizes = row.Add(
            new Row
            {
                Anchor = Anchor.Right,
                Offset = new(-46, 22),
                Spacing = 34,
            }
        );
        // What was won is no longer listed; a seal takes the place of the prizes.
        if (stage < current)
        {
            var got = row.Add(Seal.Got);
            (got.Anchor, got.Offset, got.Scale) = (Anchor.Right, new(-90, 0), new(1.3f));
        }
        else
            foreach (var reward in rewards)
                prizes.Add(new RewardItem(reward, 116));
        return row;
    }
}
