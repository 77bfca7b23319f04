using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Quests;
using State = TessaSort.Quests.WeeklyQuestMissionState;

namespace TessaSort.Shots;

/// <summary>The weekly missions, as far as a player may be with them.</summary>
static class WeeklyPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["weekly"] = device => Open(device, 2, [101, 101, 100, 64, 20, 0]);
        pages["weekly-new"] = device => Open(device, 0, [0, 0, 0, 0, 0, 0], isFirstRun: true);
        // The first time, with something to take.
        pages["weekly-first"] = device => Open(device, 0, [100, 40, 0, 20, 0, 6], isFirstRun: true);
        // What the last levels have brought is seen one after the other.
        pages["weekly-news"] = device => Open(device, 1, [100, 60, 80, 60, 34, 10], seen: 0.3f);
        // In the first second the player takes the stars of two missions, which open a chest.
        pages["weekly-claim"] = device => Claim(device, 4, [101, 100, 100, 64, 20, 0]);
        // He asks what is in the last one.
        pages["weekly-chest"] = device =>
        {
            Open(device, 2, [101, 101, 100, 64, 20, 0]);
            device.World.Root.After(1, () => device.World.Root.FindAll<WeeklyQuestChest>().Last().Tapped!());
        };
        // He has no hammer yet.
        pages["weekly-locked"] = device =>
        {
            var game = Begin(device, 2, [30, 0, 80, 60, 0, 10]);
            game.App.Level.SetValue(2);
            WeeklyQuestView.Create(game.Quests);
            device.World.Root.After(1, () => device.World.Root.FindAll<WeeklyQuestMissionCard>().First(card => card.IsLocked).Pressed!());
        };
        // He takes the last one.
        pages["weekly-last"] = device => Claim(device, 3, [101, 101, 101, 100, 101, 101]);
        pages["weekly-done"] = device => Open(device, 3, [101, 101, 101, 101, 101, 101]);
        // With the button in the menu, and a mission below the goals of the next level.
        pages["opening-weekly"] = device =>
        {
            Begin(device, 1, [100, 60, 80, 60, 34, 10]);
            device.World.Root.After(7, device.World.Root.CloseAll);
        };
        pages["opening-level-weekly"] = device => Enter(device, Begin(device, 1, [101, 60, 80, 60, 34, 10]));
        pages["weekly-info"] = device =>
        {
            Open(device, 5, [101, 0, 30, 64, 20, 0]);
            UIView.Open(static () => new WeeklyQuestInfoView());
        };
    }

    /// <param name="week">Its place in the catalog.</param>
    /// <param name="states">For each mission: how much of it is done in percent, or 101 when its stars are taken.</param>
    /// <param name="seen">How much of that the player has seen.</param>
    static Game Begin(Device device, int week, int[] states, float seen = 1, bool isFirstRun = false)
    {
        device.Preferences.SetInt("Level", 60);
        device.Preferences.SetInt("DebugServerTimeDisabled", 1);
        var game = new Game(device);
        var quest = game.Quests.WeeklyQuestSystem;
        quest.RemoteConfig.RemoteJsonVariable.SetValue(Document("WeeklyQuestRemoteConfig"));
        quest.UserStateJson.Write(new WeeklyQuestSaveData { Week = week - 1 });
        quest.MainMenuInit();
        quest.UserStateJson.Change<WeeklyQuestSaveData>(run =>
        {
            run.ExpiryTime -= 3 * 86_400 + 50_000;
            run.IsFirstRun = run.IsNewQuest = isFirstRun;
            foreach (var (mission, state) in run.WeekUserData.Zip(states))
            {
                mission.CurrentState =
                    state > 100 ? State.Completed
                    : state == 100 ? State.Claim
                    : State.InProgress;
                int share = Math.Min(state, 100);
                (mission.CollectedCount, mission.TimesCompleted) =
                    mission.TimesRequired > 1
                        ? (0, mission.TimesRequired * share / 100)
                        : (mission.RequiredCount * share / 100, share / 100);
                mission.FillBarProgress = state > 100 ? mission.Progress : (int)(seen * mission.Progress);
            }
            foreach (var chest in run.Rewards.RewardsList.Where(run.IsPending).ToList())
                run.Take(WeeklyQuestSaveData.NameOf(chest));
        });
        return game;
    }

    static WeeklyQuestView Open(Device device, int week, int[] states, float seen = 1, bool isFirstRun = false) =>
        WeeklyQuestView.Create(Begin(device, week, states, seen, isFirstRun).Quests)!;

    /// <summary>The player takes what is finished.</summary>
    static void Claim(Device device, int week, int[] states)
    {
        Open(device, week, states);
        device.World.Root.After(
            1,
            () =>
            {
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
