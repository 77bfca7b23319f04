using System.Numerics;
using SkiaSharp;

namespace TessaSort.Engine.Pictures;

/// <summary>A text set in lines, as large as its letters. It may hold the tags that <c>Label</c> describes.</summary>
public sealed record Lettering : Picture
{
    const int MostLetters = 100;

    readonly Room _room;
    Typesetter? _set;
    int _hash;

    public Lettering(string text, TextStyle style)
        : this(text, style, Room.Endless) { }

    public Lettering(string text, TextStyle style, Room room) => (Text, Style, _room) = (text, style, room);

    public string Text { get; }

    public TextStyle Style { get; }

    public override Vector2 Size => Set.Size;

    /// <summary>What became of the style's size for want of room.</summary>
    public float LetterSize => Style.Size * Set.Scale;

    /// <summary>Whether its letters are in the room that it has; the air above and below them needs none.</summary>
    public bool Fits => Size.X <= _room.Width * 1.02f && Size.Y - Set.Air <= _room.Height + 1;

    public override float Bleed => Style.Size * 0.15f + OutlineWidth;

    // Set when somebody wants to see it: many a text is replaced before.
    Typesetter Set => _set ??= new(Text, Style, _room);

    float OutlineWidth => Style.Outline is null ? 0 : (4 + Style.Size * 0.12f) * Set.Scale;

    /// <summary>Whether all of a text can be written, such as a player's name; letters that no typeface has are shown as boxes.</summary>
    public static bool CanWrite(ReadOnlySpan<char> text) => Typeface.Bold.Has(text);

    /// <summary>Lets a text that others wrote be a part of one with tags: it is shown letter by letter.</summary>
    public static string Literal(string text) => Markup.Escape(text);

    /// <summary>A whole text of that kind, cut off where its room ends.</summary>
    public static Lettering Literal(string text, TextStyle style, Room room)
    {
        int most = Math.Min(text.Length, MostLetters);
        var whole = Begin(most);
        if (Fits(whole))
            return whole;
        int least = 0;
        while (most - least > 1)
        {
            int middle = (least + most) / 2;
            (least, most) = Fits(Begin(middle)) ? (middle, most) : (least, middle);
        }
        return Begin(least);

        bool Fits(Lettering lettering) => lettering.Size.X <= room.Width + 1;

        Lettering Begin(int length)
        {
            if (length == text.Length)
                return new(Literal(text), style, room);
            // Some letters are made of two.
            int end = length > 0 && char.IsHighSurrogate(text[length - 1]) ? length - 1 : length;
            return new($"{Literal(text[..end])}…", style, room);
        }
    }

    /// <summary>The link whose words are at a point of its box, counted from the upper left corner.</summary>
    public string? LinkAt(Vector2 point)
    {
        foreach (var run in Set.Runs)
            if (run.Piece.Look.Link is { } link && run.Covers(point))
                return link;
        return null;
    }

    public override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true };
        if (Style.Outline is { } outline)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = OutlineWidth;
            paint.StrokeJoin = SKStrokeJoin.Round;
            paint.Color = outline.ToSkia();
            foreach (var run in Set.Runs)
                run.Draw(canvas, paint, OutlineWidth / 4);
            paint.Style = SKPaintStyle.Fill;
        }
        foreach (var run in Set.Runs)
        {
            paint.Color = (run.Piece.Look.Color ?? Style.Color).ToSkia();
            run.Draw(canvas, paint, 0);
        }
    }

    // The renderer compares pictures every frame. The same words in the same style and size are broken into the same lines, whatever
    // the room was.
    public bool Equals(Lettering? other) =>
        ReferenceEquals(this, other)
        || other is not null
            && GetHashCode() == other.GetHashCode()
            && Size == other.Size
            && Text == other.Text
            && Style.Equals(other.Style);

    public override int GetHashCode() => _hash != 0 ? _hash : _hash = HashCode.Combine(Text, Style);
}
