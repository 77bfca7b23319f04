/*
 * Describes the machine and the quality settings for the reports, and keeps a stored list of the
 * models played on. Asking for that list also writes it, whenever the present model is not yet in
 * it.
 */
using System.Globalization;
using TessaSort.App;
using TessaSort.Engine;

namespace TessaSort.Analytics;

/// <summary>What the player plays on, now and before.</summary>
public sealed class DeviceInfo(Device device, TessaQualitySettings quality)
{
    const int MostDevices = 50;

    /// <summary>
    /// Union keeps the order of the first list and drops repeats, so models known there come before
    /// those known only here. The join itself does not cut the list to MostDevices.
    /// </summary>
    readonly DBString _devices = new("LifetimeUniqueDevicesInteracted", DBCollection.Analytics)
    {
        Join = Join.Of<AnalyticsUniqueDevicesList>(
            static (_, here, there) => new() { List = [.. there.List.Union(here.List)] },
            isGrowing: true
        ),
    };

    public DeviceInfoData GetDeviceInfo()
    {
        var machine = device.Machine;
        // Whole division rounds memory down: 16000 megabytes are told as 15 GB.
        return new(
            machine.Model,
            Environment.ProcessorCount.ToString(CultureInfo.InvariantCulture),
            machine.Processor,
            machine.Graphics,
            $"{machine.MemoryMegabytes / 1024} GB",
            "",
            quality.PerformanceModeEnabled,
            $"{quality.CurrentDeviceQualityTier}"
        );
    }

    /// <summary>The models that the player has played on, the oldest first.</summary>
    public IReadOnlyList<string> GetUniqueDevicesInteracted()
    {
        var devices = _devices.Read<AnalyticsUniqueDevicesList>();
        if (devices.List.Contains(device.Machine.Model))
            return devices.List;
        devices.List.Add(device.Machine.Model);
        // The new model stands last, so the oldest go: of 51 models one is removed, of 20 none.
        // Max keeps the count from falling below zero, which RemoveRange would refuse with an
        // exception.
        devices.List.RemoveRange(0, Math.Max(0, devices.List.Count - MostDevices));
        _devices.Write(devices);
        return devices.List;
    }

    sealed class AnalyticsUniqueDevicesList
    {
        public List<string> List = [];
    }
}
