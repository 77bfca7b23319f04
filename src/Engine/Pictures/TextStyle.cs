namespace TessaSort.Engine.Pictures;

public enum Align
{
    Center,
    Left,
    Right,
}

/// <summary>How letters look.</summary>
public sealed record TextStyle(float Size, Color Color)
{
    /// <summary>The heaviest weight, for titles, buttons and numbers; sentences are lighter.</summary>
    public bool IsHeavy { get; init; } = true;

    /// <summary>An outline of its own, a little lower than the letters, for text on coloured surfaces.</summary>
    public Color? Outline { get; init; }

    /// <summary>Which edge the lines of a longer text share.</summary>
    public Align Align { get; init; } = Align.Center;

    /// <summary>The distance between lines, in sizes of the letters.</summary>
    public float LineHeight { get; init; } = 1.2f;
}
