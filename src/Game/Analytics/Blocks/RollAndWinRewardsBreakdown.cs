namespace TessaSort.Analytics;

/// <summary>What the player has got for his dice.</summary>
public sealed class RollAndWinRewardsBreakdown
{
    public int card;
    public int lives;
    public int hammer;
    public int replace;
    public int refresh;
    public int no_reward;
    public int infinite_lives;
    public int two_of_a_kind_coins;
    public int three_of_a_kind_coins;
    public int rolls_count;
}
