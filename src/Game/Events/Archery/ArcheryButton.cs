/*
 * Shows archery's button in the menu and plays, one after the other, what has changed since the
 * player last looked. ShowNews compares the run with the LastSeen fields in the same record,
 * slides out a panel for the first gift and then for the multiplier, and at last swaps the rank
 * pill. Each LastSeen field is written before its animation begins, so an interrupted one is not
 * told again. The timer works apart from this and ends the day once.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.LiveOps;

namespace TessaSort.Events;

/// <summary>
/// The way into archery. It tells by itself what has happened since the player last looked: the first gift, what the next win counts, and his
/// new place.
/// </summary>
sealed class ArcheryButton : GameEventButton
{
    const float GainTime = 0.6f;
    const float SlideTime = 0.35f;
    const float RankScaleUpDownTime = 0.2f;

    // The server may take longer, and nobody waits for it.
    const float Patience = 2;

    static readonly Palette Colors = Palette.Current;

    readonly ArcheryEventSystem _system;
    /// <summary>
    /// UpdateTimer goes on after the time is up; this keeps EndDay to one run for each button.
    /// </summary>
    bool _hasEnded;
    readonly Pill _rank = new()
    {
        Anchor = Anchor.TopLeft,
        Pivot = new(0.5f),
        Offset = new(32, -16),
        Rounding = 32,
        Lip = 7,
        Shadow = 0.2f,
        Tone = Colors.Blue,
        TextSize = 42,
        IsTouchable = false,
        Visible = false,
    };

    /// <summary>
    /// The pill starts with the rank he last saw, not the newest one, so that ShowNewRank still has
    /// a change to show. A locked button, or a run that is not active, starts without it.
    /// </summary>
    public ArcheryButton(ArcheryEventSystem system, bool isLocked)
        : base(system, isLocked)
    {
        _system = system;
        Add(_rank);
        if (!isLocked && system.UserData is { State: GameEventState.Active } run)
            ShowRank(run.LastSeenRank);
    }

    /// <summary>Where the player can see it.</summary>
    bool IsInSight => Place == this && !IsOnCard;

    /// <summary>Tells what is new, one after the other.</summary>
    public IEnumerator<Wait> ShowNews()
    {
        // A copy, so the Change calls below leave it as it was, and before and now stay
        // comparable.
        var run = _system.UserData;
        // Several have a popup.
        bool hasGift = IsInSight && run.Owed.Count == 1 && run.Owed.ContainsKey(ArcheryEventUserData.Checkpoint(0));
        // The multipliers are compared, not the indexes: with 1, 2, 2, 5 a step from index 1 to 2
        // shows nothing. An index outside the list counts as 1.
        int before = run.Rules.GetMultiplierAtIndex(run.LastSeenMMButtonMultiplierIndex);
        int now = run.Rules.GetMultiplierAtIndex(run.MultiplierIndex);
        // What the last level has brought is still beside it.
        if (hasGift || before != now)
            yield return Wait.Seconds(GainTime);
        if (hasGift)
            yield return Wait.For(ShowFirstGift());
        // Noted even when the button is out of sight, so this change is not shown later.
        _system.Change(seen => seen.LastSeenMMButtonMultiplierIndex = run.MultiplierIndex);
        if (IsInSight && before != now)
            yield return Wait.For(ShowMultiplier(before, now));
        var players = _system.GetPlayers();
        var clock = World.Clock;
        double since = clock.Now;
        // Whether the fetch is done or two seconds are over, the pill goes by the record, where
        // ArcheryEventGroups writes the rank. An answer that comes later leaves Rank and
        // LastSeenRank different, and the next ShowNews tells it.
        yield return Wait.Until(() => players.IsCompleted || clock.Now - since > Patience);
        yield return Wait.For(ShowNewRank());
    }

    // The day ends while he looks at the menu.
    protected override void UpdateTimer()
    {
        base.UpdateTimer();
        if (TimeLeft > 0 || _hasEnded)
            return;
        _hasEnded = true;
        this.Run(_system.EndDay());
    }

    IEnumerator<Wait> ShowFirstGift()
    {
        var gift = new Toy(Gift.Icon, 120) { Offset = new(0, 6) };
        var panel = SlideOut(gift);
        yield return Wait.Seconds(SlideTime);
        Feedbacks.Instance.ArrowHuntParticleBurst.Play();
        gift.PunchScale(new(0.3f), 0.4f, vibrato: 2);
        yield return Wait.Seconds(0.4f);
        // Who was faster takes it on its popup.
        if (World.Root.Find<ArcheryEventRewardCollectView>() is null)
            _system.CollectRewards();
        yield return Wait.For(SlideIn(panel));
    }

    IEnumerator<Wait> ShowMultiplier(int before, int now)
    {
        // The old number comes out first and stays readable for 0.2 seconds after the slide; it is
        // changed while the label is shrunk to a fifth.
        var text = new Label { Text = $"×{before}", Style = Colors.Violet.Text(74) };
        var panel = SlideOut(text, Colors.Violet);
        yield return Wait.Seconds(SlideTime + 0.2f);
        yield return Wait.For(text.ScaleTo(0.2f, 0.15f).Eased(Ease.InQuad));
        text.Text = $"×{now}";
        // Only a rise turns yellow and grows: from ×3 to ×5 it does, while a fall from ×5 to ×1
        // keeps the violet style and makes no sound.
        if (now > before)
        {
            text.Style = Colors.Yellow.Text(90);
            Feedbacks.Instance.ArrowHuntCollectableHit.Play();
        }
        yield return Wait.For(text.ScaleTo(1, 0.25f).Eased(Ease.OutBack));
        yield return Wait.Seconds(0.7f);
        yield return Wait.For(SlideIn(panel));
    }

    IEnumerator<Wait> ShowNewRank()
    {
        // Read anew, because the fetch may have changed the record since ShowNews began.
        var run = _system.UserData;
        if (run.State != GameEventState.Active || run.Rank == run.LastSeenRank)
            yield break;
        _system.Change(seen => seen.LastSeenRank = run.Rank);
        // The copy still holds the old place after the Change above. 0 means that none was seen
        // yet, so a first place counts as better, as does 5 to 3, but not 3 to 5.
        bool isBetter = run.LastSeenRank == 0 || run.Rank < run.LastSeenRank;
        if (_rank.Visible)
            yield return Wait.For(_rank.ScaleTo(0, RankScaleUpDownTime).Eased(Ease.InBack).OnKill(() => _rank.Scale = new(1)));
        ShowRank(run.Rank);
        // The shrinking tween leaves the scale at 1 when it is killed, so it has to be set to
        // nothing again before the pill can grow with its new text.
        _rank.Scale = default;
        if (isBetter)
            Feedbacks.Instance.ArrowHuntIdleParticle.Play();
        yield return Wait.For(_rank.ScaleTo(1, RankScaleUpDownTime + 0.1f).Eased(Ease.OutBack).OnKill(() => _rank.Scale = new(1)));
    }

    void ShowRank(int rank)
    {
        // Rank 0 stands for no place and hides the pill; from 10 on it is wider for the second
        // digit.
        _rank.Visible = rank > 0;
        _rank.Text = $"#{rank}";
        _rank.Size = new(rank < 10 ? 84 : 108, 68);
    }

    // Beside the button, where there is room.
    Card SlideOut(Widget content, Tone? tone = null)
    {
        // The pivot is on the panel's edge next to the button, so it grows away from it. With
        // Inward below 0 it hangs on the left edge by its own right one.
        var panel = Add(
            new Card
            {
                Anchor = Inward < 0 ? Anchor.Left : Anchor.Right,
                Pivot = new(Inward < 0 ? 1 : 0, 0.5f),
                Offset = new(Inward < 0 ? -16 : 16, 10),
                Size = new(190, 140),
                Rounding = 48,
                Lip = 12,
                Tone = tone ?? Colors.Card,
                IsTouchable = false,
                Scale = default,
                Children = [content],
            }
        );
        Feedbacks.Instance.ArrowHuntCollectableSpawn.Play();
        // Not awaited: the panel is returned while it still grows, and callers wait SlideTime
        // themselves.
        panel.ScaleTo(1, SlideTime).Eased(Ease.OutBack);
        return panel;
    }

    static IEnumerator<Wait> SlideIn(Card panel)
    {
        // The panel is destroyed with the tween, so it must not be used after SlideIn.
        yield return Wait.For(panel.ScaleTo(0, 0.2f).Eased(Ease.InBack).OnKill(panel.Destroy));
    }
}
