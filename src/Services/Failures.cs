using System.Text.Json;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>Which services fail at the moment, and how.</summary>
public sealed class Failures
{
    public Failure RemoteSettings;
    public Failure Server;
    public Failure Geolocation;
    public Failure Attribution;
    public Failure Reports;
    public Failure Cloud;
    public Failure Push;
    public Failure Advertisements;
    public Failure Payments;
    public Failure SignIn;
    public Failure Achievements;

    /// <summary>Any but none: letters do not arrive.</summary>
    public Failure Support;

    /// <summary>What does not come with the game, such as most worlds.</summary>
    public Failure Content;

    /// <summary>Any but none: the player's system keeps the game quiet.</summary>
    public Failure Notifications;
    public float SlowSeconds = 6;

    /// <summary>Without the game's server there is no connection at all.</summary>
    public bool IsOffline => Server == Failure.Offline;

    internal Task Delay(TimeProvider time, CancellationToken cancellation = default) =>
        Task.Delay(TimeSpan.FromSeconds(SlowSeconds), time, cancellation);

    /// <summary>The same document with every value of another type.</summary>
    internal static string MixTypes(string json)
    {
        try
        {
            return Json.Write(Mix(Json.Read<object>(json)));
        }
        catch (JsonException)
        {
            return json;
        }
    }

    static object Mix(object? value) =>
        value switch
        {
            Dictionary<string, object?> fields => fields.ToDictionary(field => field.Key, field => Mix(field.Value)),
            List<object?> items => items.ConvertAll(Mix),
            string => 7L,
            _ => "seven",
        };
}
