using TessaSort.App;

namespace TessaSort.Shots;

/// <summary>The calendar of events, as a page needs it.</summary>
static class Schedule
{
    /// <summary>There is one event, on every day.</summary>
    public static void Only(Device device, GameEventType type)
    {
        string folder = Directory.CreateDirectory(Path.Combine(device.DataFolder, "remote")).FullName;
        File.WriteAllText(
            Path.Combine(folder, "GameEventsConfig.json"),
            $$"""{ "GameEvents": [{ "Type": "{{type}}", "StartDay": 1, "EndDay": 31, "IsLeftSideItem": true }] }"""
        );
    }
}
