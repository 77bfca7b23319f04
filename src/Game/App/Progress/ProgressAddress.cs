using TessaSort.Services;

namespace TessaSort.App;

/// <summary>
/// Finds the documents that this device may use. They may lie under another name than its own, which is the player's from then on. Where
/// somebody else has none any more, nobody is allowed to begin new ones.
/// </summary>
sealed class ProgressAddress(DBString deviceId)
{
    readonly HashSet<string> _followed = [];

    /// <summary>The device was not welcome where its own documents had sent it.</summary>
    public bool WasSentBack { get; private set; }

    /// <summary>The player's documents have another name since the device whose name they had has left him.</summary>
    public bool HasMoved { get; private set; }

    /// <summary>Whose documents to read after these; null when these are the right ones.</summary>
    public string? NextAfter(string userId, IReadOnlyDictionary<string, object?> state)
    {
        _followed.Add(userId);
        string? next = IsAllowed(state) ? null : PlaceAfter(state);
        HasMoved = next is not null;
        if (HasMoved)
            return next;
        if (
            !WasSentBack
            && state.GetValueOrDefault(UserProgress.REDIRECT_USERID_KEY) is string { Length: > 0 } other
            && !_followed.Contains(other)
        )
            return other;
        if (userId == deviceId.Value || IsAllowed(state))
            return null;
        WasSentBack = true;
        return deviceId;
    }

    string? PlaceAfter(IReadOnlyDictionary<string, object?> state) =>
        (state.GetValueOrDefault(AccountServer.MovedTo) as Dictionary<string, object?>)?.GetValueOrDefault(deviceId) as string;

    bool IsAllowed(IReadOnlyDictionary<string, object?> state) =>
        state.GetValueOrDefault(UserProgress.ALLOWED_DEVICE_IDS_KEY) is List<object?> devices
        && devices.OfType<Dictionary<string, object?>>().Any(device => $"{device.GetValueOrDefault("UserId")}" == deviceId.Value);
}
