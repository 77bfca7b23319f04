/*
 * Holds switches that TessaQualitySetiingsConfig heeds only while IsEnabled is true.
 */
namespace TessaSort.App;

public sealed class TessaSortQuailitySettings : FirebaseJsonData
{
    public bool EnableMainMenuQualitySettings = true;
    public bool EnableInGameQualitySettings;
    public bool ShowGameBoostButton = true;
}
