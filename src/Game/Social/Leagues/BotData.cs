namespace TessaSort.Social;

/// <summary>The rivals of one period, the quickest first.</summary>
public sealed class BotData
{
    public List<BotInfo> BotDetails = [];
}
