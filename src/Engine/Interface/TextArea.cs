/*
 * Lets text run over several lines and refuses what would not fit the window's height. ShowText
 * breaks the text with Break, keeps the lines with their start indexes in _shown, and rebuilds the
 * widgets for text, selection and caret from them. Taps and moves between lines read _shown to
 * turn points into indexes and back, so it must match the current text. HasRoom and Fit break
 * trial texts afresh and leave _shown alone.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>A field for more than a line. It breaks its lines by itself, and takes as many as it has room for.</summary>
public sealed class TextArea : TextField
{
    const float Margin = 46;
    const float CaretWidth = 6;

    // More than a line ever has.
    const int MostLetters = 80;

    readonly Widget _lines = new() { Anchor = Anchor.Fill };
    readonly Widget _caret = Bar(Palette.Current.Blue.Bottom);
    List<(int Start, TypedLine Line)> _shown = [];

    public TextArea()
    {
        Rounding = 56;
        MostLength = 600;
        Accepts = HasRoom;
        // What shows a single line.
        foreach (var part in Window.Children.OfType<Widget>())
            part.Visible = false;
        // These are added after the loop above, which would hide them too.
        Window.Add(_lines);
        Window.Add(_caret);
        _caret.Anchor = Anchor.TopLeft;
        Hint.Wraps = true;
        Hint.Anchor = Anchor.TopLeft;
        Hint.Offset = new(Margin + 2 * CaretWidth, -Margin);
        ShowText();
    }

    float Height => Style.LineHeight * Style.Size;

    // As many letters from its beginning as there is room for.
    private protected override string Fit(string rest, int from, string added)
    {
        int[] letters = StringInfo.ParseCombiningCharacters(added);
        int fitting = 0;
        // Halves the range between a count that fits and the most that may. Five letters start
        // with 0 and 4, so two are tried first; rounding up lets the search end when the two
        // counts are neighbours. All five are never tried, and added must hold at least one
        // letter, as letters[fitting] is read below.
        for (int most = letters.Length - 1; fitting < most; )
        {
            int middle = (fitting + most + 1) / 2;
            if (HasRoom(rest.Insert(from, added[..letters[middle]])))
                fitting = middle;
            else
                most = middle - 1;
        }
        return added[..letters[fitting]];
    }

    bool HasRoom(string text) => Height * Break(text).Count <= Window.ActualSize.Y;

    private protected override int IndexAt(Vector2 point)
    {
        var inside = Window.FromWorld(new(point, 0));
        return IndexAt((int)((Window.Box.Top - inside.Y) / Height), inside.X - Window.Box.Left);
    }

    /// <summary>
    /// Moving above the first line gives the start of the text and below the last one its end. In
    /// between, the distance from the left edge is kept and the nearest index in the other line is
    /// looked up.
    /// </summary>
    private protected override int Beside(int index, int lines)
    {
        int line = LineOf(index) + lines;
        return line < 0 ? 0
            : line >= _shown.Count ? Text.Length
            : IndexAt(line, PlaceOf(index, line - lines));
    }

    private protected override void ShowText()
    {
        Window.Insets = new(Margin, Margin, Margin, Margin);
        Hint.Visible = Text.Length == 0;
        Hint.Style = Hint.Style with { Align = Align.Left };
        Hint.MostWidth = Room;
        _shown = Break(Text);
        foreach (var part in _lines.Children.ToArray())
            part.Destroy();
        for (int i = 0; i < _shown.Count; i++)
        {
            var (start, line) = _shown[i];
            int end = start + line.Text.Length;
            // Cuts the selection to this line: with letters 10 to 20 here and 15 to 30 selected,
            // 15 to 20 is marked. For a line outside the selection both ends become equal, and
            // Mark draws nothing.
            Mark(i, Math.Clamp(From, start, end), Math.Clamp(To, start, end));
            Place(_lines.Add(new Widget { Picture = line, Size = line.Size }), i, 0);
        }
        _caret.Visible = IsFocused;
        _caret.Size = new(CaretWidth, 1.1f * TextSize);
        Place(_caret, LineOf(Caret), PlaceOf(Caret, LineOf(Caret)) - CaretWidth / 2);
    }

    void Mark(int line, int from, int to)
    {
        if (from >= to)
            return;
        // Either edge may be the left one, as where text runs from right to left.
        var (a, b) = (PlaceOf(from, line), PlaceOf(to, line));
        var bar = _lines.Add(Bar(Palette.Current.Blue.Bottom.Fade(0.3f)));
        bar.Size = new(MathF.Abs(b - a), Height);
        Place(bar, line, MathF.Min(a, b));
    }

    void Place(Widget part, int line, float left)
    {
        part.Anchor = Anchor.TopLeft;
        // Centres the part in the height of its line, so its size must be set before this is
        // called.
        part.Offset = new(left, -line * Height - (Height - part.Size.Y) / 2);
    }

    /// <summary>
    /// An index at a break belongs to the line that starts there, not to the one that ends there.
    /// </summary>
    int LineOf(int index) => _shown.FindLastIndex(line => line.Start <= index);

    float PlaceOf(int index, int line) => _shown[line].Line.EdgeAt(index - _shown[line].Start);

    int IndexAt(int line, float x)
    {
        line = Math.Clamp(line, 0, _shown.Count - 1);
        var (start, shown) = _shown[line];
        int index = shown.IndexAt(x);
        // Behind its last letter the next line begins.
        bool isNext = index == shown.Text.Length && line < _shown.Count - 1;
        // In a line of 12 letters that starts at 10, a tap behind the end would give 22, which
        // LineOf puts on the next line; 21 keeps the caret on the tapped one.
        return start + (isNext ? index - 1 : index);
    }

    List<(int Start, TypedLine Line)> Break(string text)
    {
        List<(int, TypedLine)> lines = [];
        int start = 0;
        // The body runs once even for empty text, so there is at least one line for the caret and
        // for the clamp in IndexAt.
        do
        {
            string rest = text.Substring(start, Math.Min(MostLetters, text.Length - start));
            var line = new TypedLine(rest, Style);
            int end = EndOf(line);
            if (end < rest.Length)
                line = new(rest[..end], Style);
            lines.Add((start, line));
            start += end;
        } while (start < text.Length);
        return lines;
    }

    // The letter after the last one that still has room, after a whole word if there is one.
    int EndOf(TypedLine line)
    {
        string text = line.Text;
        if (line.Size.X <= Room)
            return text.Length;
        int word = 0;
        int end = 0;
        for (int i = 0, length; i < text.Length; i += length)
        {
            length = StringInfo.GetNextTextElementLength(text, i);
            bool isSpace = char.IsWhiteSpace(text[i]);
            // A space may hang over the edge instead of beginning the next line. The first letter
            // is taken however wide it is, since a line of no letters would keep Break from moving
            // on.
            if (!isSpace && end > 0 && MathF.Abs(line.EdgeAt(i + length) - line.EdgeAt(0)) > Room)
                break;
            end = i + length;
            if (end < text.Length && LineBreak.IsAllowed(RuneBefore(text, end), Rune.GetRuneAt(text, end)))
                word = end;
        }
        // If the room ends inside the second word of "one two" and a break is allowed after the
        // space, word is 4 and the line is "one ". A single word that is too long is cut at the
        // last letter that fits.
        return word > 0 ? word : end;
    }

    /// <summary>
    /// Half a surrogate pair before the index cannot be decoded and counts as a space.
    /// </summary>
    static Rune RuneBefore(string text, int index) =>
        Rune.DecodeLastFromUtf16(text.AsSpan(0, index), out var rune, out _) == System.Buffers.OperationStatus.Done ? rune : new(' ');
}
