/*
 * Lays out the event page in one of two forms, chosen in the constructor by whether the day is
 * over: a header with multipliers and gifts and a button to play, or the result and a button to
 * claim. Started records what has been seen and runs ShowPlayers, which fills the list once the
 * server answers. If the countdown ends while the page is open, EndDay waits for the result and
 * replaces the page with a new one.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.LiveOps;
using TessaSort.Social;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>
/// A day of archery: what the next win counts, the gifts on the way, and where the player stands among the others. When the day is over, it
/// says how it has ended, and he takes what he has won.
/// </summary>
public sealed class ArcheryEventView : PageView
{
    const float Width = 1202;
    const float HeaderTop = 300;
    const float PanelTop = 968;

    // What the button below the list needs.
    const float ButtonRoom = 270;

    readonly ArcheryEventSystem _system;
    readonly ArcheryEventUserData _run;
    readonly WaitingRing _ring = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -200),
        Visible = false,
    };
    readonly ArcheryEventViewToolTip _toolTip = new();
    readonly LeaderboardScroller _scroller;
    readonly Card _panel;

    public ArcheryEventView(ArcheryEventSystem system)
    {
        (_system, _run) = (system, system.UserData);
        UIName = "arrow_hunt";
        ShowActionType = GlobalViewActionType.None;
        Darkness = 0;
        // When the day is over, neither going back nor the head's close button is offered, so the
        // player leaves through Finish, which settles the run.
        BackPressed = IsOver ? null : Close;
        _scroller = new(system.Social, LeaderboardView.Panel.Top)
        {
            Anchor = Anchor.Top,
            Offset = new(0, -40),
            PinsOnlyFromBelow = true,
            Visible = false,
            Equip = Equip,
        };
        _scroller.Scrolled += _toolTip.Hide;
        if (IsOver)
            Stage.Add(new ArcheryEventResult(_run, _system.OwedRewards) { Anchor = Anchor.Top, Offset = new(0, -230) });
        else
            MakeHeader();
        Stage.Add(
            new GameEventHead(DartDashEventViewTxt1, _run.Run, Close, static () => Open(static () => new ArcheryEventInfoPopup()))
            {
                // The layout is fixed by now, so the end of the countdown leads to EndDay, which
                // opens a new view rather than changing this one.
                Time = { Ended = () => this.Run(EndDay()), Visible = !IsOver },
                Info = { Visible = !IsOver },
                Close = { Visible = !IsOver },
            }
        );
        _panel = Stage.Add(
            new Card
            {
                Anchor = Anchor.Top,
                Offset = new(0, -PanelTop),
                // It reaches below the window wherever it is.
                Size = new(Width, 2400),
                Rounding = 72,
                Tone = LeaderboardView.Panel,
                Children = [_ring, _scroller],
            }
        );
        Stage.Add(
            new Button
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 50),
                Size = new(700, 190),
                Rounding = 95,
                Lip = 22,
                KeyWord =
                    !IsOver ? GenericPlay
                    : _run.Owed.Count > 0 ? GenericClaim
                    : GenericContinue,
                TextSize = 100,
                Clicked = IsOver ? Finish : Play,
            }
        );
        Stage.Add(_toolTip);
    }

    bool IsOver => _run.State != GameEventState.Active;

    protected override void Started()
    {
        // This must come after the constructor, where the reward bar has read the old
        // LastSeenViewScore as the start of its animation.
        _system.Change(run => (run.LastSeenViewScore, run.LastSeenViewMultiplierIndex) = (_run.Score, _run.MultiplierIndex));
        if (IsOver)
            Feedbacks.Instance.ArrowHuntEventEnd.Play();
        // Rank 0 means no place, so it must not count as one of the first three.
        if (IsOver && (_run.HasCompletedAllCheckpoints || _run.Rank is > 0 and <= 3))
            Page.Add(new Confetti());
        // One whose day is over hears of it from its countdown.
        if (IsOver || !_run.HasTimeExpired)
            this.Run(ShowPlayers());
    }

    protected override void Resized()
    {
        base.Resized();
        // The list gets what is left between the panel's top and the button: a stage 2400 high
        // leaves 2400 - 968 - 270 - 40 = 1122.
        _scroller.Size = new(Width - 16, Stage.Size.Y - PanelTop - ButtonRoom - 40);
    }

    void MakeHeader()
    {
        Stage.Add(new ArcheryEventMultiplierBar(_run, _toolTip) { Anchor = Anchor.Top, Offset = new(0, -HeaderTop) });
        Stage.Add(new ArcheryEventRewardBar(_system, _run, _toolTip) { Anchor = Anchor.Top, Offset = new(0, -HeaderTop - 418) });
    }

    void Equip(LeaderboardElement row, int position)
    {
        row.ScoreIcon = Bullseye.Icon;
        // A row that already has its prize element keeps it, and only Init runs again for the
        // position given. A position without a reward gets an empty list.
        if (row.Prize is not ArcheryRewardElement prize)
            row.Prize = prize = new(Explain);
        prize.Init(_run.Rules.GetPositionReward(position) is { } reward ? _system.GetIAPRewards(reward) : [], position);
    }

    void Explain(ArcheryRewardElement prize) =>
        _toolTip.ShowToolTip(prize, (tail, isBelow) => new RewardBubble(prize.Rewards, tail: tail, isBelow: isBelow));

    IEnumerator<Wait> ShowPlayers()
    {
        var answer = _system.GetPlayers();
        // The ring stays hidden when the answer is already there, as it may be after the main menu
        // has asked for it.
        _ring.Visible = !answer.IsCompleted;
        yield return Wait.Until(() => answer.IsCompleted);
        _ring.Visible = false;
        // Result would throw for a task that failed or was cancelled, so both count as no answer,
        // and an empty list is treated the same way below.
        var players = answer.IsCompletedSuccessfully ? answer.Result : null;
        if (players is { Count: > 0 })
        {
            // If the list does not contain the player, a row is made up from his own score.
            var own = players.FirstOrDefault(static place => place.IsUser) ?? new(new(), _run.Score, IsUser: true);
            _scroller.Init(players, own, isAnimated: !IsOver);
        }
        // What he has won he can take all the same.
        else if (IsOver)
            _panel.Visible = false;
        else
            NoInternetView.Create(Close);
    }

    // While he looks, or when the server has yet to say how it has ended.
    IEnumerator<Wait> EndDay()
    {
        // The list is still hidden if the page was opened after the time had run out, because
        // Started then leaves ShowPlayers out.
        _ring.Visible = !_scroller.Visible;
        yield return Wait.For(_system.EndDay());
        _ring.Visible = false;
        // The player may have closed the page during the wait, and nothing should open over what
        // he does now.
        if (!IsOpen)
            yield break;
        // Still active means that the server has not settled the day; the run is kept, and a later
        // visit asks again.
        if (_system.State == GameEventState.Active)
        {
            NoInternetView.Create(Close);
            yield break;
        }
        Close();
        // With the day settled there is no collect view to offer, so this leads to a new
        // ArcheryEventView in its finished form.
        _system.MainMenuIconPressed();
    }

    void Play()
    {
        LogPress("arrow_hunt_play");
        Close();
        _system.Play();
    }

    void Finish()
    {
        LogPress("arrow_hunt_finish");
        // Pays what is owed and puts an ended run in place of this one, so the same day is not
        // shown as a result again.
        _system.EvenEnded();
        Close();
    }
}
