/*
 * Decides how rewards are paid: coins are summed, untimed boosters capped, card packs opened.
 */
namespace TessaSort.Economy;

public enum IAPRewardCategory
{
    Others = 0,
    Coins = 1,
    Boosters = 2,
    BattlePass = 3,
    CardPacks = 4,
}
