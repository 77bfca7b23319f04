/*
 * Registers the pages on which a player receives something, and those about his lives. The gift
 * pages differ only in the kind of show, the number of gifts and the chest, and go through `Gift`,
 * which draws a board and starts the show on it. The pages about lives build on `Menu`, whose
 * economy they hand to a view or use to run a debug option.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Level;

namespace TessaSort.Shots;

/// <summary>What a player is given, and his lives.</summary>
static class RewardPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        // The only page here without a game behind it: a plain list of reward types.
        pages["rewards"] = device => device.World.Root.Add(new RewardsPage());
        // What a player is given, shown in every way there is; it begins after half a second.
        pages["chest"] = device => Gift(device, RewardAnimationType.Chest, 4);
        // Counts from one to ten try how a show arranges few and many. Ten is the largest, and
        // `Gifts` must hold at least that many.
        pages["chest-one"] = device => Gift(device, RewardAnimationType.Chest, 1);
        pages["chest-many"] = device => Gift(device, RewardAnimationType.Chest, 10);
        pages["chest-bronze"] = device => Gift(device, RewardAnimationType.Chest, 3, ChestType.Bronze);
        pages["chest-silver"] = device => Gift(device, RewardAnimationType.Chest, 5, ChestType.Silver);
        pages["chest-gold"] = device => Gift(device, RewardAnimationType.Chest, 7, ChestType.Gold);
        pages["collective"] = device => Gift(device, RewardAnimationType.Collective, 4);
        pages["collective-many"] = device => Gift(device, RewardAnimationType.Collective, 10);
        pages["fan"] = device => Gift(device, RewardAnimationType.Fan, 4);
        pages["fan-one"] = device => Gift(device, RewardAnimationType.Fan, 1);
        pages["fan-two"] = device => Gift(device, RewardAnimationType.Fan, 2);
        pages["fan-three"] = device => Gift(device, RewardAnimationType.Fan, 3);
        pages["fan-many"] = device => Gift(device, RewardAnimationType.Fan, 10);
        pages["flights"] = device => Gift(device, RewardAnimationType.Economy, 4);
        pages["flights-coins"] = device => Gift(device, RewardAnimationType.Economy, 1);
        pages["flights-many"] = device => Gift(device, RewardAnimationType.Economy, 10);
        pages["floaters"] = device => Gift(device, RewardAnimationType.Floater, 3);
        // Five lives are spent before the view is opened, while "lives-full" opens the same view
        // with none spent.
        pages["lives"] = device =>
        {
            var economy = Menu(device, spentLives: 5);
            UIView.Open(() => new RefillLivesView(economy));
        };
        pages["lives-full"] = device =>
        {
            var economy = Menu(device);
            UIView.Open(() => new RefillLivesView(economy));
        };
        pages["lives-refill"] = device =>
        {
            var economy = Menu(device, spentLives: 4);
            // The option is found by this text, so it must match the option's name. The second of
            // delay shows the spent lives before they come back.
            device.World.Root.After(1, () => economy.App.DebuggerOptions.Run("RefillLives"));
        };
    }

    /// <summary>
    /// `chest` matters to the chest shows; the other pages leave it at its default.
    /// </summary>
    static void Gift(Device device, RewardAnimationType how, int count, ChestType chest = ChestType.Default)
    {
        // The board comes first, because the gifts are handled by the economy of its level.
        var economy = Draw(device, "433 1133 5533", "633 033 0133", "- 2333 -").Level.Economy;
        var options = new RewardOptions(Feature.None) { ChestSetupConfig = new(chest), FloaterStartPos = new(0, -200) };
        device.World.Root.After(
            0.5f,
            () =>
            {
                // One gift is really given, whatever the count, while the show on the next line
                // gets the first `count` of them. With ten, the player sees ten and is given one.
                economy.RewardHandler.GiveRewards(Gifts[..1]);
                // `how` picks the show from `Shows`; called with the gifts and options, it gives a
                // routine, which does nothing until the root runs it.
                device.World.Root.Run(economy.RewardManager.Shows[how](Gifts[..count], options));
            }
        );
    }
}
