using System.Globalization;
using System.Numerics;
using System.Text;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>
/// A line as somebody writes it, who wants to know where each letter stands: nothing in it is a tag, and every space counts.
/// </summary>
sealed record TypedLine : Picture
{
    // In sizes of the letters: capitals and digits stand in the middle, as they do elsewhere.
    const float CapitalHeight = 0.714f;

    readonly List<Run> _runs = [];
    readonly float[] _edges;

    public TypedLine(string text, TextStyle style)
    {
        (Text, Style) = (text, style);
        _edges = new float[text.Length + 1];
        float width = 0;
        var wanted = style.IsHeavy ? Typeface.Heavy : Typeface.Bold;
        var typeface = wanted;
        int first = 0;
        for (int i = 0, length; i < text.Length; i += length)
        {
            length = StringInfo.GetNextTextElementLength(text, i);
            var needed = char.IsWhiteSpace(text[i]) ? typeface : wanted.For(text.AsSpan(i, length));
            if (needed == typeface)
                continue;
            width = Add(typeface, first, i, width);
            (first, typeface) = (i, needed);
        }
        width = Add(typeface, first, text.Length, width);
        Size = new(width, style.LineHeight * style.Size);
    }

    public string Text { get; }

    public TextStyle Style { get; }

    public override Vector2 Size { get; }

    public override float Bleed => Style.Size * 0.15f;

    /// <summary>How far from its left end a letter begins; the one after the last is its end.</summary>
    public float EdgeAt(int index) => _edges[index];

    /// <summary>The letter whose beginning is nearest.</summary>
    public int IndexAt(float x)
    {
        int nearest = 0;
        for (int i = 0, length; i < Text.Length; i += length)
        {
            length = StringInfo.GetNextTextElementLength(Text, i);
            if (MathF.Abs(_edges[i + length] - x) < MathF.Abs(_edges[nearest] - x))
                nearest = i + length;
        }
        return nearest;
    }

    public override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Style.Color.ToSkia() };
        foreach (var run in _runs)
            run.Draw(canvas, paint, 0);
    }

    public bool Equals(TypedLine? other) => other is not null && Text == other.Text && Style.Equals(other.Style);

    public override int GetHashCode() => HashCode.Combine(Text, Style);

    // Returns where the next part begins.
    float Add(Typeface typeface, int first, int end, float x)
    {
        if (end == first)
            return x;
        var (glyphs, places, width, _) = typeface.Shape(Text, first, end - first);
        bool isLeftward = IsLeftward(Text.AsSpan(first, end - first));
        var piece = new TextPiece
        {
            Typeface = typeface,
            Look = new(),
            Start = Start.Joined,
            IsLeftward = isLeftward,
            Glyphs = glyphs,
            Places = places,
            Width = width,
            SpaceWidth = 0,
        };
        float height = Style.LineHeight * Style.Size;
        float baseline = (height + CapitalHeight * Style.Size) / 2;
        _runs.Add(new(piece, Style.Size, new(x, baseline), width * Style.Size, 0, height));
        // What is written from right to left begins at its right end.
        _edges[first] = x + (isLeftward ? width * Style.Size : 0);
        for (int i = first, length; i < end; i += length)
        {
            length = StringInfo.GetNextTextElementLength(Text, i);
            Array.Fill(_edges, _edges[i], i, length);
            float before = typeface.Shape(Text, first, i + length - first).Width;
            _edges[i + length] = x + (isLeftward ? width - before : before) * Style.Size;
        }
        return x + width * Style.Size;
    }

    static bool IsLeftward(ReadOnlySpan<char> text)
    {
        foreach (var character in text.EnumerateRunes())
            if (Rune.IsLetter(character))
                return character.Value is >= 0x590 and < 0x900 or >= 0xFB1D and < 0xFE00 or >= 0xFE70 and < 0xFF00;
        return false;
    }
}
