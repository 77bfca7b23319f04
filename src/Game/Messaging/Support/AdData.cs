namespace TessaSort.Messaging;

/// <summary>The last advertisement that the player has seen.</summary>
public sealed class AdData
{
    public string AdFormat = "undefined";
    public string NetworkName = "undefined";
    public string NetworkPlacement = "undefined";
    public string CreativeIdentifier = "undefined";
}
