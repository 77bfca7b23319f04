/*
 * Puts a service's raw values into words for a designer, and what cannot be read is mostly shown
 * as it came, so that odd data does not throw.
 */
using System.Globalization;
using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>What the service says in numbers and dates, in words.</summary>
static class RequestWords
{
    public static string CellStateToString(string cellStateIntValue) =>
        $"Types: {string.Join(' ', cellStateIntValue.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(NameOf))}";

    /// <summary>One odd date says so, and hides nothing else.</summary>
    /// <param name="updatedAt">As in "Thu, 24 Dec 2026 07:35:00 GMT".</param>
    public static string GetTimeAgo(string updatedAt, DateTime now)
    {
        // The parse keeps the GMT clock time and does not convert it, so now has to be in UTC as
        // well.
        if (!DateTime.TryParseExact(updatedAt, "R", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time))
            return updatedAt.Length > 0 ? updatedAt : "?";
        var ago = now - time;
        // The first arm that fits wins and the casts cut off fractions: 119 minutes give "1 hour
        // ago", 47 hours "1 day ago". A time still to come is negative and gives "Just now".
        return ago switch
        {
            { TotalSeconds: < 60 } => "Just now",
            { TotalMinutes: < 2 } => "1 minute ago",
            { TotalMinutes: < 60 } => $"{(int)ago.TotalMinutes} minutes ago",
            { TotalHours: < 2 } => "1 hour ago",
            { TotalHours: < 24 } => $"{(int)ago.TotalHours} hours ago",
            { TotalDays: < 2 } => "1 day ago",
            _ => $"{(int)ago.TotalDays} days ago",
        };
    }

    static string NameOf(string type) =>
        int.TryParse(type, CultureInfo.InvariantCulture, out int state) && Enum.IsDefined((CellState)state)
            ? EditorNames.Of((CellState)state)
            : type;
}
