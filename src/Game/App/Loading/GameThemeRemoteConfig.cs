namespace TessaSort.App;

/// <summary>The season as features see it: without one, all is as always.</summary>
public sealed class GameThemeRemoteConfig(DBString remoteJsonVariable) : FirebaseJsonRemoteConfig<GameThemeData>(remoteJsonVariable)
{
    public GameThemeData Config => Data;

    public bool FeatureEnabled => Config is { IsEnabled: true, IsFeatureEnabled: true };

    public GameEventTheme ActiveTheme => FeatureEnabled ? Config.ActiveTheme : GameEventTheme.Default;

    public bool CanUpdateLoadingScreen => FeatureEnabled && Config.CanUpdateLoadingScreen;
}
