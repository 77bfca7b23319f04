namespace TessaSort.Screens;

/// <summary>How often the player has been invited to sign in, and when he was last.</summary>
public sealed class GameLoginSaveData
{
    public int LastShowTime;
    public int LifetimeShownCount;
}
