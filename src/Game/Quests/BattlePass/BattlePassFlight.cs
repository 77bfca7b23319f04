using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;

namespace TessaSort.Quests;

/// <summary>
/// What the player takes flies to his counters, which come to meet it. He has it already, and can go on meanwhile.
/// </summary>
sealed class BattlePassFlight : Widget
{
    const float HeaderTime = 2.4f;

    // More would not fit side by side.
    const int MostInRow = 5;

    readonly EconomyRewardProduction _production;
    readonly Action<bool> _showCounters;
    Routine? _header;
    Routine? _flight;
    bool _bringsPacks;

    public BattlePassFlight(EconomyRewardProduction production, Action<bool> showCounters)
    {
        (_production, _showCounters) = (production, showCounters);
        Anchor = Anchor.Fill;
        IsTouchable = false;
    }

    /// <summary>Card packs are on their way, and will be opened here.</summary>
    public bool BringsPacks => _bringsPacks && !HasFlown();

    public bool HasFlown() => _flight is not { IsOver: false };

    public void Fly(IReadOnlyList<IAPReward> rewards, Vector2 from)
    {
        if (rewards.Count == 0)
            return;
        _showCounters(true);
        _header?.Stop();
        _header = this.After(HeaderTime, () => _showCounters(false));
        List<RewardItem> items =
        [
            .. rewards
                .Chunk(MostInRow)
                .SelectMany(
                    (row, y) =>
                        row.Select(
                            (reward, x) =>
                                Add(
                                    new RewardItem(reward, 170) { Offset = from + new Vector2(190 * (x - (row.Length - 1) / 2f), -250 * y) }
                                )
                        )
                ),
        ];
        _bringsPacks = rewards.Any(static reward => reward.RewardType.IsCardPack);
        _flight = this.Run(Collect());

        IEnumerator<Wait> Collect()
        {
            // The header needs a moment to come.
            yield return Wait.Seconds(0.25f);
            yield return Wait.For(_production.Collect(items));
        }
    }
}
