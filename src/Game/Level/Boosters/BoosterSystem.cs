/*
 * Creates the four boosters and ties them to the rest of the game. The constructor gives them the
 * same reward handler, price source and bundle system, and adds debug actions; their starting
 * counts come later, when the default wallet opens. Connect then registers the remote config,
 * queues the takeover of old files and the check of the bundle tag for the splash, and repeats
 * that check after each completed level.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>All that helps in a level.</summary>
public sealed class BoosterSystem
{
    readonly EconomyContent _economy;

    public BoosterSystem(EconomyContent economy)
    {
        _economy = economy;
        var (rewards, prices) = (economy.RewardHandler, economy.EconomySystem);
        var level = economy.App.Level;
        // Has to be set before the boosters, since each of them receives it in its constructor.
        BoosterBundleRvSystem = new(level, economy.App.PremiumUser);
        // The last argument picks this booster's own entry from the shared prices; its parameter
        // hides the local of the same name.
        HammerBooster = new(
            "Hammer",
            BoosterType.Hammer,
            RewardTypes.Hammer,
            rewards,
            level,
            BoosterBundleRvSystem,
            prices,
            static prices => prices.Hammer
        )
        {
            NameText = HammerBossterName,
            TutorialText = HammerBossterDescription,
            UnlockText = HammerBossterUnlockText,
        };
        ReplaceBooster = new(
            "Replace",
            BoosterType.Replace,
            RewardTypes.Replace,
            rewards,
            level,
            BoosterBundleRvSystem,
            prices,
            static prices => prices.Replace
        )
        {
            NameText = SwapBossterName,
            TutorialText = SwapBossterDescription,
            UnlockText = SwapBossterUnlockText,
        };
        // One booster under two words: Shuffle in its name, reward and wallet count, Refresh in
        // its type, prices and texts.
        RefreshBooster = new(
            "Shuffle",
            BoosterType.Refresh,
            RewardTypes.Shuffle,
            rewards,
            level,
            BoosterBundleRvSystem,
            prices,
            static prices => prices.Refresh
        )
        {
            NameText = RefreshBossterName,
            TutorialText = RefreshBossterDescription,
            UnlockText = RefreshBossterUnlockText,
        };
        // Created even when the vacuum is switched off in the economy config; BoosterPlay then
        // only leaves out its action.
        VacuumBooster = new(
            "Vacuum",
            BoosterType.Vacuum,
            RewardTypes.Vacuum,
            rewards,
            level,
            BoosterBundleRvSystem,
            prices,
            static prices => prices.Vacuum
        )
        {
            NameText = VacuumBoosterName,
            TutorialText = VacuumBoosterDescription,
            UnlockText = VacuumBoosterUnlockText,
        };
        var options = economy.App.DebuggerOptions;
        // Must come after all four assignments, because All reads the properties. Each action
        // keeps the booster of its own turn of the loop.
        foreach (var booster in All)
            options.CreateAction($"Give 5 {booster.Name}", () => Give(booster, 5), isCheating: true, "Boosters");
        options.CreateAction("ResetEconomy", ResetEconomy, isCheating: true);

        // A booster added to All needs a line here too, or it gets no default count from the
        // wallet.
        economy.DefaultWallet.Opened += wallet =>
        {
            HammerBooster.SetDefaultValue(wallet.DefaultHammerCount);
            ReplaceBooster.SetDefaultValue(wallet.DefaultReplaceCount);
            RefreshBooster.SetDefaultValue(wallet.DefaultShuffleCount);
            VacuumBooster.SetDefaultValue(wallet.DefaultVacuumCount);
        };

        void Give(Booster booster, int amount) =>
            economy.RewardManager.GiveReward(
                new(Feature.None, new IAPReward(amount, booster.Reward)) { AnimationType = RewardAnimationType.Economy }
            );
    }

    // As if the player had never had, bought or used any.
    void ResetEconomy()
    {
        _economy.Coin.ResetToDefaultValue();
        foreach (var booster in All)
            booster.ResetToDefaultValue();
    }

    /// <summary>Their prices follow the player's progress from here on.</summary>
    public void Connect(RemoteContent remote, Device device)
    {
        remote.FirebaseRemoteData.Add(BoosterBundleRvSystem.Config);
        // Init returns at once when nothing is left to take over, so it can be queued at every
        // start.
        _economy.App.Splash.First.Add(new("Boosters of old", new BoosterMigration(this, device).Init));
        _economy.App.Splash.Then.Add(new("Prices of boosters", BoosterBundleRvSystem.ValidateUserBoosterBundleTag));
        new MainMenuBoosterUnlock(this, _economy).Connect();
        // Each call of Connect would add one more subscription, so call it once per system.
        GameState.LevelCompleted += BoosterBundleRvSystem.ValidateUserBoosterBundleTag;
    }

    public BoosterBundleRvSystem BoosterBundleRvSystem { get; }

    public Booster HammerBooster { get; }

    public Booster ReplaceBooster { get; }

    public Booster RefreshBooster { get; }

    public Booster VacuumBooster { get; }

    /// <summary>
    /// Builds a new list at each access. The debug actions and ResetEconomy go through it, so a
    /// booster missing here is missed by both.
    /// </summary>
    public IReadOnlyList<Booster> All => [HammerBooster, ReplaceBooster, RefreshBooster, VacuumBooster];
}
