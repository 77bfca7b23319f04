/*
 * Lets rewards pop up at a place, rise and fade on a canvas of their own. Play builds one sequence
 * from a Rise per reward, and the end of that sequence destroys the canvas. The caller's wait is
 * shorter than the sequence, so the canvas outlives the routine and its removal hangs on the
 * sequence instead.
 */
using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Economy;

/// <summary>Rewards rise from where the player tapped, and fade. He can go on meanwhile.</summary>
public sealed class FloaterRewardAnimation : Canvas
{
    /// <summary>
    /// The fourth reward starts at the very place of the first, 0.75 s later; only that delay keeps
    /// rows apart.
    /// </summary>
    const int MAX_ITEMS_IN_ROW = 3;
    const float ItemSize = 150;
    const float ItemsXSeparation = 190;
    const float ItemStaggerDelay = 0.25f;
    const float MaxScaleDuration = 0.4f;
    const float YMoveDelta = 330;
    const float YMoveDuration = 1.2f;
    const float FadeStartDelay = 0.8f;
    const float FadeDuration = 0.4f;

    // Whoever waits goes on while the last one fades.
    const float SeenShare = 0.75f;

    FloaterRewardAnimation()
    {
        Order = 950;
        IsTouchable = false;
    }

    public static IEnumerator<Wait> Play(IReadOnlyList<IAPReward> rewards, Vector2 from)
    {
        var floater = Statics.Device.World.Root.Add(new FloaterRewardAnimation());
        var flights = floater.Sequence();
        for (int i = 0; i < rewards.Count; i++)
            flights.Insert(ItemStaggerDelay * i, floater.Rise(rewards[i], from + new Vector2(Aside(i, rewards.Count), 0)));
        flights.OnKill(floater.Destroy);
        // With three rewards the last starts at 0.5 s and takes 1.4 s, so the whole lasts 1.9 s
        // and the wait is 1.9 - 0.25 * 1.4 = 1.55 s.
        yield return Wait.Seconds(flights.Duration - (1 - SeenShare) * (flights.Duration - ItemStaggerDelay * (rewards.Count - 1)));
    }

    // One rises straight, two side by side, more in rows of three.
    static float Aside(int index, int count) =>
        ItemsXSeparation
        * count switch
        {
            1 => 0,
            2 => index - 0.5f,
            _ => index % MAX_ITEMS_IN_ROW - 1,
        };

    /// <summary>
    /// Rising begins half-way through the growth, at 0.2 s; rise and fade both end at 1.4 s, so
    /// their durations have to change together.
    /// </summary>
    Sequence Rise(IAPReward reward, Vector2 from)
    {
        var item = Add(new RewardItem(reward, ItemSize) { Offset = from, Scale = default });
        var rise = this.Sequence();
        rise.Insert(0, item.ScaleTo(1, MaxScaleDuration).Eased(Ease.OutBack));
        rise.Insert(MaxScaleDuration / 2, item.MoveTo(new(from + new Vector2(0, YMoveDelta), 0), YMoveDuration));
        rise.Insert(MaxScaleDuration / 2 + FadeStartDelay, item.FadeTo(0, FadeDuration));
        return rise;
    }
}
