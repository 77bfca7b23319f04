namespace TessaSort.Board;

/// <summary>A number in a special cell's record that designers set, and how large it may be. The rest is the cell's own.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RangeRestrictionAttribute(int min, int max) : Attribute
{
    public int Min => min;

    public int Max => max;

    public int Hold(int value) => Math.Clamp(value, min, max);
}
