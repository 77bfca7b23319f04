/*
 * Registers pages for views that events share. The invite and end views get a BellEvent whose
 * saved progress OfBell writes into the preferences before it makes the game and the event, so
 * that they start from it; the conversion view needs no event and opens over the menu.
 */
using TessaSort.App;
using TessaSort.LiveOps;
using TessaSort.Mechanics;
using TessaSort.Tests.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Shots;

/// <summary>What all events have, shown with the smallest one there can be.</summary>
static class EventPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["event-invite"] = device => OfBell(device, bell => new GameEventInviteView(bell));
        pages["event-over"] = device => OfBell(device, bell => new GameEventEndView(bell));
        pages["event-rest"] = device =>
        {
            Menu(device);
            UIView.Open(() =>
                new GameEventFinalRewardConversionView(40, CandyMachineCandy.Icon, MultiGoalsCandyTitle, LevelCompleteAffirmation)
            );
        };
    }

    // The smallest event there can be, after nine rings of the bell.
    static void OfBell(Device device, Func<IGameEvent, UIView> view)
    {
        const string rules = """
            {"Rewards": {
              "3": {"RewardsList": [{"Type": 0, "Amount": 500}]}, "6": {"RewardsList": [{"Type": 3, "Amount": 2}]},
              "9": {"RewardsList": [{"Type": 4, "Amount": 3600}]}, "15": {"RewardsList": [{"Type": 0, "Amount": 1000}, {"Type": 2, "Amount": 1}]}
            }}
            """;
        // Nine rings meet the steps at 3, 6 and 9 of the rules and leave 15 ahead; 3 and 6 are
        // listed as owed, with the same rewards as there.
        string owed = """{"3": {"RewardsList": [{"Type": 0, "Amount": 500}]}, "6": {"RewardsList": [{"Type": 3, "Amount": 2}]}}""";
        int end = (int)device.World.Clock.Calendar.AddHours(60).ToUnixTimeSeconds();
        device.Preferences.SetText(
            "BellEvent",
            $$"""{"Run": 1, "StateId": 4, "Rings": 9, "ExpirationTime": {{end}}, "Owed": {{owed}}, "Rules": {{rules}}}"""
        );
        var game = Later(device);
        var bell = new BellEvent(game.LiveOps.LiveOpsSystem, game.Economy);
        // Whatever has opened by second 7 is closed first, so the view opens 0.4 seconds later
        // without it.
        device.World.Root.After(7, device.World.Root.CloseAll);
        device.World.Root.After(7.4f, () => UIView.Open(() => view(bell)));
    }
}
