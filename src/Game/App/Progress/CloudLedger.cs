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

    public Dictionary<string, object?> Earned = [];

    /// <summary>The saves of every device, as the cloud last had them.</summary>
    public object? Saves;

    /// <summary>What is on its way to the cloud.</summary>
    public Dictionary<string, object?>? Sent;

    public bool IsOf(string userId) => UserId.Length == 0 || UserId == userId;

    /// <summary>These values go to the cloud together with the returned write, without which none of them may arrive.</summary>
    public CloudWrite Send(string userId, string deviceId, IEnumerable<KeyValuePair<string, object?>> values)
    {
        var earned = DBManager.Earned.Select(entry => entry.Key).ToHashSet();
        Sent = values.Where(value => earned.Contains(value.Key)).ToDictionary();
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
            Earned[key] = value;
        Sent = null;
        var saves = Saves as Dictionary<string, object?> ?? [];
        saves[deviceId] = SavesOf(deviceId, saves) + 1;
        Saves = saves;
    }

    /// <summary>Puts what was earned here on top of what the cloud brings, which is what both know from now on.</summary>
    /// <returns>The earned values alone.</returns>
    public Dictionary<string, object?> Merge(string userId, IReadOnlyDictionary<string, object?> cloud, object? saves, params int[] clocks)
    {
        var merged = new Dictionary<string, object?>();
        foreach (var (key, variable) in DBManager.Earned)
        {
            object? start = Read(variable, variable.GetStartValue());
            object? here = Read(variable, variable.GetValue());
            object? before = Read(variable, Earned.GetValueOrDefault(key, start));
            object? there = Read(variable, cloud.GetValueOrDefault(key));
            // What is missing or unreadable there is as it was.
            if (there is null || Earnings.IsNumber(there) != Earnings.IsNumber(here))
                there = IsOf(userId) ? before : start;
            Earned[key] = there;
            merged[key] =
                variable.Merge is { } merge ? merge($"{before}", $"{here}", $"{there}")
                : variable.IsRun ? Runs.Merge(before, here, there)
                : Earnings.Merge(before, here, there, clocks);
        }
        UserId = userId;
        Saves = saves;
        return merged;
    }

    // A flag is exported as 1 or 0, and yet no amount.
    static object? Read(IDBVariable variable, object? value) => variable is DBBool && Earnings.IsNumber(value) ? $"{value}" == "1" : value;

    static long SavesOf(string deviceId, object? saves) =>
        (saves as Dictionary<string, object?>)?.GetValueOrDefault(deviceId) as long? ?? 0;
}
