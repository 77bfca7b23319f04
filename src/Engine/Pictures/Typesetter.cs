using System.Numerics;

namespace TessaSort.Engine.Pictures;

/// <summary>Sets the pieces of a text in lines that fit into a room, as large as they may be.</summary>
sealed class Typesetter
{
    // In sizes of the letters: capitals and digits stand in the middle of their line, which is what looks centred on a button.
    const float CapitalHeight = 0.714f;
    const float RaisedBy = 0.36f;

    // The share by which a text may be too long: rounding errors must not shrink one whose box was made for it.
    const float Slack = 0.01f;

    readonly List<TextPiece> _pieces;
    readonly TextStyle _style;
    readonly Room _room;
    readonly List<Line> _lines = [];

    public Typesetter(string text, TextStyle style, Room room)
    {
        (_pieces, _style, _room) = (Shaper.Shape(text, style.IsHeavy), style, room);
        if (_pieces.Count == 0)
            return;
        float least = MathF.Min(1, room.LeastSize / style.Size);
        while (!(Break(room.Width) && _lines.Sum(line => line.Height) <= room.Height + Slack) && Scale > least)
            Scale = MathF.Max(least, Scale * 0.97f);
        if (_lines.Count > 1 && style.Align == Align.Center)
            Balance();
        foreach (var line in _lines)
            Size = new(MathF.Max(Size.X, line.Width), Size.Y + line.Height);
        float top = 0;
        foreach (var line in _lines)
        {
            Place(line, top);
            top += line.Height;
        }
    }

    public List<Run> Runs { get; } = [];

    public Vector2 Size { get; }

    /// <summary>What is above the capitals of the first line and below those of the last.</summary>
    public float Air => (_style.LineHeight - CapitalHeight) * _style.Size * Scale;

    /// <summary>How much the letters shrank.</summary>
    public float Scale { get; private set; } = 1;

    // Fills the lines and tells whether none is too long.
    bool Break(float most)
    {
        _lines.Clear();
        var line = new Line();
        for (int i = 0, end; i < _pieces.Count; i = end)
        {
            float width = 0;
            for (end = i; end == i || end < _pieces.Count && _pieces[end].Start == Start.Joined; end++)
                width += WidthOf(_pieces[end]);
            float seen = width - SpaceAfter(_pieces[end - 1]);
            if (i > 0 && (_pieces[i].Start == Start.NewLine || _room.Wraps && line.FullWidth + seen > most + Slack))
            {
                _lines.Add(line);
                line = new() { First = i };
            }
            line.End = end;
            line.Width = line.FullWidth + seen;
            line.FullWidth += width;
            for (int k = i; k < end; k++)
            {
                float size = _pieces[k].Look.LineSize(_style) * Scale;
                line.Baseline = MathF.Max(line.Baseline, (_style.LineHeight + CapitalHeight) / 2 * size);
                line.Below = MathF.Max(line.Below, (_style.LineHeight - CapitalHeight) / 2 * size);
            }
        }
        _lines.Add(line);
        return _lines.TrueForAll(line => line.Width <= most + Slack);
    }

    // Centred lines look best when they are about equally long: as narrow as they can be without becoming more.
    void Balance()
    {
        int count = _lines.Count;
        float most = MathF.Min(_room.Width, _lines.Max(line => line.Width));
        for (float least = most / 2; most - least > _style.Size / 8; )
        {
            float middle = (most + least) / 2;
            if (Break(middle) && _lines.Count == count)
                most = middle;
            else
                least = middle;
        }
        Break(most);
    }

    void Place(Line line, float top)
    {
        bool isLeftward = _pieces[0].IsLeftward;
        float x = _style.Align switch
        {
            Align.Left => 0,
            Align.Right => Size.X - line.Width,
            _ => (Size.X - line.Width) / 2,
        };
        // A leftward line ends at its left, and so do the spaces that do not count.
        if (isLeftward)
            x -= line.FullWidth - line.Width;
        var pieces = _pieces[line.First..line.End];
        if (isLeftward)
            pieces.Reverse();
        for (int i = 0, end; i < pieces.Count; i = end)
        {
            for (end = i + 1; end < pieces.Count && pieces[end].IsLeftward == pieces[i].IsLeftward; )
                end++;
            // Words that run against the line stand in their own order, and the space after the last of them on their other side.
            float shift = 0;
            if (pieces[i].IsLeftward != isLeftward)
            {
                pieces.Reverse(i, end - i);
                shift = isLeftward ? SpaceAfter(pieces[end - 1]) : -SpaceAfter(pieces[i]);
            }
            foreach (var piece in pieces[i..end])
            {
                float raised = piece.Look.IsRaised ? RaisedBy * piece.Look.LineSize(_style) * Scale : 0;
                float width = WidthOf(piece);
                float seen = piece == _pieces[line.End - 1] ? width - SpaceAfter(piece) : width;
                var start = new Vector2(x + shift, top + line.Baseline - raised);
                Runs.Add(new(piece, SizeOf(piece), start, seen, top, top + line.Height));
                x += width;
            }
        }
    }

    float SizeOf(TextPiece piece) => piece.Look.LetterSize(_style) * Scale;

    float WidthOf(TextPiece piece) => piece.Width * SizeOf(piece);

    float SpaceAfter(TextPiece piece) => piece.SpaceWidth * SizeOf(piece);

    struct Line
    {
        public int First;
        public int End;

        /// <summary>Without the spaces at its end.</summary>
        public float Width;
        public float FullWidth;

        /// <summary>From its top to the baseline, and from there to its bottom.</summary>
        public float Baseline;
        public float Below;

        public readonly float Height => Baseline + Below;
    }
}
