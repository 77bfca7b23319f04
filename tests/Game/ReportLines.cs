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

    /// <summary>What one of the services has heard, in its order.</summary>
    public static List<JsonElement> ReportsTo(this Player player, string service) =>
        [
            .. player
                .ReadReports()
                .Select(line => JsonDocument.Parse(line).RootElement)
                .Where(report => report.GetProperty("to").GetString() == service),
        ];
}
