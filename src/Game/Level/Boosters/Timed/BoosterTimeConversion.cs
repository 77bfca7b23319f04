namespace TessaSort.Level;

/// <summary>So many boosters stand for a time between two others, these included; all are seconds.</summary>
public sealed record BoosterTimeConversion
{
    public int Value;
    public int Min;
    public int Max;
}
