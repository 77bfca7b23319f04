using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>
/// What this device and the cloud last knew together. From it follows what has changed here since, and what has changed there: where only one
/// of them has a new value, that one counts, and where both have, the variable's <see cref="Join"/> decides.
/// </summary>
/// <remarks>
/// For this each device counts its saves in the player's state. So a save whose answer never came is recognised, and a device that has
/// not heard of another one's save cannot write over it.
/// </remarks>
public sealed class CloudLedger
{
    public const string SAVES_KEY = "Saves";

    /// <summary>When the player has chosen what he chose, beside his values in the cloud.</summary>
    public const string CHOICES_KEY = "Choices";

    // Of a longer choice nobody needs to know more than whether it is still the same.
    const int LongestTrace = 40;

    /// <summary>Whose progress this device has; empty until the cloud has heard of it.</summary>
    public string UserId = "";

    /// <summary>What the cloud had of each variable when this device last heard of it, and of choices what was chosen here.</summary>
    [JsonPropertyName("Earned")]
    public Dictionary<string, object> Known = [];

    /// <summary>When the player has made his choices, on whatever device. An older version did not ask.</summary>
    public Dictionary<string, long>? Choices;

    /// <summary>The saves of every device, as the cloud last had them.</summary>
    public object? Saves;

    /// <summary>What is on its way to the cloud.</summary>
    public Dictionary<string, object>? Sent;

    public bool IsOf(string userId) => UserId.Length == 0 || UserId == userId;

    /// <summary>These values go to the cloud together with the returned write, without which none of them may arrive.</summary>
    public CloudWrite Send(string userId, string deviceId, IEnumerable<KeyValuePair<string, object?>> values)
    {
        Notice();
        var shared = DBManager.Shared.ToDictionary();
        var sent = values.Where(value => shared.ContainsKey(value.Key)).ToLookup(value => shared[value.Key].Join == Join.Choice);
        Sent = sent[false].ToDictionary(static value => value.Key, static value => value.Value!);
        var fields = new Dictionary<string, object?>
        {
            [SAVES_KEY] = new Dictionary<string, object?> { [deviceId] = SavesOf(deviceId, Saves) + 1 },
            [CHOICES_KEY] = sent[true]
                .Where(value => Choices!.ContainsKey(value.Key))
                .ToDictionary(static value => value.Key, value => (object?)Choices![value.Key]),
        };
        return new(nameof(DBCollection.UserState), userId, fields) { OnlyIf = KeyValuePair.Create(SAVES_KEY, Saves) };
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

    /// <summary>Notes which choices are new. Of two devices that one counts on which the player has chosen last.</summary>
    public void Notice()
    {
        // What he chose with an older version, he has on each device as it is there.
        bool isFirst = Choices is null && Known.Count > 0;
        Choices ??= [];
        long now = ServerTime.Now.Ticks / TimeSpan.TicksPerMillisecond;
        foreach (var (key, variable) in DBManager.Shared)
        {
            if (variable.Join != Join.Choice)
                continue;
            object trace = Trace(variable.GetValue());
            if (!isFirst && !Join.IsSame(trace, Known.GetValueOrDefault(key) ?? Trace(variable.GetStartValue())))
                // A clock may be wrong, but what comes later is later.
                Choices[key] = Math.Max(now, Choices.GetValueOrDefault(key) + 1);
            Known[key] = trace;
        }
    }

    /// <summary>Makes one of what is here and what the cloud has, variable by variable.</summary>
    /// <param name="isNew">This installation has nothing but what was won and bought since it began.</param>
    /// <param name="isForced">Somebody wants the player to have what the cloud has.</param>
    /// <returns>What is another one from now on.</returns>
    public Dictionary<string, object?> Merge(string userId, IReadOnlyDictionary<string, object?> cloud, bool isNew, bool isForced = false)
    {
        // Nothing of one player goes over to another.
        bool isOther = !IsOf(userId);
        if (isOther)
            (Known, Choices) = ([], null);
        Notice();
        if (isOther)
            Choices!.Clear();
        var choices = cloud.GetValueOrDefault(CHOICES_KEY) as Dictionary<string, object?> ?? [];
        var merged = new Dictionary<string, object?>();
        foreach (var (key, variable) in DBManager.Shared)
        {
            object here = variable.GetValue();
            // How the device is set up stays, whoever plays.
            bool isReplaced = isOther && variable.GetCollection() != DBCollection.Others;
            if (Read(cloud.GetValueOrDefault(key), here) is not { } there)
            {
                // Nobody has begun with it there, or it cannot be read: it stays as it is.
                Known.TryAdd(key, variable.GetStartValue());
                if (isReplaced)
                    merged[key] = variable.GetStartValue();
                continue;
            }
            object one;
            if (variable.Join == Join.Choice)
            {
                long chosenAt = choices.GetValueOrDefault(key) as long? ?? 0;
                bool isLater = chosenAt > Choices!.GetValueOrDefault(key);
                one = isReplaced || !isOther && (isNew || isForced || isLater) ? there : here;
                Known[key] = Trace(one);
                if (isLater)
                    Choices![key] = chosenAt;
            }
            else
            {
                // An older version did not know of some. What was counted here and there may be the same; of all else both may have news.
                object before = Known.GetValueOrDefault(key) ?? (isNew || !variable.Join.IsGrowing ? variable.GetStartValue() : there);
                one = isOther ? there : variable.Join.Merge(before, here, there);
                Known[key] = there;
            }
            if (!Join.IsSame(one, here))
                merged[key] = one;
        }
        UserId = userId;
        Saves = cloud.GetValueOrDefault(SAVES_KEY);
        return merged;
    }

    // A flag is kept as a number, and may come back as either.
    static object? Read(object? there, object here) =>
        there is bool flag ? Read(flag ? 1L : 0L, here)
        : there is string == here is string ? there
        : null;

    static object Trace(object value) =>
        value is string { Length: > LongestTrace } text ? Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16] : value;

    static long SavesOf(string deviceId, object? saves) =>
        (saves as Dictionary<string, object?>)?.GetValueOrDefault(deviceId) as long? ?? 0;
}
