using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Storage;
using TessaSort.Events;
using TessaSort.LiveOps;

namespace TessaSort.Shots;

/// <summary>The quest over the clouds, a second after the game has opened its curtain.</summary>
static class CloudQuestPages
{
    static readonly int[] Left = [100, 75, 56, 42, 32, 24, 18, 13];

    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        pages["quest"] = device => Show(device, wins: 3, seen: 3);
        pages["quest-invite"] = device => Show(device, 0, -1, open: static quest => new GameEventInviteView(quest));
        // The players gather, and who is new is shown round.
        pages["quest-begins"] = device => Show(device, wins: 0, seen: -1, isNew: true);
        // He taps his way through what he is told.
        pages["quest-tour"] = device =>
        {
            Show(device, wins: 0, seen: -1, isNew: true);
            foreach (int second in new[] { 7, 8, 9 })
                device.World.Root.After(second, () => device.Tap());
        };
        pages["quest-late"] = device => Show(device, 5, 5, left: -5);
        // It is over in the sixth second.
        pages["quest-ends"] = device => Show(device, 5, 5, left: 6);
        pages["quest-jump"] = device => Show(device, wins: 3, seen: 2);
        pages["quest-fall"] = device => Show(device, 3, 3, CloudQuestEventMacroState.Fail);
        pages["quest-won"] = device => Show(device, wins: 7, seen: 6);
        pages["quest-share"] = device => Show(device, 7, 7, open: static quest => new CloudQuestEventRewardView(quest));
        // The player takes his share in the third second.
        pages["quest-paid"] = device =>
        {
            Show(device, wins: 7, seen: 7);
            device.World.Root.After(
                3,
                () =>
                    device
                        .World.Root.Find<CloudQuestEventRewardView>()!
                        .FindAll<Button>()
                        .First(static button => button.Text == "Collect")
                        .Clicked!()
            );
        };
        // The player has fallen, and may join again a second later.
        pages["quest-rested"] = device =>
        {
            Show(device, 0, 0, CloudQuestEventMacroState.Cooldown, static quest => new CloudQuestEventCooldownView(quest), left: 2);
        };
        pages["quest-menu"] = device =>
        {
            Show(device, wins: 3, seen: 3, open: static _ => null);
            foreach (int second in new[] { 7, 9, 11 })
                device.World.Root.After(second, device.World.Root.CloseAll);
        };
        pages["quest-info"] = device => Show(device, 3, 3, open: static quest => new CloudQuestEventInfoView(quest));
        pages["quest-rests"] = device =>
            Show(device, 0, 0, CloudQuestEventMacroState.Cooldown, static quest => new CloudQuestEventCooldownView(quest));
    }

    /// <param name="wins">How many levels the player has won.</param>
    /// <param name="seen">How many of them he has seen, or -1 if he has just joined.</param>
    /// <param name="open">Another view than the one that opens by itself.</param>
    static void Show(
        Device device,
        int wins,
        int seen,
        CloudQuestEventMacroState state = CloudQuestEventMacroState.Active,
        Func<CloudQuestEventSystem, UIView?>? open = null,
        bool isNew = false,
        int left = 6100
    )
    {
        string rules = Document("CloudQuestEventRemoteConfig");
        int now = (int)device.World.Clock.Calendar.ToUnixTimeSeconds();
        device.Preferences.SetInt("Level", 44);
        // The wheel does not open by itself yet.
        device.Preferences.SetInt("NextSpinUnlock", 132);
        device.Preferences.SetInt("CloudQuestEventFtueShown", isNew ? 0 : 1);
        device.Preferences.SetText("CloudQuestEventRemoteConfig", rules);
        device.Preferences.SetText(
            "CloudQuestEvent",
            Json.Write(
                new CloudQuestRecord
                {
                    Run = now,
                    State = wins < CloudQuestEventSystem.MaxLevelsToComplete ? state : CloudQuestEventMacroState.Complete,
                    StateEndTime = now + left,
                    StreakCount = wins,
                    UserCount = Left[wins],
                    LastSeenStreakCount = seen,
                    LastSeenUserCount = Left[Math.Max(0, seen)],
                    Entities = [.. Enumerable.Range(1, 10).Select(static face => new CloudQuestEventEntityData(face, 0))],
                    Owed = wins < CloudQuestEventSystem.MaxLevelsToComplete ? [] : new() { ["prize"] = 100 },
                    Rules = Json.Read<CloudQuestEventRemoteData>(rules),
                }
            )
        );
        var quest = new Game(device).Events.CloudQuest;
        device.World.Root.After(1, () => UIView.Open(() => open is null ? new CloudQuestEventView(quest) : open(quest)));
    }
}
