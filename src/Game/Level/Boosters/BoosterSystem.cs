using TessaSort.Economy;

namespace TessaSort.Level;

/// <summary>All that helps in a level.</summary>
public sealed class BoosterSystem
{
    public BoosterSystem(EconomyContent economy)
    {
        var (rewards, prices) = (economy.RewardHandler, economy.EconomySystem);
        HammerBooster = new("Hammer", BoosterType.Hammer, RewardTypes.Hammer, rewards, () => prices.Hammer);
        ReplaceBooster = new("Replace", BoosterType.Replace, RewardTypes.Replace, rewards, () => prices.Replace);
        RefreshBooster = new("Shuffle", BoosterType.Refresh, RewardTypes.Shuffle, rewards, () => prices.Refresh);
        VacuumBooster = new("Vacuum", BoosterType.Vacuum, RewardTypes.Vacuum, rewards, () => prices.Vacuum);
        foreach (var booster in All)
            economy.App.DebuggerOptions.CreateAction($"Give 5 {booster.Name}", () => Give(booster, 5), isCheating: true, "Boosters");

        economy.DefaultWallet.Opened += wallet =>
        {
            HammerBooster.SetDefaultValue(wallet.DefaultHammerCount);
            ReplaceBooster.SetDefaultValue(wallet.DefaultReplaceCount);
            RefreshBooster.SetDefaultValue(wallet.DefaultShuffleCount);
        };

        void Give(Booster booster, int amount) =>
            economy.RewardManager.GiveReward(
                new(Feature.None, new IAPReward(amount, booster.Reward)) { AnimationType = RewardAnimationType.Economy }
            );
    }

    public Booster HammerBooster { get; }

    public Booster ReplaceBooster { get; }

    public Booster RefreshBooster { get; }

    public Booster VacuumBooster { get; }

    public IReadOnlyList<Booster> All => [HammerBooster, ReplaceBooster, RefreshBooster, VacuumBooster];
}
