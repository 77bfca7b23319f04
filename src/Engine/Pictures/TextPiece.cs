using SkiaSharp;

namespace TessaSort.Engine.Pictures;

enum Start
{
    /// <summary>It stays in the line of the piece before it.</summary>
    Joined,

    /// <summary>It may begin a line.</summary>
    Free,

    /// <summary>It begins a line.</summary>
    NewLine,
}

/// <summary>
/// Shaped letters that stay together, with the spaces after them: a word, or the part of one that has a typeface or a look of its own.
/// All measures are in sizes of the letters, so that a text is shaped once for every size.
/// </summary>
sealed class TextPiece
{
    public required Typeface Typeface { get; init; }

    public required Look Look { get; init; }

    public required Start Start { get; init; }

    /// <summary>It is read from right to left.</summary>
    public required bool IsLeftward { get; init; }

    public required ushort[] Glyphs { get; init; }

    public required SKPoint[] Places { get; init; }

    public required float Width { get; init; }

    /// <summary>The part of its width that a line's end swallows.</summary>
    public required float SpaceWidth { get; init; }
}
