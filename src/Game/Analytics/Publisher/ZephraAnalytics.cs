using TessaSort.Services;

namespace TessaSort.Analytics;

/// <summary>The reports of the publisher, which say the most. Each also carries what is known of the player at any time.</summary>
public sealed class ZephraAnalytics(IReports reports)
{
    const string Service = "publisher";

    readonly OrderedDictionary<string, object?> _global = [];

    public void SetPlayerLevel(int playerLevel) => _global["userLevel"] = playerLevel;

    public void LevelStart(
        int levelNum,
        int attemptNum,
        int score,
        string missionType,
        string missionName,
        JsonText? additionalData,
        bool isTutorial
    ) =>
        Send(
            "level_start",
            new()
            {
                ["levelNum"] = levelNum,
                ["attemptNum"] = attemptNum,
                ["score"] = score,
                ["missionType"] = missionType,
                ["missionName"] = missionName,
                ["isTutorial"] = isTutorial,
                ["additionalData"] = additionalData,
            }
        );

    void Send(string what, OrderedDictionary<string, object?> values) => reports.Send(new(Service, what, [.. _global, .. values]));
}
