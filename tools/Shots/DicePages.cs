/*
 * Registers the dice pages, from a first visit to a day on which the cards are used up. Each entry
 * calls Open, OpenFirst or Roll, or opens the invitation itself, and all of them rest on Begin,
 * which builds a game with an active album and local configs. Roll goes through Open, then fixes
 * the next result and schedules the press.
 */
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;

namespace TessaSort.Shots;

/// <summary>The dice of a player who has an album.</summary>
static class DicePages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["dice"] = device => Open(device, cards: 1);
        // With rolls that were given to the player, who throws in the first second.
        pages["dice-throw"] = device => Roll(device, static draw => draw.GetDiceRollResults(RollAndWinDiceRollResultType.TwoSame));
        pages["dice-three"] = device => Roll(device, static draw => draw.GetDiceRollResults(RollAndWinDiceRollResultType.ThreeOfAKind));
        pages["dice-card"] = device => Roll(device, static draw => draw.GetCards());
        // One card is already counted, so the one drawn here is the second, the number from which
        // dice-done starts.
        pages["dice-last"] = device => Roll(device, static draw => draw.GetCards(), cards: 1);
        // No rolls and 10 coins instead of the usual 300 leave the player short of means to throw.
        pages["dice-film"] = device => Open(device, coins: 10);
        pages["dice-done"] = device => Open(device, cards: 2);
        pages["dice-first"] = device => OpenFirst(device);
        pages["dice-tutorial"] = device =>
        {
            OpenFirst(device);
            // The info view has to be closed before the tutorial below can be tapped, hence 1 and
            // 3 seconds. Both lookups expect their view to be there and fail if it isn't.
            device.World.Root.After(1, () => device.World.Root.Find<RollAndWinInfoView>()!.Close());
            device.World.Root.After(3, () => ((ITouchable)device.World.Root.Find<RollAndWinTutorial>()!).Tapped(new()));
        };
        pages["dice-invite"] = device => UIView.Open(() => new RollAndWinInviteView(Begin(device).RollAndWinSystem));
    }

    static RollAndWinContent Begin(Device device)
    {
        // These have to be in place before the Game is constructed, which may read them at its
        // start.
        device.Preferences.SetInt("Level", 120);
        device.Preferences.SetInt("DebugServerTimeDisabled", 1);
        var game = new Game(device);
        var (album, dice) = (game.Collections.CollectionsSystem, game.Collections.RollAndWin);
        album.CollectionConfig.RemoteJsonVariable.SetValue(Document("CollectionConfig"));
        album.CollectionConfig.Data.StartTimeEpoch = ServerTime.NowEpoch - 1000;
        album.SaveUserData(
            new()
            {
                Name = ToyTown.Album.DisplayName,
                State = CollectionEventMacroState.Active,
                PlayCount = 1,
            }
        );
        // Initialize comes after the config, so that the system starts from this document's rules.
        dice.RollAndWinSystem.RemoteConfig.RemoteJsonVariable.SetValue(Document("RollAndWinConfig"));
        dice.RollAndWinSystem.Initialize();
        return dice;
    }

    /// <param name="cards">How many he has won today.</param>
    /// <param name="rolls">How many were given to him.</param>
    static RollAndWinContent Open(Device device, int cards = 0, int rolls = 0, int coins = 300)
    {
        var dice = Begin(device);
        var system = dice.RollAndWinSystem;
        // Change edits the stored user data in place: the card count is replaced, while the start
        // is moved back by 60,000 from whatever Begin left there.
        system.UserDataJson.Change<RollAndWinUserData>(user =>
        {
            user.CardsCollected = cards;
            user.StartTime -= 60_000;
        });
        // Together with MarkFtueShown this skips the introduction that OpenFirst leaves in place.
        system.FirstTime.SetValue(false);
        system.MarkFtueShown();
        system.DiceRollsCount.SetValue(rolls);
        // Spending the whole balance and then giving coins leaves exactly that amount: with coins:
        // 10 the player has 10, whatever he began with. The reward carries no animation, so
        // nothing plays over the view.
        dice.Economy.Coin.Spend(dice.Economy.Coin.Balance, "shot");
        dice.Economy.RewardManager.GiveReward(
            new(Feature.None, new IAPReward(coins, RewardTypes.Coins)) { AnimationType = RewardAnimationType.None }
        );
        UIView.Open(() => new RollAndWinView(dice));
        return dice;
    }

    static void OpenFirst(Device device)
    {
        var dice = Begin(device);
        UIView.Open(() => new RollAndWinView(dice));
    }

    /// <summary>He throws in the third second, when the menu below has nothing more to show.</summary>
    static void Roll(Device device, Func<RollAndWinDraw, RollAndWinDiceRollResult> result, int cards = 0)
    {
        // Three rolls are given, so the throw doesn't hang on the coins. Next holds a function
        // that gets the draw and picks the result, which keeps the picture the same on every run.
        Open(device, cards, rolls: 3).RollAndWinSystem.Next = result;
        device.World.Root.After(
            3,
            () =>
                device
                    .World.Root.Find<RollAndWinView>()!
                    .FindAll<Button>()
                    .First(static button => button is { IsActive: true, Size.X: 700 })
                    .Clicked!()
        );
    }
}
