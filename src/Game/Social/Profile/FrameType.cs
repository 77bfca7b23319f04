namespace TessaSort.Social;

/// <summary>By what others than the player give a frame.</summary>
public enum FrameType
{
    Other,
    BattlePass,
    Vacuum,
}
