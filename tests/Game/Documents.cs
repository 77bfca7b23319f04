using TessaSort.Engine;

namespace TessaSort.Tests;

/// <summary>What a game under test hears from afar, in the place of what it ships with.</summary>
static class Documents
{
    // What they describe opens by itself in the main menu.
    static readonly string[] Openers =
    [
        "CollectionConfig",
        "DailyRewardsRemoteConfig",
        "DailyRewardSubscriptionRemoteConfig",
        "GameEventsConfig",
        "GameLoginViewConfig",
        "GameOffersConfig",
        "LeaguesConfig",
        "SpinWheelRemoteConfig",
        "WeeklyQuestRemoteConfig",
        "WelcomeBackRewardRemoteConfig",
    ];

    public static void Give(Device device, string name, string text)
    {
        string folder = Path.Combine(device.DataFolder, "remote");
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, $"{name}.json"), text);
    }

    /// <summary>One event can come on every day, and no other comes.</summary>
    public static void Schedule(Device device, string type) =>
        Give(
            device,
            "GameEventsConfig",
            $$"""{"GameEvents": [{"Type": "{{type}}", "StartDay": 1, "EndDay": 31, "IsLeftSideItem": true, "CanShowAsLocked": true}]}"""
        );

    /// <summary>Nothing opens by itself but what the test is about.</summary>
    public static void Silence(Device device, string except = "")
    {
        foreach (string name in Openers)
            if (name != except)
                Give(device, name, "{}");
        if (except != "GameEventsConfig")
            Give(
                device,
                "GameEventsConfig",
                """{"GameEvents": [{"Type": "DailyReward", "StartDay": 1, "EndDay": 31, "CanShowAsLocked": true}]}"""
            );
        // The player builds when he likes, and the menu does not wait for it.
        if (except != "MetaFlowConfig")
            Give(device, "MetaFlowConfig", """{"IsOptionalMetaFlowEnabled": true}""");
    }
}
