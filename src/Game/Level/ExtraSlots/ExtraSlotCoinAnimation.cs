/*
 * Lets a few coins fly from the player's coin display to a node on the board when he pays. The
 * node registers itself in _current when it is created, so callers use the static Play without
 * holding a reference. Each call to Fly gets its own production node, which is destroyed one
 * second after its sequence ends.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>The coins that a player pays fly from where he has them onto the board.</summary>
sealed class ExtraSlotCoinAnimation(Camera level) : Node
{
    static readonly CoinsAnimationConfig Config = new()
    {
        LeastCoins = 6,
        MostCoins = 8,
        Scatter = 110,
        CoinInitialScale = 1.2f,
        CoinFinalScale = 0.8f,
        CoinMoveDuration = 0.2f,
        CoinFinalDelay = 0.03f,
        CoinFlightDuration = 0.38f,
    };

    static ExtraSlotCoinAnimation? _current;

    /// <param name="landed">Each of them, as it lands.</param>
    public static void Play(Node target, int price, Action landed)
    {
        // Without a living node nothing flies and landed is not called, so the payment itself must
        // not depend on it.
        if (_current.IsThere())
            _current.Fly(target, price, landed);
    }

    protected override void Created() => _current = this;

    void Fly(Node target, int price, Action landed)
    {
        var production = Add(new EconomyRewardProduction { Config = Config });
        var coins = this.Sequence();
        // The number of coins only hints at the price: 3 gives 6 coins, 7 gives 7 and 20 gives 8.
        int count = Math.Clamp(price, Config.LeastCoins, Config.MostCoins);
        for (int i = 0; i < count; i++)
            coins.Insert(0, production.CreateCoin(From, To, i, count, landed));
        // The last sparks are still to be seen.
        coins.OnKill(() => production.After(1, production.Destroy));

        Vector2 From() => World.Of<RewardTargets>().Find(RewardTypes.Coins)?.Landing ?? new(0, World.Screen.Canvas.Y / 2);

        Vector2 To() => level.ToCanvas(target.WorldPosition);
    }
}
