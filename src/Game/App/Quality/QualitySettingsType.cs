namespace TessaSort.App;

/// <summary>How finely the game is drawn.</summary>
public enum QualitySettingsType
{
    Low = 0,
    Medium = 1,
    High = 2,
}
