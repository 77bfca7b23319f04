/*
 * Registers pages for the race event in its stages, from the invitation to the chest. Play writes
 * the whole race into the device's preferences as JSON and only then starts a game, which takes up
 * the race from there. Show calls Play and opens a view one second later. The arrays for scores,
 * seen scores and places run in parallel: entry 0 is the player and entries 1 to 4 are his rivals.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Events;
using TessaSort.Level;

namespace TessaSort.Shots;

/// <summary>The race, as the player finds it.</summary>
static class RacePages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["race"] = device => Show(device, [6, 7, 8, 3, 5], [4, 6, 5, 3, 2]);
        pages["race-start"] = device =>
            Show(device, [0, 0, 0, 0, 0], [0, 0, 0, 0, 0], open: static race => new RaceEventView(race, hasJustJoined: true));
        // A place of 0 means not finished. Here the player has reached 10 and come first, while
        // his rivals still drive.
        pages["race-first"] = device => Show(device, [10, 7, 8, 3, 5], [9, 6, 8, 3, 5], [1, 0, 0, 0, 0]);
        pages["race-third"] = device => Show(device, [10, 10, 10, 3, 5], [8, 9, 8, 3, 5], [3, 1, 2, 0, 0]);
        pages["race-lost"] = device => Show(device, [6, 10, 10, 3, 5], [5, 8, 8, 3, 5], [0, 1, 2, 0, 0], isOver: true);
        // The player takes his chest in the seventh second.
        pages["race-chest"] = device =>
        {
            Show(device, [10, 7, 8, 3, 5], [9, 6, 8, 3, 5], [1, 0, 0, 0, 0]);
            // Show opens the view after one second, so at six it has been up for five. The last
            // button found then is clicked through its handler.
            device.World.Root.After(6, () => device.World.Root.Find<RaceEventView>()!.FindAll<Button>().Last().Clicked!());
        };
        pages["race-invite"] = device => Show(device, [0, 0, 0, 0, 0], [0, 0, 0, 0, 0], open: static race => new RaceEventInviteView(race));
        pages["race-info"] = device => Show(device, [0, 0, 0, 0, 0], [0, 0, 0, 0, 0], open: static race => new RaceEventInfoView(race));
        pages["race-won"] = device =>
            Over(
                device,
                level => new LevelCompleteView(Nobody.Instance, level, 120, [.. level.CollectGains(120), Gain(before: 5, count: 2)])
            );
        pages["race-menu"] = device =>
        {
            // Scores and seen scores are equal, so no progress is left to be shown.
            Play(device, [6, 7, 8, 3, 5], [6, 7, 8, 3, 5]);
            // Closes whatever is open at 5, 7, 9, 11 and 13 seconds, so that views which come up
            // one after another are cleared away in turn.
            for (int second = 5; second <= 13; second += 2)
                device.World.Root.After(second, device.World.Root.CloseAll);
        };
    }

    /// <summary>Opens something in a game in which he drives.</summary>
    /// <param name="scores">How far he is, and how far his rivals are.</param>
    /// <param name="seen">How far he has seen them.</param>
    static void Show(
        Device device,
        int[] scores,
        int[] seen,
        int[]? places = null,
        bool isOver = false,
        Func<RaceEventSystem, UIView?>? open = null
    )
    {
        // The game is made at once, and only the view waits. Without a function of its own, a page
        // gets the race view of somebody who joined earlier.
        var game = Play(device, scores, seen, places, isOver);
        // Not before the game has opened its curtain.
        device.World.Root.After(
            1,
            () => UIView.Open(() => open is null ? new RaceEventView(game.Events.Race, hasJustJoined: false) : open(game.Events.Race))
        );
    }

    /// <summary>A won level, of ten.</summary>
    static LevelGain Gain(int before, int count) => new(Karts.Icon, count) { Before = before, Room = 10 };

    static Game Play(Device device, int[] scores, int[] seen, int[]? places = null, bool isOver = false)
    {
        places ??= [0, 0, 0, 0, 0];
        var now = device.World.Clock.Calendar;
        // Of the 14,400 seconds written below, 3,300 have passed, which leaves 11,100, or 3 hours
        // and 5 minutes. The duration stands there twice, once added to the start and once as the
        // race's time, and both must change together.
        long start = now.AddMinutes(-55).ToUnixTimeSeconds();
        device.Preferences.SetInt("Level", 120);
        device.Preferences.SetInt("NextSpinUnlock", 132);
        Schedule.Only(device, GameEventType.Race);
        device.Preferences.SetInt("RaceEventInfoPopupShown", 1);
        string rules = Document("RaceEventConfig");
        device.Preferences.SetText("RaceEventConfig", rules);
        (string Name, int Face)[] rivals = [("Ayesha", 6), ("Marek", 4), ("Yuna", 1), ("Larissa", 2)];
        // Rival i takes entry i + 1, so the arrays need five entries; a shorter one throws.
        string bots = string.Join(
            ", ",
            rivals.Select(
                (rival, i) =>
                    $$"""
                        { "UserName": "{{rival.Name}}", "AvatarId": {{rival.Face}}, "Score": {{scores[i + 1]}}, "LastShownScore": {{seen[
                            i + 1
                        ]}},
                          "FinishedIndex": {{places[i + 1]}}, "LevelsInRace": 10, "TargetScore": {{scores[i + 1]}} }
                        """
            )
        );
        const string rewards = """
            [
              { "Position": 0, "Rewards": [{ "Reward": { "Type": "Replace", "Amount": 1 } }] },
              { "Position": 1, "Rewards": [{ "Reward": { "Type": "IAPRewardType_ThreeCardsPack", "Amount": 1 } }, { "Reward": { "Type": "InfiniteLives", "Amount": 900 } }] },
              { "Position": 2, "Rewards": [{ "Reward": { "Type": "InfiniteLives", "Amount": 900 } }, { "Reward": { "Type": "Coins", "Amount": 5 } }] }
            ]
            """;
        // Order matters: a race that is over gets 4 even if the player has reached 10. Otherwise a
        // score of 10 gives 3, and anything less gives 2.
        int state =
            isOver ? 4
            : scores[0] >= 10 ? 3
            : 2;
        // A chest is owed only to a player with a place: place 3 gives a chest of 3, and place 0
        // an empty object. The bots' FinishedIndex is the highest place given, the player's
        // included, so 3, 1, 2, 0, 0 makes 3.
        device.Preferences.SetText(
            "RaceEvent",
            $$"""
            {
              "Run": {{now.UtcDateTime.EndOfDay().ToEpoch()}}, "Progress": 3, "State": {{state}}, "StartTimeEpoch": {{start}}, "EndTimeEpoch": {{start
                + 14400}},
              "Race": { "Time": 14400, "LevelsToComplete": 10 }, "CurrentRaceRewardData": {{rewards}}, "Score": {{scores[0]}},
              "LastShownScore": {{seen[0]}}, "FinishRank": {{places[0]}}, "Owed": {{(places[0] > 0 ? $$"""{ "chest": {{places[0]}} }""" : "{}")}}, "NitrosAvailable": 2, "NitrosUsed": 1,
              "Bots": { "FinishedIndex": {{places.Max()}}, "GhostIndex": 9, "BotDetails": [{{bots}}] }
            }
            """
        );
        // Comes last, since the preferences must be complete when the game is constructed.
        return new(device);
    }
}
