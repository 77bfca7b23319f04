using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>
/// What the cloud is known to have of what the player earned. Whatever differs here was earned or spent since, and goes on top of what
/// the cloud brings, once and never again.
/// </summary>
/// <remarks>
/// For this each device counts its saves in the player's state. So a save whose answer never came is recognised, and a device that has
/// not heard of another one's save cannot write over it.
/// </remarks>
public sealed class CloudLedger
{
    public const string SAVES_KEY = "Saves";

    /// <summary>Whose progress this device has; empty until the cloud has heard of it.</summary>
    public string UserId = "";

    /// <summary>What the cloud had of each variable when this device last heard of it.</summary>
    [JsonPropertyName("Earned")]
    public Dictionary<string, object?> Known = [];

    /// <summary>The saves of every device, as the cloud last had them.</summary>
    public object? Saves;

    /// <summary>What is on its way to the cloud.</summary>
    public Dictionary<string, object?>? Sent;

    public bool IsOf(string userId) => UserId.Length == 0 || UserId == userId;

    /// <summary>These values go to the cloud together with the returned write, without which none of them may arrive.</summary>
    public CloudWrite Send(string userId, string deviceId, IEnumerable<KeyValuePair<string, object?>> values)
    {
        var shared = DBManager.Shared.ToDictionary();
        Sent = values
            .Where(value => shared.ContainsKey(value.Key))
            .ToDictionary(static value => value.Key, value => Trace(shared[value.Key], value.Value));
        var count = new Dictionary<string, object?> { [deviceId] = SavesOf(deviceId, Saves) + 1 };
        return new(nameof(DBCollection.UserState), userId, new Dictionary<string, object?> { [SAVES_KEY] = count })
        {
            OnlyIf = KeyValuePair.Create(SAVES_KEY, Saves),
        };
    }

    /// <summary>Learns from the player's state whether what was sent has arrived.</summary>
    /// <returns>Nobody else has saved since.</returns>
    public bool Hear(string deviceId, IReadOnlyDictionary<string, object?> state)
    {
        object? saves = state.GetValueOrDefault(SAVES_KEY);
        if (Sent is not null && SavesOf(deviceId, saves) == SavesOf(deviceId, Saves) + 1)
            Arrived(deviceId);
        Sent = null;
        return Json.Write(saves) == Json.Write(Saves);
    }

    public void Arrived(string deviceId)
    {
        foreach (var (key, value) in Sent ?? [])
            Known[key] = value;
        Sent = null;
        var saves = Saves as Dictionary<string, object?> ?? [];
        saves[deviceId] = SavesOf(deviceId, saves) + 1;
        Saves = saves;
    }

    /// <summary>Makes one of what is here and what the cloud has, variable by variable: see <see cref="Join"/>.</summary>
    /// <param name="isForced">Somebody wants the player to have what the cloud has.</param>
    /// <returns>What is another one from now on.</returns>
    public Dictionary<string, object?> Merge(
        string userId,
        IReadOnlyDictionary<string, object?> cloud,
        object? saves,
        bool isForced = false
    )
    {
        var merged = new Dictionary<string, object?>();
        foreach (var (key, variable) in DBManager.Shared)
        {
            object here = variable.GetValue();
            object? there = cloud.GetValueOrDefault(key);
            // What is missing or unreadable there stays as it is. Another player has nothing of it yet, but goes on with the events that are here.
            if (there is null || there is string != here is string)
            {
                if (!IsOf(userId) && variable.Join != Join.Run)
                    merged[key] = variable.GetStartValue();
                continue;
            }
            if (there is bool flag)
                there = flag ? 1L : 0L;
            var trace = Trace(variable, there);
            // An older version did not know of some: what is here counts.
            object? before = Known.GetValueOrDefault(key, Saves is null ? Trace(variable, variable.GetStartValue()) : trace);
            Known[key] = trace;
            // What somebody else has chosen and begun here stays his. What was paid for since the last save is nowhere else.
            bool isTheirs = !IsOf(userId) && (variable.Join == Join.Choice || variable.Join == Join.Run || variable.Join.IsGrowing);
            object? one =
                isTheirs || isForced && variable.Join == Join.Choice ? there
                : variable.Join != Join.Choice ? variable.Join.Merge(before, here, there)
                : Join.IsSame(trace, before) ? here
                : there;
            if (!Join.IsSame(one, here))
                merged[key] = one;
        }
        UserId = userId;
        Saves = saves;
        return merged;
    }

    // Of a choice nobody needs to know more than whether it is still the same.
    static object? Trace(IDBVariable variable, object? value) =>
        variable.Join == Join.Choice && value is string { Length: > 40 } text
            ? Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16]
            : value;

    static long SavesOf(string deviceId, object? saves) =>
        (saves as Dictionary<string, object?>)?.GetValueOrDefault(deviceId) as long? ?? 0;
}
