using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Economy;

/// <summary>Lets rewards fly over everything to where the player has them from now on. Each flight aims anew in every frame.</summary>
public sealed class EconomyRewardProduction : Node
{
    const int CoinLayer = 29;

    // Above the header, also when that lies in front.
    const int Order = 950;

    // So steeply one looks down on a coin that lies.
    const float Tilt = 66;

    // How much later a counter begins to count than it is asked to.
    const float CounterDelay = 0.8f;

    static readonly Spray Glitter = new()
    {
        Picture = new Twinkle(),
        Colors = [Color.White, Color.Rgb(0xFFE9A8)],
        Life = (0.3f, 0.6f),
        Spread = 180,
        Speed = (150, 520),
        Gravity = default,
        Size = (26, 64),
    };

    readonly SolidLayer _solid = new(CoinLayer, Tilt) { Order = Order };
    readonly Canvas _flat = new() { Order = Order + 1, IsTouchable = false };
    readonly Particles _glitter = new(Glitter);

    public EconomyRewardProduction()
    {
        Add(_solid);
        Add(_flat);
        _flat.Add(_glitter);
    }

    public CoinsAnimationConfig Config { get; init; } = new();

    /// <summary>Takes rewards from where they are shown, one after the other. As with every flight, the caller may put it into a sequence.</summary>
    public Sequence Collect(IReadOnlyList<RewardItem> items)
    {
        var flights = this.Sequence();
        flights.Call(0, () => BringForward(items));
        float time = 0;
        foreach (var item in items)
        {
            flights.Insert(
                time,
                item.Reward.RewardType switch
                {
                    { IsCoins: true } => Pour(item),
                    // They are opened next.
                    { IsCardPack: true } => item.ScaleTo(0, 0.25f).Eased(Ease.InBack),
                    _ => Fly(item),
                }
            );
            time += Config.BoosterFinalDelay;
        }
        return flights;
    }

    /// <summary>Coins jump out of a place and fly to their counter.</summary>
    public Sequence PourCoins(int count, Func<Vector2> from)
    {
        count = Math.Clamp(count, Config.LeastCoins, Config.MostCoins);
        var coins = this.Sequence();
        var to = Aim(RewardTypes.Coins);
        for (int i = 0; i < count; i++)
            coins.Insert(0, CreateCoin(from, to, i, count, EconomyAnimationEvents.PlayCoinCounterJumpAnimation));
        float firstLands = Config.CoinMoveDuration + Config.CoinFlightDuration;
        coins.Call(MathF.Max(0, firstLands - CounterDelay), EconomyAnimationEvents.PlayCoinCounterTextAnimation);
        coins.Call(MathF.Max(0, firstLands - CounterDelay), EconomyAnimationEvents.PlayCoinTextAnimation);
        return coins;
    }

    /// <summary>One coin of a heap: it jumps aside, and flies on when its turn comes.</summary>
    public Tween CreateCoin(Func<Vector2> from, Func<Vector2> to, int index, int count, Action? landed = null)
    {
        var coin = _solid.Add(
            new Model
            {
                Mesh = Treasures.FlyingCoin,
                Glow = 0.12f,
                Visible = false,
            }
        );
        // These steps spread any number evenly over a round place.
        var (sin, cos) = MathF.SinCos(2.4f * index);
        var aside = Config.Scatter * MathF.Sqrt((index + 0.5f) / count) * new Vector2(sin, 0.8f * cos);
        float depth = 60 - 0.9f * index;
        float leaves = Config.CoinMoveDuration + Config.CoinFinalDelay * index;
        float lands = leaves + Config.CoinFlightDuration;
        var start = Vector2.Zero;
        return this.Count(0, lands, lands, Pose)
            .Eased(Ease.Linear)
            .OnStart(() => (start, coin.Visible) = (from(), true))
            .OnComplete(() => Sparkle(to(), 4))
            .OnComplete(() => Feedbacks.Instance.EconomyCoinCollect.Play())
            .OnComplete(() => landed?.Invoke())
            .OnKill(coin.Destroy);

        void Pose(float time)
        {
            float jump = Ease.Share(time, 0, Config.CoinMoveDuration);
            float flight = Ease.Share(time, leaves, lands);
            var place = start + aside * Ease.OutBack(jump);
            if (flight > 0)
                place = Bend(place, to(), index % 2 == 0 ? 170 : -110, Ease.InSine(flight));
            coin.Position = SolidLayer.Place(place, depth);
            coin.Angles = _solid.Upright + new Vector3(-360 * Ease.OutCubic(jump) - 360 * Ease.InSine(flight), 0, 25 * sin * (1 - flight));
            coin.Scale = new(float.Lerp(Config.CoinInitialScale * MathF.Min(1, 5 * jump), Config.CoinFinalScale, flight));
        }
    }

    /// <summary>Something bright has happened there.</summary>
    public void Sparkle(Vector2 place, int count) => _glitter.Burst(count, new(place, 0), Color.White);

    // All at once, or those that stay would close ranks.
    void BringForward(IReadOnlyList<RewardItem> items)
    {
        List<Matrix4x4> places = [.. items.Select(item => item.Transform)];
        for (int i = 0; i < items.Count; i++)
            _flat.Add(items[i]).Transform = places[i];
    }

    // What was shown as one coin is many.
    Sequence Pour(RewardItem item)
    {
        var coins = PourCoins(Config.LeastCoins, () => item.Middle);
        coins.Insert(0, item.ScaleTo(0, 0.25f).Eased(Ease.InBack));
        return coins;
    }

    Tween Fly(RewardItem item)
    {
        var type = item.Reward.RewardType;
        var to = Aim(type);
        var (start, scale) = (Vector2.Zero, Vector3.One);
        return this.Count(0, 1, Config.FinalOutDuration, Pose)
            .Eased(Ease.Linear)
            .OnStart(Leave)
            .OnComplete(() => Sparkle(to(), 10))
            .OnComplete(
                type.IsLives ? EconomyAnimationEvents.PlayLivesCounterJumpAnimation : EconomyAnimationEvents.PlayButtonPunchAnimation
            )
            .OnKill(item.Destroy);

        void Leave()
        {
            (start, scale) = (item.Middle, item.Scale);
            Feedbacks.Instance.BoosterClaim.Play();
        }

        void Pose(float share)
        {
            var way = to() - start;
            // What goes to the left leaps, too, and does not dive.
            float aside = -way.X > MathF.Abs(way.Y) ? -120 : 120;
            var place = Bend(start, start + way, aside, Ease.InBack(share));
            item.WorldPosition = new(place, 0);
            item.Scale = scale * float.Lerp(1, 0.4f, Ease.InQuad(share));
        }
    }

    // Who has left keeps his place until all have landed. Without a counter things go where it would be: money above, tools below.
    Func<Vector2> Aim(IAPRewardType type)
    {
        Vector2? last = null;
        return () =>
        {
            last = World.Of<RewardTargets>().Find(type)?.Landing ?? last;
            float edge = World.Screen.Window.Y / 2 + 150;
            return last ?? new(0, type.IsCoins || type.IsLives ? edge : -edge);
        };
    }

    // A way that leaves the straight line to one side.
    static Vector2 Bend(Vector2 from, Vector2 to, float aside, float share)
    {
        var way = to - from;
        var side = way == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(new(-way.Y, way.X));
        return Vector2.Lerp(from, to, share) + side * aside * 4 * share * (1 - share);
    }
}
