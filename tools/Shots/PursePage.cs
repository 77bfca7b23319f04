/*
 * Adds two counters, for coins and for lives, that tell by type which rewards they take and where
 * these should land.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;

namespace TessaSort.Shots;

/// <summary>Two counters at which rewards land.</summary>
sealed class PursePage : Canvas
{
    public PursePage()
    {
        Order = 900;
        Add(new Target(RewardTypes.Coins) { Offset = new(-110, -80) });
        Add(new Target(RewardTypes.WalletLives) { Offset = new(240, -80) });
    }

    sealed class Target : Widget, IRewardTarget
    {
        readonly IAPRewardType _type;

        public Target(IAPRewardType type)
        {
            _type = type;
            Anchor = Anchor.Top;
            Size = new(270, 104);
            Add(new Counter { Icon = type.Icon, Value = 5 });
        }

        public Vector2 Landing => Middle - new Vector2(95, 0);

        /// <summary>
        /// The exact type matches, or both are lives: the second counter takes lives of another
        /// type too.
        /// </summary>
        public bool Takes(IAPRewardType type) => type == _type || type.IsLives && _type.IsLives;
    }
}
