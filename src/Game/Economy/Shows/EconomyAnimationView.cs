using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Economy;

/// <summary>What the player was given flies to his counters. A tap hurries it.</summary>
public sealed class EconomyAnimationView : UIView, ITouchable
{
    const int Coins = 10;
    const float IconSize = 190;
    const float Hurry = 4;

    readonly EconomyRewardProduction _production = new();
    readonly Widget _items = new() { Anchor = Anchor.Fill };
    readonly IReadOnlyList<IAPReward> _rewards;
    readonly Vector2 _from;
    Sequence? _flights;

    EconomyAnimationView(IReadOnlyList<IAPReward> rewards, Vector2 from)
    {
        (_rewards, _from) = (rewards, from);
        CanOverrideAnalytics = true;
        Add(_items);
        Add(_production);
    }

    CoinsAnimationConfig Config => _production.Config;

    /// <summary>Over when all have landed. Card packs do not fly: they are opened.</summary>
    /// <param name="from">Where on the canvas they come from.</param>
    /// <param name="darkness">How much light it takes from what lies below.</param>
    public static IEnumerator<Wait> Play(IReadOnlyList<IAPReward> rewards, Vector2 from = default, float darkness = 0.75f)
    {
        List<IAPReward> flying = [.. rewards.SumByType().Where(reward => !reward.RewardType.IsCardPack)];
        if (flying.Count == 0)
            yield break;
        var view = Open(() => new EconomyAnimationView(flying, from) { ShowActionType = HeaderFor(flying), Darkness = darkness });
        yield return Wait.Until(() => !view.IsThere());
    }

    protected override void Started()
    {
        _flights = this.Sequence();
        if (_rewards.Any(reward => reward.RewardType.IsCoins))
            _flights.Append(_production.PourCoins(Coins, () => _from));
        List<IAPReward> others = [.. _rewards.Where(reward => !reward.RewardType.IsCoins)];
        // They come when the last coin has left.
        float time = MathF.Max(0, _flights.Duration - Config.CoinFlightDuration);
        List<RewardItem> items = [.. others.Select((reward, index) => Spread(reward, index, time))];
        if (items.Count > 0)
            _flights.Insert(
                time + Config.BoosterInitialDelay + Config.InitialPosDuration + Config.DelayBeforeDisappear,
                _production.Collect(items)
            );
        // The light comes back while the last ones sparkle.
        _flights.Insert(_flights.Duration, this.Count(Darkness, 0, 0.3f, dark => Darkness = dark)).OnKill(Close);

        RewardItem Spread(IAPReward reward, int index, float time)
        {
            var (place, size) = PlaceOf(index, others.Count, isAlone: others.Count == _rewards.Count);
            var item = _items.Add(new RewardItem(reward, size) { Offset = _from, Scale = default });
            time += Config.BoosterInitialDelay + 0.06f * index;
            _flights.Insert(time, item.MoveTo(new(_from + place, 0), Config.InitialPosDuration).Eased(Ease.OutBack));
            _flights.Insert(time, item.ScaleTo(1, Config.InitialPosDuration).Eased(Ease.OutBack));
            _flights.Call(time, Feedbacks.Instance.LivesRewardCollect.Play);
            return item;
        }
    }

    // Its coming and going is no step of the player's.
    protected override void LogOpenAnalytics(IReadOnlyDictionary<string, object?>? additionalData = null) { }

    void ITouchable.Pressed(Touch touch)
    {
        if (_flights is { } flights)
            flights.Speed = Hurry;
    }

    /// <summary>The counters that can be seen come to the front, and the one for lives where some come.</summary>
    internal static GlobalViewActionType HeaderFor(IReadOnlyList<IAPReward> rewards)
    {
        bool hasLives = rewards.Any(reward => reward.RewardType.IsLives);
        if (hasLives || Statics.Device.World.Of<RewardTargets>().Find(RewardTypes.Lives) is not null)
            return GlobalViewActionType.DailyReward;
        return rewards.Any(reward => reward.RewardType.IsCoins) ? GlobalViewActionType.Piggy : GlobalViewActionType.None;
    }

    // One alone stays in the middle; several stand on an arc about it, and many on a whole circle that is as wide as they need.
    (Vector2 Place, float Size) PlaceOf(int index, int count, bool isAlone)
    {
        if (count == 1 && isAlone)
            return (default, 1.4f * IconSize);
        float step = MathF.Min(Config.AngleDelta, 360f / count);
        float need = IconSize * 1.3f / (2 * MathF.Sin(float.DegreesToRadians(step / 2)));
        float radius = Math.Clamp(need, Config.Radius, 2 * Config.Radius - 60);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(step * (index + 0.5f - count / 2f)));
        return (radius * new Vector2(sin, cos), IconSize * MathF.Min(1, radius / need));
    }
}
