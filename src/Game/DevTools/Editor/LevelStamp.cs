namespace TessaSort.DevTools;

/// <summary>What a level's file says of its making. It is no part of the level, and so it does not change what the level is known by.</summary>
public sealed class LevelStamp
{
    public int Version = 1;
    public string Author = "";
    public string CreatedDate = "";
    public string EditorVersion = "";
}
