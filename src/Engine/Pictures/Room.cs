namespace TessaSort.Engine.Pictures;

/// <summary>The room a text is set in.</summary>
public readonly record struct Room(float Width, float Height)
{
    public static readonly Room Endless = new(float.PositiveInfinity, float.PositiveInfinity);

    /// <summary>Letters shrink down to this size when the text does not fit.</summary>
    public float LeastSize { get; init; } = 36;

    /// <summary>Lines that are too long go on in the next; otherwise they only shrink.</summary>
    public bool Wraps { get; init; } = true;
}
