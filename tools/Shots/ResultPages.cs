/*
 * Registers the pages for a level that is won, lost, paused or left. A page is an action kept
 * under its name, and nothing is built until it is called with a device. Many hand `Over` a
 * function that makes a view from the level; the won ones list their gains to `WonWith`. Where
 * something has to happen while the page is shown, it is scheduled with `After`, in seconds from
 * the start.
 */
using TessaSort.Ads;
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Economy;
using TessaSort.Level;
using TessaSort.Mechanics;
using TessaSort.Offers;
using TessaSort.Screens;

namespace TessaSort.Shots;

/// <summary>How a level ends, or pauses.</summary>
static class ResultPages
{
    /// <summary>
    /// Names are set, not added, so a name that is already in the dictionary is replaced without an
    /// error.
    /// </summary>
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        // Won after a second: the board spins, with all that stands on it.
        pages["level-won"] = device =>
        {
            // Five strings of five pieces, parted by blanks. Pieces that belong together carry the
            // same id, as the two cupboards and the candy with its machine do; change such ids in
            // pairs.
            string[] board =
            [
                "Safe40 Drill2 CupboardPrimary3{'CupboardId':1} CupboardSecondary3{'CupboardId':1} PopcornMaker20",
                "GemBox3 Grass2:0112 Jelly3{'Segments':3} SoilBomb3 Pearl",
                "Cost60 CandyMachine{'Id':1} Candy2{'Id':1} HoneyTrap1:33 LockHighRise50",
                "CarParking2 TeslaTower2 Doll3 FridgeCan3 Rabbit2{'ID':1}",
                "Honey3 Camera SnakeTail2/1 SnakeBody2/1 Toaster1",
            ];
            // The goal is the same 100 that is scored a second later, so that one call wins the
            // level. Raise one and the other must follow.
            var page = Play(device, DrawnLevel.Of(board, goals: ["AnyColor 100"]));
            page.After(1, () => page.Loop.AddScore(100));
        };
        pages["pause"] = device => Over(device, level => new InGameSettings(level, Nobody.Instance));
        pages["won"] = device => WonWith(device);
        // A won level fills the piggy bank, and after four seconds a film has filled it again.
        pages["won-piggy"] = device =>
        {
            // The picture shows the state after the gain: 45 + 15 of 600 is the 0.1 given to
            // `PiggyPictures.Of`. Change these numbers together.
            WonWith(
                device,
                new LevelGain(PiggyPictures.Of(0.1f), 15)
                {
                    Before = 45,
                    Room = 600,
                    More = 15,
                }
            );
            // Calls the button's reward directly, so no film has to play. The button must be there
            // after these four seconds, or the call fails on null.
            device.World.Root.After(4, () => device.World.Root.Find<RVButton>()!.Reward.Callback!());
        };
        // A gain of nothing, with the bank at 600 of 600 and therefore drawn full.
        pages["won-piggy-full"] = device => WonWith(device, new LevelGain(PiggyPictures.Of(1), 0) { Before = 600, Room = 600 });
        // More has come than there is room for.
        pages["won-much"] = device =>
            WonWith(
                device,
                new(CandyMachineCandy.Icon, 3),
                new(RewardTypes.DiceRoll.Icon, 1),
                new(PiggyPictures.Of(1), 15) { Before = 585, Room = 600 },
                new(RewardTypes.GoldPass.Icon, 2)
            );
        pages["full"] = device => Over(device, level => new LevelReviveView(Nobody.Instance, level, FailReason.out_of_space));
        // Propellers come for two stacks after second 1.
        pages["play-on"] = device =>
        {
            // The board is seen for a second before it is revived, for the same reason for which
            // the "full" page offers it.
            var page = Draw(device, "433 1133 5533", "633 0333 0133 44", "5 2333 44 11155");
            page.After(1, () => page.Loop.Revive(FailReason.out_of_space));
        };
        // `Hard` runs before the view's constructor, so the view finds the level already marked as
        // hard.
        pages["full-hard"] = device => Over(device, level => new LevelReviveView(Nobody.Instance, Hard(level), FailReason.out_of_space));
        pages["lost-hard"] = device => Over(device, level => new LevelFailView(Nobody.Instance, Hard(level)));
        pages["lost"] = device => Over(device, level => new LevelFailView(Nobody.Instance, level));
        // This page and the next show the same view; only the reason for closing differs.
        pages["restart"] = device => Over(device, level => new GameResetView(Nobody.Instance, level, ViewCloseReason.Reset));
        pages["leave"] = device => Over(device, level => new GameResetView(Nobody.Instance, level, ViewCloseReason.Abandon));
        pages["leave-events"] = device =>
            Over(
                device,
                level =>
                {
                    IAPRewardType[] toys =
                    [
                        RewardTypes.DiceRoll,
                        RewardTypes.Hammer,
                        RewardTypes.GoldPass,
                        RewardTypes.Shuffle,
                        RewardTypes.Coins,
                    ];
                    // The amounts run from x2 for the first toy to x6 for the fifth. Both lambdas
                    // keep the toy and number of their own round, even when called later. The list
                    // is filled before the view is made, so that it can find the entries.
                    foreach (var (i, toy) in toys.Index())
                        level.EventsWithFailPenalty.Add(new(() => toy.Icon, () => $"x{i + 2}"));
                    return new GameResetView(Nobody.Instance, level, ViewCloseReason.Abandon);
                }
            );
        // The level isn't needed here, and confirming does nothing, so the page stays as it is.
        pages["leave-game"] = device => Over(device, _ => new GameQuitPopUp(() => { }, hasBoard: true));
    }

    /// <summary>
    /// Changes the level's board config and returns the same level, so that it can stand inside a
    /// constructor's arguments.
    /// </summary>
    static LevelContent Hard(LevelContent level)
    {
        var config = level.Board.HardLevelTagConfig;
        // Puts the player's current level on the list of hard ones: on level 12 it ends in
        // "HardLevels":[12]. With two dollar signs, single braces are JSON and double ones insert
        // a value.
        config.RemoteJsonVariable.SetValue($$"""{"IsEnabled":true,"IsFeatureEnabled":true,"HardLevels":[{{level.App.Level.Value}}]}""");
        return level;
    }
}
