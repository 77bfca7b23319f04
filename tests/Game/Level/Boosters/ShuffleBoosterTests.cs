/*
 * Plays one drawn level with the shuffle booster from the first press to the end of its use, with
 * the process killed in between. The stock is emptied and filled again with two, so the counts
 * that follow can be foreseen. The tray is then compared before the kill, after it, and once a
 * stack has gone to the board.
 */
using TessaSort.Economy;
using TessaSort.Level;

namespace TessaSort.Tests.Level;

public sealed class ShuffleBoosterTests
{
    [Fact]
    public void A_tap_brings_new_stacks_that_can_be_caught_in_the_air()
    {
        using var level = new PlayedLevel(["011 2 33 . 4"], ["5", "5", "5"]);
        var booster = level.Content.BoosterSystem.RefreshBooster;
        // Used() takes from the stock until it returns false, so the count comes from the gift
        // alone: 2, then 1 and 0.
        while (booster.Used()) { }
        booster.Unlock();
        level.Content.Economy.RewardHandler.GiveRewards([new(2, RewardTypes.Shuffle)]);
        level.Player.Frame();
        var boosters = level.Loop.Boosters;
        boosters.Press(boosters.Actions.OfType<ShuffleBooster>().Single());
        string tray = level.TrayStacks;
        Assert.NotEqual("5 5 5", tray);
        Assert.DoesNotContain(".", tray);

        level.Player.Frame();
        level.Player.KillAndRestart();
        level.Player.Wait(1);
        Assert.Equal((tray, 1), (level.TrayStacks, level.Content.BoosterSystem.RefreshBooster.Count));

        boosters = level.Loop.Boosters;
        boosters.Press(boosters.Actions.OfType<ShuffleBooster>().Single());
        level.Player.WaitUntil(() => boosters.Active is null);
        level.Put(0, 0, 3);
        level.Player.Wait(2);
        // One of the three stacks is on the board now, which leaves two.
        Assert.Equal(2, level.TrayStacks.Split(' ').Count(stack => stack != "."));
        Assert.Equal(0, level.Content.BoosterSystem.RefreshBooster.Count);
        Assert.Empty(level.Player.Errors);
    }
}
