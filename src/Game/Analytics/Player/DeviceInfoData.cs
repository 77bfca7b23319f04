namespace TessaSort.Analytics;

/// <param name="vram">Empty: no system tells of it in the same way.</param>
public sealed record DeviceInfoData(
    string device_model,
    string cpu_cores,
    string cpu_chipset,
    string gpu_chipset,
    string ram,
    string vram,
    bool performance_mode_enabled,
    string current_performance_tier
);
