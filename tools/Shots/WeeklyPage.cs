/*
 * Brings a device to a chosen point in a week of missions. Begin starts a game, lets the quest
 * system set up the week and then overwrites the progress of its missions. Open shows the view on
 * top of that, and Claim also presses the buttons in it a second later.
 */
using TessaSort.Engine;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Quests;
using State = TessaSort.Quests.WeeklyQuestMissionState;

namespace TessaSort.Shots;

/// <summary>The weekly missions, as far as a player may be with them.</summary>
static class WeeklyPage
{
    /// <param name="week">Its place in the catalog.</param>
    /// <param name="states">For each mission: how much of it is done in percent, or 101 when its stars are taken.</param>
    /// <param name="seen">How much of that the player has seen.</param>
    public static Game Begin(Device device, int week, int[] states, float seen = 1, bool isFirstRun = false)
    {
        device.Preferences.SetInt("Level", 60);
        device.Preferences.SetInt("DebugServerTimeDisabled", 1);
        var game = new Game(device);
        var quest = game.Quests.WeeklyQuestSystem;
        quest.RemoteConfig.RemoteJsonVariable.SetValue(File.ReadAllText(Assets.PathOf("remote/WeeklyQuestRemoteConfig.json")));
        // Saves the week before, so that MainMenuInit moves on to the wanted one and fills in its
        // missions. The changes below need that data and must come after it.
        quest.UserStateJson.Write(new WeeklyQuestSaveData { Week = week - 1 });
        quest.MainMenuInit();
        quest.UserStateJson.Change<WeeklyQuestSaveData>(run =>
        {
            // Takes 3 days and 50,000 seconds, almost 14 hours, off the time left.
            run.ExpiryTime -= 3 * 86_400 + 50_000;
            run.IsFirstRun = run.IsNewQuest = isFirstRun;
            // Zip stops at the shorter list, so missions without a state stay as they were set up.
            foreach (var (mission, state) in run.WeekUserData.Zip(states))
            {
                mission.CurrentState =
                    state > 100 ? State.Completed
                    : state == 100 ? State.Claim
                    : State.InProgress;
                // Caps 101 at 100. At 64, a mission required 5 times gets 5 * 64 / 100 = 3 in
                // whole numbers; one required once, with a count of 50, gets 32 and no completion.
                int share = Math.Min(state, 100);
                (mission.CollectedCount, mission.TimesCompleted) =
                    mission.TimesRequired > 1
                        ? (0, mission.TimesRequired * share / 100)
                        : (mission.RequiredCount * share / 100, share / 100);
                mission.FillBarProgress = state > 100 ? mission.Progress : (int)(seen * mission.Progress);
            }
            // The list is copied first, because Take changes what is pending while the loop runs.
            foreach (var chest in run.Rewards.RewardsList.Where(run.IsPending).ToList())
                run.Take(WeeklyQuestSaveData.NameOf(chest));
        });
        return game;
    }

    public static WeeklyQuestView Open(Device device, int week, int[] states, float seen = 1, bool isFirstRun = false) =>
        WeeklyQuestView.Create(Begin(device, week, states, seen, isFirstRun).Quests)!;

    /// <summary>The player takes what is finished.</summary>
    public static void Claim(Device device, int week, int[] states)
    {
        Open(device, week, states);
        device.World.Root.After(
            1,
            () =>
            {
                // The buttons are told apart by their width of 420 alone, so a new width there
                // would leave this page without clicks. They are collected before the first click,
                // which may change the tree.
                foreach (
                    var button in device
                        .World.Root.FindAll<Button>()
                        .Where(static button => button is { IsActive: true, Size.X: 420 })
                        .ToList()
                )
                    button.Clicked!();
            }
        );
    }
}
