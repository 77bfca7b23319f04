/*
 * Cuts a text into pieces of one typeface and look, and notes how each may start a line. Shape
 * hands the text, or its marked parts in order, to Add, which walks over it and calls Finish at
 * each cut to shape a stretch and append it. The character before and the reading direction carry
 * over between parts, so a tag within a word allows no break by itself.
 */
using System.Globalization;
using System.Text;

namespace TessaSort.Engine.Pictures;

/// <summary>Makes the pieces of a text.</summary>
sealed class Shaper
{
    [ThreadStatic]
    static (string Text, bool IsHeavy, List<TextPiece> Pieces)? _last;

    readonly List<TextPiece> _pieces = [];
    Rune _before = new('\n');
    bool _isLeftward;

    /// <summary>While a label is built, the same text is asked for several times in a row; it is shaped once.</summary>
    public static List<TextPiece> Shape(string text, bool isHeavy)
    {
        if (_last is { } last && last.Text == text && last.IsHeavy == isHeavy)
            return last.Pieces;
        var shaper = new Shaper();
        if (text.Contains('<'))
            foreach (var (part, look) in Markup.Read(text))
                shaper.Add(part, look, isHeavy || look.IsHeavy);
        else
            shaper.Add(text, new(), isHeavy);
        // Later calls on this thread get this same list, not a copy, so callers must only read it.
        _last = (text, isHeavy, shaper._pieces);
        return shaper._pieces;
    }

    void Add(string text, Look look, bool isHeavy)
    {
        var wanted = isHeavy ? Typeface.Heavy : Typeface.Bold;
        var typeface = wanted;
        var start = Start.Joined;
        int first = 0;
        for (int i = 0, length; i < text.Length; i += length)
        {
            length = StringInfo.GetNextTextElementLength(text, i);
            Rune.DecodeFromUtf16(text.AsSpan(i), out var character, out _);
            // White space stays in the typeface in use, so a space never causes a change of font.
            var needed = Rune.IsWhiteSpace(character) ? typeface : wanted.For(text.AsSpan(i, length));
            var next =
                _before.Value == '\n' ? Start.NewLine
                : LineBreak.IsAllowed(_before, character) ? Start.Free
                : Start.Joined;
            if (next != Start.Joined || needed != typeface)
            {
                // At the start of a part this adds nothing, as first and i are both 0; only the
                // new start and typeface are taken over.
                Finish(text, first, i, typeface, look, start);
                (first, start, typeface) = (i, next, needed);
            }
            _before = character.Value == '\r' ? new('\n') : character;
        }
        Finish(text, first, text.Length, typeface, look, start);
    }

    void Finish(string text, int first, int end, Typeface typeface, Look look, Start start)
    {
        if (end == first)
            return;
        // Trimming can reach back before first: for the second break in "a\n\n", first is 2 but
        // one letter remains, so the length is held at 0 and an empty piece keeps the blank line.
        var letters = text.AsSpan(0, end).TrimEnd("\r\n");
        int length = Math.Max(0, letters.Length - first);
        // The last letter or digit decides; a piece without any keeps the direction of the one
        // before.
        foreach (var character in text.AsSpan(first, length).EnumerateRunes())
            if (Rune.IsLetterOrDigit(character))
                _isLeftward = character.Value is >= 0x590 and < 0x900 or >= 0xFB1D and < 0xFE00 or >= 0xFE70 and < 0xFF00;
        var (glyphs, places, width, spaceWidth) = typeface.Shape(text, first, length);
        _pieces.Add(
            new()
            {
                Typeface = typeface,
                Look = look,
                Start = start,
                IsLeftward = _isLeftward,
                Glyphs = glyphs,
                Places = places,
                Width = width,
                SpaceWidth = spaceWidth,
            }
        );
    }
}
