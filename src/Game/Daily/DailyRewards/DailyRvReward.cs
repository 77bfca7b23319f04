/*
 * A button for one film gift, which claims its index in the shared data when the film is earned.
 * The chain calls Show with the distance from the next gift; Show keeps its sign in _turn, and
 * Look derives from that and ButtonPressed whether the button is enabled and which seal it wears.
 */
using System.Diagnostics.CodeAnalysis;
using TessaSort.Ads;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Daily;

/// <summary>A gift in the chain of those for films.</summary>
sealed class DailyRvReward : RVButton
{
    const float TickScaleDuration = 0.5f;
    const float PunchScale = 0.3f;
    const float PunchDuration = 0.3f;

    static readonly Palette Colors = Palette.Current;

    readonly Label _amount;
    Seal? _seal;
    (int, bool) _sealed;
    int _turn;

    /// <summary>
    /// Tells the compiler that the required members are set here, so the chain need not set them.
    /// </summary>
    [SetsRequiredMembers]
    public DailyRvReward(int index, IAPReward reward, DailyRewardData data, Action shown)
    {
        Reward = DailyRewardData.RvReward(index, reward) with { Callback = shown };
        Earned = () => data.RvRewardClaimed(index);
        Size = new(136, 190);
        Rounding = 40;
        Lip = 10;
        Shadow = 0;
        IconSize = 92;
        Icon = reward.RewardType.Icon;
        Caption.Offset = new(0, 32);
        _amount = Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 37),
                Text = reward.RewardType.IsCardPack ? "" : reward.GetRewardAmountText().ToLowerInvariant(),
                Style = Colors.Inlay.Text(36),
            }
        );
    }

    // Also one that cannot be had yet has its colours.
    protected override Tone Shown => _turn == 0 ? Colors.Card : Colors.Inlay;

    /// <param name="turn">Below 0 the player has had it; with 0 it is the next one.</param>
    /// <param name="isNew">It has just become so.</param>
    public void Show(int turn, bool isNew)
    {
        // Only the side matters: 3 becomes 1, and -2 becomes -1.
        _turn = Math.Sign(turn);
        // Gifts still locked stay touchable, though Look disables them.
        IsTouchable = turn >= 0;
        Caption.Alpha = _amount.Alpha = turn < 0 ? 0.5f : 1;
        Scale = new(turn == 0 ? 1.14f : 1);
        // Must come before the animation, which needs the seal for the new state; Look leaves
        // _seal set in each case.
        Look();
        if (!isNew)
            return;
        _seal!.Scale = default;
        _seal.ScaleTo(1, TickScaleDuration).Eased(Ease.OutBack);
        if (turn == 0)
            this.PunchScale(new(PunchScale), PunchDuration, vibrato: 1);
    }

    protected override void Look()
    {
        bool isWaiting = _turn == 0 && ButtonPressed;
        IsEnabled = _turn == 0 && !isWaiting;
        // Keeps the seal while its state is the same, so a running animation goes on. The null
        // check matters at first: _sealed starts as (0, false), which is also the state of the
        // next gift, and that one would get no seal.
        if (_seal is not null && _sealed == (_turn, isWaiting))
            return;
        _sealed = (_turn, isWaiting);
        _seal?.Destroy();
        _seal = Add(
            isWaiting ? Seal.Waiting
            : _turn == 0 ? Seal.Video
            : _turn < 0 ? Seal.Got
            : Seal.Locked
        );
    }
}
