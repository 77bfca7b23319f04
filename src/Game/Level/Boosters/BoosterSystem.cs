using TessaSort.Economy;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>All that helps in a level.</summary>
public sealed class BoosterSystem
{
    public BoosterSystem(EconomyContent economy)
    {
        var (rewards, prices) = (economy.RewardHandler, economy.EconomySystem);
        var level = economy.App.Level;
        HammerBooster = new("Hammer", BoosterType.Hammer, RewardTypes.Hammer, rewards, level, () => prices.Hammer)
        {
            NameText = HammerBossterName,
            TutorialText = HammerBossterDescription,
            UnlockText = HammerBossterUnlockText,
        };
        ReplaceBooster = new("Replace", BoosterType.Replace, RewardTypes.Replace, rewards, level, () => prices.Replace)
        {
            NameText = SwapBossterName,
            TutorialText = SwapBossterDescription,
            UnlockText = SwapBossterUnlockText,
        };
        RefreshBooster = new("Shuffle", BoosterType.Refresh, RewardTypes.Shuffle, rewards, level, () => prices.Refresh)
        {
            NameText = RefreshBossterName,
            TutorialText = RefreshBossterDescription,
            UnlockText = RefreshBossterUnlockText,
        };
        VacuumBooster = new("Vacuum", BoosterType.Vacuum, RewardTypes.Vacuum, rewards, level, () => prices.Vacuum)
        {
            NameText = VacuumBoosterName,
            TutorialText = VacuumBoosterDescription,
            UnlockText = VacuumBoosterUnlockText,
        };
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
