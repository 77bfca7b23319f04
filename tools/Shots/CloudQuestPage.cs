using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.Events;

namespace TessaSort.Shots;

/// <summary>The quest over the clouds, a second after the game has opened its curtain.</summary>
static class CloudQuestPage
{
    static readonly int[] Left = [100, 75, 56, 42, 32, 24, 18, 13];

    /// <param name="wins">How many levels the player has won.</param>
    /// <param name="seen">How many of them he has seen, or -1 if he has just joined.</param>
    /// <param name="open">Another view than the one that opens by itself.</param>
    public static void Show(
        Device device,
        int wins,
        int seen,
        CloudQuestEventMacroState state = CloudQuestEventMacroState.Active,
        Func<CloudQuestEventSystem, UIView?>? open = null,
        bool isNew = false,
        int left = 6100
    )
    {
        string rules = File.ReadAllText(Assets.PathOf("remote/CloudQuestEventRemoteConfig.json"));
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
