using TessaSort.Engine.Nodes;

namespace TessaSort.Services;

/// <summary>
/// Names the device once and writes the name down, in a file apart from the preferences. Where the player comes from is in the settings, and
/// what is told about him goes where all reports go.
/// </summary>
public sealed class EmbeddedAttribution(string dataFolder, Clock clock, AttributionSettings settings, IReports reports, Failures failures)
    : IAttribution
{
    readonly string _path = Path.Combine(dataFolder, "device.id");
    string? _deviceId;

    public string? DeviceId =>
        failures.Attribution switch
        {
            Failure.None => _deviceId ??= ReadOrMake(),
            Failure.Slow when clock.Real >= failures.SlowSeconds => _deviceId ??= ReadOrMake(),
            _ => null,
        };

    public async Task<InstallOrigin> GetOrigin()
    {
        await Task.Yield();
        return DeviceId is null
            ? throw new IOException("Nobody knows where the player comes from.")
            : new(settings.Network, settings.Campaign);
    }

    public void Track(AttributionEvent happened)
    {
        if (DeviceId is null)
            return;
        var about = new OrderedDictionary<string, object?> { ["token"] = settings.TokenOf(happened.Name) };
        if (happened.Revenue > 0)
            (about["revenue"], about["currency"]) = (happened.Revenue, happened.Currency);
        foreach (var (key, value) in happened.Parameters ?? new Dictionary<string, string>())
            about[key] = value;
        reports.Send(new("attribution", happened.Name, about));
    }

    string ReadOrMake()
    {
        try
        {
            if (File.Exists(_path) && Guid.TryParseExact(File.ReadAllText(_path).Trim(), "N", out var known))
                return $"{known:N}";
            string made = $"{Guid.NewGuid():N}";
            // A name half written would be a new one at the next start.
            File.WriteAllText(_path + ".new", made);
            File.Move(_path + ".new", _path, overwrite: true);
            return made;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("Attribution", $"The device has a name for this time only: {exception.Message}");
            return $"{Guid.NewGuid():N}";
        }
    }
}
