using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>Draws the game as finely as its player wants it: with the game boost on, with fewer pixels and less work for his machine.</summary>
public sealed class TessaQualitySettings
{
    readonly Screen _screen;
    readonly TessaQualitySetiingsConfig _config;

    public TessaQualitySettings(Screen screen, TessaQualitySetiingsConfig config)
    {
        (_screen, _config) = (screen, config);
        CurrentDeviceQualityTier = TierWith(PerformanceModeEnabled);
    }

    /// <summary>The player's switch for the game boost.</summary>
    public DBBool PerformanceModeEnabled { get; } = new("PerformanceModeEnabled", DBCollection.Device);

    public QualitySettingsType CurrentDeviceQualityTier { get; private set; }

    public void ApplyMainMenuQualitySettings() => Apply(_config.EnableMainMenuQualitySettings);

    public void ApplyInGameQualitySettings() => Apply(_config.EnableInGameQualitySettings);

    public void ApplyGameBoost(bool enabled) => SetQualitySettings(TierWith(enabled));

    public void SetQualitySettings(QualitySettingsType tier)
    {
        CurrentDeviceQualityTier = tier;
        ApplyMainMenuQualitySettings();
    }

    // A desktop has the means for the highest tier.
    static QualitySettingsType TierWith(bool gameBoost) => gameBoost ? QualitySettingsType.Medium : QualitySettingsType.High;

    void Apply(bool isAllowed) =>
        _screen.Detail = (isAllowed ? CurrentDeviceQualityTier : QualitySettingsType.High) switch
        {
            QualitySettingsType.Low => 0.55f,
            QualitySettingsType.Medium => 0.75f,
            _ => 1,
        };
}
