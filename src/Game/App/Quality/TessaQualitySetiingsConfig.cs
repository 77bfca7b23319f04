namespace TessaSort.App;

/// <summary>Where the game may be drawn less finely, and whether the player is offered it.</summary>
public sealed class TessaQualitySetiingsConfig(DBString remoteJsonVariable)
    : FirebaseJsonRemoteConfig<TessaSortQuailitySettings>(remoteJsonVariable)
{
    public bool EnableMainMenuQualitySettings => Data is { IsEnabled: true, EnableMainMenuQualitySettings: true };

    public bool EnableInGameQualitySettings => Data is { IsEnabled: true, EnableInGameQualitySettings: true };

    public bool ShowGameBoostButton => Data is { IsEnabled: true, ShowGameBoostButton: true };
}
