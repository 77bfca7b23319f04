/*
 * Holds the server's JSON reply, from which ServerTimeSystem.Accept takes the time once the status
 * is "success".
 */
using System.Globalization;
using System.Text.Json.Serialization;

namespace TessaSort.App;

/// <summary>What the server answers when asked for the time.</summary>
public sealed class ServerTimeObject
{
    [JsonPropertyName("status")]
    public string? Status;

    [JsonPropertyName("timestamp")]
    public string? Timestamp;

    /// <summary>
    /// Null or differently formed text fails the parse, and both bounds are exclusive: 1970-01-01
    /// 00:00:00 is refused.
    /// </summary>
    public bool IsTimeStampValid(out DateTime time) =>
        DateTime.TryParseExact(Timestamp?.Trim(), "yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out time)
        && time > DateTime.UnixEpoch
        && time < DateTimeUtils.Latest;
}
