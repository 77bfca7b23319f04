using System.Numerics;
using SkiaSharp;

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

/// <summary>A text set in lines, as large as its letters. It may hold tags for single words: see <see cref="Markup"/>.</summary>
public sealed record Lettering : Picture
{
    const float CapitalHeight = 0.714f;
    const float RaisedBy = 0.36f;

    readonly List<Run> _runs = [];
    readonly float _scale;
    readonly int _hash;

    public Lettering(string text, TextStyle style)
        : this(text, style, Room.Endless) { }

    public Lettering(string text, TextStyle style, Room room)
    {
        (Text, Style) = (text, style);
        var pieces = Shaper.Shape(text, style.IsHeavy);
        var lines = new List<Line>();
        float least = MathF.Min(1, room.LeastSize / style.Size);
        for (_scale = 1; !Break(pieces, lines, room) && _scale > least; )
            _scale = MathF.Max(least, _scale * 0.97f);
        if (lines.Count > 1 && style.Align == Align.Center)
            Balance(pieces, lines, room);
        foreach (var line in lines)
            Size = new(MathF.Max(Size.X, line.Width), Size.Y + line.Height);
        Place(pieces, lines);
        _hash = HashCode.Combine(text, style, Size);
    }

    public string Text { get; }

    public TextStyle Style { get; }

    public override Vector2 Size { get; }

    public override float Bleed => Style.Size * 0.15f + (Style.Outline is null ? 0 : OutlineWidth);

    float OutlineWidth => (4 + Style.Size * 0.12f) * _scale;

    /// <summary>The link whose words are at a point of its box, counted from the upper left corner.</summary>
    public string? LinkAt(Vector2 point)
    {
        foreach (var run in _runs)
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
            foreach (var run in _runs)
                run.Draw(canvas, paint, OutlineWidth / 4);
            paint.Style = SKPaintStyle.Fill;
        }
        foreach (var run in _runs)
        {
            paint.Color = (run.Piece.Look.Color ?? Style.Color).ToSkia();
            run.Draw(canvas, paint, 0);
        }
    }

    // The same words in the same style and size are broken into the same lines, whatever the room was.
    public bool Equals(Lettering? other) =>
        ReferenceEquals(this, other)
        || other is not null && _hash == other._hash && Size == other.Size && Text == other.Text && Style.Equals(other.Style);

    public override int GetHashCode() => _hash;

    // Fills the lines and tells whether they fit.
    bool Break(List<Piece> pieces, List<Line> lines, Room room)
    {
        lines.Clear();
        var line = new Line();
        bool fits = true;
        float height = 0;
        for (int i = 0, end; i < pieces.Count; i = end)
        {
            float width = 0;
            float space = 0;
            for (end = i; end == i || end < pieces.Count && pieces[end].Start == Start.Joined; end++)
            {
                float size = pieces[end].Look.LetterSize(Style) * _scale;
                width += pieces[end].Width * size;
                space = pieces[end].SpaceWidth * size;
            }
            bool isFull = room.Wraps && line.FullWidth + width - space > room.Width;
            if (i > 0 && (isFull || pieces[i].Start == Start.NewLine))
            {
                Finish();
                line = new() { First = i };
            }
            line.End = end;
            line.Width = line.FullWidth + width - space;
            line.FullWidth += width;
        }
        if (pieces.Count > 0)
            Finish();
        return fits && height <= room.Height;

        void Finish()
        {
            for (int i = line.First; i < line.End; i++)
            {
                float size = pieces[i].Look.LineSize(Style) * _scale;
                line.Baseline = MathF.Max(line.Baseline, (Style.LineHeight + CapitalHeight) / 2 * size);
                line.Below = MathF.Max(line.Below, (Style.LineHeight - CapitalHeight) / 2 * size);
            }
            lines.Add(line);
            height += line.Height;
            fits &= line.Width <= room.Width;
        }
    }

    // Centred lines look best when they are about equally long: as narrow as they can be without becoming more.
    void Balance(List<Piece> pieces, List<Line> lines, Room room)
    {
        int count = lines.Count;
        float most = lines.Max(line => line.Width);
        float least = most / 2;
        while (most - least > Style.Size / 8)
        {
            float middle = (most + least) / 2;
            if (Break(pieces, lines, room with { Width = middle }) && lines.Count == count)
                most = middle;
            else
                least = middle;
        }
        Break(pieces, lines, room with { Width = most });
    }

    void Place(List<Piece> pieces, List<Line> lines)
    {
        bool isLeftward = pieces.Count > 0 && pieces[0].IsLeftward;
        float top = 0;
        foreach (var line in lines)
        {
            float x = Style.Align switch
            {
                Align.Left => 0,
                Align.Right => Size.X - line.Width,
                _ => (Size.X - line.Width) / 2,
            };
            // A leftward line ends at its left, and so do the spaces that do not count.
            if (isLeftward)
                x -= line.FullWidth - line.Width;
            var ordered = pieces[line.First..line.End];
            if (isLeftward)
                ordered.Reverse();
            for (int i = 0, end; i < ordered.Count; i = end)
            {
                for (end = i + 1; end < ordered.Count && ordered[end].IsLeftward == ordered[i].IsLeftward; )
                    end++;
                // Words that run against the line stand in their own order, and the space after the last of them on their other side.
                float shift = 0;
                if (ordered[i].IsLeftward != isLeftward)
                {
                    ordered.Reverse(i, end - i);
                    shift = isLeftward ? SpaceAfter(ordered[end - 1]) : -SpaceAfter(ordered[i]);
                }
                foreach (var piece in ordered[i..end])
                {
                    float size = piece.Look.LetterSize(Style) * _scale;
                    float raised = piece.Look.IsRaised ? RaisedBy * piece.Look.LineSize(Style) * _scale : 0;
                    float width = piece.Width * size;
                    float seen = piece == pieces[line.End - 1] ? width - SpaceAfter(piece) : width;
                    _runs.Add(new(piece, size, new(x + shift, top + line.Baseline - raised), seen, top, top + line.Height));
                    x += width;
                }
            }
            top += line.Height;
        }
    }

    float SpaceAfter(Piece piece) => piece.SpaceWidth * piece.Look.LetterSize(Style) * _scale;

    struct Line
    {
        public int First;
        public int End;
        public float Width;
        public float FullWidth;
        public float Baseline;
        public float Below;

        public readonly float Height => Baseline + Below;
    }

    readonly record struct Run(Piece Piece, float Size, Vector2 Start, float Width, float Top, float Bottom)
    {
        public bool Covers(Vector2 point) => point.X >= Start.X && point.X <= Start.X + Width && point.Y >= Top && point.Y <= Bottom;

        public void Draw(SKCanvas canvas, SKPaint paint, float lower)
        {
            float baseline = Start.Y + lower;
            if (Piece.Look.Link is not null)
                canvas.DrawRect(Start.X, baseline + 0.12f * Size, Width, 0.07f * Size, paint);
            if (Piece.Glyphs.Length == 0)
                return;
            using var font = Piece.Typeface.At(Size);
            using var builder = new SKTextBlobBuilder();
            var places = new SKPoint[Piece.Places.Length];
            for (int i = 0; i < places.Length; i++)
                places[i] = new(Start.X + Piece.Places[i].X * Size, baseline + Piece.Places[i].Y * Size);
            builder.AddPositionedRun(Piece.Glyphs, font, places);
            using var blob = builder.Build();
            canvas.DrawText(blob, 0, 0, paint);
        }
    }
}
