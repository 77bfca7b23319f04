using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Level;

namespace TessaSort.Tests.Level;

public sealed class BoosterTests
{
    [Fact]
    public void Boosters_come_as_rewards_and_go_one_by_one()
    {
        Game game = null!;
        using var player = new Player(device => game = new(device));
        foreach (var booster in Boosters())
            game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(2, booster.Reward)));
        // Nobody gets more at once, whatever a document says.
        game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(1000, RewardTypes.Hammer)));
        player.Frame();
        player.KillAndRestart();
        Assert.Equal([42, 2, 2, 2], Boosters().Select(booster => booster.Count));
        Assert.Equal([true, true, false], new[] { 0, 1, 2 }.Select(_ => Boosters()[1].Used()));
        Assert.Equal([42, 0, 2, 2], Boosters().Select(booster => booster.Count));

        IReadOnlyList<Booster> Boosters() => game.Level.BoosterSystem.All;
    }
}
