namespace TessaSort.App;

/// <summary>Which season the game wears, as it is said from afar.</summary>
public sealed class GameThemeData : FirebaseJsonData
{
    public bool IsFeatureEnabled;
    public GameEventTheme ActiveTheme;
    public bool CanUpdateLoadingScreen;
}
