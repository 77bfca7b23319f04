/*
 * Shows the coin balance and lets it lag behind rewards that are still flying in. Coin.CoinUpdated
 * sets the number at once after spending, but after a gain only notes the amount. The events of
 * EconomyAnimationEvents then make the counter jump, show the gain as a floating text and at last
 * bring the number up to the balance.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Economy;

/// <summary>The player's coins. What he spends is counted at once, and what he gets when it arrives.</summary>
public sealed class CoinCounter : Counter, IRewardTarget, ITouchable
{
    readonly Coin _coin;
    readonly Label _gain = new() { Style = Palette.Current.Green.Text(68), Alpha = 0 };
    /// <summary>
    /// The latest gain, kept for ShowGain. Each new one replaces it; the balance itself is always
    /// read from the coin.
    /// </summary>
    int _collected;

    public CoinCounter(Coin coin)
    {
        _coin = coin;
        Icon = RewardTypes.Coins.Icon;
        (Delay, Seconds) = (0.8f, 1.5f);
        Value = coin.Balance;
        Add(_gain);
    }

    public Action? Clicked { get; set; }

    Vector2 IRewardTarget.Landing => IconMiddle;

    bool IRewardTarget.Takes(IAPRewardType type) => type.IsCoins;

    /// <summary>All that was on its way is here.</summary>
    public void CountUp() => Value = _coin.Balance;

    // Also while it is hidden.
    protected override void Created()
    {
        // These events are static and would keep a discarded counter alive and reacting, so each
        // line here needs its opposite in Destroyed.
        Coin.CoinUpdated += CoinUpdated;
        EconomyAnimationEvents.PlayCoinCounterJumpAnim += Jump;
        EconomyAnimationEvents.PlayCoinTextAnim += ShowGain;
        EconomyAnimationEvents.PlayCoinTextUpdateAnim += CountUp;
    }

    protected override void Destroyed()
    {
        Coin.CoinUpdated -= CoinUpdated;
        EconomyAnimationEvents.PlayCoinCounterJumpAnim -= Jump;
        EconomyAnimationEvents.PlayCoinTextAnim -= ShowGain;
        EconomyAnimationEvents.PlayCoinTextUpdateAnim -= CountUp;
    }

    protected override void Disabled()
    {
        base.Disabled();
        // Its fading has ended with it.
        _gain.Alpha = 0;
    }

    void ITouchable.Tapped(Touch touch)
    {
        // Without a handler a tap gives no click feedback either.
        if (Clicked is null)
            return;
        Feedbacks.Instance.ButtonClick.Play();
        Clicked();
    }

    void CoinUpdated(int change, bool isSpent)
    {
        if (isSpent)
            CountUp();
        else
            _collected = change;
    }

    void ShowGain()
    {
        // An earlier gain may still be moving, and its sequence would go on changing the same
        // offset and alpha.
        _gain.StopAll();
        _gain.Text = $"+{CustomUtilities.FormatNumberWithSpaces(_collected)}";
        _gain.Alpha = 0;
        _gain.Offset = new(0, -170);
        // About two seconds in all: 0.6 waiting, 0.7 moving while it fades in, 0.5 standing and
        // 0.2 fading out.
        _gain
            .Sequence()
            .Wait(0.6f)
            .Append(_gain.MoveTo(new(0, -104, 0), 0.7f))
            .Join(_gain.FadeTo(1, 0.2f))
            .Wait(0.5f)
            .Append(_gain.FadeTo(0, 0.2f));
    }
}
