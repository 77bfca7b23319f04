using System.Collections.Concurrent;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace TessaSort.Engine.Pictures;

/// <summary>Letters of one weight. Characters that our own typeface lacks come from the system's.</summary>
sealed class Typeface
{
    public static readonly Typeface Heavy = new(Load("OpenSans-ExtraBold.ttf"), SKFontStyleWeight.ExtraBold);
    public static readonly Typeface Bold = new(Load("OpenSans-Bold.ttf"), SKFontStyleWeight.Bold);

    readonly ConcurrentDictionary<int, Typeface> _others = new();
    readonly SKTypeface _letters;
    readonly SKFontStyleWeight _weight;
    readonly Font _shaper;

    Typeface(SKTypeface letters, SKFontStyleWeight weight)
    {
        (_letters, _weight) = (letters, weight);
        using var blob = letters.OpenStream(out int index).ToHarfBuzzBlob();
        using var face = new Face(blob, index);
        _shaper = new(face);
        _shaper.SetScale(letters.UnitsPerEm, letters.UnitsPerEm);
        _shaper.SetFunctionsOpenType();
    }

    /// <summary>This typeface, or the system's best one for a letter with its marks. Nobody having it, this one shows a box.</summary>
    public Typeface For(ReadOnlySpan<char> letter)
    {
        foreach (var character in letter.EnumerateRunes())
            if (!Has(character))
                return Other(character);
        return this;
    }

    /// <summary>Whether this typeface or one of the system's has all these letters.</summary>
    public bool Has(ReadOnlySpan<char> letters)
    {
        foreach (var character in letters.EnumerateRunes())
            if (!Has(character) && !Other(character).Has(character))
                return false;
        return true;
    }

    /// <summary>Letters as glyphs with their places, in sizes of the letters.</summary>
    public (ushort[] Glyphs, SKPoint[] Places, float Width, float SpaceWidth) Shape(ReadOnlySpan<char> text, int start, int length)
    {
        using var buffer = new Buffer();
        buffer.AddUtf16(text, start, length);
        buffer.GuessSegmentProperties();
        _shaper.Shape(buffer);
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        int wordEnd = start + text.Slice(start, length).TrimEnd().Length;
        float unit = 1f / _letters.UnitsPerEm;
        var glyphs = new ushort[infos.Length];
        var places = new SKPoint[infos.Length];
        float x = 0;
        float space = 0;
        for (int i = 0; i < infos.Length; i++)
        {
            glyphs[i] = (ushort)infos[i].Codepoint;
            places[i] = new(x + positions[i].XOffset * unit, -positions[i].YOffset * unit);
            x += positions[i].XAdvance * unit;
            if (infos[i].Cluster >= wordEnd)
                space += positions[i].XAdvance * unit;
        }
        return (glyphs, places, x, space);
    }

    // The system may have nothing heavier than a regular weight for a script.
    public SKFont At(float size) =>
        new(_letters, size)
        {
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
            Subpixel = true,
            Embolden = _letters.FontWeight < (int)SKFontStyleWeight.SemiBold,
        };

    bool Has(Rune character) =>
        Rune.IsWhiteSpace(character) || Rune.IsControl(character) || _shaper.TryGetNominalGlyph(character.Value, out _);

    // A font that is in use already goes before others, so that a text looks as if it were written in one.
    Typeface Other(Rune character) =>
        _others.GetOrAdd(
            character.Value,
            _ =>
                _others.Values.FirstOrDefault(font => font.Has(character))
                ?? (SystemFonts.With(character.Value, _weight) is { } match ? new(match, _weight) : this)
        );

    static SKTypeface Load(string name)
    {
        using var stream = typeof(Typeface).Assembly.GetManifestResourceStream(name);
        return SKTypeface.FromStream(stream);
    }
}
