using System.Numerics;
using TessaSort.Economy;

namespace TessaSort.Quests;

/// <summary>What the player has just taken, where on the canvas it comes out, and how far it rises before it flies.</summary>
/// <param name="Card">The one in which it was, unless it is the sum of several.</param>
readonly record struct BattlePassGift(IReadOnlyList<IAPReward> Rewards, Vector2 From, Vector2 To, BattlePassRewardCard? Card = null)
{
    public bool IsSum => Card is null;
}
