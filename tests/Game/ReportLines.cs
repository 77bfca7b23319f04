using System.Text.Json;
using TessaSort.Engine.Play;

namespace TessaSort.Tests;

static class ReportLines
{
    /// <summary>Everything that was told of the game so far, one line each.</summary>
    public static string[] ReadReports(this Player player)
    {
        string path = Path.Combine(player.Device.DataFolder, "reports.jsonl");
        return File.Exists(path) ? File.ReadAllLines(path) : [];
    }

    /// <summary>Who was told what, as in "publisher level_step level_pause".</summary>
    public static string TitleOf(string line)
    {
        var report = JsonDocument.Parse(line).RootElement;
        string title = $"{report.GetProperty("to")} {report.GetProperty("event")}";
        return report.TryGetProperty("additionalData", out var data) && data.TryGetProperty("level_step_state", out var state)
            ? $"{title} {state}"
            : title;
    }

    /// <summary>What one of the services has heard, in its order.</summary>
    public static List<JsonElement> ReportsTo(this Player player, string service) =>
        [
            .. player
                .ReadReports()
                .Select(line => JsonDocument.Parse(line).RootElement)
                .Where(report => report.GetProperty("to").GetString() == service),
        ];
}
