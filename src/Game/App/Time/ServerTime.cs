using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>The game's clock, which all that is timed asks, and the quarters of the year in which the leaderboards run.</summary>
public static class ServerTime
{
    static ServerTimeSystem? _serverTimeSystem;

    public static DateTime Now => _serverTimeSystem?.GetCurrenTime() ?? Statics.Device.World.Clock.Calendar.UtcDateTime;

    /// <inheritdoc cref="ServerTimeSystem.OfDevice"/>
    public static DateTime OfDevice => _serverTimeSystem?.OfDevice ?? Statics.Device.World.Clock.Calendar.DateTime;

    /// <summary>In whole seconds since 1970.</summary>
    public static int NowEpoch => Now.ToEpoch();

    public static bool IsAvailable => _serverTimeSystem is { IsAvailable: true };

    /// <inheritdoc cref="ServerTimeSystem.IsSettled"/>
    public static bool IsSettled => _serverTimeSystem is { IsSettled: true };

    /// <inheritdoc cref="ServerTimeSystem.IsProven"/>
    public static bool IsProven => _serverTimeSystem is { IsProven: true };

    /// <inheritdoc cref="ServerTimeSystem.Look"/>
    public static bool Look() => _serverTimeSystem is not null && _serverTimeSystem.Look();

    /// <inheritdoc cref="Timekeeper.IsInDoubt"/>
    public static bool IsInDoubt => _serverTimeSystem is { Timekeeper.IsInDoubt: true } or { DeviceTimekeeper.IsInDoubt: true };

    public static bool IsValidSessionTime => _serverTimeSystem is { IsValidSessionTime: true };

    public static void Init(ServerTimeSystem system) => _serverTimeSystem = system;

    /// <summary>For developers.</summary>
    public static void PrintTime() => Log.Info("ServerTime", $"Now {Now}, available: {IsAvailable}, valid: {IsValidSessionTime}");

    /// <summary>"202502" is the second quarter of 2025.</summary>
    public static string GetQuarterStringFromDate(DateTime date) => $"{date.Year:0000}0{(date.Month - 1) / 3 + 1}";

    public static string GetCurrentQuarterString() => GetQuarterStringFromDate(Now);

    public static DateTime GetCurrentQuarterStartTime() => GetQuarterStartTimeForKey(GetCurrentQuarterString());

    public static DateTime GetCurrentQuarterEndTime() => EndOf(GetCurrentQuarterStartTime());

    /// <summary>What is no quarter's key means the current one.</summary>
    public static DateTime GetQuarterStartTimeForKey(string key) =>
        key is [_, _, >= '0' and <= '9', .., >= '1' and <= '4'] && char.IsAsciiDigit(key[3])
            ? new(2000 + 10 * (key[2] - '0') + key[3] - '0', 3 * (key[^1] - '0') - 2, 1)
            : GetCurrentQuarterStartTime();

    public static DateTime GetQuarterEndTimeForKey(string key) => EndOf(GetQuarterStartTimeForKey(key));

    static DateTime EndOf(DateTime quarter) => quarter.AddMonths(3).AddTicks(-1);
}
