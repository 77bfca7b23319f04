/*
 * Brings a device into the state of a player with an active album and opens the dice on it. Begin
 * writes the preferences, builds the game and feeds it its configs; OpenFirst shows the view on
 * that state as it is. Open also moves the player past the first-time steps and sets cards, rolls
 * and coins, and Roll builds on Open with a chosen result and a press.
 */
using TessaSort.App;
using TessaSort.Collections;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Shots;

/// <summary>The dice of a player who has an album.</summary>
static class DicePage
{
    public static RollAndWinContent Begin(Device device)
    {
        // Preferences are written before the Game is constructed, so that whatever it reads at its
        // start finds them.
        device.Preferences.SetInt("Level", 120);
        device.Preferences.SetInt("DebugServerTimeDisabled", 1);
        var game = new Game(device);
        var (album, dice) = (game.Collections.CollectionsSystem, game.Collections.RollAndWin);
        album.CollectionConfig.RemoteJsonVariable.SetValue(File.ReadAllText(Assets.PathOf("remote/CollectionConfig.json")));
        // A start before the present server time makes the album one that has already begun.
        album.CollectionConfig.Data.StartTimeEpoch = ServerTime.NowEpoch - 1000;
        album.SaveUserData(
            new()
            {
                Name = ToyTown.Album.DisplayName,
                State = CollectionEventMacroState.Active,
                PlayCount = 1,
            }
        );
        dice.RollAndWinSystem.RemoteConfig.RemoteJsonVariable.SetValue(File.ReadAllText(Assets.PathOf("remote/RollAndWinConfig.json")));
        dice.RollAndWinSystem.Initialize();
        return dice;
    }

    /// <param name="cards">How many he has won today.</param>
    /// <param name="rolls">How many were given to him.</param>
    public static RollAndWinContent Open(Device device, int cards = 0, int rolls = 0, int coins = 300)
    {
        var dice = Begin(device);
        var system = dice.RollAndWinSystem;
        system.UserDataJson.Change<RollAndWinUserData>(user =>
        {
            user.CardsCollected = cards;
            user.StartTime -= 60_000;
        });
        system.FirstTime.SetValue(false);
        system.MarkFtueShown();
        system.DiceRollsCount.SetValue(rolls);
        // Emptying the purse first makes the final balance exactly the coins asked for, whatever
        // the player started with.
        dice.Economy.Coin.Spend(dice.Economy.Coin.Balance, "shot");
        dice.Economy.RewardManager.GiveReward(
            new(Feature.None, new IAPReward(coins, RewardTypes.Coins)) { AnimationType = RewardAnimationType.None }
        );
        UIView.Open(() => new RollAndWinView(dice));
        return dice;
    }

    public static void OpenFirst(Device device)
    {
        var dice = Begin(device);
        UIView.Open(() => new RollAndWinView(dice));
    }

    /// <summary>He throws in the third second, when the menu below has nothing more to show.</summary>
    public static void Roll(Device device, Func<RollAndWinDraw, RollAndWinDiceRollResult> result, int cards = 0)
    {
        // The result is set right after opening, well before the press at 3 seconds that uses it.
        // The button is found by being active and 700 wide, so a change of that width makes First
        // throw.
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
