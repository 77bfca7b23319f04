/*
 * Pairs a kind of reward with its amount; PrizeOf in LeaguesSystem looks it up by the name of
 * Type.
 */
namespace TessaSort.Social;

public readonly record struct LeaguesRewardItem(LeagueRewardType Type, int Amount);
