/*
 * Shows the lives as a heart with a number, beside a countdown or the word for full. Each frame
 * asks LifeSystem again, but redraws only when the count, the time or the infinite flag has
 * changed. While lives are on their way, _isWaiting stops this, so the number stays behind the
 * real one until they land. StartAnimatingHearts has to come before UpdateAnimatingHearts, which
 * counts up by one a call; CountUp or the jump event ends the wait.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Economy;

/// <summary>How many lives there are, and how long the next one takes, or how long they are infinite.</summary>
public sealed class LivesCounter : Button, IRewardTarget, IFrame
{
    /// <summary>
    /// 3599 seconds still go to TimeFromSeconds; 3600 go to the format with letters.
    /// </summary>
    const int Hour = 60 * 60;

    // The room beside the heart.
    const float Room = 150;

    readonly LifeSystem _lives;
    readonly Widget _heart = new()
    {
        Anchor = Anchor.Left,
        Offset = new(-22, 2),
        Size = new(124),
    };
    readonly Label _count = new() { Offset = new(0, 4), Style = Palette.Current.Red.Text(56) };
    readonly Label _time = Beside();
    readonly Label _full = Beside();
    (int Lives, int Time, bool IsInfinite)? _shown;
    int _arrived;
    bool _isWaiting;

    public LivesCounter(LifeSystem lives)
    {
        _lives = lives;
        Tone = Palette.Current.Dark;
        Size = new(270, 104);
        Rounding = 52;
        Lip = 10;
        _full.KeyWord = GenericFull;
        Add(_time);
        Add(_full);
        _heart.Add(_count);
        Add(_heart);
    }

    public Vector2 Landing => _heart.Middle;

    /// <summary>As in "29:59", or "2H 5M" from an hour on.</summary>
    public static string TextOf(int seconds) =>
        seconds < Hour ? CustomUtilities.TimeFromSeconds(seconds) : CustomUtilities.TimeFromSecondsDoubleLetter(seconds);

    bool IRewardTarget.Takes(IAPRewardType type) => type.IsLives;

    /// <summary>All that was on its way is here.</summary>
    public void CountUp() => _isWaiting = false;

    /// <summary>Hearts come flying, and each counts when it has arrived.</summary>
    public void StartAnimatingHearts()
    {
        WaitForMore();
        // The number the hearts add to: from 2 lives, the first three to land show 3, 4 and 5.
        _arrived = _lives.GetLivesCount();
    }

    public void UpdateAnimatingHearts()
    {
        _count.Text = $"{++_arrived}";
        Jump();
    }

    // Also while it is hidden.
    protected override void Created()
    {
        _lives.Giving += WaitForMore;
        EconomyAnimationEvents.PlayLivesCounterJumpAnim += Arrived;
    }

    protected override void Enabled() => ((IFrame)this).Frame();

    protected override void Destroyed()
    {
        // Undoes Created; a handler left behind would still be called after the counter is gone.
        _lives.Giving -= WaitForMore;
        EconomyAnimationEvents.PlayLivesCounterJumpAnim -= Arrived;
    }

    void IFrame.Frame()
    {
        if (!_isWaiting)
            Show();
    }

    static Label Beside() =>
        new()
        {
            Offset = new(44, 0),
            Style = Palette.Current.Dark.Text(50),
            MostWidth = Room,
            Wraps = false,
        };

    void WaitForMore()
    {
        // Brings the display up to date once more, since Frame skips Show from here on.
        Show();
        _isWaiting = true;
    }

    void Arrived()
    {
        CountUp();
        Jump();
    }

    void Jump() => _heart.PunchScale(new Vector3(0.25f), 0.35f);

    void Show()
    {
        var now = (_lives.GetLivesCount(), _lives.GetRemainingTime(), _lives.IsInfiniteLivesBoosterActive);
        if (_shown == now)
            return;
        // The first call has nothing to compare with, so the heart does not jump merely for
        // appearing.
        if (_shown is { } before && before.Lives != now.Item1)
            Jump();
        _shown = now;
        var (count, time, isInfinite) = now;
        _heart.Picture = (isInfinite ? RewardTypes.InfiniteLives : RewardTypes.WalletLives).Icon;
        _count.Text = isInfinite ? "" : $"{count}";
        _time.Text = time > 0 ? TextOf(time) : "";
        // At 90 the countdown shows, at 0 the word for full.
        _full.Visible = time == 0;
    }
}
