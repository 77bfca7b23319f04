namespace TessaSort.Level;

/// <summary>What may lie in a gift box, by the name of its reward, and how often it does.</summary>
public sealed class DynamicRvRewardData
{
    public string Type = "";
    public float Probability;
}
