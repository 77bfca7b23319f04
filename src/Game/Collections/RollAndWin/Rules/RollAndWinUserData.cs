using TessaSort.Analytics;

namespace TessaSort.Collections;

/// <summary>A player's round. It begins with new faces on the dice, and lasts a day.</summary>
public sealed class RollAndWinUserData
{
    /// <summary>The day on which it began, the same on all devices.</summary>
    public int Run;

    /// <summary>By the game's clock; 0 before the first round.</summary>
    public int StartTime;

    /// <summary>What it brings, whatever a newer document says.</summary>
    public RollAndWinTierConfig Rules = new();

    /// <summary>The six faces of each die.</summary>
    public List<RollAndWinDiceItemData> RewardsOnDice = [];
    public int AttemptsSinceLastCards;
    public int AttemptsSinceLastThreeOfAKind;
    public RollAndWinDiceRollResult LastDiceRollResults = new();
    public int CardsCollected;
    public int RVsWatched;

    /// <summary>The player has looked at his dice.</summary>
    public bool HasOpenedView;
    public int RollsCount;
    public RollAndWinRewardsBreakdown RewardsBreakdown = new();

    /// <summary>Of two rounds the later one counts, and of the same one that in which he has rolled more.</summary>
    public static RollAndWinUserData Join(RollAndWinUserData before, RollAndWinUserData here, RollAndWinUserData there) =>
        (here.Run, here.RollsCount).CompareTo((there.Run, there.RollsCount)) > 0 ? here : there;
}
