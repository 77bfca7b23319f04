namespace TessaSort.App;

/// <summary>How the player's skill rating moves.</summary>
public sealed class MMRInfo : FirebaseJsonData
{
    public int ScalingFactor = 10;
    public int MaxMMR = 2000;
    public int MinMMR = 800;
    public int InactivePenality = 5;
    public int InactiveTimeInSeconds = 86400;
}
